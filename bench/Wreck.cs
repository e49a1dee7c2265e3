namespace Skeinvale.Bench;

/// <summary>Four players rage, things fly about and all fires burn: what is left of the room, and whether that comes to rest.</summary>
static class Wreck
{
    const int Players = 4;
    const float Throws = 2;     // a second

    public static void Run(string scene, float minutes, int seed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene), seed);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        var children = Child.JoinAll(game, Players, seed);
        var dice = new Random(seed);
        foreach (var stove in Scenes.FindAll<GasStove>())
            foreach (var knob in stove.knobs) knob.TurnTo(1);
        // The way into another room would end all this.
        foreach (var door in Scenes.FindAll<PlayerZone>()) door.IsArmed = false;
        for (int minute = 1; minute <= minutes; minute++)
        {
            var steps = new List<double>();
            for (int i = 0; i < 60 * Throws; i++)
            {
                var things = Scenes.FindAll<MovableObject>()
                    .FindAll(static it => !it.IsParked && it.Object.Get<Joint>() == null && it.GetRigidbody() is { IsKinematic: false });
                var thing = things[dice.Next(things.Count)].GetRigidbody()!;
                float angle = dice.NextSingle() * MathF.Tau;
                thing.Wake();
                thing.Velocity = new Vector3(MathF.Sin(angle), 0.3f + dice.NextSingle(), MathF.Cos(angle)) * (15 + 45 * dice.NextSingle());
                for (int frame = 0; frame < 60 / Throws; frame++)
                {
                    foreach (var child in children) child.Play(1 / 60f);
                    game.StepFrames();
                    steps.Add(PhysicsWorld.Current.StepMilliseconds);
                }
            }
            Tell($"minute {minute}", steps);
        }
        foreach (var child in children) child.LetGo();
        game.Step(60);
        Tell("a minute later", [PhysicsWorld.Current.StepMilliseconds]);
        TellOfTheRestless(game);
    }

    /// <summary>
    /// What has not slept once in two more minutes, unless it leans on somebody or on a machine that runs: then only how much that is.
    /// </summary>
    static void TellOfTheRestless(HeadlessGame game)
    {
        var restless = Scenes.FindAll<RigidBody>()
            .FindAll(static it =>
                !it.IsKinematic && it.Object.GetAbove<BodyMovement>() == null && !it.Object.SavedPath.Contains("/neighbours/"));
        for (int frame = 0; frame < 2 * 60 * 60; frame++)
        {
            restless.RemoveAll(static it => !it.IsAlive() || it.IsAsleep);
            game.StepFrames();
        }
        foreach (var pile in restless.GroupBy(static it => it.Solver!.Inner.Island))
        {
            var stirrers = pile.Key.Bodies.Select(static it => ((SolverBody)it.Tag!).Moving!)
                .Where(static it => it.Object.GetAbove<BodyMovement>() != null || it.AngularVelocity.Length() > 1)
                .Select(static it => it.Object.Name).ToList();
            if (stirrers.Count > 0)
                Console.WriteLine($"  never slept: {pile.Count()} things that lean on {string.Join(" and ", stirrers)}");
            else
                foreach (var it in pile)
                    Console.WriteLine($"  never slept: {it.Object.SavedPath} at {it.WorldCenterOfMass:0.0}, "
                        + $"{it.Velocity.Length():0.00} units and {it.AngularVelocity.Length():0.00} radians a second");
        }
    }

    static void Tell(string when, List<double> steps)
    {
        var bodies = Scenes.FindAll<RigidBody>();
        steps.Sort();
        Console.WriteLine($"{when}: {bodies.Count(static it => it.Object.Name.StartsWith("piece "))} pieces, "
            + $"{Scenes.FindAll<BurnableObject>().Count(static it => it.IsBurned)} charred, {bodies.Count(static it => !it.IsAsleep)} "
            + $"awake, step {steps.Average():0.0} ms, worst {steps[^1]:0.0}");
        foreach (var body in bodies)
        {
            if (body.IsKinematic || body.Object.Get<Joint>() != null) continue;
            var at = body.WorldCenterOfMass;
            if (WayOut(at) is { } way) Console.WriteLine($"  outside: {body.Object.SavedPath} at {at:0.0}, nothing towards {way:0}");
            else if (IsInWall(at)) Console.WriteLine($"  in a wall: {body.Object.SavedPath} at {at:0.0}");
        }
    }

    /// <summary>Rooms are closed, with the hallway behind their door and its shaft: from inside, every way ends somewhere.</summary>
    static Vector3? WayOut(Vector3 at)
    {
        foreach (var way in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
            if (!Physics.CastRay(at, way, 1000, LayerMask.Of("Ground"), out _)) return way;
        return null;
    }

    static bool IsInWall(Vector3 at)
    {
        var found = new Collider[8];
        int count = Physics.OverlapSphere(at, 0.01f, LayerMask.Of("Ground"), found);
        return found.Take(count).Any(static it => it.Body == null);
    }
}
