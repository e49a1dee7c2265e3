/*
 * Describes wearable props as templates of hats. A template pairs a name with a builder that adds
 * scene objects, gives them meshes through Shape, attaches a component where something moves, and
 * ends with Sew, which takes the colours and the sliders or toggles. Parts must be added before
 * Sew, since the controls are handed those objects or look them up by name. The place of a dyed
 * mesh in a shape's array lines up with the colour list, and an empty mesh fills a place that the
 * shape doesn't use.
 */
using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>Useful things, used wrongly.</summary>
static class Gadgets
{
    public static Template<Hat> Candle() => new("candle", static it =>
    {
        it.Shape("candle", static kit =>
        {
            var wax = kit.Lathe((2.3f, -0.3f), (2.4f, 0), (2.1f, 0.5f), (1.75f, 1), (1.7f, 4.4f), (1.5f, 4.8f), (0.6f, 4.5f), (0, 4.4f))
                .Paint(Dyed, Finish.Plastic);
            for (int i = 0; i < 6; i++)      // drops on their way down
            {
                var (sin, cos) = MathF.SinCos(i * 1.13f);
                // The drops end at different heights: i * 7 % 4 runs 0, 3, 2, 1, 0, 3, so the last
                // point lies at 3.3, 1.8, 2.3, 2.8, 3.3 and 1.8.
                wax.Add(kit.Sweep(static t => 0.24f + 0.16f * t,
                        new(sin * 1.6f, 4.6f, cos * 1.6f), new(sin * 1.75f, 3.6f, cos * 1.75f),
                        new(sin * 1.78f, 3.3f - i * 7 % 4 * 0.5f, cos * 1.78f))
                    .Paint(Dyed, Finish.Plastic));
            }
            return [wax, new Mesh(), kit.Rod(0.12f, new(0, 4.3f, 0), new(0.1f, 5.4f, 0)).Paint(Palette.Plum)];
        });
        // A separate object, because WornFlame is given its transform. Object positions are a
        // tenth of mesh units: the wick's tip at 5.4 answers to 0.54, just above the flame's foot.
        var flame = it.Add("flame", new(0.01f, 0.53f, 0)).Shape("candle's flame", static kit =>
            [new Mesh(),
                kit.Finer(1.6f).Lathe((0, 0), (0.6f, 0.5f), (0.78f, 1.1f), (0.5f, 2), (0, 3.2f))
                    .Glow(static p => Color.Mix(Color.White, new(1, 0.72f, 0.5f), Math.Clamp(p.Y / 3, 0, 1)), 1.3f)
            ]);
        it.Add<WornFlame>(motion => motion.flame = flame.Transform);
        var smoke = it.Add("smoke", new(0.01f, 0.9f, 0)).Add<Particles>(static smoke =>
            (smoke.Style, smoke.Start, smoke.PlaysAtOnce) = (
                new ParticleStyle(PerSecond: 3, Life: 1.5f, Speed: 0.9f, Size: 0.16f, Gravity: -0.3f, Spread: 12) { Grows = 3 },
                Color.Hex(Palette.Dusk) with { A = 0.5f }, true));
        return it.Sew<Hat>([Palette.Cream, Palette.Marigold], Toggle("Smoke", true, Shown([smoke.Object])));
    });

    /// <summary>From a keyboard that won't miss it.</summary>
    public static Template<Hat> KeyboardKey() => new("keyboard key", static it =>
    {
        it.Add("key", new(0, 0.02f, 0), new(5, 0, 4)).Shape("keyboard key", static kit =>
        {
            var cap = kit.Box(6, 3.1f, 6, 0.5f, (4, 3, 4)).Bend(static p =>
            {
                // p.Y + 1.5 is roughly the height above the foot. At the top, where p.Y is 1.55,
                // narrow is 0.74, so a cap 6 wide ends about 4.4 wide.
                float narrow = 1 - 0.085f * (p.Y + 1.5f);
                // The middle term dishes the top: the centre sinks by 0.045 * 6 = 0.27, fading to
                // nothing where x² + z² is 12. The test for p.Y > 1 spares the walls. The last
                // term moves higher points back, so the front leans.
                return new Vector3(p.X * narrow,
                    p.Y + 1.5f - (p.Y > 1 ? 0.045f * (6 - p.X * p.X * 0.5f - p.Z * p.Z * 0.5f) : 0),
                    p.Z * narrow - 0.08f * (p.Y + 1.5f));
            }).Paint(Dyed, Finish.Plastic);
            return [cap];
        });
        for (int i = 0; i < KeyLabels.Texts.Length; i++)
        {
            string text = KeyLabels.Texts[i];
            // Has the same offset and tilt as the cap, or the strokes would come away from its
            // faces. The shape's name includes the text because the mesh depends on it.
            var label = it.Add($"label {i + 1}", new(0, 0.02f, 0), new(5, 0, 4))
                .Shape($"keyboard key's {text}", kit => [new Mesh(), KeyLabels.On(kit, text)]);
            label.IsActive = i == 0;
        }
        // The upper end of 9 is the length of KeyLabels.Texts, and the two must change together.
        // The start of 1 matches the one label left active above.
        return it.Sew<Hat>([Palette.Cream, Palette.Tomato], Slider("Key", 1, 1, 9, Chosen(it.Parts("label")), inSteps: true));
    });

