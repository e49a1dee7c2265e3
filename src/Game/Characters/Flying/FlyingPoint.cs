namespace Skeinvale;

/// <summary>Flies ahead of a flying neighbour and feels the way: a ball that meets the house, but nothing loose in it.</summary>
public sealed class FlyingPoint : Component
{
    public int lastPositionSize = 30;       // physics steps that one look back takes in
    public float positionThreshold = 0.1f;  // share of the way it meant to go; below that it hangs somewhere

    const float Dry = 1.5f;                 // units over water: wings must not get wet

    static readonly LayerMask water = new(1u << GameLayers.Water);

    readonly Collider[] found = new Collider[1];
    RigidBody body = null!;
    StuckStateManager manager = null!;
    Vector3 from;
    float meant;                            // units it would have flown unhindered
    int steps;

    public bool IsStuck { get; private set; }
    public Vector3 Position => body.Position;

    protected override void Created() => (body, manager) = (Object.Get<RigidBody>()!, Object.Get<StuckStateManager>()!);

    public void Rest() => body.Velocity = default;

    /// <summary>Never past it, and after a diver only to where they went under.</summary>
    public void MoveTowards(Vector3 place, float speed)
    {
        if (Physics.OverlapSphere(place, Dry, water, found, triggers: true) > 0)
            place.Y = MathF.Max(place.Y, found[0].Bounds.Max.Y + Dry);
        var way = place - body.Position;
        float pace = MathF.Min(speed, way.Length() / Time.Step);
        body.Velocity = Turn.Unit(way) * pace;
        meant += pace * Time.Step;
    }

    /// <summary>Called in every step in which it should get on.</summary>
    public void TriggerStuckCheck()
    {
        if (steps++ == 0) (from, meant) = (body.Position, 0);
        if (steps <= lastPositionSize) return;
        IsStuck = Vector3.Distance(from, body.Position) < positionThreshold * meant;
        if (IsStuck) manager.SetShrinking();
        else manager.TryGrowing();
        steps = 0;
    }

    /// <summary>Called while it is where it should be.</summary>
    public void TryReset()
    {
        steps = 0;
        IsStuck = false;
        manager.TryGrowing();
    }
}
