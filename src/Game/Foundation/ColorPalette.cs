namespace Skeinvale;

/// <summary>The colours a spider can have. A player's lobby colour is saved as a place in this list, so new ones go last.</summary>
public static class ColorPalette
{
    static readonly (string Name, uint Color)[] all =
    [
        ("Plum", Palette.Plum), ("Cocoa", Palette.Cocoa), ("Chestnut", Palette.Chestnut), ("Honey", Palette.Honey),
        ("Birch", Palette.Birch), ("Thread", Palette.Thread), ("Petal", Palette.Petal), ("Lagoon", Palette.Lagoon),
        ("Raspberry", Palette.Raspberry), ("Marigold", Palette.Marigold), ("Iris", Palette.Iris), ("Leaf", Palette.Leaf),
        ("Tomato", Palette.Tomato), ("Coral", Palette.Coral), ("Mustard", Palette.Mustard), ("Sage", Palette.Sage),
        ("Denim", Palette.Denim), ("Apricot", Palette.Apricot), ("Mint", Palette.Mint), ("Dusk", Palette.Dusk),
        ("Pewter", Palette.Pewter), ("Iron", Palette.Iron),
    ];

    public static readonly Color[] Colors = Array.ConvertAll(all, static entry => Color.Hex(entry.Color));

    /// <summary>In the player's language; empty outside the list.</summary>
    public static string NameOf(int index) => index < 0 || index >= all.Length ? "" : Texts.Get($"Color_{all[index].Name}");

    /// <summary>Its place in the list, whatever its alpha; -1 when it was mixed freely.</summary>
    public static int IndexOf(Color color) =>
        Array.FindIndex(Colors, known =>
            MathF.Abs(known.R - color.R) <= 0.01f && MathF.Abs(known.G - color.G) <= 0.01f && MathF.Abs(known.B - color.B) <= 0.01f);

    public static int Nearest(Color color)
    {
        int nearest = 0;
        for (int i = 1; i < Colors.Length; i++)
            if (Distance(Colors[i], color) < Distance(Colors[nearest], color)) nearest = i;
        return nearest;
    }

    static float Distance(Color a, Color b) => Vector3.DistanceSquared(new Vector3(a.R, a.G, a.B), new Vector3(b.R, b.G, b.B));
}
