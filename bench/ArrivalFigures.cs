using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// How long a room takes to appear behind the loading picture, how long that picture stands still meanwhile, and how the first walk goes.
/// </summary>
static class ArrivalFigures
{
    const int Pause = 60, Walk = 1200;     // frames

    public static void Print(string scene)
    {
        NoPixels.Wanted();
        var options = new LaunchOptions { Offscreen = true };
        using var window = Window.Open("arrival", options, out var problem);
        if (window == null)
        {
            Console.Error.WriteLine(problem);
            return;
        }
        using var session = new Session(new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        var input = session.Service<InputService>();
        var pad = new TestPad(input, 1);
        input.FrameBegins();
        session.Start(null);
        while (Scenes.Current != LevelList.MainMenu.SceneName) Frame();
        foreach (string name in (string[])[scene, LevelList.MainMenu.SceneName, scene])
        {
            for (int i = 0; i < Pause; i++) Frame();
            var times = new List<double>();
            var watch = Stopwatch.StartNew();
            session.Enter();
            var load = Scenes.Load(session.Loader.Find(name) ?? name);
            while (!load.IsDone) times.Add(Frame());
            double took = watch.Elapsed.TotalSeconds;
            for (int i = 0; i < 10; i++) times.Add(Frame());
            Console.WriteLine($"{name}: there after {took:0.00} s; the longest frames took {Longest(times)} ms");
            if (name != scene) continue;
            times.Clear();
            for (int i = 0; i < Walk; i++)
            {
                var (x, y) = MathF.SinCos(i * MathF.Tau / Walk);
                pad.Stick(x, y).Look(0.3f, 0);
                times.Add(Frame());
            }
            pad.Stick(0, 0).Look(0, 0);
            Console.WriteLine($"{name}: while walking for {Walk / 60} s, the longest frames took {Longest(times)} ms");
        }

        double Frame()
        {
            long start = Stopwatch.GetTimestamp();
            session.Frame(1 / 60.0);
            double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            window.Show();
            return took;
        }
    }

    static string Longest(List<double> times) => string.Join(", ", times.OrderDescending().Take(4).Select(static ms => $"{ms:0}"));
}
