namespace Skeinvale;

/// <summary>What people wear who have all evening. Hats sit on y = 0; what a face wears counts from the middle of the head.</summary>
public static class LivingRoomWear
{
    /// <summary>Against falling books.</summary>
    public static Model SunHelmet => Models.Get("sun helmet", static kit =>
        kit.Finer(1.8f).Lathe((0.38f, -0.05f), (0.74f, -0.13f), (0.76f, -0.1f), (0.47f, 0.02f), (0.43f, 0.2f), (0.3f, 0.35f), (0, 0.4f))
            .Paint(Palette.Birch, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.455f, 0.02f), (0.48f, 0.03f), (0.46f, 0.12f), (0.43f, 0.13f)).Paint(Palette.Cocoa, Finish.Cloth))
            .Add(kit.Finer(1.4f).Ball(0.07f).Paint(Palette.Brass, Finish.Metal), new(0, 0.41f, 0)));

    /// <summary>Two pen caps and a drop of water: it shows everything but what one looks for.</summary>
    public static Model Spyglass => Models.Get("spyglass", static kit => kit.Finer(1.6f).Turned((0, -0.3f), (0.07f, -0.3f),
            (0.07f, 0.05f), (0.1f, 0.06f), (0.1f, 0.4f), (0.13f, 0.41f), (0.13f, 0.72f), (0.16f, 0.73f), (0.16f, 0.8f), (0, 0.78f))
        .PaintFaces(static p => p.Y is > 0.1f and < 0.36f or > 0.45f and < 0.68f ? Palette.Chestnut : Palette.Brass, Finish.Metal));

    public static Model FlatCap => Models.Get("flat cap", static kit => kit.Finer(1.8f).Ball(0.5f)
        .Bend(static p => new Vector3(p.X, 0.12f + p.Y * 0.34f + 0.06f * p.Z, p.Z * 1.08f))
        .PaintFaces(static p => ((int)((p.X + 2) * 9) + (int)((p.Z + 2) * 9)) % 3 == 0 ? Palette.Mustard : Palette.Chestnut, Finish.Cloth)
        .Add(
            kit.Finer(1.4f).Ball(0.3f)
                .Bend(static p => new Vector3(p.X * 1.1f, p.Y * 0.12f - 0.3f * p.X * p.X, MathF.Max(0, p.Z)))
                .Paint(Palette.Chestnut, Finish.Cloth),
            new(0, 0.02f, 0.42f))
        .Add(kit.Ball(0.06f).Paint(Palette.Mustard, Finish.Cloth), new(0, 0.3f, 0)));

    /// <summary>It has been growing since he sat down.</summary>
    public static Model Moustache => Models.Get("great moustache", static kit =>
    {
        var hair = new Mesh();
        foreach (int s in (int[])[-1, 1])
            hair.Add(kit.Finer(1.8f).Sweep(static t => 0.1f - 0.07f * t,
                    new(s * 0.03f, -0.27f, 0.62f), new(s * 0.2f, -0.33f, 0.62f), new(s * 0.4f, -0.27f, 0.54f),
                    new(s * 0.5f, -0.13f, 0.5f))
                .Fur(Palette.Thread, 0.05f));
        return hair;
    });

    /// <summary>For somebody small, a thimble of tea is an afternoon.</summary>
    public static Model ThimbleOfTea => Models.Get("thimble of tea", static kit => kit.Finer(1.6f).Turned((0, -0.12f), (0.15f, -0.12f),
            (0.2f, 0.22f), (0.23f, 0.23f), (0.23f, 0.27f), (0.18f, 0.27f), (0.17f, 0.18f), (0, 0.18f))
        .PaintFaces(static p => p.Y is > 0.17f and < 0.2f && p.X * p.X + p.Z * p.Z < 0.028f ? Palette.Cocoa : Palette.Brass, Finish.Metal));

    public static Model SailorCap => Models.Get("sailor's cap", static kit =>
        kit.Finer(1.6f).Lathe((0.36f, 0), (0.52f, 0.14f), (0.5f, 0.21f), (0, 0.25f)).Paint(Palette.Thread, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.36f, -0.06f), (0.4f, -0.05f), (0.41f, 0.08f), (0.37f, 0.09f)).Paint(Palette.Denim, Finish.Cloth))
            .Add(kit.Finer(1.4f).Ball(0.13f).Fur(Palette.Tomato, 0.07f), new(0, 0.29f, 0)));

    /// <summary>A peppermint with a hole. He can't swim, and sucks on it when he is nervous.</summary>
    public static Model LifeSaver => Models.Get("life saver", static kit =>
    {
        var ring = new Vector3[25];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            ring[i] = new(sin * 0.72f, 0.62f + cos * 0.1f, cos * 0.72f - 0.1f);
        }
        return kit.Finer(2).Sweep(0.17f, ring)
            .PaintFaces(
                static p => (int)((MathF.Atan2(p.X, p.Z + 0.1f) + MathF.PI) / MathF.Tau * 8) % 2 == 0 ? Palette.Tomato : Palette.Thread,
                Finish.Gloss);
    });

    /// <summary>Darling never takes it off: it could be that there is a film.</summary>
    public static Model PopcornBox => Models.Get("popcorn box", static kit =>
    {
        var box = kit.Finer(1.8f).Turned((0.3f, -0.06f), (0.33f, -0.05f), (0.45f, 0.44f), (0.4f, 0.44f), (0, 0.36f))
            .PaintFaces(static p => (int)((MathF.Atan2(p.X, p.Z) + MathF.PI) / MathF.Tau * 16) % 2 == 0 ? Palette.Tomato : Palette.Thread,
                Finish.Paper);
        for (int i = 0; i < 13; i++)
        {
            float out_ = i < 8 ? 0.29f : i < 12 ? 0.14f : 0, turn = i * (i < 8 ? 0.785f : 1.571f);
            box.Add(
                kit.Finer(1.2f).Ball(0.13f)
                    .Bend(static p => p * (1 + 2 * MathF.Abs(p.X * p.Y * 30)))
                    .Paint(i % 3 == 0 ? Palette.Marigold : Palette.Cream, Finish.Cloth),
                new(MathF.Sin(turn) * out_, 0.47f + (i < 8 ? 0 : i < 12 ? 0.1f : 0.18f), MathF.Cos(turn) * out_));
        }
        return box;
    });

    /// <summary>Two buttons and a hairpin. She hears the sea in them, and sometimes Darling.</summary>
    public static Model Headphones => Models.Get("headphones", static kit =>
    {
        var band = new Vector3[11];
        for (int i = 0; i < band.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 5) * 0.33f);
            band[i] = new(sin * 0.67f, cos * 0.72f, 0);
        }
        var phones = kit.Finer(1.6f).Sweep(0.05f, band).Paint(Palette.Iron, Finish.Metal);
        foreach (int s in (int[])[-1, 1])
            phones
                .Add(
                    kit.Finer(1.6f).Turned((0, 0.1f), (0.22f, 0.09f), (0.24f, 0), (0.2f, -0.09f), (0, -0.09f))
                        .Paint(Palette.Lagoon, Finish.Gloss),
                    new(s * 0.66f, -0.04f, 0), new(0, 0, s * -90))
                .Add(kit.Finer(1.4f).Plate(Outline.Heart, 0.11f, 0.04f).Paint(Palette.Thread, Finish.Gloss),
                    new(s * 0.77f, -0.04f, 0), new(0, s * 90, 0));
        return phones;
    });
}
