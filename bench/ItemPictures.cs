using SkiaSharp;

namespace Skeinvale.Bench;

/// <summary>
/// Takes the pictures of everything to wear and to spin with, for wardrobe, shop and notices, and cuts them out of what is behind them.
/// </summary>
static class ItemPictures
{
    const int Size = 256;

    public static int Take()
    {
        using var light = Render("light");
        using var dark = Render("dark");
        var folder = Directory.CreateDirectory(Path.Combine(App.ContentFolder, "pictures", "items")).FullName;
        for (int i = 0; i < Catalogue.All.Length; i++)
        {
            using var cut = Cut(light, dark, i % ItemSheet.Columns * Size, i / ItemSheet.Columns * Size);
            using var lifted = Lift(cut);
            using var data = lifted.Encode(SKEncodedImageFormat.Webp, 88);
            using var file = File.Create(Path.Combine(folder, $"{Catalogue.All[i].displayName}.webp"));
            data.SaveTo(file);
            if (Catalogue.All[i].displayName == "Item_NoHat") WriteIcon(cut);      // a bare head: the game's own face
        }
        Console.WriteLine($"{Catalogue.All.Length} pictures in {folder}");
        return 0;
    }

    /// <summary>With a soft shadow: pale things would be lost on the cream of cards.</summary>
    static SKBitmap Lift(SKBitmap cut)
    {
        var lifted = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(lifted);
        using var shadow = SKImageFilter.CreateDropShadow(0, 4, 5, 5, new SKColor(0xff000000 | Palette.Plum).WithAlpha(150));
        using var paint = new SKPaint { ImageFilter = shadow };
        canvas.Clear();
        using (var image = SKImage.FromBitmap(cut)) canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return lifted;
    }

    /// <summary>For the program on Windows: a picture with a few bytes before it that say how large it is.</summary>
    static void WriteIcon(SKBitmap picture)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = new BinaryWriter(File.Create(Path.Combine(App.ContentFolder, "pictures", "icon.ico")));
        foreach (short word in (short[])[0, 1, 1, 0, 0, 1, 32]) file.Write(word);      // one icon of 256 × 256, which is written as 0
        file.Write((int)data.Size);
        file.Write(22);
        file.Write(data.Span);
    }

    static SKBitmap Render(string view)
    {
        var file = Path.GetTempFileName();
        var options = new LaunchOptions
        {
            Offscreen = true, Scene = nameof(ItemSheet), View = view, Picture = file, Frames = 40, Width = Size * ItemSheet.Columns,
            Height = Size * ItemSheet.Columns, KeepsSize = true
        };
        if (new Host(new SkeinvaleGame(), "Skeinvale", options).Run() != 0) throw new IOException("The sheet could not be drawn.");
        var picture = SKBitmap.Decode(file);
        File.Delete(file);
        return picture;
    }

    /// <summary>What lets the light through as much as the dark is not there. The corners show nothing but what is behind.</summary>
    static SKBitmap Cut(SKBitmap light, SKBitmap dark, int left, int top)
    {
        var cut = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                Vector3 bright = Behind(light, x, y), black = Behind(dark, x, y), over = At(light, x, y), under = At(dark, x, y);
                float alpha = Math.Clamp(1 - Vector3.Dot(over - under, Vector3.One) / Vector3.Dot(bright - black, Vector3.One), 0, 1);
                if (alpha < 0.02f) continue;
                var color = Vector3.Clamp((under - (1 - alpha) * black) / alpha, Vector3.Zero, new Vector3(255));
                cut.SetPixel(x, y, new SKColor((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)MathF.Round(alpha * 255)));
            }
        return cut;

        Vector3 Behind(SKBitmap of, int x, int y)
        {
            const int last = Size - 1;
            float right = x / (float)last, down = y / (float)last;
            return Vector3.Lerp(Vector3.Lerp(At(of, 0, 0), At(of, last, 0), right),
                Vector3.Lerp(At(of, 0, last), At(of, last, last), right),
                down);
        }

        Vector3 At(SKBitmap of, int x, int y)
        {
            var color = of.GetPixel(left + x, top + y);
            return new Vector3(color.Red, color.Green, color.Blue);
        }
    }
}
