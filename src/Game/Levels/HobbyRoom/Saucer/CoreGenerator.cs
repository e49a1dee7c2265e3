namespace Skeinvale;

/// <summary>Whoever turns its wheel gets a core in the colour of its cable. There is one of each on the way at most.</summary>
public sealed class CoreGenerator : Component, IPhysicsStep
{
    public Template<UFOCore> coreTemplate = null!;
    public Transform spawnPoint = null!;
    public RigidBody wheel = null!;
    public SceneObject spark = null!;               // grows while the wheel turns
    public MagneticLock? receiverMagneticLock;      // takes nothing but what was made here last

    const float Turned = 4;                         // radians in all, to and fro, for one core: a good pull, or two
    const float Still = 0.3f;                       // radians per second
    const float Fading = 0.4f;                      // radians a second: what was begun is forgotten
    const float Near = 7;                           // units: one that still waits here is enough

    float turned;

    public UFOCore? CurrentCore { get; private set; }

    public void PhysicsStep()
    {
        float speed = wheel.IsAsleep ? 0 : wheel.AngularVelocity.Length();
        if (speed < Still || HasOneWaiting)
        {
            if (turned == 0) return;
            turned = MathF.Max(0, turned - Fading * Time.Step);
        }
        else turned += speed * Time.Step;
        spark.IsActive = turned > 0;
        spark.Transform.LocalScale = new Vector3(MathF.Max(0.05f, turned / Turned));
        if (turned < Turned) return;
        turned = 0;
        spark.IsActive = false;
        OnWebButtonPressed();
    }

    /// <summary>Here, or on somebody's thread: nobody loses a core because a friend plays with the wheel.</summary>
    bool HasOneWaiting => CurrentCore is { } core && (core.IsHeld || Vector3.Distance(core.Transform.Position, spawnPoint.Position) < Near);

    public void OnWebButtonPressed() => SpawnCore();

    void SpawnCore()
    {
        CurrentCore?.Object.Get<MovableObject>()!.DestroySafely();
        CurrentCore = coreTemplate.Spawn(at: spawnPoint.Position);
        Listen(CurrentCore.OnCoreDestroyed, Forget);
        receiverMagneticLock?.SetLockableObjects([CurrentCore.Object.Get<MagneticObject>()!]);
        Sounds.Play("event:/game/hobby_room/core_made", spawnPoint.Position);
    }

    void Forget(UFOCore core)
    {
        if (core != CurrentCore) return;
        CurrentCore = null;
        receiverMagneticLock?.SetLockableObjects([]);
    }

    /// <summary>It stays where it was brought. The next one is another.</summary>
    public void NotifyCorePlaced(UFOCore core)
    {
        if (core == CurrentCore) CurrentCore = null;
    }
}
