using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>A wide net of threads, held at its rim and shaken, with cups in it or none.</summary>
sealed class HungNet : SceneScript, IDisposable
{
    const int Wide = 21, Deep = 22;
    const float Gap = 3, Height = 60;

    readonly int cups;
    readonly List<Knot> knots = [];
    readonly HeadlessGame game;
    readonly PhysicsWorld physics;
    int step;

    public int Threads { get; private set; }

    public HungNet(int cups)
    {
        this.cups = cups;
        game = new HeadlessGame(new SkeinvaleGame(), this);
        physics = PhysicsWorld.Current;
    }

    public override void Build(Stage stage)
    {
        stage.Add(Shell.Floor(200, 200), "floor");
        for (int i = 0; i < Wide * Deep; i++)
        {
            int x = i % Wide, z = i / Wide;
            bool isRim = x is 0 or Wide - 1 || z is 0 or Deep - 1;
            var at = new Vector3((x - Wide / 2) * Gap, Height, (z - Deep / 2) * Gap);
            knots.Add(stage.Root.Add($"knot {i}", at).Add<Knot>(knot => knot.IsPinned = isRim && (x + z) % 4 == 0));
            if (x > 0) Tie(stage, knots[i - 1], knots[i]);
            if (z > 0) Tie(stage, knots[i - Wide], knots[i]);
        }
        for (int i = 0; i < cups; i++) stage.Add(i % 2 == 0 ? Crockery.Mug() : Crockery.TeaCup(), $"cup {i}", new((i % 6 - 2.5f) * 9, Height + 1, (i / 6 - 2.5f) * 9));
    }

    void Tie(Stage stage, Knot from, Knot to)
    {
        var thread = stage.Root.Add($"thread {Threads++}");
        thread.Layer = GameLayers.Web;
        thread.Add<Strand>(it => (it.From, it.To, it.Spring, it.MaxDistance) = (from, to, 83.3f / Gap, Gap / 4));
    }

    /// <summary>Milliseconds of a physics step, and bytes.</summary>
    public (double Time, double Bytes) Run(int steps, bool isShaken)
    {
        var times = new double[steps];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++)
        {
            if (isShaken && step++ % 15 == 0)
                for (int k = 0; k < knots.Count; k += 3) knots[k].Push(new Vector3(MathF.Sin(k + step), 2, MathF.Cos(k * 3 + step)));
            long start = Stopwatch.GetTimestamp();
            physics.Solve();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        return (times[steps / 2], (double)bytes / steps);
    }

    public void Dispose() => game.Dispose();
}
