namespace Skeinvale;

/// <summary>Wind that carries bodies along its up direction, until they are as fast as it.</summary>
public sealed class WindArea : Component, ITriggers, IPhysicsStep
{
    public Particles? windParticleSystem;
    public bool activeAtStart = true;
    public float forceMagnitude = 80;
    public float maxVelocity = 30;        // units per second along the wind beyond which it no longer pushes
    public float playerMultiplier = 1;

    public readonly Signal<BodyMovement> OnPlayerEnteredWind = new();

    readonly List<RigidBody> rigidbodies = [];
    bool isActive;

    protected override void Created() => SetActive(activeAtStart);

    public void SetActive(bool active)
    {
        isActive = active;
        if (active) windParticleSystem?.Play();
        else windParticleSystem?.Stop();
    }

    public void SetForceMagnitude(float force) => forceMagnitude = force;

    public void TriggerEntered(in Touch touch)
    {
        // Batteries stay where a puzzle put them.
        if (touch.Other.Body is not { } body || rigidbodies.Contains(body) || body.Object.Name.Contains("Battery", StringComparison.OrdinalIgnoreCase)) return;
        rigidbodies.Add(body);
        if (isActive && body.Object.Tag == "Player" && body.Object.Get<BodyMovement>() is { } spider) OnPlayerEnteredWind.Raise(spider);
    }

    public void TriggerLeft(in Touch touch)
    {
        if (touch.Other.Body is { } body) rigidbodies.Remove(body);
    }

    public void PhysicsStep()
    {
        if (!isActive) return;
        var along = Transform.Up;
        for (int i = rigidbodies.Count - 1; i >= 0; i--)
        {
            var body = rigidbodies[i];
            if (!body.IsAlive()) rigidbodies.RemoveAt(i);
            else if (!body.IsKinematic && Vector3.Dot(body.Velocity, along) < maxVelocity)
                body.Push(along * forceMagnitude * (body.Object.Tag == "Player" ? playerMultiplier : 1));
        }
    }
}
