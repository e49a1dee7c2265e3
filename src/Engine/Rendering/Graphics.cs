namespace Skeinvale.Engine;

/// <summary>Quality, and what all cameras share.</summary>
public static class Graphics
{
    static Picture Picture => Picture.Current;

    /// <summary>Share of the screen's pixels, per side, that the world is drawn with: 0.25 to 1.</summary>
    public static float RenderScale { get => Picture.RenderScale; set => Picture.RenderScale = Math.Clamp(value, 0.25f, 1); }

    /// <summary>1, 2, 4 or 8 samples a pixel smooth the edges.</summary>
    public static int Samples { get => Picture.Samples; set => Picture.Samples = Math.Clamp(value, 1, 8); }
    public static bool HasShadows { get => Picture.HasShadows; set => Picture.HasShadows = value; }
    public static bool SoftShadows { get => Picture.SoftShadows; set => Picture.SoftShadows = value; }

    /// <summary>Lines around things; none below an alpha of 0.01.</summary>
    public static Color Outline { get => Picture.Outline; set => Picture.Outline = value; }

    /// <summary>Turns every camera's colours into their opposites.</summary>
    public static bool Inverts { get => Picture.Inverts; set => Picture.Inverts = value; }

    /// <summary>The room's light and fog.</summary>
    public static RoomLight Mood { get => Picture.Mood; set => Picture.Mood = value; }

    /// <summary>A value that every shader asking for this name sees.</summary>
    public static void SetGlobal(ShaderValue value, Vector4 to) => Picture.Globals.Set(value.Name, to);
    public static void SetGlobal(ShaderValue value, Texture to) => Picture.Globals.Set(value.Name, to);

    public static FrameTimes Times => Picture.Times;

    /// <summary>Somebody looks at the pictures. A check's don't depend on how fast they were drawn.</summary>
    public static bool IsWatched => Picture.IsWatched;

    /// <summary>Saves the next finished picture as a PNG.</summary>
    public static void SavePicture(string file) => Picture.SaveTo = file;

    /// <summary>The same as the contents of a PNG file, which is made while the game goes on.</summary>
    public static Task<byte[]> TakePicture() => (Picture.Asked ??= new()).Task;
}
