namespace Skeinvale;

/// <summary>Wind that carries bodies along its up direction, until they are as fast as it.</summary>
public sealed class WindArea : Component, IPhysicsStep
{
    public Particles? windParticleSystem;
    public bool activeAtStart = true;
    public float forceMagnitude = 80;
    public float maxVelocity = 30;        // units per second along the wind beyond which it no longer pushes
    public float playerMultiplier = 1;

    public readonly Signal<BodyMovement> OnPlayerEnteredWind = new();

    BodiesInside inside = null!;
    bool isActive;

    protected override void Created()
    {
        inside = BodiesInside.Of(this);
        inside.onEntered.Add(Greet);
        SetActive(activeAtStart);
    }

    public bool IsActive => isActive;

    public void SetActive(bool active)
    {
        isActive = active;
        if (active) windParticleSystem?.Play();
        else windParticleSystem?.Stop();
    }

    public void SetForceMagnitude(float force) => forceMagnitude = force;

    void Greet(RigidBody body)
    {
        if (isActive && body.Object.Tag == "Player" && body.Object.Get<BodyMovement>() is { } spider) OnPlayerEnteredWind.Raise(spider);
    }

    public void PhysicsStep()
    {
        if (!isActive) return;
        var along = Transform.Up;
        foreach (var body in inside.Bodies)
        {
            if (body.IsKinematic || IsBattery(body) || Vector3.Dot(body.Velocity, along) >= maxVelocity) continue;
            body.Push(along * forceMagnitude * (body.Object.Tag == "Player" ? playerMultiplier : 1));
        }
    }

    // Batteries stay where a puzzle put them.
    static bool IsBattery(RigidBody body) => body.Object.Name.Contains("Battery", StringComparison.OrdinalIgnoreCase);
}
