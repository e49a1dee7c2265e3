namespace Skeinvale;

/// <summary>Throws out a banana for each pull at one cord, and one after the other while the other cord is held.</summary>
public sealed class BananaSpawner : Component, IFrame
{
    public PullButton buttonOneShot = null!, buttonContinuous = null!;
    /// <summary>They fly up out of it.</summary>
    public Transform spawnPosition = null!;
    public float spawnForceMin = 9, spawnForceMax = 13;         // impulse
    public float spawnTorqueMin = -0.6f, spawnTorqueMax = 0.6f;
    public float spawnInterval = 0.4f;                          // seconds

    public readonly Signal onBananaSpawnedEvent = new();

    float spawnTimer;

    protected override void FirstFrame() => Listen(buttonOneShot.OnActivate, Spawn);

    public void Frame()
    {
        spawnTimer = MathF.Max(0, spawnTimer - Time.Delta);
        if (!buttonContinuous.Activated || spawnTimer > 0) return;
        spawnTimer = spawnInterval;
        Spawn();
    }

    void Spawn()
    {
        var turned = Turn.Angles(Chance.Range(0, 360), Chance.Range(0, 360), Chance.Range(0, 360));
        if (SpawnableObjects.Spawn(SpawnableObjectType.Banana, spawnPosition.Position, turned)?.Get<RigidBody>() is not { } banana) return;
        banana.Push(spawnPosition.Up * Chance.Range(spawnForceMin, spawnForceMax), PushKind.Impulse);
        banana.Twist(new(Torque(), Torque(), Torque()), PushKind.Impulse);
        onBananaSpawnedEvent.Raise();
    }

    float Torque() => Chance.Range(spawnTorqueMin, spawnTorqueMax);
}
