using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// What a frame costs: four views of 500 things and 5,000 threads, or of four players walking through a room of the game. With GALLIUM_NOOP=1
/// and GALLIUM_THREAD=0 in the environment the driver draws nothing, and what remains is our own side.
/// </summary>
static class FrameFigures
{
    const int Things = 500, Threads = 500, Models = 40;

    /// <summary>As many before as are measured: by then the runtime has optimised what runs often, as after a few seconds of play.</summary>
    const int Frames = 3000;

    /// <param name="scene">A room of the game; null: the things and threads.</param>
    public static void Print(string? scene)
    {
        bool isNoop = Environment.GetEnvironmentVariable("GALLIUM_NOOP") == "1";
        if (isNoop && Environment.GetEnvironmentVariable("GALLIUM_THREAD") != "0")
        {
            Console.Error.WriteLine("The driver that draws nothing breaks down on a thread of its own when a room's meshes outgrow their buffer: set GALLIUM_THREAD=0 as well.");
            return;
        }
        var options = new LaunchOptions { Offscreen = true, Scene = scene, Players = 4 };
        using var window = Window.Open("frame", options, out var problem);
        if (window == null)
        {
            Console.Error.WriteLine(problem);
            return;
        }
        using var session = new Session(scene == null ? new NoGame() : new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        session.Book.Written = static (_, text) => Console.WriteLine(text);
        var input = session.Service<InputService>();
        var pads = new TestPad[4];
        for (int i = 0; i < pads.Length; i++) pads[i] = new TestPad(input, i + 1);
        input.FrameBegins();
        session.Start(scene == null ? new Room() : null);
        foreach (var pad in pads) pad.Stick(0, 1).Look(0.2f, 0);
        session.Frame(1 / 60.0);
        window.Show();
        Console.WriteLine($"first picture      {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds,8:0.00} s after the process began");

        int frames = isNoop ? Frames : 5;
        for (int i = 0; i < frames; i++) session.Frame(1 / 60.0);
        var times = new float[frames];
        long before = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames; i++)
        {
            session.Frame(1 / 60.0);
            times[i] = Graphics.Times.Draw;
            window.Show();
        }
        double whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds / frames;
        long allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
        Array.Sort(times);
        Console.WriteLine($"handing over       {times[frames / 2],8:0.00} ms a frame, {times[frames / 10]:0.00} when nothing disturbs it{(isNoop ? "" : "; with the driver's own work")}");
        Console.WriteLine($"whole frame        {whole,8:0.00} ms");
        Console.WriteLine($"allocated          {allocated,8} bytes a frame");
        Console.WriteLine($"memory             {Environment.WorkingSet >> 20,8} MB");
    }

    sealed class NoGame : GameScript
    {
        public override string FirstScene => "";
    }

    sealed class Room : SceneScript
    {
        public override void Build(Stage stage)
        {
            var chance = new Random(3);
            Vector3 Somewhere() => new(chance.NextSingle() * 120 - 60, chance.NextSingle() * 40, chance.NextSingle() * 120 - 20);
            stage.Root.Add("floor", new(0, -1, 40)).Add<MeshRenderer>(r => r.Model = Engine.Models.Get("floor", kit => kit.Box(200, 2, 200)));
            for (int i = 0; i < Things; i++)
            {
                int kind = i % Models;
                var thing = stage.Root.Add($"thing {i}", Somewhere()).Add<MeshRenderer>(r => r.Model = Engine.Models.Get($"thing {kind}", kit => kit.Ball(1 + kind * 0.05f)));
                thing.Set(ShaderValue.Color, Color.FromHsv(chance.NextSingle(), 0.6f, 0.9f));
            }
            Span<Vector3> points = stackalloc Vector3[11];
            for (int i = 0; i < Threads; i++)
            {
                Vector3 from = Somewhere(), to = Somewhere();
                for (int k = 0; k <= 10; k++) points[k] = Vector3.Lerp(from, to, k / 10f);
                var line = stage.Root.Add($"thread {i}").Add<LineRenderer>();
                line.SetPoints(points);
            }
            for (int i = 0; i < 4; i++)
            {
                var viewport = new Vector4(i % 2 * 0.5f, i / 2 * 0.5f, 0.5f, 0.5f);
                stage.Root.Add($"camera {i}", new(i * 4 - 6, 15, -60)).Add<Camera>(c => c.Viewport = viewport);
            }
        }
    }
}
