using System.Globalization;

namespace Skeinvale.Bench;

/// <summary>
/// Builds the webs that players think of first, with a perfect aim, and tells whether they keep their shape and hold what they are for.
/// </summary>
static class WebShapes
{
    const float High = 30;

    public static void Print()
    {
        Show("bridge of five threads", wide: 12, @long: 40, along: 5, across: 4);
        Show("hammock", wide: 20, @long: 40, along: 6, across: 9);
        Show("sparse hammock under a table", wide: 40, @long: 66, along: 4, across: 5);
        Show("fine net", wide: 30, @long: 30, along: 10, across: 9);
        ShowRound();
    }

    static void Show(string name, float wide, float @long, int along, int across)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Posts(@long));
        var spiders = Child.JoinAll(game, 4, seed: 1).Select(static child => child.Spider).ToArray();
        for (int i = 0; i < along; i++)
        {
            float z = wide * (i / (along - 1f) - 0.5f);
            Tie(new(-@long / 2, High, z), new(@long / 2, High, z));
        }
        for (int i = 1; i <= across; i++)
        {
            float x = @long * (i / (across + 1f) - 0.5f);
            for (int k = 1; k < along; k++)
                Tie(new(x, High, wide * ((k - 1) / (along - 1f) - 0.5f)), new(x, High, wide * (k / (along - 1f) - 0.5f)));
        }
        game.Step(4);
        var free = WebGraphManager.Instance!.WebJointList.Where(static joint => joint.IsFree).ToList();
        var middle = free.Where(joint => MathF.Abs(joint.Knot.Position.X) < @long / 5).ToList();
        float width = middle.Max(static joint => joint.Knot.Position.Z) - middle.Min(static joint => joint.Knot.Position.Z);

        float Lowest() => free.Where(static joint => joint.IsAlive()).Min(static joint => joint.Knot.Position.Y);
        Land(spiders[0], new(0, High + 3, 0));
        game.Step(4);
        float one = High - Lowest();
        for (int i = 1; i < 4; i++) Land(spiders[i], new(i * 4 - 8, High + 3, wide / 6 * (i - 2)));
        game.Step(4);
        float four = High - Lowest();
        int held = spiders.Count(static spider => spider.Transform.Position.Y > 4);
        foreach (var spider in spiders) Land(spider, new(0, 0.1f, -70));
        game.Step(2);

        var cups = Enumerable.Range(0, 10).Select(i => Scenes.FindNamed($"cup {i}")!.Get<RigidBody>()!).ToArray();
        for (int i = 0; i < cups.Length; i++)
        {
            cups[i].Teleport(new((i % 5 - 2) * @long / 6.5f, High + 3 + i % 3, (i / 5 - 0.5f) * wide / 3), Quaternion.Identity);
            cups[i].Velocity = default;
            cups[i].Object.Get<MovableObject>()!.Wake();
        }
        float rested = 0;
        while (rested < 90 && (rested < 2 || cups.Any(static cup => !cup.IsAsleep)))
        {
            game.Step(1);
            rested++;
        }
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-30} {wide:0} wide, in its middle {width:0.0}; "
            + $"one spider sinks {one:0.0}, "
            + $"four {four:0.0}, {held} held; {cups.Count(static cup => cup.Position.Y > 10)} of 10 cups, asleep after {rested:0} s"));

        static void Land(BodyMovement spider, Vector3 at) => spider.Respawn(at, Quaternion.Identity);
    }

    /// <summary>Spokes to all sides, and rings of pieces between them.</summary>
    static void ShowRound()
    {
        const int Spokes = 8, Rings = 3;
        using var game = new HeadlessGame(new SkeinvaleGame(), new Posts(40));
        game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null);
        for (int i = 0; i < Spokes / 2; i++) Tie(At(i, 19.9f), At(i + Spokes / 2, 19.9f));
        for (int ring = 1; ring <= Rings; ring++)
            for (int i = 0; i < Spokes; i++) Tie(At(i, ring * 5), At(i + 1, ring * 5));
        game.Step(4);
        var free = WebGraphManager.Instance!.WebJointList.Where(static joint => joint.IsFree)
            .Select(static joint => (joint.Knot.Position - new Vector3(0, High, 0)).Length()).Where(static far => far > 2).Order()
            .ToList();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"round web: rings of 5, "
            + $"10 and 15 now reach {free.Take(Spokes).Average():0.0}, "
            + $"{free.Skip(Spokes).Take(Spokes).Average():0.0} and {free.Skip(2 * Spokes).Average():0.0}"));

        static Vector3 At(int spoke, float far)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.Tau / Spokes);
            return new(cos * far, High, sin * far);
        }
    }

    /// <summary>As a shot does: to the joint there, else into the thread there, else onto the house.</summary>
    static void Tie(Vector3 from, Vector3 to)
    {
        var graph = WebGraphManager.Instance!;
        var (one, two) = (JointAt(from), JointAt(to));
        graph.ConnectWebJoints(one, two, playAnimation: false, CosmeticItemsController.GetDefaultWebIndex(),
            new WebLoadout(Color.White, 0.5f, WebStyles.Silk.webThread));

        WebJoint JointAt(Vector3 at)
        {
            if (graph.WebJointList.FirstOrDefault(joint => Vector3.Distance(joint.Knot.Position, at) < 0.6f) is { } known) return known;
            if (graph.WebThreadList.FirstOrDefault(thread => Vector3.Distance(at, thread.Strand.ClosestPoint(at)) < 1) is not { } cut)
                return graph.CreateWebJoint(Scenes.FindNamed("floor"), at);
            var joint = graph.CreateWebJoint(null, at);
            foreach (var end in cut.WebJoints) graph.ConnectLike(cut, joint, end);
            cut.DeleteWebThread(destroyImmediate: true, playAnimation: false);
            return joint;
        }
    }

    /// <summary>An empty room; threads that end at nothing hold to the house.</summary>
    sealed class Posts(float apart) : SceneScript
    {
        public override void Build(Stage stage)
        {
            Level.AddEssentials(stage, LevelMusic.Tutorial, (new(0, 0, -70), 0), (new(5, 0, -70), 0), (new(10, 0, -70), 0),
                (new(15, 0, -70), 0));
            stage.Add(Shell.Floor(apart + 200, 240), "floor");
            for (int i = 0; i < 10; i++) stage.Add(Crockery.Mug(Palette.Coral, isFull: false), $"cup {i}", new(i * 6 - 30, 0, 80));
        }
    }
}
