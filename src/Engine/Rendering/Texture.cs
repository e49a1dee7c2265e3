using SkiaSharp;

namespace Skeinvale.Engine;

/// <summary>A picture that materials and screens can show. Rows count from the bottom.</summary>
public class Texture
{
    internal readonly byte[]? Pixels;   // kept: what is not in use on the card costs nothing there, and comes back
    internal GpuTexture? Gpu;
    internal (int Left, int Bottom, int Right, int Top) Changed;

    /// <summary>An empty picture to be written to with <see cref="Write"/>.</summary>
    public Texture(int width, int height) : this(width, height, new byte[width * height * 4]) { }

    private protected Texture(int width, int height, byte[]? pixels)
    {
        if (width <= 0 || height <= 0) throw new ArgumentOutOfRangeException(nameof(width), $"A picture cannot be {width} by {height}.");
        (Width, Height, Pixels) = (width, height, pixels);
    }

    public int Width { get; }
    public int Height { get; }
    /// <summary>Off: every pixel stays a square.</summary>
    public bool IsSmooth { get; init; } = true;
    public bool Repeats { get; init; }

    /// <summary>Paints each pixel from its place, x and y from 0 to 1.</summary>
    public static Texture Paint(int width, int height, Func<float, float, Color> color)
    {
        var texture = new Texture(width, height);
        for (int y = 0, at = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                Vector4 part = Vector4.Clamp(color((x + 0.5f) / width, (y + 0.5f) / height), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
                for (int i = 0; i < 4; i++) texture.Pixels![at++] = (byte)part[i];
            }
        return texture;
    }

    /// <summary>Reads a PNG, JPEG or WebP file.</summary>
    public static Texture Load(string file)
    {
        using var stream = File.OpenRead(file);
        return Load(stream, file);
    }

    internal static Texture Load(Stream stream, string name)
    {
        using var bitmap = SKBitmap.Decode(stream) ?? throw new InvalidDataException($"{name} is not a picture.");
        using var copy = bitmap.Copy(SKColorType.Rgba8888);
        var texture = new Texture(copy.Width, copy.Height);
        var rows = copy.GetPixelSpan();
        int length = copy.Width * 4;
        for (int y = 0; y < copy.Height; y++)
            rows.Slice(y * copy.RowBytes, length).CopyTo(texture.Pixels.AsSpan((copy.Height - 1 - y) * length));
        return texture;
    }

    /// <summary>Replaces a part of the picture: four bytes a pixel, rows from the bottom.</summary>
    public void Write(int left, int bottom, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (Pixels == null) throw new InvalidOperationException("What a camera draws cannot be written.");
        if (left < 0 || bottom < 0 || left + width > Width || bottom + height > Height || pixels.Length < width * height * 4)
            throw new ArgumentOutOfRangeException(nameof(width), "The part lies outside the picture.");
        for (int y = 0; y < height; y++)
            pixels.Slice(y * width * 4, width * 4).CopyTo(Pixels.AsSpan(((bottom + y) * Width + left) * 4));
        Changed = Changed == default
            ? (left, bottom, left + width, bottom + height)
            : (Math.Min(Changed.Left, left), Math.Min(Changed.Bottom, bottom), Math.Max(Changed.Right, left + width), Math.Max(Changed.Top, bottom + height));
    }
}
