namespace Skeinvale.Bench;

/// <summary>Leaves a room alone for a while, and tells what did not stay where it was put or finds no rest.</summary>
static class RoomRest
{
    const int Many = 300;
    const float Seconds = 10, Moved = 0.4f, Tilted = 6;     // units, degrees

    public static void Print(string scene)
    {
        var room = new Noted(new NamedRoom(scene));
        using var game = new HeadlessGame(new SkeinvaleGame(), room);
        game.StepFrames();
        int awakeAtStart = room.Things.Count(static it => !it.Body.IsAsleep);
        game.Step(Seconds);
        foreach (var (body, at, turned) in room.Things)
        {
            float moved = Vector3.Distance(at, body.Transform.Position),
                tilted = 2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(turned, body.Transform.Rotation)), 0, 1)) * 180 / MathF.PI;
            if (moved > Moved || tilted > Tilted || !body.IsAsleep)
                Console.WriteLine($"  {Path(body.Object),-44} moved {moved,5:0.0}, turned {tilted,3:0}°{(body.IsAsleep ? "" : ", awake")} "
                    + $"  {at:0.0} -> {body.Transform.Position:0.0}");
        }
        foreach (var same in room.Things.GroupBy(static it => it.Body.Object.SavedPath).Where(static same => same.Count() > 1))
            Console.WriteLine($"  {same.Count()} things are saved as {same.Key}");
        PrintBuried();
        Console.WriteLine($"{scene}: {room.Things.Count(static it => it.Body.Object.Get<Joint>() == null)} loose things and "
            + $"{room.Things.Count(static it => it.Body.Object.Get<Joint>() != null)} on joints, {awakeAtStart} awake at the start, "
            + $"{room.Things.Count(static it => !it.Body.IsAsleep)} after {Seconds} s");
        Console.WriteLine($"with {Math.Min(Many, room.Things.Count)} of them awake, a physics step takes {StepOfAwake(room):0.0} ms");
    }

    static double StepOfAwake(Noted room)
    {
        var steps = new double[400];
        for (int i = 0; i < steps.Length; i++)
        {
            foreach (var (body, _, _) in room.Things.Take(Many)) body.Wake();
            PhysicsWorld.Current.Solve();
            steps[i] = PhysicsWorld.Current.StepMilliseconds;
        }
        Array.Sort(steps);
        return steps[steps.Length / 2];
    }

    /// <summary>Buttons to collect that are inside something solid.</summary>
    static void PrintBuried()
    {
        var coins = Scenes.FindAll<InteractableCoin>();
        var found = new Collider[8];
        foreach (var coin in coins)
            if (Physics.OverlapSphere(coin.Transform.Position, 0.5f, LayerMask.All, found) > 0)
                Console.WriteLine($"  {coin.Object.Name} is inside {Path(found[0].Object)}   {coin.Transform.Position:0}");
        Console.WriteLine($"{coins.Count} buttons");
    }

    static string Path(SceneObject it) =>
        it.Transform.Parent is { } parent && parent.Parent != null ? $"{parent.Object.Name}/{it.Name}" : it.Name;

    /// <summary>Remembers where a scene put its things, before anything moves.</summary>
    sealed class Noted(SceneScript room) : SceneScript
    {
        public readonly List<(RigidBody Body, Vector3 At, Quaternion Turned)> Things = [];

        public override void Build(Stage stage)
        {
            room.Build(stage);
            foreach (var body in stage.Root.GetAllBelow<RigidBody>(inactive: true))
                if (!body.IsKinematic) Things.Add((body, body.Transform.Position, body.Transform.Rotation));
        }
    }
}
