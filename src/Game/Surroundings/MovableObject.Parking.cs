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

    /// <returns>True: it parked just now.</returns>
    internal bool EvaluateKinematicPark()
    {
        if (IsParked || rb is not { IsKinematic: false }) return false;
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
        return IsParked;
    }
}

/// <summary>
/// Stands beside those that may park: the other three hundred things of a room need no step of their own. What they stand on may go, and
/// nothing else would tell them to fall.
/// </summary>
sealed class ParkingBrake : Component, IPhysicsStep
{
    const float Touches = 0.1f, Moved = 0.1f;       // units

    public MovableObject thing = null!;

    readonly Collider[] found = new Collider[8];
    readonly List<(Collider Below, Vector3 Place)> supports = [];

    public void PhysicsStep()
    {
        if (!thing.canBecomeKinematic) return;
        if (!thing.IsParked)
        {
            supports.Clear();
            if (thing.EvaluateKinematicPark()) FindSupports();
        }
        else if (HasLostSupport()) thing.Wake();
    }

    void FindSupports()
    {
        foreach (var own in thing.colliders)
        {
            if (!own.IsAlive()) continue;
            var (low, high) = (own.Bounds.Min, own.Bounds.Max);
            var foot = Box.Between(low with { Y = low.Y - Touches }, high with { Y = low.Y });
            int count = Physics.OverlapBox(foot, LayerMask.All, found);
            foreach (var below in found.AsSpan(0, count))
                if (below.Body != own.Body) supports.Add((below, below.Transform.Position));
        }
        Array.Clear(found);
    }

    bool HasLostSupport()
    {
        foreach (var (below, place) in supports)
            if (!below.IsAlive() || !below.IsEnabled || !below.Object.IsActiveInScene || below.IsTrigger
                || Vector3.DistanceSquared(below.Transform.Position, place) > Moved * Moved)
                return true;
        return false;
    }
}
