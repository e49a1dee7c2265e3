using Silk.NET.OpenGL;
using SkiaSharp;

namespace Skeinvale.Engine;

/// <summary>Turns what a framebuffer shows into a file: a JPEG when its name ends so, else a PNG.</summary>
internal static class PictureFile
{
    public static byte[] Read(GL gl, uint framebuffer, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        gl.ReadPixels<byte>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    public static void Save(GL gl, uint framebuffer, int width, int height, string file)
    {
        var pixels = Read(gl, framebuffer, width, height);
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, Encode(pixels, width, height, file.EndsWith(".jpg", StringComparison.OrdinalIgnoreCase)));
    }

    /// <summary>Takes a while, on any thread.</summary>
    public static byte[] Encode(byte[] pixels, int width, int height, bool asJpeg = false)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var rows = bitmap.GetPixelSpan();
        unsafe
        {
            fixed (byte* to = rows)
                for (int y = 0; y < height; y++)   // the first row read is the bottom one
                    pixels.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(new Span<byte>(to + y * bitmap.RowBytes, width * 4));
        }
        using var encoded = asJpeg ? bitmap.Encode(SKEncodedImageFormat.Jpeg, 88) : bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return encoded.ToArray();
    }
}