    /// <summary>Cut from a tin, with a real visor and a feather from the pillow.</summary>
    public static Template<Hat> TinHelmet() => new("tin helmet", static it =>
    {
        it.Shape("tin helmet", static kit =>
        {
            var helmet = kit.Lathe((4.8f, -1), (5.1f, -0.8f), (5, 0.2f), (4.6f, 1.8f), (3.2f, 3.3f), (1.3f, 4), (0, 4.1f))
                .Paint(Dyed, Finish.Metal);
            helmet.Add(kit.Finer(1.3f).Sweep(0.3f, new(0, 0.2f, 5), new(0, 2.8f, 3.7f), new(0, 4.1f, 0), new(0, 2.8f, -3.7f), new(0, 0, -5))
                .Paint(Dyed, Finish.Metal));
            helmet.Round(kit.Finer(0.6f).Ball(0.24f).Paint(0xd0d0d0, Finish.Metal), 14, 5.05f, -0.3f);
            var feather = new Mesh();
            for (int i = 0; i < 7; i++)
                feather.Add(kit.Finer(1.2f).Ball(1.1f - i * 0.06f).Stretch(0.6f, 0.75f, 1).Fur(Palette.Tomato, 0.5f),
                    new(0, 4.7f + 0.9f * MathF.Sin(i * 0.5f) - i * 0.16f, 0.6f - i * 0.95f));
            return [helmet, new Mesh(), feather];
        });
        it.Add("visor", new(0, 0.04f, 0), new(-28, 0, 0)).Shape("tin helmet's visor", static kit =>
        {
            // A full ring, squeezed in height by its z: the factor is 1 from z = 3.25 forward,
            // 0.35 at the sides and 0.12 at the back. That leaves a face plate on a thin band.
            var visor = kit.Lathe((4.9f, -1.6f), (5.5f, -1.3f), (5.6f, 0.2f), (5.3f, 1.2f), (5, 1.3f))
                .Bend(static p => p with { Z = p.Z * 1.06f, Y = p.Y * Math.Clamp(0.35f + p.Z / 5, 0.12f, 1) })
                .Paint(Dyed, Finish.Metal);
            var slits = new Mesh();
            for (int i = -3; i <= 3; i++)
            {
                // The slits follow the visor's curve: 0.2 radians is about the 11.5 degrees of
                // turn below, and 5.95 allows for the stretch in z, 5.6 * 1.06 = 5.94.
                var (sin, cos) = MathF.SinCos(i * 0.2f);
                slits.Add(kit.Box(0.28f, 1.2f, 0.2f, 0.08f).Paint(Palette.Plum),
                    new(sin * 5.65f, -0.35f, cos * 5.95f), new(0, i * 11.5f, 0));
            }
            foreach (int side in (int[])[-1, 1])
                visor.Add(
                    kit.Finer(1.2f).Turned((0, -0.3f), (0.75f, -0.3f), (0.75f, 0.2f), (0.5f, 0.4f), (0, 0.4f)).Paint(Dyed, Finish.Metal),
                    new(side * 5.2f, 0, 0), new(0, 0, side * -90));
            return [new Mesh(), visor, slits];
        });
        // A larger angle lifts the visor through a negative turn about x. The start of 28 repeats
        // the -28 that the visor was added with, so change both together.
        return it.Sew<Hat>([Palette.Pewter, Palette.Brass],
            Slider("Visor", 28, 0, 60, angle => it.Parts("visor")[0].Transform.LocalAngles = new(-angle, 0, 0)));
    });

