namespace Skeinvale;

/// <summary>Short legs below something round: they run as fast as it goes, and kick while it is in the air.</summary>
public sealed class LittleLegs : Component, IFrame
{
    public float stepsPerUnit = 0.25f;
    public float swing = 50, kick = 65;         // degrees to either side
    public float kicksPerSecond = 4;

    Transform[] legs = [];
    RigidBody body = null!;
    ShmoopGroundTrigger? ground;
    float stride;

    protected override void Created() => (body, ground) = (Object.Get<RigidBody>()!, Object.GetBelow<ShmoopGroundTrigger>());

    public void Frame()
    {
        if (body.IsAsleep) return;
        bool runs = ground is not { IsGrounded: false };
        float speed = body.Velocity.Length() / Transform.WorldScale.X;
        stride += Time.Delta * MathF.Tau * (runs ? speed * stepsPerUnit : kicksPerSecond);
        float angle = (runs ? swing * MathF.Min(1, speed / 3) : kick) * MathF.Sin(stride);
        // Neighbours swing against each other, as when trotting.
        for (int i = 0; i < legs.Length; i++) legs[i].LocalRotation = Turn.Angles((i + i / 2) % 2 == 0 ? angle : -angle, 0, 0);
    }

    /// <summary>One or two pairs.</summary>
    /// <param name="hip">That of the left front leg. As long as it is high, the legs just reach the ground.</param>
    public static LittleLegs Add(SceneObject to, Vector3 hip, int pairs, uint color)
    {
        var legs = new Transform[2 * pairs];
        for (int i = 0; i < legs.Length; i++)
        {
            var leg = to.Add($"leg {i + 1}", new(i % 2 == 0 ? hip.X : -hip.X, hip.Y, i < 2 ? hip.Z : -hip.Z));
            Shape(leg, hip.Y - 0.25f, color);
            legs[i] = leg.Transform;
        }
        return to.Add<LittleLegs>(it => it.legs = legs);
    }

    static void Shape(SceneObject leg, float length, uint color) => leg.Look($"little leg {length} {color:x6}", kit => new Mesh()
        .Add(kit.Rod(0.24f, default, new(0, -length, 0)).Paint(color, Finish.Cloth))
        .Add(kit.Ball(0.42f).Stretch(1, 0.6f, 1.5f).Paint(color, Finish.Gloss), new(0, -length, 0.2f)));
}
