using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// A room that is drawn while one to four players walk and look about in it, each in a part of the screen. Where the driver can be told to
/// draw nothing, only our own side is measured: the pixels are as many for four as for one.
/// </summary>
sealed class FullHouse : IDisposable
{
    const int Warm = 4800, Settle = 120, Frames = 600;
    const float Round = 200;    // frames in which each walks in a circle

    readonly Window window;
    readonly Session session;
    readonly TestPad[] pads = new TestPad[MultiplayerRegistry.MaxPlayers];
    readonly int compiled;
    int frame;

    public FullHouse(string scene)
    {
        NoPixels.Wanted();
        var options = new LaunchOptions { Offscreen = true, Players = MultiplayerRegistry.MaxPlayers };
        window = Window.Open("full house", options, out var problem) ?? throw new InvalidOperationException(problem);
        session = new Session(new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        var input = session.Service<InputService>();
        for (int i = 0; i < pads.Length; i++) pads[i] = new TestPad(input, i + 1);
        input.FrameBegins();
        session.Start(null);
        // By way of the menu, as players come: shaders are made ready behind the loading picture.
        while (Scenes.Current != LevelList.MainMenu.SceneName) Frame();
        var load = Scenes.Load(session.Loader.Find(scene) ?? scene);
        while (!load.IsComplete) Frame();
        compiled = Picture.Current.Tally!.Compiled;
        // By then the runtime has optimised what runs often, as after a minute of play. It works by the clock, and we are faster.
        for (int i = 0; i < Warm; i++)
        {
            Frame();
            if (i % 100 == 0) Thread.Sleep(200);
        }
    }

    /// <summary>Shaders that were not ready when the first picture was.</summary>
    public int CompiledInPlay => Picture.Current.Tally!.Compiled - compiled;
    /// <summary>Off: all four have put their pads down.</summary>
    public bool Walks { get; set; } = true;
    public int Players => MultiplayerRegistry.Count;

    public void LastLeaves() => MultiplayerRegistry.LeaveSlot(Players - 1);

    /// <summary>Milliseconds of a frame and of handing over its picture, and the bytes one allocates.</summary>
    public (double Time, double Drawing, double Bytes) Measure()
    {
        for (int i = 0; i < Settle; i++) Frame();
        double[] times = new double[Frames], drawing = new double[Frames], bytes = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            (times[i], drawing[i]) = (Frame(), Graphics.Times.Draw);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return (Usual(times), Usual(drawing), Usual(bytes));
    }

    /// <summary>The one in the middle: what a busy machine adds falls on few, and so does a sign that comes up.</summary>
    static double Usual(double[] times) => times.Order().ElementAt(Frames / 2);

    public double Frame()
    {
        var (x, y) = Walks ? MathF.SinCos(frame++ * MathF.Tau / Round) : (0, 0);
        // Who left has put the pad down: the last player would change from one to the next in every frame, and all signs with them.
        for (int i = 0; i < pads.Length; i++)
            if (Players == 0 || i < Players) pads[i].Stick(x, y).Look(Walks ? 0.2f : 0, 0);
        long start = Stopwatch.GetTimestamp();
        session.Frame(1 / 60.0);
        double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        window.Show();
        return took;
    }

    public void Dispose()
    {
        session.Dispose();
        window.Dispose();
    }
}
