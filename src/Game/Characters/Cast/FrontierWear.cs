namespace Skeinvale;

/// <summary>
/// For sheriffs and pilots, who are often seen together on a children's floor. Hats sit on y = 0; what a body wears counts from its own
/// middle.
/// </summary>
public static class FrontierWear
{
    /// <summary>It was a doll's. The doll is still looking for it.</summary>
    public static Model SheriffHat => Models.Get("sheriff's hat", static kit =>
        kit.Finer(1.8f).Lathe((0.3f, 0), (0.78f, -0.02f), (0.8f, 0.02f), (0.38f, 0.05f), (0.36f, 0.22f), (0.27f, 0.38f), (0, 0.3f))
            .Bend(static p => new Vector3(p.X * (1 - 0.18f * MathF.Max(0, MathF.Abs(p.X) - 0.4f)),
                p.Y + 0.9f * MathF.Pow(MathF.Max(0, MathF.Abs(p.X) - 0.36f), 1.4f) - 0.12f * MathF.Max(0, MathF.Abs(p.Z) - 0.4f),
                p.Z * 0.92f))
            .Paint(Palette.Chestnut, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.39f, 0.05f), (0.41f, 0.06f), (0.385f, 0.13f), (0.36f, 0.14f)).Stretch(1, 1, 0.92f)
                .Paint(Palette.Tomato, Finish.Cloth))
            .Add(kit.Finer(1.4f).Plate(Outline.Star, 0.12f, 0.04f).Paint(Palette.Brass, Finish.Metal),
                new(0, 0.15f, 0.36f), new(-14, 0, 0)));

    /// <summary>A sequin with five points makes the law.</summary>
    public static Model Badge => Models.Get("sheriff's badge", static kit => new Mesh().Add(
        kit.Finer(1.6f).Plate(Outline.Star, 0.2f, 0.05f).Paint(Palette.Marigold, Finish.Metal),
        new(0.22f, -0.36f, 0.52f), new(24, 18, 10)));

    /// <summary>With flaps, against the cold under the ceiling, and goggles that are never down.</summary>
    public static Model PilotCap => Models.Get("pilot's cap", static kit =>
    {
        var cap = kit.Finer(1.8f).Ball(0.5f)
            .Bend(static p => p with { Y = MathF.Max(p.Y, -0.02f) * 0.72f }).Paint(Palette.Cocoa, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.49f, -0.05f), (0.54f, 0), (0.5f, 0.07f)).Paint(Palette.Cream, Finish.Cloth));
        foreach (int s in (int[])[-1, 1])
        {
            cap.Add(kit.Finer(1.6f).Ball(0.2f).Stretch(0.35f, 1.2f, 0.9f).Paint(Palette.Cocoa, Finish.Cloth),
                new(s * 0.54f, -0.17f, 0), new(0, 0, s * 14));
            cap.Add(kit.Finer(1.6f).Turned((0.15f, -0.04f), (0.18f, 0), (0.16f, 0.07f), (0.13f, 0.08f)).Paint(Palette.Brass, Finish.Metal),
                    new(s * 0.17f, 0.16f, 0.42f), new(52, s * 18, 0))
                .Add(kit.Finer(1.6f).Ball(0.14f).Stretch(1, 0.3f, 1).Paint(0xbfe4e0, Finish.Gloss),
                    new(s * 0.175f, 0.19f, 0.46f), new(52, s * 18, 0));
        }
        return cap;
    });
}
