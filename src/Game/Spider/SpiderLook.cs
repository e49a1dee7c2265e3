namespace Skeinvale;

/// <summary>The colours one spider is made in.</summary>
public sealed record SpiderLook(uint Fur = Palette.Lagoon, uint Iris = Palette.Marigold)
{
    /// <summary>Each player starts in a colour of their own.</summary>
    public static SpiderLook OfPlayer(int player) => player switch
    {
        0 => new(Palette.Lagoon, Palette.Marigold),
        1 => new(Palette.Raspberry, Palette.Leaf),
        2 => new(Palette.Marigold, Palette.Iris),
        _ => new(Palette.Iris, Palette.Lagoon),
    };
}
