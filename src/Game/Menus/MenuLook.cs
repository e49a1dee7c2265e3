using System.Globalization;

namespace Skeinvale;

/// <summary>How every screen of the game looks: the house's colours and its small sewn pictures.</summary>
public static class MenuLook
{
    static Theme Theme { get; } = new()
    {
        Ink = Color.Hex(Palette.Plum),
        Light = Color.Hex(Palette.Thread),
        Card = Color.Hex(Palette.Cream),
        Stitch = Color.Hex(Palette.Honey),
        Idle = Color.Hex(0xF3E0C2),
        Selected = Color.Hex(Palette.Marigold),
        Accent = Color.Hex(Palette.Lagoon),
        Track = Color.Hex(0xD9BE98),
        Off = Color.Hex(0xB9A08A),
        Done = Color.Hex(0x6E9C4C),
    };

    /// <summary>A player's own colour, 0 to 3; the shape and the number always go with it.</summary>
    public static Color PlayerColor(int player) => Color.Hex(Palette.OfPlayer(player));

    public static string PlayerShape(int player) => player switch { 0 => "circle", 1 => "square", 2 => "triangle", _ => "diamond" };

    /// <summary>A quarter of a web in a card's corner, never under text.</summary>
    public static Image AddWeb(this Area card, Corner corner, float size, Color? color = null)
    {
        var web = card.AddIcon("web", size, color ?? Color.Hex(Palette.Honey) with { A = 0.55f });
        float turn = corner switch { Corner.TopRight => -90, Corner.BottomRight => 180, Corner.BottomLeft => 90, _ => 0 };
        web.Area.Place(corner, 12, 12, size, size).Pivot = new Vector2(0.5f);
        web.Area.Position += new Vector2(corner is Corner.TopRight or Corner.BottomRight ? -size : size,
            corner is Corner.TopLeft or Corner.TopRight ? -size : size) / 2;
        web.Transform.LocalAngles = new Vector3(0, 0, turn);
        return web;
    }

    /// <summary>A player's mark: colour, shape and number together.</summary>
    public static Area AddBadge(this Area on, int player, float size)
    {
        var badge = on.AddArea($"badge {player + 1}").Place(Corner.Middle, 0, 0, size, size);
        badge.AddIcon(PlayerShape(player), size, Theme.Light);
        badge.AddIcon(PlayerShape(player), size * 0.82f, PlayerColor(player));
        var number = badge.AddText("number", size * 0.48f, FontWeight.Heavy);
        number.Area.Stretch(top: player == 2 ? size * 0.14f : 0);
        (number.Text, number.Across, number.Color) = (
            (player + 1).ToString(CultureInfo.InvariantCulture),
            Align.Middle, player == 2 ? Theme.Ink : Theme.Light);
        return badge;
    }

