namespace Skeinvale.Engine;

/// <summary>
/// How particles come and go: how many a second and at once, seconds of life, units a second, units wide, units a second² down, degrees
/// around the object's up.
/// </summary>
public sealed record ParticleStyle(
    float PerSecond = 20, int Burst = 0, float Life = 1, float Speed = 4, float Size = 0.4f, float Gravity = 0, float Spread = 25)
{
    public ParticleShape Shape { get; init; }
    /// <summary>They begin anywhere within this distance of the object.</summary>
    public float Radius { get; init; }
    /// <summary>Times their first size at the end of their life.</summary>
    public float Grows { get; init; } = 1;
    /// <summary>Share of their speed that the air takes in a second.</summary>
    public float Drag { get; init; }
    /// <summary>They are seen in the dark.</summary>
    public bool Glows { get; init; }
    /// <summary>The colour at the end of their life; they fade out in any case.</summary>
    public Color? End { get; init; }
}

public enum ParticleShape { Puff, Dot, Bubble, Heart, Star, Spark, Note, Snore, Streak }
