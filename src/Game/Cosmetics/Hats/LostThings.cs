/*
 * Makes hats out of small found objects. Those with one fixed shape go through the Hat helper with
 * a mesh builder and the common controls Size and Tilt. The stack of buttons and the crest of pins
 * use a Template directly, because their numbered parts are separate objects that a slider can
 * count.
 */
using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>Hats that fell off a tree, out of a sewing box or off a doll.</summary>
static class LostThings
{
    public static Template<Hat> AcornCap() => Hat("acorn cap", [Palette.Chestnut, Palette.Cocoa], static kit =>
    {
        // Scales run round it both ways, as on a real one.
        var cap = kit.Lathe((3, -0.2f), (4.4f, -0.5f), (4.7f, 0.3f), (4, 2), (2.2f, 3.1f), (0, 3.3f)).Bend(static p =>
        {
            // Two waves slanting opposite ways are multiplied into a lattice of scales. The 14
            // must stay whole so that the pattern closes where Atan2 jumps by a full turn. The
            // clamp fades the scales out between y = 0.5 and 0, leaving the rim smooth.
            float around = MathF.Atan2(p.Z, p.X) * 14,
                scales = MathF.Sin(around + p.Y * 2.6f) * MathF.Sin(around - p.Y * 2.6f) * Math.Clamp(p.Y * 2, 0, 1);
            return p * (1 + 0.036f * scales);
        }).Paint(static p => Color.Mix(new(1, 0.9f, 0.85f), new(1.35f, 1.32f, 1.25f), Math.Clamp(p.Y / 3, 0, 1)), Finish.Wood);
        var stem = kit.Finer(2).Sweep(static t => 0.45f - 0.1f * t, new(0, 3, 0), new(0.1f, 4.2f, 0), new(0.6f, 5.3f, 0.2f))
            .Paint(Dyed, Finish.Wood);
        return [cap, stem];
    }, Size, Tilt);

    public static Template<Hat> Thimble() => Hat("thimble", [Palette.Brass, Palette.Raspberry], static kit =>
    {
        var thimble = kit.Lathe((2.7f, 0.1f), (3.5f, -0.1f), (3.6f, 0.3f), (3.35f, 0.6f), (3, 3.5f), (2.6f, 5), (1.4f, 5.6f), (0, 5.65f))
            .Paint(static _ => new Color(1.3f, 1.3f, 1.3f), Finish.Metal);
        var dent = kit.Finer(0.4f).Ball(0.19f).Paint(0x8c7470, Finish.Metal);
        for (int row = 0; row < 5; row++)
        {
            float high = 1.7f + row * 0.65f;
            // The radius shrinks with height to follow the tapering wall, from 3.19 in the lowest
            // row to 2.87 in the top one. Odd rows are shifted against even ones.
            thimble.Round(dent, 16, 3.33f - (high - 0.6f) * 0.125f, high, row % 2 * 0.5f);
        }
        var ribbon = kit.Lathe((3.3f, 0.5f), (3.54f, 0.6f), (3.5f, 1.2f), (3.2f, 1.3f)).Paint(Dyed, Finish.Cloth);
        return [thimble, ribbon];
    }, Size, Tilt);

    public static Template<Hat> Beanie() => Hat("beanie", [Palette.Raspberry, Palette.Cream, Palette.Thread], static kit =>
    {
        var knitted = kit.Finer(1.6f);
        // Divide sorts the knitting by height: what lies between 1.9 and 2.9 becomes cap[1], the
        // stripe in the second colour, and the rest cap[0].
        var cap = knitted.Turned((4, 0), (4.35f, 0.7f), (4.4f, 1.3f), (4.3f, 1.9f), (4.2f, 2.3f), (3.9f, 2.9f), (3.6f, 3.4f),
                (2.6f, 4.1f), (1.3f, 4.5f), (0, 4.6f))
            .Paint(Dyed, Finish.Cloth).Bend(static p => Ribs(p, 16, 0.035f)).Divide(2, static p => p.Y is > 1.9f and < 2.9f ? 1 : 0);
        var brim = knitted.Lathe((4, -0.5f), (4.7f, -0.4f), (4.9f, 0.3f), (4.7f, 1), (4.1f, 1.1f))
            .Bend(static p => Ribs(p, 24, 0.03f)).Paint(Dyed, Finish.Cloth);
        return [cap[0], cap[1], brim.Add(kit.Finer(1.5f).Ball(1.3f).Fur(Dyed, 0.95f), new(0, 5.4f, 0))];
    }, Size, Tilt);

