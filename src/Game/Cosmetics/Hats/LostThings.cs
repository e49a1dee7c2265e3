namespace Skeinvale;

/// <summary>Hats that fell off a tree, out of a sewing box or off a doll.</summary>
static class LostThings
{
    public static Template<Hat> AcornCap() => Tailoring.Hat("acorn cap", [Palette.Honey, Palette.Cocoa], static kit =>
    {
        // Scales run round it both ways, as on a real one.
        var cap = kit.Lathe((3, -0.2f), (4.4f, -0.5f), (4.7f, 0.3f), (4, 2), (2.2f, 3.1f), (0, 3.3f)).Bend(static p =>
        {
            float around = MathF.Atan2(p.Z, p.X) * 14, scales = MathF.Sin(around + p.Y * 2.6f) * MathF.Sin(around - p.Y * 2.6f) * Math.Clamp(p.Y * 2, 0, 1);
            return p * (1 + 0.036f * scales);
        }).Paint(static p => Color.Mix(new(0.72f, 0.66f, 0.62f), Color.White, Math.Clamp(p.Y / 3, 0, 1)), Finish.Wood);
        var stem = kit.Finer(2).Sweep(static t => 0.45f - 0.1f * t, new(0, 3, 0), new(0.1f, 4.2f, 0), new(0.6f, 5.3f, 0.2f)).Paint(0xffffff, Finish.Wood);
        return [cap, stem];
    }, Tailoring.Size, Tailoring.Tilt);
}
