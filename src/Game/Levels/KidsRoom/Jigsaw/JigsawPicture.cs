namespace Skeinvale;

/// <summary>What the jigsaw shows: a spider in a balloon, above the house where it lives.</summary>
static class JigsawPicture
{
    /// <param name="x">From its middle to the right, in pieces: -2.5 to 2.5.</param>
    /// <param name="y">From its middle up: -2 to 2.</param>
    public static uint At(float x, float y)
    {
        // The balloon, its basket and who waves from it.
        float bx = x + 0.35f, by = y - 0.72f, wide = 0.95f * MathF.Sqrt(MathF.Max(0, 1 - by * by / 1.1f)) * (by < 0 ? 1 + 0.42f * by : 1);
        if (MathF.Abs(by) < 1.05f && MathF.Abs(bx) < wide)
            return ((int)MathF.Floor(bx / wide * 2.5f + 5.5f) % 3) switch
            {
                0 => Palette.Tomato,
                1 => Palette.Marigold,
                _ => Palette.Thread
            };
        if (MathF.Abs(bx) < 0.32f && y is < -0.72f and > -1.12f) return (int)MathF.Floor(y * 9) % 2 == 0 ? Palette.Honey : Palette.Chestnut;
        if (new Vector2(bx, y + 0.6f).Length() < 0.2f) return Palette.Lagoon;
        if (y is < -0.3f and > -0.72f && MathF.Abs(MathF.Abs(bx) - 0.28f) < 0.05f) return Palette.Cocoa;

        // The house: a roof, a wall, a window with light in it.
        float hx = x - 1.5f;
        if (y is > -1.02f and < -0.5f && MathF.Abs(hx) < (-0.44f - y) * 1.1f) return Palette.Raspberry;
        if (y is > -1.62f and <= -1.02f && MathF.Abs(hx) < 0.5f)
            return MathF.Abs(hx + 0.12f) < 0.16f && MathF.Abs(y + 1.32f) < 0.15f ? Palette.Marigold : Palette.Cream;

        if (y < -1.45f + 0.22f * MathF.Sin(x * 1.7f + 0.6f))
            return MathF.Abs(MathF.Sin(x * 7.3f) * MathF.Sin(y * 11.1f + x)) > 0.86f ? Palette.Petal : Palette.Leaf;
        if (y < -0.85f + 0.3f * MathF.Sin(x * 1.1f - 1.4f)) return Palette.Sage;

        if (new Vector2(x - 1.75f, y - 1.1f).Length() is < 0.42f) return Palette.Mustard;
        if (IsCloud(x + 1.9f, y - 0.1f) || IsCloud(x - 1.3f, y - 0.35f) || IsCloud(x + 1.7f, y - 1.5f)) return Palette.Thread;
        return y > 1.1f ? Palette.Denim : y > 0.2f ? 0x8fb0c4 : y > -0.4f ? Palette.Mint : Palette.Apricot;
    }

    static bool IsCloud(float x, float y) => y > -0.12f
        && (new Vector2(x, y).Length() < 0.26f || new Vector2(x - 0.3f, y + 0.04f).Length() < 0.2f
            || new Vector2(x + 0.3f, y + 0.05f).Length() < 0.18f);
}
