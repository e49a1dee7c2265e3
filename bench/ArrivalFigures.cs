using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// How long players wait for a room, from the moment they choose it until the loading picture gives way, and how long the picture stands
/// still meanwhile: in the story, from the hallway and in free play. Then how the first walk goes.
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
        var pace = new FramePace(Stopwatch.GetTimestamp());
        var times = new List<double>();
        while (Scenes.Current != LevelList.MainMenu.SceneName) Frame();
        string room = session.Loader.Find(scene) ?? scene;
        var scenes = SceneController.Instance!;

        Go("story, from the menu", () => scenes.LoadSpecificStoryLevel(room));
        times.Clear();
        for (int i = 0; i < Walk; i++)
        {
            var (x, y) = MathF.SinCos(i * MathF.Tau / Walk);
            pad.Stick(x, y).Look(0.3f, 0);
            Frame();
        }
        pad.Stick(0, 0).Look(0, 0);
        Console.WriteLine($"  while walking for {Walk / 60} s, the longest frames took {Longest()} ms");
        Go("the hallway", scenes.ExitLevel);
        Go("story, from the hallway", () => scenes.LoadSpecificStoryLevel(room));
        Go("the menu", () => scenes.LoadCreativeModeLevel(LevelList.MainMenu.SceneName));
        Go("free play", () =>
        {
            LevelSavingController.GenerateNewLevelSaveData(LevelList.Find(room)!);
            scenes.LoadCreativeModeLevel(room);
        });

        void Go(string what, Action choose)
        {
            for (int i = 0; i < Pause; i++) Frame();
            times.Clear();
            session.Enter();
            var busy = Process.GetCurrentProcess().TotalProcessorTime;
            var watch = Stopwatch.StartNew();
            choose();
            while (SceneController.IsLoading) Frame();
            double took = watch.Elapsed.TotalSeconds;
            busy = Process.GetCurrentProcess().TotalProcessorTime - busy;
            for (int i = 0; i < 10; i++) Frame();
            Console.WriteLine($"{what}: there after {took:0.00} s, {busy.TotalSeconds:0.0} s of work; the longest frames took {Longest()} ms");
        }

        // As fast as for players: what is made meanwhile gets the time that it has there.
        void Frame()
        {
            long start = Stopwatch.GetTimestamp();
            session.Frame(pace.Next());
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            window.Show();
            pace.Wait(60);
        }

        string Longest() => string.Join(", ", times.OrderDescending().Take(4).Select(static ms => $"{ms:0}"));
    }
}
