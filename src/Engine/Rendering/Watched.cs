namespace Skeinvale.Engine;

/// <summary>Somebody whom a camera looks at, past whatever stands before them.</summary>
/// <param name="At">Where in the picture, x and y from 0 to 1.</param>
/// <param name="Depth">Units ahead. What lies further away stays: the far side of a bowl, and what somebody stands on.</param>
/// <param name="Away">Units ahead to themselves.</param>
/// <param name="Footing">What lies below it stays: the ground before somebody's feet.</param>
public readonly record struct Watched(Vector2 At, float Depth, float Away, Plane Footing)
{
    /// <summary>One looks from below it wherever one is, and nothing stays.</summary>
    public static Plane NoFooting => new(default, -1);

    /// <summary>The same, but somebody is seen past its edge: what lies behind them stays. Shaders still know where it was.</summary>
    public static Plane FarBelow(Plane footing) => footing with { D = footing.D + 1e5f };

    /// <summary>Further away than anything, and out of the picture.</summary>
    public static Watched Nobody => new(new Vector2(100), 1e6f, 1e6f, NoFooting);
}
