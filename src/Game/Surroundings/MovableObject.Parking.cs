namespace Skeinvale;

// Heavy things that stand still are parked: they weigh on nothing and cost nothing until something touches them.
public sealed partial class MovableObject
{
    public bool canBecomeKinematic;
    public float parkLinearThreshold = 0.05f, parkAngularThreshold = 0.05f;     // units and radians per second
    public float parkDelay = 0.5f, parkWakeCooldown = 1;                        // seconds of stillness; seconds after waking

    public readonly Signal OnWoke = new();

    float parkSettleTimer, parkCooldownTimer;

    public bool IsParked { get; private set; }

    public void Wake()
    {
        if (IsParked)
        {
            Unpark();
            StartParkCooldown();
            OnWoke.Raise();
        }
        else if (rb is { IsKinematic: false }) rb.Wake();
    }

    public void Park()
    {
        if (rb is not { IsKinematic: false } || IsParked) return;
        rb.Hold(Vector3.Zero);
        rb.IsKinematic = IsParked = true;
    }

    public void Unpark()
    {
        if (!IsParked) return;
        IsParked = false;
        if (rb != null) rb.IsKinematic = false;
    }

    public void StartParkCooldown() => (parkSettleTimer, parkCooldownTimer) = (0, parkWakeCooldown);

    internal void EvaluateKinematicPark()
    {
        if (!canBecomeKinematic || IsParked || rb is not { IsKinematic: false }) return;
        bool isStill = rb.Velocity.LengthSquared() < parkLinearThreshold * parkLinearThreshold
            && rb.AngularVelocity.LengthSquared() < parkAngularThreshold * parkAngularThreshold;
        if (parkCooldownTimer > 0)
        {
            parkCooldownTimer -= Time.Delta;
            parkSettleTimer = 0;
        }
        else if (!isStill || IsUnderPlayerControl) parkSettleTimer = 0;   // threads pull at it, now or soon
        else if ((parkSettleTimer += Time.Delta) >= parkDelay)
        {
            parkSettleTimer = 0;
            Park();
        }
    }
}

/// <summary>Stands beside those that may park: the other three hundred things of a room need no step of their own.</summary>
sealed class ParkingBrake : Component, IPhysicsStep
{
    public MovableObject thing = null!;

    public void PhysicsStep() => thing.EvaluateKinematicPark();
}