    static Vector3 Ribs(Vector3 p, int count, float depth)
    {
        // Swells and narrows the radius without touching the height. At radius 4.4 a depth of
        // 0.035 gives 4.25 to 4.55. count must be whole, or the ribs would break at the seam.
        float wide = 1 + depth * MathF.Sin(MathF.Atan2(p.Z, p.X) * count);
        return new Vector3(p.X * wide, p.Y, p.Z * wide);
    }

    /// <summary>Twelve of them at most, as found in one house.</summary>
    public static Template<Hat> ButtonStack() => new("stack of buttons", static it =>
    {
        const int most = 12, usual = 5;
        var buttons = new SceneObject[most];
        for (int i = 0; i < most; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Widths change in pairs, 3.1, 2.85, 2.6 and then 3.1 again, while isFirst alternates.
            // Twelve buttons thus need six shapes, and the name below carries both values.
            float wide = 3.1f - i / 2 % 3 * 0.25f;
            bool isFirst = i % 2 == 0;
            buttons[i] = it.Add($"button {i + 1}", new(sin * 0.035f, 0.06f + i * 0.1f, cos * 0.03f), new(cos * 3, i * 40, sin * 3))
                .Shape($"button {wide} {isFirst}", kit =>
                {
                    var button = kit.Turned((0, 0), (wide - 0.2f, 0), (wide, 0.25f), (wide, 0.7f), (wide - 0.25f, 0.95f),
                            (wide - 0.7f, 0.9f), (wide - 0.9f, 0.65f), (0, 0.65f))
                        .Paint(Dyed, Finish.Gloss);
                    var holes = new Mesh().Round(kit.Finer(0.5f).Ball(0.36f).Stretch(1, 0.3f, 1).Paint(Palette.Plum),
                        4, 0.75f, 0.66f, 0.5f);
                    // The button's place in the array picks its colour, so the stack alternates
                    // between the two.
                    return isFirst ? [button, new Mesh(), holes] : [new Mesh(), button, holes];
                });
            // Agrees with the slider, which also starts at usual.
            buttons[i].IsActive = i < usual;
        }
        return it.Sew<Hat>([Palette.Marigold, Palette.Lagoon], Slider("Amount", usual, 1, most, Counted(buttons), inSteps: true));
    });

    /// <summary>A row of them from brow to nape, the tallest in the middle.</summary>
    public static Template<Hat> PinCrest() => new("crest of pins", static it =>
    {
        const int most = 7;
        for (int i = 0; i < most; i++)
        {
            // i - 3 counts from the middle pin. That one is 0.66 high, while the two at the ends
            // are 0.255 high, 0.78 away from it and lean outwards by about 48 degrees.
            float along = (i - 3) * 0.26f, high = 0.66f - 0.045f * (i - 3) * (i - 3);
            it.Add($"pin {i + 1}", new(0, 0.07f - along * along * 0.45f, -along), new(-along * 62, 0, 0)).Shape($"pin {high:0.00}", kit =>
            [
                new Mesh().Add(kit.Finer(1.4f).Ball(0.95f).Paint(Dyed, Finish.Gloss), new(0, high * 10, 0)),
                kit.Rod(0.12f, new(0, -1, 0), new(0, high * 10, 0)).Paint(Palette.Pewter, Finish.Metal),
            ]);
        }
        return it.Sew<Hat>([Palette.Tomato],
            Slider("Amount", most, 1, most, Counted(it.Parts("pin")), inSteps: true),
            Slider("Size", 1, 0.7f, 1.3f, Sized(it.Parts("pin"))));
    });
}
