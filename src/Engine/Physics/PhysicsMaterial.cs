namespace Skeinvale.Engine;

/// <summary>How a surface grips and bounces. Of two materials that touch, the stronger way of combining counts.</summary>
public sealed record PhysicsMaterial(
    float Friction = 0.6f, float Bounce = 0, Combine FrictionCombine = Combine.Average, Combine BounceCombine = Combine.Average)
{
    public static readonly PhysicsMaterial Default = new();

    internal static float Meet(float a, float b, Combine way) => way switch
    {
        Combine.Minimum => MathF.Min(a, b),
        Combine.Multiply => a * b,
        Combine.Maximum => MathF.Max(a, b),
        _ => (a + b) / 2,
    };

    internal static float FrictionOf(PhysicsMaterial a, PhysicsMaterial b) =>
        Meet(a.Friction, b.Friction, (Combine)Math.Max((int)a.FrictionCombine, (int)b.FrictionCombine));

    internal static float BounceOf(PhysicsMaterial a, PhysicsMaterial b) =>
        Meet(a.Bounce, b.Bounce, (Combine)Math.Max((int)a.BounceCombine, (int)b.BounceCombine));
}

/// <summary>How two surfaces' values become one, from the weakest way to the strongest.</summary>
public enum Combine { Average, Minimum, Multiply, Maximum }
