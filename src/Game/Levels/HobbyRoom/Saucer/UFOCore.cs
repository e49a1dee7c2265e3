using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Bottled lightning. It floats, can be towed, and bursts when it bumps into something too hard. Spiders are soft.</summary>
public sealed class UFOCore : Component
{
    public float explosionSpeedThreshold = 15;          // units per second, straight at what it hits: a walking spider tows it at 10
    public float explosionForce = 700, explosionRadius = 20;

    const float Radius = 1.7f;
    static readonly Vector3 middle = new(0, Radius, 0);

    public readonly Signal onExploded = new();
    public readonly Signal<UFOCore> OnCoreDestroyed = new();

    RigidBody rb = null!;
    MovableObject movableObject = null!;
    MagneticObject magnet = null!;
    Puff sparks = null!;

    /// <summary>It has arrived, and can neither float off nor burst.</summary>
    public bool IsLocked { get; private set; }
    public bool IsHeld => movableObject.IsUnderPlayerControl;

    protected override void Created()
    {
        (rb, movableObject, magnet) = (Object.Get<RigidBody>()!, Object.Get<MovableObject>()!, Object.Get<MagneticObject>()!);
        Listen(movableObject.OnForwardCollisionCheck, Bump);
        Listen(movableObject.OnDestroy, _ => OnCoreDestroyed.Raise(this));
        Listen(magnet.OnMagenticLockActivated, OnCoreMagneticLockActivated);
    }

    void Bump(Contact contact)
    {
        // Its nest draws it in faster than it may bump.
        if (magnet.State == MagneticObject.MagneticObjectState.Locking || contact.Other.Object.GetAbove<BodyMovement>() != null) return;
        if (MathF.Abs(Vector3.Dot(contact.Approach, contact.Normal)) >= explosionSpeedThreshold) Explode();
    }

    public void OnCoreMagneticLockActivated() => IsLocked = true;

    public void Explode()
    {
        if (IsLocked) return;
        IsLocked = true;        // what it throws about may throw it
        var center = rb.WorldCenterOfMass;
        sparks.Fly(center);
        Explosion.At(center, explosionForce, explosionRadius, rb);
        onExploded.Raise();
        movableObject.DestroySafely();
    }

    public static Template<UFOCore> In(uint color) => new($"core {color:x6}", it =>
    {
        it.Look($"core {color:x6}", kit =>
        {
            var core = new Mesh().Add(kit.Ball(Radius * 0.72f).Glow(color, 1.4f));
            foreach (int s in (int[])[-1, 1])
                core.Add(
                    kit.Turned((0, Radius * 0.75f), (0.9f, Radius * 0.75f), (0.7f, Radius), (0, Radius + 0.1f))
                        .Paint(Palette.Brass, Finish.Metal),
                    turn: new(s < 0 ? 180 : 0, 0, 0));
            for (int i = 0; i < 4; i++)
                core.Add(
                    new Mesh().Add(kit.Sweep(0.12f, [
                            .. Enumerable.Range(0, 9)
                                .Select(static k =>
                                    new Vector3(Radius * MathF.Cos((k - 4) * 0.33f), Radius * MathF.Sin((k - 4) * 0.33f), 0))
                    ])
                        .Paint(Palette.Brass, Finish.Metal)),
                    turn: new(0, i * 90, 0));
            return new Mesh().Add(core, middle);
        }).MadeOf(Metal).SolidBall(Radius, middle);
        var body = it.MakeMovable(0.8f);
        (body.UseGravity, body.LinearDamping, body.AngularDamping) = (false, 1.6f, 1);
        it.Get<MovableObject>()!.canBeCarried = false;      // it is towed
        it.FitsSocket(MagneticObjectType.None, middle);
        it.Add("fizz", middle)
            .Add<Particles>(fizz =>
                (fizz.Style, fizz.Start) = (
                    new ParticleStyle(PerSecond: 9, Life: 0.5f, Speed: 5, Size: 0.5f, Spread: 180)
                        { Shape = ParticleShape.Spark, Radius = Radius, Glows = true, Drag = 0.5f },
                    Color.Hex(color)));
        it.Add<SoundEmitter>(static fizz => (fizz.Path, fizz.PlaysAtOnce) = ("event:/game/hobby_room/core_fizz", true));
        return it.Add<UFOCore>(core =>
            core.sparks = new Puff($"core {color:x6} bursts",
                new ParticleStyle(PerSecond: 0, Burst: 60, Life: 1.1f, Speed: 34, Size: 1.2f, Gravity: 12, Spread: 180)
                    { Shape = ParticleShape.Spark, Glows = true, Drag = 0.7f },
                Color.Hex(color)));
    });
}