    public static Template<Hat> Siren() => new("siren", static it =>
    {
        it.Shape("siren", static kit => [
            new Mesh(),
            kit.Turned((0, -0.4f), (3.4f, -0.4f), (3.5f, -0.1f), (3.5f, 0.8f), (3.2f, 1.1f), (0, 1.1f)).Paint(Dyed, Finish.Plastic)
        ]);
        // Apart from the base so that SirenHat can turn it alone. The glow depends on the mesh's
        // own z, grey at -2 and white at 2, so the bright side goes round with the lamp.
        var lamp = it.Add("lamp", new(0, 0.1f, 0)).Shape("siren's lamp", static kit =>
        {
            // Bright where the mirror throws its light.
            var dome = kit.Finer(1.3f).Lathe((2.7f, 0), (2.8f, 0.4f), (2.65f, 2.2f), (1.7f, 3.5f), (0, 3.9f))
                .Glow(static p => Color.Mix(new(0.5f, 0.5f, 0.55f), Color.White, Math.Clamp(0.5f + p.Z / 4, 0, 1)), 0.85f);
            for (int i = 0; i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                dome.Add(kit.Finer(0.7f).Sweep(0.13f, new(sin * 2.8f, 0.2f, cos * 2.8f), new(sin * 2.68f, 2.2f, cos * 2.68f),
                        new(sin * 1.75f, 3.5f, cos * 1.75f))
                    .Paint(Darker, Finish.Gloss));
            }
            return [dome];
        });
        var motion = it.Add<SirenHat>(hat => hat.rotator = lamp.Transform);
        return it.Sew<Hat>([Palette.Tomato, Palette.Iron], Slider("Speed", 1, 0, 3, value => motion.rotationSpeedMultiplier = value));
    });

    /// <summary>Striped paper, and up to twelve pieces that would not stay in.</summary>
    public static Template<Hat> PopcornBag() => new("bag of popcorn", static it =>
    {
        const int most = 12;
        it.Shape("bag of popcorn", static kit =>
        {
            // Must be even, or two stripes of one colour would meet where the ring closes.
            const int stripes = 12;
            var paper = new[] { new Mesh(), new Mesh() };
            for (int i = 0; i < stripes; i++)
            {
                // A for loop shares one i among its lambdas; the copy keeps this stripe's own
                // number for the bend.
                int stripe = i;
                paper[i % 2].Add(kit.Box(1, 3.7f, 0.2f, 0, (3, 2, 1)).Bend(p =>
                {
                    // p.X runs from -0.5 to 0.5, so a stripe fills a twelfth of the turn: stripe 2
                    // spans 60 to 90 degrees.
                    var (sin, cos) = MathF.SinCos((stripe + p.X + 0.5f) * MathF.Tau / stripes);
                    // The bag widens from radius 2.28 at the foot to 3.02 at the top. The top edge
                    // rises by 0.3 in the middle of a stripe and by 0 at its borders, so
                    // neighbours meet at one height.
                    float far = 2.65f + 0.2f * p.Y + p.Z, high = p.Y + 1.85f + (p.Y > 1.8f ? 0.3f * (1 - 4 * p.X * p.X) : 0);
                    return new Vector3(sin * far, high, cos * far);
                }).Paint(Dyed, Finish.Paper));
            }
            paper[0].Add(kit.Turned((0, 2.6f), (2.6f, 2.7f), (2.4f, 0), (0, 0)).Paint(Dyed, Finish.Paper));
            return paper;
        });
        for (int i = 0; i < most; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Two layers: seven pieces on a wide ring at 0.37, then five closer in, climbing from
            // 0.48 to 0.56.
            float far = i < 7 ? 0.19f : 0.09f;
            int kind = i % 2;
            it.Add($"piece {i + 1}", new(sin * far, i < 7 ? 0.37f : 0.48f + (i - 7) * 0.02f, cos * far), new(i * 50, i * 80, 0))
                .Shape($"popcorn to wear {kind}", kit =>
                {
                    var piece = new Mesh();
                    for (int k = 0; k < 5; k++)
                    {
                        var (s, c) = MathF.SinCos(k * 1.9f + kind);
                        piece.Add(
                            kit.Ball(0.55f + k % 2 * 0.12f)
                                .Paint(static p => Color.Mix(new(1, 0.86f, 0.6f), Color.White, Math.Clamp(p.Y + 0.7f, 0, 1)), Finish.Cloth),
                            new(s * 0.5f, (k - 2) * 0.24f, c * 0.5f));
                    }
                    return [new Mesh(), new Mesh(), piece];
                });
        }
        return it.Sew<Hat>([Palette.Tomato, Palette.Thread, Palette.Cream],
            Slider("Amount", most, 0, most, Counted(it.Parts("piece")), inSteps: true),
            Slider("Size", 1, 0.7f, 1.3f, Sized(it.Parts("piece"))));
    });

