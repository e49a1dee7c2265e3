namespace Skeinvale;

/// <summary>
/// The flying neighbour that one sees: it flies after its point and turns to whom it follows or talks to. Bumped or pulled away, it comes
/// back.
/// </summary>
public sealed class FlyingNPC : Component, IPhysicsStep
{
    public float moveSpeed = 10;        // units a second
    public float nimbleness = 6;        // share of the missing speed it takes up in a second
    public float turnTime = 0.2f;       // seconds

    const float Lost = 4;               // units behind its point: something is in between

    static readonly LayerMask house = new(1u << GameLayers.Ground);

    FlyingNPCHolder holder = null!;
    RigidBody rb = null!;
    Collider solid = null!;
    SoundEmitter? hum;
    Vector3 turning;

    protected override void Created() =>
        (holder, rb, solid, hum) = (Object.GetAbove<FlyingNPCHolder>()!, Object.Get<RigidBody>()!, Object.Get<Collider>()!,
            Object.Get<SoundEmitter>());

    public void PhysicsStep()
    {
        var way = holder.point.Position - rb.Position;
        // Where its point has slipped through, it gets through as well.
        var passed = way.Length() > Lost ? house : default;
        if (solid.ExcludedLayers != passed) solid.ExcludedLayers = passed;
        var goal = Turn.Unit(way) * MathF.Min(moveSpeed, way.Length() * 4);      // it slows down in time
        rb.Velocity += (goal - rb.Velocity) * (1 - MathF.Exp(-nimbleness * Time.Step));
        hum?.Set("hurry", MathF.Min(rb.Velocity.Length() / moveSpeed, 1));
        var seen = (holder.PointLookAtTarget is { } target ? target.Position - rb.Position : rb.Velocity) with { Y = 0 };
        var facing = seen.LengthSquared() > 0.1f ? Turn.Look(Turn.Unit(seen), Vector3.UnitY) : rb.Rotation;
        rb.AngularVelocity = default;
        rb.Face(Smoothing.Approach(rb.Rotation, facing, ref turning, turnTime, Time.Step));
    }
}
