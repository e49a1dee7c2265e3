namespace Skeinvale;

/// <summary>The colours one spider is made in.</summary>
/// <param name="Trim">Of socks, feelers and the heart on its back.</param>
public sealed record SpiderLook(uint Fur = Palette.Lagoon, uint Iris = Palette.Marigold, uint Trim = Palette.Cream)
{
    /// <summary>Each player starts in a colour of their own.</summary>
    public static SpiderLook OfPlayer(int player) => player switch
    {
        0 => new(Palette.Lagoon, Palette.Marigold),
        1 => new(Palette.Raspberry, Palette.Leaf),
        // Dark like a bumblebee's bands: cream would be lost with the fur on honey-coloured wood.
        2 => new(Palette.Marigold, Palette.Iris, Palette.Plum),
        _ => new(Palette.Iris, Palette.Lagoon),
    };
}
