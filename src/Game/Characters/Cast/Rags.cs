namespace Skeinvale;

/// <summary>What a spider shows that was sewn from a sock, two mittens and a curtain.</summary>
public static class Rags
{
    /// <summary>Somebody was called to supper before the last stitch.</summary>
    public static Model NeedleAndThread => Models.Get("needle in the hair", static kit =>
        kit.Finer(1.4f).Lathe((0, -0.5f), (0.03f, -0.36f), (0.035f, 0.5f), (0.06f, 0.62f), (0, 0.74f))
            .Paint(Palette.Pewter, Finish.Metal)
            .Bend(static p => new(p.X + 0.55f * p.Y, p.Y * 0.8f + 0.16f, p.Z))
            .Add(kit.Finer(1.4f).Sweep(0.028f, new(0.35f, 0.64f, 0), new(0.56f, 0.44f, 0.1f), new(0.5f, 0.14f, 0.3f),
                    new(0.36f, 0.2f, 0.36f), new(0.4f, -0.02f, 0.38f))
                .Paint(Palette.Tomato, Finish.Thread)));

    public static Model OnHead => Models.Get("rags of a head", static kit =>
    {
        var rags = new Mesh();
        Sew(rags, kit, new(-0.5f, 0.9f, 0.3f), 0.6f, 0.26f, Palette.Denim, Palette.Thread);
        Sew(rags, kit, new(1, 0.2f, 0), 0.58f, 0.22f, Palette.Marigold, Palette.Raspberry);
        return rags;
    });

    public static Model OnBody => Models.Get("rags of a body", static kit =>
    {
        var rags = new Mesh();
        Sew(rags, kit, new(0.5f, 0.8f, -0.2f), 0.82f, 0.34f, Palette.Sage, Palette.Tomato);
        Sew(rags, kit, new(-0.7f, 0.5f, -0.5f), 0.82f, 0.32f, Palette.Tomato, Palette.Thread);
        Sew(rags, kit, new(0, 0.5f, -1), 0.82f, 0.3f, Palette.Lagoon, Palette.Marigold);
        return rags;
    });

    /// <summary>A square piece of cloth on a round one, with large stitches.</summary>
    static void Sew(Mesh on, MeshKit kit, Vector3 way, float radius, float size, uint cloth, uint thread)
    {
        way = Turn.Unit(way);
        var patch = new Mesh().Add(kit.Finer(1.4f).Box(2 * size, 0.05f, 2 * size, 0.02f, (4, 1, 4))
            .Bend(p => p with { Y = p.Y - (p.X * p.X + p.Z * p.Z) * 0.7f }).Paint(cloth, Finish.Cloth));
        for (int i = 0; i < 12; i++)
        {
            float along = (i / 4 - 1) * 0.6f * size;
            var at = (i % 4) switch
            {
                0 => new Vector3(size, 0, along),
                1 => new(-size, 0, along),
                2 => new(along, 0, size),
                _ => new(along, 0, -size)
            };
            var across = Turn.Unit(at with { X = i % 4 < 2 ? at.X : 0, Z = i % 4 < 2 ? 0 : at.Z }) * 0.06f;
            at.Y = 0.03f - at.LengthSquared() * 0.7f;
            patch.Add(kit.Rod(0.018f, at - across, at + across).Paint(thread, Finish.Thread));
        }
        on.AddAlong(patch, way * radius, way);
    }
}
