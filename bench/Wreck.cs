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
        var floor = Scenes.FindNamed("floor")!.Get<Collider>()!.Bounds;
        foreach (var stove in Scenes.FindAll<GasStove>())
            foreach (var knob in stove.knobs) knob.TurnTo(1);
        for (int minute = 1; minute <= minutes; minute++)
        {
            var steps = new List<double>();
            for (int i = 0; i < 60 * Throws; i++)
            {
                var things = Scenes.FindAll<MovableObject>().FindAll(static it => !it.IsParked && it.Object.Get<Joint>() == null && it.GetRigidbody() is { IsKinematic: false });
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
            Tell($"minute {minute}", floor, steps);
        }
        foreach (var child in children) child.LetGo();
        game.Step(60);
        Tell("a minute later", floor, [PhysicsWorld.Current.StepMilliseconds]);
        foreach (var body in Scenes.FindAll<RigidBody>())
            if (!body.IsAsleep && !body.IsKinematic && body.Object.GetAbove<BodyMovement>() == null) Console.WriteLine($"  still awake: {body.Object.SavedPath} at {body.WorldCenterOfMass:0.0}, {body.Velocity.Length():0.0} units a second");
    }

    static void Tell(string when, Box floor, List<double> steps)
    {
        var bodies = Scenes.FindAll<RigidBody>();
        steps.Sort();
        Console.WriteLine($"{when}: {bodies.Count(static it => it.Object.Name.StartsWith("piece "))} pieces, {Scenes.FindAll<BurnableObject>().Count(static it => it.IsBurned)} charred, {bodies.Count(static it => !it.IsAsleep)} awake, step {steps.Average():0.0} ms, worst {steps[^1]:0.0}");
        foreach (var body in bodies)
        {
            var at = body.WorldCenterOfMass;
            if (!(at.Y > floor.Min.Y - 0.5f) || !(MathF.Abs(at.X) < floor.Max.X + 25) || !(MathF.Abs(at.Z) < floor.Max.Z + 25)) Console.WriteLine($"  outside: {body.Object.SavedPath} at {at:0.0}");
        }
    }
}
