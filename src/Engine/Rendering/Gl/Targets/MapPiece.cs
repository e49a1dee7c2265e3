namespace Skeinvale.Engine;

/// <summary>A rectangle of the room's half of the shadow map, in pixels.</summary>
internal readonly record struct MapPiece(int Left, int Bottom, int Right, int Top)
{
    public static readonly MapPiece None = new(ShadowMap.Side, ShadowMap.Side, 0, 0), Whole = new(0, 0, ShadowMap.Side, ShadowMap.Side);

    public int Width => Right - Left;
    public int Height => Top - Bottom;

    /// <param name="middle">In the map's own space, -1 to 1.</param>
    public static MapPiece Around(Vector2 middle, float half)
    {
        const float pixels = ShadowMap.Side / 2f;
        Vector2 least = (middle - new Vector2(half) + Vector2.One) * pixels - Vector2.One,
            most = (middle + new Vector2(half) + Vector2.One) * pixels + Vector2.One;
        var piece = new MapPiece(Pixel(least.X), Pixel(least.Y), Pixel(most.X), Pixel(most.Y));
        return piece.Width > 0 && piece.Height > 0 ? piece : None;
    }

    static int Pixel(float at) => (int)Math.Clamp(at, 0, ShadowMap.Side);

    /// <summary>The rectangle around both.</summary>
    public MapPiece With(MapPiece other) =>
        new(Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top));

    public bool Touches(MapPiece other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;
}
