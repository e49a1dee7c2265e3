namespace Skeinvale;

/// <summary>Rises until its powder is gone, bursts into stars, and that was it.</summary>
public sealed class LittleRocket : Component, IPhysicsStep
{
    public float speed = 26, seconds = 1.2f;        // units per second
    public Particles sparks = null!, stars = null!;

    RigidBody body = null!;
    float age;

    protected override void Created()
    {
        body = Object.Get<RigidBody>()!;
        seconds *= Chance.Range(0.8f, 1.2f);
    }

    protected override void FirstFrame() => sparks.Play();

    public void PhysicsStep()
    {
        age += Time.Step;
        body.Velocity = Transform.Up * (speed * MathF.Min(1, 3 * age));
        if (age < seconds) return;
        IsEnabled = false;
        Burst();
    }

    void Burst()
    {
        (body.IsKinematic, Object.Get<MeshRenderer>()!.IsEnabled) = (true, false);
        sparks.Stop();
        stars.Play();
        Sounds.Play("event:/game/objects/pop", Transform.Position);
        stars.After(2, Object.Destroy);
    }
}
