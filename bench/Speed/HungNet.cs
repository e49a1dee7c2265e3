using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>A wide web, held at its rim and shaken, with cups in it or none.</summary>
sealed class HungNet : IDisposable
{
    const int Wide = 21, Deep = 22;
    const float Gap = 3, Height = 60;

    readonly List<WebJoint> joints = [];
    readonly HeadlessGame game;
    readonly PhysicsWorld physics;
    int step;

    public int Threads => Graph.WebThreadList.Count;

    static WebGraphManager Graph => WebGraphManager.Instance!;

    /// <summary>Over a bare floor.</summary>
    public HungNet(int cups) : this(new HeadlessGame(new SkeinvaleGame(), new Yard(cups))) { }

    HungNet(HeadlessGame game)
    {
        this.game = game;
        game.StepFrames();
        physics = PhysicsWorld.Current;
        var silk = new WebLoadout(Color.White, WebConfigSo.Instance.DefaultWebThickness, WebStyles.Silk.webThread);
        for (int i = 0; i < Wide * Deep; i++)
        {
            int x = i % Wide, z = i / Wide;
            bool isHeld = (x is 0 or Wide - 1 || z is 0 or Deep - 1) && (x + z) % 4 == 0;
            joints.Add(Graph.CreateWebJoint(isHeld ? Graph.Object : null, new Vector3((x - Wide / 2) * Gap, Height, (z - Deep / 2) * Gap)));
            if (x > 0)
                Graph.ConnectWebJoints(joints[i - 1], joints[i], playAnimation: false, CosmeticItemsController.GetDefaultWebIndex(), silk);
            if (z > 0)
                Graph.ConnectWebJoints(joints[i - Wide], joints[i], playAnimation: false, CosmeticItemsController.GetDefaultWebIndex(),
                    silk);
        }
    }

    /// <summary>In a creative room: the milliseconds of the frame that saves it, and of the longest while it is written.</summary>
    public static (int Threads, double Saving, double Longest) SaveIn(LevelData room)
    {
        var game = new HeadlessGame(new SkeinvaleGame());
        game.StepUntil(static () => SceneController.Instance != null && !SceneController.IsLoading);
        LevelSavingController.GenerateNewLevelSaveData(room);
        SceneController.Instance!.LoadCreativeModeLevel(room.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading, within: 20);
        using var net = new HungNet(game);
        double saving = 0, longest = 0;
        // The first saves teach the runtime; then people play for hours.
        for (int save = 0; save < 5; save++)
        {
            game.Step(seconds: 1);
            saving = net.Time(static () => LevelSavingController.Instance!.SaveLevelData());
            longest = saving;
            for (int i = 0; i < 60; i++) longest = Math.Max(longest, net.Time(() => game.StepFrames()));
        }
        return (net.Threads, saving, longest);
    }

    double Time(Action what)
    {
        game.Enter();
        long start = Stopwatch.GetTimestamp();
        what();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Milliseconds of a physics step and of drawing the threads anew, and bytes.</summary>
    public (double Time, double Drawing, double Bytes) Run(int steps, bool isShaken)
    {
        double[] times = new double[steps], drawing = new double[steps], bytes = new double[steps];
        for (int i = 0; i < steps; i++)
        {
            if (isShaken && step++ % 15 == 0)
                for (int k = 0; k < joints.Count; k += 3) joints[k].Knot.Push(new Vector3(MathF.Sin(k + step), 2, MathF.Cos(k * 3 + step)));
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            physics.Solve();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            start = Stopwatch.GetTimestamp();
            Graph.LateFrame();
            drawing[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        foreach (var figures in (double[][])[times, drawing, bytes]) Array.Sort(figures);
        // Stores may grow once when more touches than ever before.
        return (times[steps / 2], drawing[steps / 2], bytes[steps * 98 / 100]);
    }

    public void Dispose() => game.Dispose();

    sealed class Yard(int cups) : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(200, 200), "floor");
            stage.Root.Add("webs").Add<WebGraphManager>();
            for (int i = 0; i < cups; i++)
                stage.Add(i % 2 == 0 ? Crockery.Mug() : Crockery.TeaCup(),
                    $"cup {i}",
                    new((i % 6 - 2.5f) * 9, Height + 1, (i / 6 - 2.5f) * 9));
        }
    }
}
