namespace Skeinvale;

/// <summary>Outfits that nobody has to choose: those in which players begin, and those of neighbours.</summary>
public static class SpiderLook
{
    /// <summary>The usual look in other colours. Change what you get as you like: it is a new one each time.</summary>
    /// <param name="trim">Of socks, paws and the heart on its back.</param>
    public static Outfit Of(uint fur = Palette.Lagoon, uint iris = Palette.Marigold, uint trim = Palette.Thread)
    {
        var look = CosmeticItemsController.DefaultOutfit();
        look.name = $"{fur:X6} {iris:X6} {trim:X6}";
        look.bodyColor = look.abdomenColor = Color.Hex(fur);
        Array.Fill(look.legColors, look.bodyColor);
        for (int i = 0; i < look.jointColors.Length; i++) look.jointColors[i] = Color.Hex(trim) with { A = look.jointColors[i].A };
        look.eyeColorBase = Color.Hex(iris);
        return look;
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

    /// <summary>What a player wears who has chosen nothing yet: the first is as woolly and coloured as the picture of their profile.</summary>
    public static Outfit OfNewPlayer(int player)
    {
        if (player > 0) return OfPlayer(player);
        var look = OfPlayer(ProfileController.CurrentProfile - 1);
        look.arachnophobiaMode = Settings.ArachnophobiaMode.Value;
        return look;
    }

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
