using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Bench;

/// <summary>
/// A heap of 300 things in a tray, as one physics step of the game and as the bare solver does the same work.
/// </summary>
[MemoryDiagnoser]
public class PhysicsBench : IDisposable
{
    const int Things = 300;

    sealed class NoGame : GameScript
    {
        public override string FirstScene => "heap";
    }

    sealed class Heap : SceneScript
    {
        public readonly List<Engine.RigidBody> Bodies = [];

        public override void Build(Stage stage)
        {
            foreach (var (at, size) in Walls) stage.Root.Add($"wall {at}", at).Add<BoxCollider>(box => box.Size = size);
            for (int i = 0; i < Things; i++)
            {
                var it = stage.Root.Add($"thing {i}", PlaceOf(i));
                if (i % 3 == 0) it.Add<SphereCollider>(ball => ball.Radius = 0.5f);
                else it.Add<BoxCollider>(box => box.Size = SizeOf(i));
                Bodies.Add(it.Add<Engine.RigidBody>());
            }
        }
    }

    static readonly (Vector3 At, Vector3 Size)[] Walls =
    [
        (new(0, -1, 0), new(24, 2, 24)), (new(12, 5, 0), new(1, 10, 24)), (new(-12, 5, 0), new(1, 10, 24)),
        (new(0, 5, 12), new(24, 10, 1)), (new(0, 5, -12), new(24, 10, 1)),
    ];

    static Vector3 PlaceOf(int i) => new(i % 10 * 2 - 9 + i % 7 * 0.05f, 1 + i / 100 * 2, i / 10 % 10 * 2 - 9);
    static Vector3 SizeOf(int i) => new(1, 0.6f + i % 4 * 0.2f, 1.2f);

    readonly Heap heap = new();
    readonly HeadlessGame game;
    readonly PhysicsWorld physics;
    readonly World bare;
    readonly Jitter2.Dynamics.RigidBody[] bareBodies;
    int tick;

    public PhysicsBench()
    {
        game = new HeadlessGame(new NoGame(), heap);
        physics = PhysicsWorld.Current;
        bare = new World { Gravity = new(0, -40, 0), SubstepCount = 2, SolverIterations = (4, 2), SolveMode = SolveMode.Deterministic };
        foreach (var (at, size) in Walls) Add(at, new BoxShape(size.X, size.Y, size.Z)).MotionType = Jitter2.Dynamics.MotionType.Static;
        bareBodies = new Jitter2.Dynamics.RigidBody[Things];
        for (int i = 0; i < Things; i++)
        {
            var size = SizeOf(i);
            bareBodies[i] = Add(PlaceOf(i), i % 3 == 0 ? new SphereShape(0.5f) : new BoxShape(size.X, size.Y, size.Z));
            bareBodies[i].SetMassInertia(1);
        }
        for (int i = 0; i < 100; i++)
        {
            Ours();
            Bare();
        }
    }

    Jitter2.Dynamics.RigidBody Add(Vector3 at, RigidBodyShape shape)
    {
        var body = bare.CreateRigidBody();
        body.AddShape(shape);
        body.Position = new JVector(at.X, at.Y, at.Z);
        body.Friction = 0.6f;
        body.Damping = (0, 0);
        return body;
    }

    [Benchmark(Description = "300 awake")]
    public void Ours()
    {
        foreach (var body in heap.Bodies) body.Wake();
        physics.Solve();
    }

    [Benchmark(Description = "300 awake, bare solver", Baseline = true)]
    public void Bare()
    {
        foreach (var body in bareBodies) body.SetActivationState(true);
        for (int i = 0; i < 4; i++) bare.Step(0.033f / 4, multiThread: false);
    }

    /// <summary>Every thing is thrown up again twice a second.</summary>
    [Benchmark(Description = "300 jumping about")]
    public void Jumping()
    {
        tick++;
        for (int i = 0; i < Things; i++)
            if ((tick + i) % 15 == 0) heap.Bodies[i].Push(new(i % 7 - 3, 8, i % 5 - 2), PushKind.VelocityChange);
        physics.Solve();
    }

    [Benchmark(Description = "300 asleep")]
    public void Asleep()
    {
        foreach (var body in heap.Bodies)
            if (!body.IsAsleep) body.Sleep();
        physics.Solve();
    }

    [Benchmark(Description = "500 sphere casts")]
    public int Casts()
    {
        int hits = 0;
        for (int i = 0; i < 500; i++)
        {
            var way = new Vector3(MathF.Sin(i), -0.5f, MathF.Cos(i));
            if (Physics.CastSphere(new(i % 20 - 10, 4, i / 25 - 10), 0.3f, way, 2.5f, LayerMask.All, out _)) hits++;
        }
        return hits;
    }

    public void Dispose()
    {
        bare.Dispose();
        game.Dispose();
    }

    /// <summary>Milliseconds and bytes in seconds of waiting instead of minutes.</summary>
    public static void Quick()
    {
        using var bench = new PhysicsBench();
        // In turns, so that a busy machine slows both alike.
        var names = new (string Name, Action Run)[] { ("300 awake", bench.Ours), ("300 awake, bare solver", bench.Bare) };
        Print(names, 400);
        Print([("300 jumping about", bench.Jumping)], 400);
        Print([("300 asleep", bench.Asleep), ("500 sphere casts", () => bench.Casts())], 400);
    }

    static void Print((string Name, Action Run)[] what, int times)
    {
        var taken = new double[what.Length][];
        var bytes = new long[what.Length];
        for (int i = 0; i < what.Length; i++) taken[i] = new double[times];
        for (int run = 0; run < times; run++)
        {
            for (int i = 0; i < what.Length; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                what[i].Run();
                taken[i][run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                if (run > times / 2) bytes[i] += GC.GetAllocatedBytesForCurrentThread() - before;
            }
        }
        for (int i = 0; i < what.Length; i++)
        {
            Array.Sort(taken[i]);
            Console.WriteLine(FormattableString.Invariant(
                $"{what[i].Name,-26} {taken[i][times / 2],7:0.000} ms   best: {taken[i][times / 20],7:0.000} ms   95%: {taken[i][times * 95 / 100],7:0.000} ms   {bytes[i] / (times / 2),6} B"));
        }
    }
}