    public static Template<Hat> Present() => new("present", static it =>
    {
        // The lid is added to this box and not to the hat, so it shares the box's tilt.
        var box = it.Add("box", new(0, 0.02f, 0), new(3, 18, -3));
        // Lifting by half of 3.4 sets the foot at 0 and the top where the lid begins. The ribbon
        // is slightly larger than the box, or it would vanish inside.
        box.Shape("present to wear", static kit => [
            kit.Box(4.8f, 3.4f, 4.8f, 0.3f).Bend(static p => p + new Vector3(0, 1.7f, 0)).Paint(Dyed, Finish.Paper),
            Band(kit, 4.9f, 3.42f, 1.7f)
        ]);
        box.Add("lid", new(0, 0.34f, 0)).Shape("present's lid", static kit =>
        {
            var bow = Band(kit, 5.5f, 1.12f, 0.5f);
            foreach (int side in (int[])[-1, 1])
                bow.Add(SewnHats.Loop(kit, side).Paint(Dyed, Finish.Cloth), new(0, 1.7f, 0), new(0, 25, 0), 0.55f)
                    .Add(SewnHats.Loop(kit, side).Paint(Dyed, Finish.Cloth), new(0, 1.6f, 0), new(0, 115, 0), 0.5f);
            return [
                new Mesh(),
                bow.Add(kit.Ball(0.5f).Paint(Dyed, Finish.Cloth), new(0, 1.6f, 0)),
                kit.Box(5.4f, 1.1f, 5.4f, 0.25f).Bend(static p => p + new Vector3(0, 0.5f, 0)).Paint(Dyed, Finish.Paper)
            ];
        });
        return it.Sew<Hat>([Palette.Lagoon, Palette.Marigold, Palette.Lagoon], Toggle("Lid", true, Shown(it.Parts("lid"))));
    });

    /// <summary>Ribbon both ways round a box.</summary>
    static Mesh Band(MeshKit kit, float wide, float high, float middle) => new Mesh()
        .Add(kit.Box(wide, high, 0.9f, 0.1f).Paint(Dyed, Finish.Cloth), new(0, middle, 0))
        .Add(kit.Box(0.9f, high, wide, 0.1f).Paint(Dyed, Finish.Cloth), new(0, middle, 0));

    /// <summary>Only for whoever was first.</summary>
    public static Template<Hat> ChequeredFlag() => new("chequered flag", static it =>
    {
        it.Add("flag", new(0.06f, 0, -0.05f), new(-10, 0, -8)).Shape("chequered flag", static kit =>
        {
            const int wide = 6, high = 4;
            const float square = 1.15f;
            var cloth = new[] { new Mesh(), new Mesh() };
            // i / wide is the row, and adding it shifts the colours by one per row: square 0 goes
            // to cloth 0, square 6 above it to cloth 1. With six columns, i % 2 alone would give
            // upright stripes.
            for (int i = 0; i < wide * high; i++)
                cloth[(i + i / wide) % 2].Add(kit.Box(square, square, 0.16f, 0).Paint(Dyed, Finish.Cloth),
                    new((i % wide + 0.5f) * square, 5.3f + i / wide * square, 0));
            // Bent after the squares are in place, so one wave runs through both meshes without
            // gaps. At x = 0 nothing shifts, which keeps the cloth on the pole.
            foreach (var part in cloth) part.Bend(static p => p + new Vector3(0, -0.12f * p.X, 0.55f * MathF.Sin(p.X * 0.95f)));
            var pole = kit.Finer(1.4f).Rod(0.24f, new(0, -0.6f, 0), new(0, 10, 0)).Paint(Dyed, Finish.Wood)
                .Add(kit.Finer(1.3f).Ball(0.5f).Paint(Dyed, Finish.Gloss), new(0, 10.2f, 0));
            return [cloth[0], cloth[1], pole];
        });
        return it.Sew<Hat>([Palette.Thread, Palette.Plum, Palette.Honey], Slider("Size", 1, 0.7f, 1.3f, Sized(it.Parts("flag"))));
    });
}
