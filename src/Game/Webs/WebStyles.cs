namespace Skeinvale;

/// <summary>All that webs of this house are spun of.</summary>
public static class WebStyles
{
    public static readonly WebSo
        Silk = new() { webColor = Color.Hex(Palette.Thread), yarn = Yarn.Silk },
        RaspberryWool = new() { webColor = Color.Hex(Palette.Raspberry), yarn = Yarn.Wool },
        MarigoldWool = new() { webColor = Color.Hex(Palette.Marigold), yarn = Yarn.Wool },
        LagoonWool = new() { webColor = Color.Hex(Palette.Lagoon), yarn = Yarn.Wool },
        Liquorice = new() { webColor = Color.Hex(Palette.Iron), yarn = Yarn.Cord },
        SugarString = new() { webColor = Color.Hex(Palette.Petal), yarn = Yarn.Cord },
        RainbowRibbon = new() { webColor = Color.White, yarn = Yarn.Ribbon },
        HarpString = new() { webColor = Color.Hex(Palette.Brass), yarn = Yarn.Silk, webSound = "Music" },
        FairyLights = new() { webColor = Color.Hex(Palette.Leaf), yarn = Yarn.Lamps },
        PaintThread = new() { webColor = Color.Hex(Palette.Sage), yarn = Yarn.Silk, isBrushWeb = true };
}
