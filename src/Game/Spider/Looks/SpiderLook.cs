namespace Skeinvale;

/// <summary>Outfits that nobody has to choose: those in which players begin, and those of neighbours.</summary>
public static class SpiderLook
{
    /// <summary>As every spider is made. Change what you get as you like: it is a new one each time.</summary>
    /// <param name="trim">Of socks, paws and the heart on its back.</param>
    public static Outfit Of(uint fur = Palette.Lagoon, uint iris = Palette.Marigold, uint trim = Palette.Thread)
    {
        Color coat = Color.Hex(fur), joints = Color.Hex(trim);
        return new Outfit
        {
            version = Outfit.CurrentVersion,
            name = $"{fur:X6} {iris:X6} {trim:X6}",
            bodyEnabled = true,
            bodyColor = coat,
            abdomenColor = coat,
            legColors = [coat, coat, coat],
            legSegmentFluffiness = [0.25f, 0.25f, 0.25f],
            legsEnabled = [true, true, true, true, true, true, true, true],
            jointColors = [joints, joints with { A = 0 }, joints],      // knees are as the leg until somebody dyes them
            jointSegmentFluffiness = [0.5f, 0.5f, 0.5f],
            eyeColorBase = Color.Hex(iris),
            eyeColorLeft = Color.Hex(Palette.Plum),
            eyeColorRight = Color.Hex(Palette.Plum),
        };
    }

    /// <summary>Each player starts in colours of their own.</summary>
    public static Outfit OfPlayer(int player) => player switch
    {
        0 => Of(),
        1 => Of(Palette.Raspberry, Palette.Leaf),
        // Dark like a bumblebee's bands: cream would be lost with the fur on honey-coloured wood.
        2 => Of(Palette.Marigold, Palette.Iris, Palette.Plum),
        _ => Of(Palette.Iris, Palette.Lagoon),
    };

    /// <summary>Six legs and a tail.</summary>
    public static Outfit Ant(uint fur, uint iris = Palette.Marigold, uint trim = Palette.Thread)
    {
        var ant = Of(fur, iris, trim);
        ant.name = $"ant {ant.name}";
        ant.abdomenEnabled = true;
        ant.legsEnabled = [true, false, true, true, true, false, true, true];
        return ant;
    }
}
