using SkiaSharp;

namespace Skeinvale.Engine;

/// <summary>Glyphs and icons, each drawn once in the size and place between pixels in which it is needed.</summary>
internal sealed class GlyphAtlas
{
    public const int PageSize = 1024;
    const int MostPages = 8;
    /// <summary>Small letters are drawn for every quarter of a pixel, or their distances would look uneven.</summary>
    public const float LargestInQuarters = 44;
    /// <summary>Pixels; what is larger on the screen is stretched.</summary>
    public const float LargestSprite = 480;

    public readonly record struct Sprite(int Page, int Left, int Top, int Width, int Height, int OffsetX, int OffsetY);

    readonly record struct Key(object What, int Glyph, int Size, int Outline, int Quarter);

    readonly Dictionary<Key, Sprite> sprites = [];
    readonly SKPaint pen = new()
    {
        IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round
    };
    int current, penX = 1, penY = 1, rowHeight;

    public List<byte[]> Pages { get; } = [new byte[PageSize * PageSize]];
    /// <summary>Pages and rows changed since the card's copy was made.</summary>
    public (int FirstPage, int LastPage, int Top, int Bottom) Changed { get; set; }
    /// <summary>Everything must be drawn anew, starting from an empty atlas.</summary>
    public bool IsFull { get; private set; }

    public void Clear()
    {
        sprites.Clear();
        foreach (var page in Pages) Array.Clear(page);
        (current, penX, penY, rowHeight, IsFull) = (0, 1, 1, 0, false);
        Changed = (0, Pages.Count - 1, 0, PageSize);
    }

    /// <summary>A glyph at a size in pixels; <paramref name="fraction"/> is the place of its origin between two pixels.</summary>
    public Sprite Glyph(FontFace face, ushort glyph, float size, float outline, float fraction)
    {
        int quarter = size <= LargestInQuarters ? (int)(fraction * 4) : 0;
        var key = new Key(face, glyph, (int)MathF.Round(size * 4), (int)MathF.Round(outline * 4), quarter);
        if (sprites.TryGetValue(key, out var known)) return known;
        using var font = new SKFont(face.Typeface, key.Size / 4f) { Hinting = SKFontHinting.None, Subpixel = true };
        using var path = font.GetGlyphPath(glyph);
        float stroke = outline + face.Thickening * size;
        return sprites[key] = Draw(path, null, stroke, quarter / 4f);
    }

    /// <summary>An icon on a square of this size in pixels.</summary>
    public Sprite Icon(string name, float size)
    {
        var key = new Key(name, 0, (int)MathF.Round(size), 0, 0);
        if (sprites.TryGetValue(key, out var known)) return known;
        if (Icons.Find(name) is not { } shape)
        {
            Log.Error($"There is no icon named {name}.");
            return sprites[key] = default;
        }
        using var filled = SKPath.ParseSvgPathData(shape.Filled) ?? new SKPath();
        using var lines = SKPath.ParseSvgPathData(shape.Lines) ?? new SKPath();
        float scale = key.Size / 24f;
        var grow = SKMatrix.CreateScale(scale, scale);
        filled.Transform(grow);
        lines.Transform(grow);
        return sprites[key] = Draw(filled, lines, shape.Pen * scale, 0, filledStroke: 1.2f * scale);
    }

    Sprite Draw(SKPath? filled, SKPath? lines, float stroke, float shift, float? filledStroke = null)
    {
        var bounds = SKRect.Empty;
        if (filled is { IsEmpty: false }) bounds = filled.TightBounds;
        if (lines is { IsEmpty: false }) bounds = bounds.IsEmpty ? lines.TightBounds : SKRect.Union(bounds, lines.TightBounds);
        if (bounds.IsEmpty && lines is not { IsEmpty: false }) return default;
        float margin = stroke / 2 + 1;
        int left = (int)MathF.Floor(bounds.Left - margin), top = (int)MathF.Floor(bounds.Top - margin);
        int width = (int)MathF.Ceiling(bounds.Right + margin + 1) - left, height = (int)MathF.Ceiling(bounds.Bottom + margin) - top;
        if (!Reserve(width, height, out int page, out int x, out int y)) return default;
        unsafe
        {
            fixed (byte* pixels = Pages[page])
            {
                var info = new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul);
                using var surface = SKSurface.Create(info, (nint)(pixels + y * PageSize + x), PageSize);
                var canvas = surface.Canvas;
                canvas.Translate(shift - left, -top);
                pen.StrokeWidth = filledStroke ?? stroke;
                pen.Style = pen.StrokeWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
                if (filled != null) canvas.DrawPath(filled, pen);
                pen.StrokeWidth = stroke;
                pen.Style = SKPaintStyle.Stroke;
                if (lines != null) canvas.DrawPath(lines, pen);
                surface.Flush();
            }
        }
        Changed = Changed == default ? (page, page, y, y + height)
            : (Math.Min(Changed.FirstPage, page), Math.Max(Changed.LastPage, page), Math.Min(Changed.Top, y),
                Math.Max(Changed.Bottom, y + height));
        return new Sprite(page, x, y, width, height, left, top);
    }

    bool Reserve(int width, int height, out int page, out int x, out int y)
    {
        if (penX + width + 1 > PageSize) (penX, penY, rowHeight) = (1, penY + rowHeight + 1, 0);
        if (penY + height + 1 > PageSize)
        {
            if (current + 1 == MostPages || width + 2 > PageSize || height + 2 > PageSize)
            {
                IsFull = true;
                (page, x, y) = (0, 0, 0);
                return false;
            }
            if (++current == Pages.Count) Pages.Add(new byte[PageSize * PageSize]);
            (penX, penY, rowHeight) = (1, 1, 0);
        }
        (page, x, y) = (current, penX, penY);
        penX += width + 1;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }
}
