namespace Skeinvale.Engine.Tests;

/// <summary>A game that truly draws, for nobody to see. Its picture can be asked pixel by pixel.</summary>
sealed class DrawnGame : IDisposable
{
    public const int Width = 320, Height = 180;

    readonly Window window;
    readonly Session session;
    readonly List<string> errors = [];
    byte[] pixels = [];

    public DrawnGame(Action<Stage> build, bool embedded = false)
    {
        var options = new LaunchOptions { Offscreen = true, Embedded = embedded, Width = Width, Height = Height };
        var found = Window.Open("test", options, out var problem);
        if (found == null) Assert.Skip(problem);
        window = found;
        session = new Session(new EmptyGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        session.Book.Written = (level, text) => { if (level == LogLevel.Error) errors.Add(text); };
        Graphics.Samples = 1;
        session.Start(new ScriptedScene(build));
        Draw();
    }

    public void Draw(int frames = 1)
    {
        for (int i = 0; i < frames; i++) session.Frame(1 / 60f);
        pixels = PictureFile.Read(window.Gl, 0, Width, Height);
        Assert.Empty(errors);
        Assert.Equal(Silk.NET.OpenGL.GLEnum.NoError, window.Gl.GetError());
    }

    /// <summary>The colour at a share of the width and height, from the bottom left.</summary>
    public Color this[float x, float y]
    {
        get
        {
            int at = ((int)(y * Height) * Width + (int)(x * Width)) * 4;
            return new Color(pixels[at] / 255f, pixels[at + 1] / 255f, pixels[at + 2] / 255f);
        }
    }

    public void Dispose()
    {
        session.Dispose();
        window.Dispose();
    }
}
