namespace Skeinvale;

/// <summary>Too smooth for eight feet: whoever stands in it slides towards its front. Who walks against that still gets up.</summary>
public sealed class Chute : Component, IPhysicsStep
{
    public float smoothness = 1.5f;     // times what the slope alone would do

    BodiesInside inside = null!;

    /// <summary>The air just above a smooth board. The origin is the middle of the board's top.</summary>
    public static Template<Chute> Over(float width, float length) => new($"chute {width} {length}", it =>
    {
        const float high = 2;
        it.Layer = GameLayers.Trigger;
        it.Add<BoxCollider>(air => (air.IsTrigger, air.Size, air.Center) = (true, new(width, high, length), new(0, high / 2, 0)));
        return it.Add<Chute>();
    });

    protected override int Order => FrameOrder.Footing;

    protected override void Created() => inside = BodiesInside.Of(this);

    public void PhysicsStep()
    {
        var down = Transform.Forward;
        foreach (var body in inside.Bodies)
            if (body.AsPlayer() is { State: BodyMovement.MovementState.Walking } spider)
                spider.LandingMomentum.Slip(down, -down.Y * Measures.Gravity * smoothness);
    }
}
