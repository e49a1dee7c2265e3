namespace Skeinvale;

/// <summary>
/// What neighbours wear and carry: things that somebody tall has lost. Hats sit on y = 0; what a face wears counts from the middle of the
/// head.
/// </summary>
public static class Costumes
{
    public static Model ChefHat => Models.Get("chef's hat", static kit =>
        Folds(kit.Finer(1.6f).Lathe((0.31f, 0.2f), (0.5f, 0.36f), (0.47f, 0.55f), (0.24f, 0.62f), (0, 0.6f)), 7, 0.07f)
            .Paint(Palette.Thread, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.33f, -0.04f), (0.35f, -0.02f), (0.34f, 0.24f), (0.3f, 0.25f))
                .Paint(Palette.Thread, Finish.Cloth))
            .Add(kit.Finer(1.6f).Turned((0.352f, 0), (0.362f, 0.01f), (0.358f, 0.08f), (0.345f, 0.09f))
                .Paint(Palette.Coral, Finish.Cloth)));

    /// <summary>For those who still learn to cook.</summary>
    public static Model KitchenCap => Models.Get("kitchen cap", static kit =>
        Folds(kit.Finer(1.4f).Lathe((0.3f, 0.06f), (0.4f, 0.14f), (0.32f, 0.24f), (0, 0.28f)), 6, 0.06f).Paint(Palette.Thread, Finish.Cloth)
            .Add(kit.Finer(1.4f).Turned((0.31f, -0.04f), (0.33f, -0.02f), (0.32f, 0.09f), (0.28f, 0.1f))
                .Paint(Palette.Coral, Finish.Cloth)));

    /// <summary>Folded from a bill that nobody will miss, with a foam dart for a feather.</summary>
    public static Model PaperHat => Models.Get("paper hat", static kit =>
    {
        var hat = kit.Finer(1.6f).Lathe((0.42f, -0.06f), (0.4f, 0.1f), (0.26f, 0.28f), (0, 0.46f))
            .Bend(static p => p * new Vector3(1, 1, 0.45f + 0.5f * Math.Clamp(0.2f - p.Y, 0, 0.3f)))
            .Paint(Palette.Thread, Finish.Paper)
            .Add(kit.Finer(1.6f).Turned((0.43f, -0.07f), (0.46f, -0.06f), (0.43f, 0.1f), (0.4f, 0.1f)).Stretch(1, 1, 0.62f)
                .Paint(Palette.Thread, Finish.Paper));
        foreach (float y in (float[])[0.18f, 0.24f, 0.3f])
            hat.Add(kit.Box(0.2f, 0.02f, 0.01f, 0).Paint(Palette.Dusk, Finish.Paper), new(-0.02f, y, 0.14f), new(-24, 0, 0));
        return hat.Add(kit.Finer(1.4f).Rod(0.05f, new(0.26f, 0.06f, 0.1f), new(0.42f, 0.5f, -0.02f)).Paint(Palette.Lagoon, Finish.Plastic))
            .Add(kit.Finer(1.4f).Ball(0.065f).Paint(Palette.Tomato, Finish.Gloss), new(0.43f, 0.53f, -0.03f));
    });

    /// <summary>A bottle cap makes a good helmet.</summary>
    public static Model BottleCap =>
        Models.Get("bottle cap", static kit => kit.Finer(2.4f).Lathe((0.47f, -0.08f), (0.45f, 0), (0.4f, 0.14f), (0.34f, 0.17f), (0, 0.18f))
            .Bend(static p => p * (1 + 0.05f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 15) * Math.Clamp(1 - p.Y / 0.12f, 0, 1)))
            .Paint(Palette.Pewter, Finish.Metal)
            .Add(kit.Finer(1.6f).Turned((0.33f, 0.17f), (0.32f, 0.19f), (0, 0.195f)).Paint(Palette.Tomato, Finish.Gloss))
            .Add(kit.Finer(1.6f).Plate(Outline.Star, 0.2f, 0.02f).Paint(Palette.Cream, Finish.Gloss), new(0, 0.2f, 0), new(-90, 0, 0)));

    public static Model PorterCap => Models.Get("porter's cap", static kit =>
        kit.Finer(1.6f).Turned((0.33f, -0.03f), (0.34f, 0), (0.36f, 0.26f), (0.33f, 0.29f), (0, 0.3f)).Paint(Palette.Tomato, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.345f, 0), (0.355f, 0.01f), (0.36f, 0.07f), (0.35f, 0.08f)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Finer(1.6f).Turned((0.355f, 0.23f), (0.37f, 0.24f), (0.37f, 0.28f), (0.35f, 0.29f)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Finer(1.4f).Plate(Outline.Heart, 0.08f, 0.03f).Paint(Palette.Brass, Finish.Metal), new(0, 0.15f, 0.36f))
            .Add(kit.Ball(0.05f).Paint(Palette.Brass, Finish.Metal), new(0, 0.32f, 0)));

    /// <summary>Bobbins for curlers.</summary>
    public static Model Curlers => Models.Get("curlers", static kit =>
    {
        uint[] threads = [Palette.Mint, Palette.Mustard, Palette.Petal];
        var curlers = new Mesh();
        for (int i = 0; i < threads.Length; i++)
        {
            var bobbin = kit.Finer(1.4f).Turned((0.08f, -0.2f), (0.13f, -0.19f), (0.13f, -0.15f), (0.08f, -0.14f))
                .Paint(Palette.Honey, Finish.Wood)
                .Add(kit.Finer(1.4f).Turned((0.08f, 0.14f), (0.13f, 0.15f), (0.13f, 0.19f), (0, 0.2f)).Paint(Palette.Honey, Finish.Wood))
                .Add(kit.Finer(1.4f).Lathe((0.09f, -0.15f), (0.12f, -0.1f), (0.13f, 0), (0.12f, 0.1f), (0.09f, 0.15f))
                    .Paint(threads[i], Finish.Cloth));
            curlers.Add(bobbin, new(-0.04f, 0.17f - 0.09f * MathF.Abs(i - 1), 0.27f - i * 0.28f), new(0, 0, 90), 1.35f);
        }
        return curlers;
    });

    public static Model Bow => Models.Get("dotted bow", static kit =>
    {
        var bow = kit.Finer(1.4f).Ball(0.1f).Paint(Palette.Tomato, Finish.Cloth);
        foreach (int s in (int[])[-1, 1])
        {
            bow.Add(
                kit.Finer(1.6f).Ball(0.24f)
                    .Bend(p => new Vector3(p.X, p.Y * (0.4f + 1.9f * MathF.Abs(p.X + s * 0.24f)), p.Z * 0.45f))
                    .Paint(Palette.Tomato, Finish.Cloth),
                new(s * 0.27f, 0.02f, 0));
            foreach (var (x, y) in ((float, float)[])[(0.26f, 0.1f), (0.36f, -0.05f), (0.2f, -0.05f)])
                bow.Add(kit.Ball(0.045f).Stretch(1, 1, 0.4f).Paint(Palette.Thread, Finish.Cloth), new(s * x, y, 0.1f));
        }
        return bow;
    });

    public static Model StripedHat => Models.Get("striped hat", static kit =>
    {
        var hat = new Mesh();
        (float Radius, float Height)[] rows = [(0.42f, 0), (0.42f, 0.11f), (0.37f, 0.22f), (0.28f, 0.32f), (0.15f, 0.39f), (0, 0.42f)];
        for (int i = 0; i + 1 < rows.Length; i++)
            hat.Add(kit.Finer(1.6f).Turned(rows[i], rows[i + 1]).Paint(i % 2 == 0 ? Palette.Mint : Palette.Denim, Finish.Cloth));
        return hat.Add(kit.Finer(1.4f).Lathe((0.4f, -0.06f), (0.47f, -0.03f), (0.48f, 0.04f), (0.41f, 0.07f))
                .Paint(Palette.Thread, Finish.Cloth))
            .Add(kit.Finer(1.4f).Ball(0.13f).Fur(Palette.Thread, 0.08f), new(0, 0.48f, 0));
    });

    public static Model Curl => Models.Get("curl", static kit =>
    {
        var turns = new Vector3[9];
        for (int i = 0; i < turns.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.95f);
            turns[i] = new(cos * 0.035f * (9 - i) - 0.2f, 0.1f + i * 0.045f, sin * 0.035f * (9 - i) + 0.06f);
        }
        return kit.Finer(1.8f).Sweep(static t => 0.06f - 0.03f * t, turns).Fur(Palette.Mustard, 0.04f);
    });

    /// <summary>A bun with two needles in it: she always knows where they are.</summary>
    public static Model Bun => Models.Get("bun", static kit =>
        kit.Finer(1.6f).Ball(0.3f).Stretch(1, 0.82f, 1).Fur(Palette.Thread, 0.07f).Move(new(-0.04f, 0.14f, -0.14f))
            .Add(Needle(kit, Palette.Tomato), new(-0.04f, 0.16f, -0.14f), new(0, 20, 62))
            .Add(Needle(kit, Palette.Mustard), new(-0.04f, 0.16f, -0.14f), new(0, -24, 118)));

    public static Model Glasses => Models.Get("grandmother's glasses", static kit =>
    {
        var glasses = kit.Finer(1.4f).Sweep(0.018f, new(-0.04f, 0.04f, 0.6f), new(0, 0.07f, 0.62f), new(0.04f, 0.04f, 0.6f))
            .Paint(Palette.Brass, Finish.Metal);
        foreach (int s in (int[])[-1, 1])
        {
            var ring = new Vector3[17];
            for (int i = 0; i < ring.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
                ring[i] = new(cos * 0.225f, sin * 0.225f, 0);
            }
            glasses.Add(kit.Finer(1.8f).Sweep(0.02f, ring).Paint(Palette.Brass, Finish.Metal),
                new(s * 0.245f, 0.04f, 0.565f), new(2, s * 10, 0));
            glasses.Add(kit.Sweep(0.016f, new(s * 0.48f, 0.06f, 0.52f), new(s * 0.6f, 0.1f, 0.2f), new(s * 0.56f, 0.04f, -0.02f))
                .Paint(Palette.Brass, Finish.Metal));
        }
        return glasses;
    });

    /// <summary>A tomato with pins in it.</summary>
    public static Model PinCushion => Models.Get("pin cushion hat", static kit =>
    {
        var cushion = kit.Finer(1.8f).Ball(0.4f).Bend(static p =>
        {
            float rib = 1 - 0.07f * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 3));
            return new Vector3(p.X * rib, p.Y * 0.56f, p.Z * rib);
        }).Paint(Palette.Tomato, Finish.Cloth).Move(new(0, 0.14f, 0));
        for (int i = 0; i < 5; i++)
            cushion.Add(kit.Ball(0.13f).Stretch(0.5f, 0.16f, 1).Paint(Palette.Leaf, Finish.Cloth),
                new Vector3(MathF.Sin(i * 1.257f), 0, MathF.Cos(i * 1.257f)) * 0.11f + new Vector3(0, 0.36f, 0),
                new(10, i * 72, 0));
        uint[] heads = [Palette.Marigold, Palette.Thread, Palette.Lagoon, Palette.Petal];
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.05f + 0.4f);
            Vector3 foot = new(sin * 0.24f, 0.28f, cos * 0.24f), tip = foot + new Vector3(sin * 0.13f, 0.2f, cos * 0.13f);
            cushion.Add(kit.Rod(0.012f, foot, tip).Paint(Palette.Pewter, Finish.Metal))
                .Add(kit.Ball(0.045f).Paint(heads[i % heads.Length], Finish.Gloss), tip);
        }
        return cushion;
    });

    public static Model StrawHat => Models.Get("straw hat", static kit =>
        kit.Finer(1.6f).Lathe((0.3f, 0), (0.7f, -0.05f), (0.74f, -0.02f), (0.42f, 0.05f), (0.37f, 0.22f), (0.27f, 0.32f), (0, 0.34f))
            .Paint(Palette.Birch, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.405f, 0.055f), (0.425f, 0.065f), (0.395f, 0.15f), (0.375f, 0.16f))
                .Paint(Palette.Leaf, Finish.Cloth))
            .Add(Flower(kit), new(0.24f, 0.14f, 0.34f), new(-8, 34, 0)));

    /// <summary>Of a cherry: he lives where it is sweet.</summary>
    public static Model Stalk => Models.Get("stalk with a leaf", static kit =>
        kit.Finer(1.4f).Sweep(static t => 0.035f + 0.015f * t, new(0, -0.06f, 0), new(0.02f, 0.16f, 0), new(0.12f, 0.34f, 0.02f))
            .Paint(Palette.Chestnut, Finish.Wood)
            .Add(
                kit.Finer(1.4f).Ball(0.22f)
                    .Bend(static p => new Vector3(p.X, p.Y * 0.14f + 0.5f * p.X * p.X, p.Z * 0.5f * (1 - 1.6f * p.X)))
                    .Paint(Palette.Leaf, Finish.Leaf),
                new(0.26f, 0.2f, 0.02f), new(0, 0, 12)));

    /// <summary>For more speed than wings like. They are pushed up while he talks.</summary>
    public static Model Goggles => Models.Get("goggles", static kit =>
    {
        var goggles = kit.Finer(1.6f).Turned((0.5f, -0.03f), (0.53f, 0), (0.5f, 0.1f), (0.46f, 0.11f))
            .Paint(Palette.Raspberry, Finish.Cloth);
        foreach (int s in (int[])[-1, 1])
            goggles
                .Add(kit.Finer(1.6f).Turned((0.2f, -0.05f), (0.22f, 0), (0.2f, 0.08f), (0.17f, 0.09f)).Paint(Palette.Brass, Finish.Metal),
                    new(s * 0.21f, 0.1f, 0.49f), new(60, s * 20, 0))
                .Add(kit.Finer(1.6f).Ball(0.17f).Stretch(1, 0.3f, 1).Paint(0xbfe4e0, Finish.Gloss),
                    new(s * 0.215f, 0.14f, 0.53f), new(60, s * 20, 0));
        return goggles;
    });

    /// <summary>Round the neck; its end hangs aside.</summary>
    public static Model Scarf(uint wool, uint stripes) => Models.Get($"scarf {wool:X6} {stripes:X6}", kit =>
    {
        var ring = new Vector3[13];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            ring[i] = new(sin * 0.56f, 0.8f + cos * 0.5f, -0.02f + 0.05f * cos);
        }
        return kit.Finer(1.6f).Sweep(0.1f, ring)
            .PaintFaces(p => (int)((MathF.Atan2(p.X, p.Y - 0.8f) + MathF.PI) * 5) % 3 == 0 ? stripes : wool, Finish.Cloth)
            .Add(
                kit.Finer(1.4f).Box(0.22f, 0.56f, 0.08f, 0.03f, (2, 7, 1))
                    .PaintFaces(p => (int)((p.Y + 1) * 9) % 3 == 0 ? stripes : wool, Finish.Cloth),
                new(-0.6f, 0.6f, 0.08f), new(10, -36, 14));
    });

    /// <summary>Yellow, with all its inches.</summary>
    public static Model TapeMeasure => Models.Get("tape measure", static kit =>
    {
        var tape = new Mesh();
        foreach (int s in (int[])[-1, 1])
        {
            tape.Add(
                kit.Finer(1.4f).Box(0.15f, 0.86f, 0.025f, 0, (1, 12, 1))
                    .PaintFaces(static p => (int)((p.Y + 1) * 14) % 3 == 0 ? Palette.Plum : Palette.Marigold, Finish.Cloth),
                new(s * 0.6f, 0.56f, 0.1f), new(0, s * 50, s * 4));
        }
        var over = new Vector3[7];
        for (int i = 0; i < over.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 3) * 0.55f);
            over[i] = new(sin * 0.57f, 0.8f + cos * 0.53f, -0.04f);
        }
        return tape.Add(kit.Finer(1.4f).Sweep(0.07f, over).Paint(Palette.Marigold, Finish.Cloth));
    });

    // Held in a little paw below the chin.

    public static Model WoodenSpoon =>
        Models.Get("wooden spoon", static kit => kit.Rod(0.045f, new(0, -0.3f, 0), new(0, 0.75f, 0)).Paint(Palette.Honey, Finish.Wood)
            .Add(kit.Finer(1.4f).Ball(0.16f).Stretch(0.8f, 1.2f, 0.4f).Paint(Palette.Honey, Finish.Wood), new(0, 0.86f, 0)));

    public static Model Toothpick => Models.Get("toothpick", static kit =>
        kit.Finer(1.4f).Lathe((0, -0.42f), (0.035f, -0.34f), (0.04f, 1), (0, 1.2f)).Paint(Palette.Birch, Finish.Wood)
            .Add(kit.Box(0.02f, 0.24f, 0.36f, 0).Paint(Palette.Tomato, Finish.Paper), new(0, 0.86f, -0.2f)));

    public static Model BrassKey => Models.Get("brass key", static kit =>
    {
        var key = kit.Rod(0.045f, new(0, -0.42f, 0), new(0, 0.4f, 0)).Paint(Palette.Brass, Finish.Metal);
        var ring = new Vector3[11];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            ring[i] = new(sin * 0.16f, 0.56f + cos * 0.16f, 0);
        }
        return key.Add(kit.Finer(1.4f).Sweep(0.045f, ring).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Box(0.2f, 0.09f, 0.06f, 0.01f).Paint(Palette.Brass, Finish.Metal), new(0.1f, -0.34f, 0))
            .Add(kit.Box(0.14f, 0.09f, 0.06f, 0.01f).Paint(Palette.Brass, Finish.Metal), new(0.08f, -0.18f, 0));
    });

    /// <summary>One row more, and it will be a scarf.</summary>
    public static Model KnittedPiece => Models.Get("knitted piece", static kit => kit.Finer(1.6f).Box(0.5f, 0.62f, 0.07f, 0.03f, (4, 9, 1))
        .Bend(static p => p with { Z = p.Z + 0.08f * MathF.Sin(p.Y * 7) + 0.1f * (0.3f - p.Y) })
        .PaintFaces(static p => (int)((p.Y + 1) * 9) % 4 < 2 ? Palette.Coral : Palette.Cream, Finish.Cloth).Move(new(0, -0.3f, 0)));

    public static Model KnittingNeedle => Models.Get("knitting needle", static kit => Needle(kit, Palette.Mustard));

    /// <summary>An ant notices everything.</summary>
    public static Model Feelers(uint fur, uint tips) => Models.Get($"feelers {fur:X6} {tips:X6}", kit =>
    {
        var feelers = new Mesh();
        foreach (int s in (int[])[-1, 1])
            feelers.Add(kit.Finer(1.6f).Sweep(static t => 0.034f - 0.01f * t,
                    new(s * 0.2f, 0.4f, 0.24f), new(s * 0.3f, 0.66f, 0.34f), new(s * 0.42f, 0.74f, 0.56f))
                    .Fur(fur, 0.03f))
                .Add(kit.Finer(1.4f).Ball(0.07f).Fur(tips, 0.04f), new(s * 0.43f, 0.74f, 0.59f));
        return feelers;
    });

    static Mesh Needle(MeshKit kit, uint head) => kit.Rod(0.022f, new(0, -0.5f, 0), new(0, 0.5f, 0))
        .Paint(Palette.Pewter, Finish.Metal)
        .Add(kit.Finer(1.2f).Ball(0.065f).Paint(head, Finish.Gloss), new(0, 0.53f, 0));

    static Mesh Flower(MeshKit kit) => kit.Finer(1.6f).Plate(Outline.Flower, 0.17f, 0.05f).Paint(Palette.Petal, Finish.Cloth)
        .Add(kit.Finer(1.4f).Ball(0.06f).Paint(Palette.Marigold, Finish.Cloth), new(0, 0, 0.03f));

    static Mesh Move(this Mesh part, Vector3 to) => new Mesh().Add(part, to);

    /// <summary>Gathers cloth into soft folds.</summary>
    static Mesh Folds(Mesh cloth, int count, float depth) => cloth.Bend(p =>
    {
        float wide = 1 + depth * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * count / 2));
        return new Vector3(p.X * wide, p.Y, p.Z * wide);
    });
}