    public static void Prepare()
    {
        Theme.Current = Theme;
        SpiderFace.Prepare();
        EmoteWheel.Prepare();
        PotionIcons.Prepare();
        TouchIcons.Prepare();
        Icons.Add("circle", "M21 12 A9 9 0 1 1 3 12 A9 9 0 1 1 21 12 Z");
        Icons.Add("square", "M4 4 H20 V20 H4 Z");
        Icons.Add("triangle", "M12 3 L22 20 H2 Z");
        Icons.Add("diamond", "M12 1.5 L22.5 12 L12 22.5 L1.5 12 Z");
        Icons.Add("pointer", "M12 0.8 L18.2 8 A7.8 7.8 0 1 1 5.8 8 Z");
        Icons.Add("play", "M6 4 L20 12 L6 20 Z");
        Icons.Add("plus", lines: "M12 4 V20 M4 12 H20");
        Icons.Add("minus", lines: "M4 12 H20");
        Icons.Add("cart",
            "M11 20 A1.7 1.7 0 1 1 7.6 20 A1.7 1.7 0 1 1 11 20 Z M19 20 A1.7 1.7 0 1 1 15.6 20 A1.7 1.7 0 1 1 19 20 Z",
            "M2 3.5 H5 L8 15.5 H18.5 L21 7 H6", 2.2f);
        Icons.Add("parcel",
            lines: "M3.5 8 L12 4 L20.5 8 V17 L12 21 L3.5 17 Z M3.5 8 L12 12 L20.5 8 M12 12 V21 M7.6 6 L16.4 10.2",
            pen: 1.8f);
        Icons.Add("clock", lines: "M21 12 A9 9 0 1 1 3 12 A9 9 0 1 1 21 12 Z M12 7 V12 L15.5 14", pen: 2.8f);
        Icons.Add("check", lines: "M4.5 12.5 L10 18 L20 6", pen: 3.5f);
        Icons.Add("cross", lines: "M5 5 L19 19 M19 5 L5 19");
        Icons.Add("back", lines: "M11 5 L4 12 L11 19 M5 12 H21");
        Icons.Add("ahead", lines: "M13 5 L20 12 L13 19 M19 12 H3");
        Icons.Add("flame", "M13 1.5 C14 7 20 9.5 20 15 A8 7.5 0 0 1 4 15 C4 11.5 6 9.5 7.5 7 C8.5 9 9 10 10 10.5 C12 8 12.5 5 13 1.5 Z");
        Icons.Add("sheet", lines: "M6 3 H14.5 L19 7.5 V21 H6 Z M9.5 12 H15.5 M9.5 16 H15.5", pen: 2.4f);
        Icons.Add("gear",
            lines: "M17 12 A5 5 0 1 1 7 12 A5 5 0 1 1 17 12 M12 6.5 V2.5 M12 17.5 V21.5 M6.5 12 H2.5 M17.5 12 H21.5 M8 8 L5.3 5.3 "
                + "M16 16 L18.7 18.7 M8 16 L5.3 18.7 M16 8 L18.7 5.3");
        Icons.Add("people",
            "M10.5 7.5 A3.6 3.6 0 1 1 3.3 7.5 A3.6 3.6 0 1 1 10.5 7.5 Z M20.7 7.5 A3.6 3.6 0 1 1 13.5 7.5 A3.6 3.6 0 1 1 20.7 7.5 Z "
            + "M1.5 20 C1.5 11 11.4 11 11.4 20 Z M12.6 20 C12.6 11 22.5 11 22.5 20 Z");
        Icons.Add("one person less", "M12.8 7.5 A4 4 0 1 1 4.8 7.5 A4 4 0 1 1 12.8 7.5 Z M2 20 C2 10.6 15.6 10.6 15.6 20 Z", "M17 9 H22.5");
        Icons.Add("hat", "M5.5 18 C5.5 0 18.5 0 18.5 18 Z", "M2 18.5 H22");
        Icons.Add("door",
            "M15.6 12 A1 1 0 1 1 13.6 12 A1 1 0 1 1 15.6 12 Z",
            "M7 3 H17 Q18.5 3 18.5 4.5 V19.5 Q18.5 21 17 21 H7 Q5.5 21 5.5 19.5 V4.5 Q5.5 3 7 3 Z",
            2.8f);
        Icons.Add("book",
            lines: "M4 5 H9 Q10.5 5 10.5 6.5 V19 H4 Q3 19 3 18 V6 Q3 5 4 5 Z M20 5 H15 Q13.5 5 13.5 6.5 V19 H20 Q21 19 21 18 V6 "
                + "Q21 5 20 5 Z",
            pen: 2.8f);
        Icons.Add("house",
            "M10.2 20.5 V15.5 Q10.2 13.8 12 13.8 Q13.8 13.8 13.8 15.5 V20.5 Z",
            "M2.8 12.2 L12 4 L21.2 12.2 M5.6 10.4 V20.4 H18.4 V10.4",
            2.8f);
        Icons.Add("bin", lines: "M4 6.5 H20 M9 6 V3.8 H15 V6 M6 6.8 L7.2 20.5 H16.8 L18 6.8 M10.2 10.5 V16.8 M13.8 10.5 V16.8", pen: 2.4f);
        Icons.Add("yarn",
            lines: "M21 12 A9 9 0 1 1 3 12 A9 9 0 1 1 21 12 Z M5 7 Q13 8 16.5 19.5 M9 3.6 Q18 6 20 15 M3.4 13 Q9 13.5 12 20.6",
            pen: 2.4f);
        Icons.Add("pen", lines: "M4 20 L5.2 15.6 L16.6 4.2 L19.8 7.4 L8.4 18.8 Z M14 6.8 L17.2 10", pen: 2.6f);
        Icons.Add("raise", lines: "M12 4 L20.5 12.5 H16 V20 H8 V12.5 H3.5 Z", pen: 2.6f);
        Icons.Add("erase", lines: "M8.5 5 H19.5 Q21.5 5 21.5 7 V17 Q21.5 19 19.5 19 H8.5 L2.5 12 Z M11 9 L17 15 M17 9 L11 15", pen: 2.4f);
        Icons.Add("space", lines: "M3 11 V16.5 H21 V11", pen: 2.8f);
        Icons.Add("camera",
            lines: "M3 8 H7.5 L9.5 5 H14.5 L16.5 8 H21 V19.5 H3 Z M15.5 13.5 A3.5 3.5 0 1 1 8.5 13.5 A3.5 3.5 0 1 1 15.5 13.5 Z",
            pen: 2.4f);
        Icons.Add("map", lines: "M12 21.5 C9 17 6.5 13.5 6.5 9.5 A5.5 5.5 0 1 1 17.5 9.5 C17.5 13.5 15 17 12 21.5 Z", pen: 3.2f);
        Icons.Add("button",
            lines: "M21 12 A9 9 0 1 1 3 12 A9 9 0 1 1 21 12 Z M9.3 9.3 h0.01 M14.7 9.3 h0.01 M9.3 14.7 h0.01 M14.7 14.7 h0.01",
            pen: 2.8f);
        Icons.Add("note", "M10 19 A3.6 2.8 -15 1 1 3 19 A3.6 2.8 -15 1 1 10 19 Z", "M9.8 18 V4 L18 7.5");
        Icons.Add("star", "M12 2.5 L14.9 8.6 L21.6 9.5 L16.7 14.1 L17.9 20.8 L12 17.6 L6.1 20.8 L7.3 14.1 L2.4 9.5 L9.1 8.6 Z");
        Icons.Add("heart", "M12 20.5 C-3 10 6 -1 12 7 C18 -1 27 10 12 20.5 Z");
        Icons.Add("web", lines: "M0.3 0.3 L23.5 0.3 M0.3 0.3 L21.7 9.2 M0.3 0.3 L16.7 16.7 M0.3 0.3 L9.2 21.7 M0.3 0.3 L0.3 23.5 "
            + "M5.4 0.3 Q4.6 1.3 5 2.2 Q3.8 2.8 3.9 3.9 Q2.8 3.8 2.2 5 Q1.3 4.6 0.3 5.4 "
            + "M10.4 0.3 Q9.2 2.2 9.6 4.2 Q7.4 5.2 7.4 7.4 Q5.2 7.4 4.2 9.6 Q2.2 9.2 0.3 10.4 "
            + "M15.4 0.3 Q13.6 3.2 14.2 6.1 Q11 7.6 10.9 10.9 Q7.6 11 6.1 14.2 Q3.2 13.6 0.3 15.4 "
            + "M20.4 0.3 Q18 4.2 18.8 8 Q14.6 10 14.4 14.4 Q10 14.6 8 18.8 Q4.2 18 0.3 20.4",
            pen: 0.45f);
    }
}
