namespace Skeinvale.Bench;

/// <summary>What a physics step of the game costs.</summary>
static class PhysicsFigures
{
    const int Warm = 800, Steps = 400;

    static readonly Piece[] cup =
    [
        new(new(0, -0.6f, 0), new(1.2f, 0.2f, 1.2f)),
        .. Enumerable.Range(0, 8)
            .Select(static i =>
                new Piece(new(MathF.Sin(i * MathF.Tau / 8) * 0.6f, 0, MathF.Cos(i * MathF.Tau / 8) * 0.6f), new(0.25f, 1.2f, 0.25f))),
    ];

    static readonly (string Name, int Count, Func<int, Piece[]> Thing)[] heaps =
    [
        ("300 boxes and balls", 300, static i => [new(default, i % 3 == 0 ? default : new(1, 0.6f + i % 4 * 0.2f, 1.2f))]),
        ("30 boxes and balls", 30, static i => [new(default, i % 3 == 0 ? default : new(1, 0.6f + i % 4 * 0.2f, 1.2f))]),
        ("80 cups of nine solids", 80, static _ => cup),
    ];

    public static IEnumerable<Figure> Heaps()
    {
        foreach (var (name, count, thing) in heaps)
        {
            using var heap = new Heap(count, thing);
            foreach (bool isStirred in (bool[])[false, true])
            {
                var times = Run(step => heap.Step(isStirred, step));
                yield return new($"{name}, {(isStirred ? "stirred" : "resting")}", times.Ours, "bare library", times.Theirs, 1.1);
                yield return new($"{name}, {(isStirred ? "stirred" : "resting")}: memory", times.Bytes, "limit", 0, Unit: "B");
            }
        }
    }

    public static IEnumerable<Figure> Chains()
    {
        foreach (var (count, most) in new[] { (5, 1), (45, 8) })
        {
            using var chains = new HungChains(count);
            var times = Run(chains.Step);
            yield return new($"{count} chains of 20 links, whipped", times.Ours, "limit", most);
            // What many threads share says more of who else uses the machine.
            if (!chains.IsCrowd)
                yield return new($"{count} chains of 20 links, whipped", times.Ours, "bare library", times.Theirs, 1.2);
        }
    }

    public static IEnumerable<Figure> Thrown(string scene)
    {
        var room = new ThrownRoom(scene);
        string all = $"{scene}, all {room.Things} things thrown";
        yield return new($"{all}: on average", room.Average, "limit", 8);
        yield return new($"{all}: at worst", room.Worst, "limit", 33);
        if (room.Crowded is { } crowded) yield return new($"{scene}, 300 things awake", crowded, "limit", 4);
        yield return new($"{all}: gone through walls", room.Outside, "limit", 0, Unit: "");
        yield return new($"{all}: calm after", room.CalmAfter, "limit", 60, Unit: "s");
        if (room.Restless != "") Console.WriteLine($"  {room.Restless} still move");
    }

    public static IEnumerable<Figure> Webs()
    {
        foreach (var (cups, most) in new[] { (0, 0.3), (20, 1) })
        {
            using var net = new HungNet(cups);
            string name = $"{net.Threads} threads{(cups > 0 ? $" with {cups} cups in them" : "")}";
            net.Run(Steps * 5, isShaken: true);     // many short steps: the runtime needs a while to see that they matter
            var (time, drawing, bytes) = net.Run(Steps, isShaken: true);
            yield return new($"{name}, swinging", time, "limit", most);
            yield return new($"{name}, swinging: drawn anew", drawing, "limit", 0.1);
            yield return new($"{name}, swinging: memory", bytes, "limit", 0, Unit: "B");
            net.Run(600, isShaken: false);
            yield return new($"{name}, after 20 s of rest", net.Run(Steps, isShaken: false).Time, "limit", 0.01);
        }
        var (threads, saving, longest) = HungNet.SaveIn(LevelList.Kitchen);
        yield return new($"kitchen with {threads} threads: the frame that saves it", saving, "limit", 50);
        yield return new($"kitchen with {threads} threads: longest frame until it is saved", longest, "limit", 50);
    }

    static SideBySide Run(Action<SideBySide> step)
    {
        var times = new SideBySide();
        for (int i = 0; i < Warm; i++) step(times);
        times.Forget();
        for (int i = 0; i < Steps; i++) step(times);
        return times;
    }
}
