/*
 * Decorates a photo with a frame that is drawn, not loaded, so that it fits a screen of any shape.
 * The menu offers the entries of All by name, and PhotoMode.ChangeFrame hands the chosen Lay to a
 * Collage together with the size of its area. Each Lay method then puts patches, icons, threads
 * and seams on the sheet, measured from the lower left corner with y going up, and patches are
 * placed by their middle. Later pieces cover earlier ones, so the order of calls within a method
 * matters.
 */
namespace Skeinvale;

/// <summary>What a photo is framed with: laid anew for every shape of screen.</summary>
/// <param name="Name">The key of its text.</param>
/// <param name="Lay">Onto a sheet of this size.</param>
public sealed record PhotoFrame(string Name, Action<Collage, Vector2>? Lay = null)
{
    const uint Film = 0x2A2129;

    /// <summary>
    /// The menu's choice gives an index into this array, and PhotoMode.ResetValues takes entry 0
    /// together with the menu's first choice. The one without a Lay must therefore stay first; for
    /// it ChangeFrame leaves the collage nothing to lay.
    /// </summary>
    public static readonly PhotoFrame[] All =
    [
        new("Photo_None"),
        new("Photo_Paper", Paper),
        new("Photo_Felt", Felt),
        new("Photo_Cobwebs", Cobwebs),
        new("Photo_Cinema", Cinema),
        new("Photo_Meadow", Meadow),
        new("Photo_Gingham", Gingham),
    ];

    /// <summary>From an album: more room below, for a few words.</summary>
    static void Paper(Collage on, Vector2 size)
    {
        Border(on, size, 46, 46, 130, Palette.Thread);
        // The seam keeps 23 units inside the paper's outer edge at the top and 23 below the
        // picture at the bottom: its lower side is at (size.Y + 84) / 2 - (size.Y - 130) / 2 =
        // 107, where the paper ends at 130. The hearts, in the middle of the lower strip, stay
        // under it.
        on.Seam(size.X / 2, (size.Y + 84) / 2, size.X - 76, size.Y - 130, Palette.Honey, 10, 3, 12);
        for (int i = 0; i < 3; i++)
            on.Icon("heart", size.X / 2 + (i - 1) * 64, 62, i == 1 ? 52 : 34, i == 1 ? Palette.Tomato : Palette.Petal);
    }

    static void Felt(Collage on, Vector2 size)
    {
        const float wide = 54, scallop = 46;
        // Rounded to whole scallops, which are then spread evenly: 1920 units give 42 steps of
        // 45.7. Each patch is 6 units larger than a scallop, so neighbours still overlap after the
        // rounding.
        int across = (int)MathF.Round(size.X / scallop), up = (int)MathF.Round(size.Y / scallop);
        // All shadows are laid in the first pass and all felt in the second. In a single pass the
        // shadow of one scallop would fall on its neighbour.
        for (int pass = 0; pass < 2; pass++)
        {
            var (color, more, alpha) = pass == 0 ? (Palette.Plum, 5f, 0.28f) : (Palette.Raspberry, 0f, 1f);
            // One more patch than there are steps, so that a scallop sits at both ends of the row.
            for (int i = 0; i <= across; i++)
                foreach (float y in (ReadOnlySpan<float>)[wide - 8, size.Y - wide + 8])
                    on.Patch(i * size.X / across, y - more, scallop + 6, scallop + 6, color, softness: more, alpha: alpha);
            for (int i = 0; i <= up; i++)
                foreach (float x in (ReadOnlySpan<float>)[wide - 8, size.X - wide + 8])
                    on.Patch(x, i * size.Y / up - more, scallop + 6, scallop + 6, color, softness: more, alpha: alpha);
        }
        // Covers the outer parts of the scallops. Their middles are 46 units from the edge and
        // they reach 26 further, so 18 units show beyond this band of 54.
        Border(on, size, wide, wide, wide, Palette.Raspberry);
        on.Seam(size.X / 2, size.Y / 2, size.X - 60, size.Y - 60, Palette.Petal, 26, 4, 15);
        // A button in each corner: soft shadow, rim, face, and four holes on top.
        foreach (var (x, y) in Corners(size, 52))
        {
            on.Patch(x, y - 4, 66, 66, Palette.Plum, softness: 8, alpha: 0.4f);
            on.Patch(x, y, 62, 62, Palette.Marigold);
            on.Patch(x, y, 46, 46, Palette.Mustard);
            foreach (var (dx, dy) in ((float, float)[])[(-8, -8), (8, -8), (-8, 8), (8, 8)]) on.Patch(x + dx, y + dy, 9, 9, Palette.Cocoa);
        }
    }

    static void Cobwebs(Collage on, Vector2 size)
    {
        float web = size.Y * 0.42f;
        int corner = 0;
        // Relies on the order in which Corners lists them, because the turn is chosen by the
        // count.
        foreach (var (x, y) in Corners(size, 0))
        {
            // The icon fills the upper left corner; the others are turned.
            on.At(x, y, web / 240, corner switch { 0 => 90, 1 => 180, 2 => 0, _ => -90 });
            // The web is drawn in a square of 240 units to the right of the corner and below it,
            // and At scales that to 42% of the sheet's height. Turned by 90 degrees, its middle at
            // (120, -120) comes to (120, 120), which is inside the sheet from the lower left
            // corner.
            on.Icon("web", 122, -124, 240, Palette.Plum, 0.4f);
            on.Icon("web", 120, -120, 240, Palette.Thread);
            corner++;
        }
        // Back to the sheet's own corner, or the seam would be placed from the last web.
        on.At(0, 0);
        on.Seam(size.X / 2, size.Y / 2, size.X - 36, size.Y - 36, Palette.Thread, 30, 4, 16);
    }

