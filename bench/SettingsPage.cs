using BenchmarkDotNet.Attributes;

namespace Skeinvale.Bench;

/// <summary>A full page of settings: at rest, while its selection moves, and when its language changes.</summary>
[MemoryDiagnoser]
public class SettingsPage
{
    Window window = null!;
    Session session = null!;
    InterfaceService screens = null!;
    Painter painter = null!;
    IOverlay pass = null!;
    Navigator navigator = null!;
    int count;

    /// <summary>Hands over the painter that overlays get.</summary>
    sealed class Hand(SettingsPage page) : IOverlay
    {
        public void Draw(Painter painter, int width, int height) => page.painter = painter;
    }

    [GlobalSetup]
    public void Open()
    {
        var options = new LaunchOptions { Scene = "Gallery", Offscreen = true };
        window = Window.Open("bench", options, out var problem) ?? throw new InvalidOperationException(problem);
        session = new Session(new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        session.Start(null);
        screens = session.Service<InterfaceService>();
        pass = session.Service<Picture>().Overlays[0];
        session.Service<Picture>().Overlays.Add(new Hand(this));
        for (int i = 0; i < 60; i++) session.Frame(1 / 60.0);
        navigator = Scenes.Find<Navigator>()!;
    }

    [Benchmark]
    public void AtRest()
    {
        screens.LayOut();
        pass.Draw(painter, 1280, 720);
        painter.Gl.Flush();
    }

    [Benchmark]
    public void SelectionMoves()
    {
        navigator.Move(new System.Numerics.Vector2(0, count++ % 2 == 0 ? -1 : 1));
        AtRest();
    }

    [Benchmark]
    public void LanguageChanges()
    {
        Texts.Language = count++ % 2 == 0 ? "de" : "ja";
        AtRest();
    }

    [GlobalCleanup]
    public void Close()
    {
        session.Dispose();
        window.Dispose();
    }
}
