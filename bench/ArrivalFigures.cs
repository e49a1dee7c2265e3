using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>How long a room takes to appear behind the loading picture, and how long that picture stands still meanwhile.</summary>
static class ArrivalFigures
{
    public static void Print(string scene)
    {
        var options = new LaunchOptions { Offscreen = true };
        using var window = Window.Open("arrival", options, out var problem);
        if (window == null)
        {
            Console.Error.WriteLine(problem);
            return;
        }
        using var session = new Session(new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        session.Start(null);
        while (Scenes.Current != LevelList.MainMenu.SceneName) Frame();
        foreach (string name in (string[])[scene, LevelList.MainMenu.SceneName, scene])
        {
            for (int i = 0; i < 120; i++) Frame();
            var times = new List<double>();
            var watch = Stopwatch.StartNew();
            session.Enter();
            var load = Scenes.Load(name);
            while (!load.IsDone) times.Add(Frame());
            double took = watch.Elapsed.TotalSeconds;
            for (int i = 0; i < 10; i++) times.Add(Frame());
            Console.WriteLine($"{name}: there after {took:0.00} s; the longest frames took {string.Join(", ", times.OrderDescending().Take(4).Select(static ms => $"{ms:0}"))} ms");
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
}