    /// <summary>As wide as a film, with the holes that draw it along.</summary>
    static void Cinema(Collage on, Vector2 size)
    {
        float high = size.Y * 0.115f, step = 74;
        foreach (float y in (ReadOnlySpan<float>)[high / 2, size.Y - high / 2])
        {
            on.Patch(size.X / 2, y, size.X, high, Film, 0);
            // One hole more than this is drawn, each in the middle of its share of the width. For
            // 1920 units that makes 26 holes 73.8 apart, with half a gap at either end.
            int holes = (int)(size.X / step);
            for (int i = 0; i <= holes; i++)
                on.Patch((i + 0.5f) * size.X / (holes + 1), y, 40, high * 0.42f, Palette.Cream, 9, alpha: 0.92f);
        }
    }

    /// <summary>Grass below, and somebody's wings above it.</summary>
    static void Meadow(Collage on, Vector2 size)
    {
        int blades = (int)(size.X / 17);
        for (int i = 0; i <= blades; i++)
        {
            // Uneven, and the same every time.
            float chance = MathF.Abs(MathF.Sin(i * 12.9898f) * 43758.5f) % 1, x = i * size.X / blades,
                edge = MathF.Pow(MathF.Abs(x / size.X - 0.5f) * 2, 2);
            // In the middle of the sheet a blade is 36 to 92 units high, and at the sides, where
            // edge is 1, 166 to 222, so the grass leaves the view open. The tip leans up to 28
            // units either way.
            float high = 36 + 56 * chance + 130 * edge, lean = (chance - 0.5f) * 56;
            // The lower piece has 40% of the lean in 60% of the height and the upper one the rest,
            // which bends the blade. It starts below the sheet to hide its end.
            on.Thread(x, -8, x + lean * 0.4f, high * 0.6f, 13, i % 3 == 0 ? Palette.Sage : Palette.Leaf);
            on.Thread(x + lean * 0.4f, high * 0.6f, x + lean, high, 8, i % 3 == 0 ? Palette.Sage : Palette.Leaf);
            // Every fifth blade from the third on carries a flower, and the petals' colours take
            // turns.
            if (i % 5 != 2) continue;
            var petal = (i / 5 % 3) switch { 0 => Palette.Thread, 1 => Palette.Petal, _ => Palette.Iris };
            float size2 = 17 + 9 * chance;
            for (int leaf = 0; leaf < 5; leaf++)
            {
                var (sin, cos) = MathF.SinCos(leaf * MathF.Tau / 5 + chance);
                on.Patch(x + lean + sin * size2 * 0.7f, high + cos * size2 * 0.7f, size2, size2, petal);
            }
            on.Patch(x + lean, high, size2 * 0.8f, size2 * 0.8f, Palette.Marigold);
        }
    }

    /// <summary>A kitchen cloth, woven of two threads: where dyed ones cross it is darker.</summary>
    static void Gingham(Collage on, Vector2 size)
    {
        const int wide = 3;     // checks
        const uint dye = Palette.Tomato;
        // Odd counts make the first and the last check dyed alike, since only even ones are dyed
        // below.
        int across = Odd(size.X), up = Odd(size.Y);
        var check = size / new Vector2(across, up);
        Border(on, size, wide * check.X, wide * check.Y, wide * check.Y, Palette.Thread);
        for (int i = 0; i < across; i += 2)
        {
            float x = (i + 0.5f) * check.X, high = wide * check.Y;
            // Stripes within the side bands run the full height; those between them are laid only
            // over the upper and lower band, leaving the picture free. At half strength, one
            // stripe covers 50% of the cloth and two that cross cover 75%.
            if (i < wide || i >= across - wide) on.Patch(x, size.Y / 2, check.X, size.Y, dye, 0, alpha: 0.5f);
            else foreach (float y in (ReadOnlySpan<float>)[high / 2, size.Y - high / 2]) on.Patch(x, y, check.X, high, dye, 0, alpha: 0.5f);
        }
        for (int i = 0; i < up; i += 2)
        {
            float y = (i + 0.5f) * check.Y, thick = wide * check.X;
            if (i < wide || i >= up - wide) on.Patch(size.X / 2, y, size.X, check.Y, dye, 0, alpha: 0.5f);
            else
                foreach (float x in (ReadOnlySpan<float>)[thick / 2, size.X - thick / 2])
                    on.Patch(x, y, thick, check.Y, dye, 0, alpha: 0.5f);
        }

        // Two checks for each whole 52 units, and one more: 1920 gives 73 and 1080 gives 41, both
        // about 26.3 units wide.
        static int Odd(float length) => (int)(length / 52) * 2 + 1;
    }

    static void Border(Collage on, Vector2 size, float sides, float top, float bottom, uint color)
    {
        on.Patch(size.X / 2, size.Y - top / 2, size.X, top, color, 0);
        on.Patch(size.X / 2, bottom / 2, size.X, bottom, color, 0);
        on.Patch(sides / 2, size.Y / 2, sides, size.Y, color, 0);
        on.Patch(size.X - sides / 2, size.Y / 2, sides, size.Y, color, 0);
    }

    /// <summary>Lower left, lower right, upper left, upper right.</summary>
    static (float X, float Y)[] Corners(Vector2 size, float inset) =>
        [(inset, inset), (size.X - inset, inset), (inset, size.Y - inset), (size.X - inset, size.Y - inset)];
}
