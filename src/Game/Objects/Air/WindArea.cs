namespace Skeinvale;

/// <summary>Wind that carries bodies along its up direction, until they are as fast as it.</summary>
public sealed class WindArea : Component, IPhysicsStep
{
    public Particles? windParticleSystem;
    public bool activeAtStart = true;
    public float forceMagnitude = 80;
    public float maxVelocity = 30;        // units per second along the wind beyond which it no longer pushes
    public float playerMultiplier = 1;
    public float parachuteMultiplier = 1.4f;    // of force and speed, for players under an open parachute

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
        if (isActive && body.AsPlayer() is { } spider) OnPlayerEnteredWind.Raise(spider);
    }

    public void PhysicsStep()
    {
        if (!isActive) return;
        var along = Transform.Up;
        foreach (var body in inside.Bodies)
        {
            if (body.IsKinematic || IsBattery(body)) continue;
            bool isPlayer = body.IsPlayer();
            float caught = isPlayer && CatchesCanopy(body, along) ? parachuteMultiplier : 1;
            if (Vector3.Dot(body.Velocity, along) >= maxVelocity * caught) continue;
            body.Push(along * forceMagnitude * caught * (isPlayer ? playerMultiplier : 1));
        }
    }

    static bool CatchesCanopy(RigidBody player, Vector3 along)
    {
        if (along.Y < 0.5f || player.Object.Get<BodyMovement>() is not { Parachute.IsOpen: true } spider) return false;
        spider.Parachute.Fill();
        return true;
    }

    // Batteries stay where a puzzle put them.
    static bool IsBattery(RigidBody body) => body.Object.Name.Contains("Battery", StringComparison.OrdinalIgnoreCase);
}
