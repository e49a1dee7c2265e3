namespace Skeinvale;

/// <summary>What people wear who work at a desk. Hats sit on y = 0; what a face wears counts from the middle of the head.</summary>
public static class OfficeWear
{
    /// <summary>Green, so that no number dazzles him.</summary>
    public static Model EyeShade => Models.Get("eye shade", static kit =>
    {
        var shade = kit.Finer(1.6f).Turned((0.42f, -0.1f), (0.44f, -0.08f), (0.43f, 0.04f), (0.4f, 0.05f))
            .Paint(Palette.Cocoa, Finish.Cloth);
        return shade.Add(
            kit.Finer(1.8f).Ball(0.52f)
                .Bend(static p =>
                    new Vector3(p.X * 1.02f, 0.07f * p.Y - 0.35f * p.X * p.X - 0.32f * MathF.Max(0, p.Z), MathF.Max(0, p.Z) * 1.25f))
                .Paint(Palette.Leaf, Finish.Gloss),
            new(0, 0.06f, 0.2f));
    });

    public static Model BowTie => Models.Get("bookkeeper's bow tie", static kit =>
    {
        var tie = new Mesh().Add(kit.Finer(1.4f).Ball(0.07f).Paint(Palette.Mustard, Finish.Cloth), new(0, -0.5f, 0.44f));
        foreach (int s in (int[])[-1, 1])
            tie.Add(
                kit.Finer(1.4f).Ball(0.16f)
                    .Bend(p => new Vector3(p.X, p.Y * (0.4f + 2.6f * MathF.Abs(p.X + s * 0.16f)), p.Z * 0.4f))
                    .Paint(Palette.Mustard, Finish.Cloth),
                new(s * 0.17f, -0.5f, 0.43f));
        return tie;
    });

    /// <summary>From a sparrow who owed him something.</summary>
    public static Model Quill =>
        Models.Get("quill", static kit => kit.Rod(0.02f, new(0, -0.4f, 0), new(0, 0.3f, 0)).Paint(Palette.Cream, Finish.Plastic)
            .Add(
                kit.Finer(1.4f).Ball(0.42f)
                    .Bend(static p => new Vector3(p.X * 0.1f, p.Y * 1.25f, p.Z * 0.5f - 0.5f * p.Y * p.Y))
                    .PaintFaces(static p => (int)((p.Y + 1) * 12) % 4 == 0 ? Palette.Dusk : Palette.Thread, Finish.Cloth),
                new(0.02f, 0.55f, 0)));

    /// <summary>With his sign on it.</summary>
    public static Model PostCap => Models.Get("messenger's cap", static kit =>
    {
        var cap = kit.Finer(1.6f).Lathe((0.34f, -0.04f), (0.42f, 0.12f), (0.36f, 0.26f), (0, 0.3f))
            .Paint(Palette.Tomato, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.35f, -0.05f), (0.37f, -0.03f), (0.37f, 0.06f), (0.34f, 0.07f))
                .Paint(Palette.Marigold, Finish.Cloth));
        cap.Add(
            kit.Finer(1.4f).Ball(0.3f)
                .Bend(static p => new Vector3(p.X, p.Y * 0.1f, MathF.Max(0, p.Z) * 0.9f)).Paint(Palette.Marigold, Finish.Gloss),
            new(0, -0.02f, 0.3f));
        return cap.Add(kit.Finer(1.4f).Sweep(0.018f, new(-0.05f, 0.08f, 0.41f), new(-0.05f, 0.22f, 0.4f), new(0.05f, 0.22f, 0.4f),
                new(0.05f, 0.06f, 0.42f), new(-0.01f, 0.06f, 0.42f), new(-0.01f, 0.18f, 0.41f))
            .Paint(Palette.Pewter, Finish.Metal));
    });

    /// <summary>Full of nothing, so far.</summary>
    public static Model Satchel => Models.Get("satchel", static kit =>
    {
        var strap = new Vector3[11];
        for (int i = 0; i < strap.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            strap[i] = new(sin * 0.62f, 0.72f + cos * 0.56f, 0.1f * sin - 0.04f);
        }
        return kit.Finer(1.4f).Sweep(0.05f, strap).Paint(Palette.Chestnut, Finish.Cloth)
            .Add(kit.Finer(1.4f).Box(0.22f, 0.46f, 0.6f, 0.08f).Paint(Palette.Chestnut, Finish.Cloth), new(0.68f, 0.42f, 0))
            .Add(kit.Finer(1.4f).Box(0.24f, 0.22f, 0.62f, 0.05f).Paint(Palette.Honey, Finish.Cloth), new(0.69f, 0.56f, 0))
            .Add(kit.Box(0.05f, 0.3f, 0.42f, 0).Paint(Palette.Thread, Finish.Paper), new(0.66f, 0.74f, 0.02f), new(8, 0, 0));
    });
}
