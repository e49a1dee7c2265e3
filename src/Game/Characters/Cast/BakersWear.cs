namespace Skeinvale;

/// <summary>What one wears before an oven. The hat sits on y = 0.</summary>
public static class BakersWear
{
    /// <summary>A cap with his own leaf on it, and a moustache that smells of oregano.</summary>
    public static Model CapAndMoustache => Models.Get("baker's cap", static kit =>
    {
        var cap = kit.Finer(1.6f).Lathe((0.4f, 0.02f), (0.5f, 0.14f), (0.42f, 0.25f), (0, 0.28f))
            .Paint(Palette.Thread, Finish.Cloth)
            .Add(kit.Finer(1.6f).Turned((0.4f, -0.06f), (0.42f, -0.04f), (0.41f, 0.06f), (0.38f, 0.07f))
                .Paint(Palette.Tomato, Finish.Cloth));
        foreach (int s in (int[])[-1, 1])
        {
            cap.Add(
                kit.Finer(1.4f).Ball(0.2f)
                    .Bend(static p => new Vector3(p.X, p.Y * 0.16f + 0.6f * p.X * p.X, p.Z * 0.5f))
                    .Paint(Palette.Leaf, Finish.Leaf),
                new(s * 0.12f, 0.1f, 0.46f), new(56, s * 20, s * 14));
            cap.Add(kit.Finer(1.8f).Sweep(static t => 0.065f * (1.1f - t),
                    new(s * 0.02f, -0.8f, 0.62f), new(s * 0.17f, -0.87f, 0.6f), new(s * 0.31f, -0.85f, 0.52f),
                    new(s * 0.4f, -0.75f, 0.47f))
                .Paint(Palette.Cocoa, Finish.Cloth));
        }
        return cap;
    });
}
