namespace Skeinvale.Engine.Tests;

public class RestTests
{
    [Fact]
    public void Boxes_stack_sleep_and_fall_when_their_support_goes()
    {
        RigidBody[] boxes = [];
        BoxCollider shelf = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            shelf = stage.Root.Wall("shelf", new(0, 10, 0), new(4, 1, 4));
            boxes = [.. Enumerable.Range(0, 5).Select(i => stage.Root.Box($"box {i}", new(0, 11.2f + i * 1.1f, 0), Vector3.One))];
        });
        game.StepUntil(() => boxes.All(box => box.IsAsleep), within: 4);
        for (int i = 0; i < boxes.Length; i++) Assert.InRange(boxes[i].Transform.Position.Y, 10.9f + i, 11.1f + i);

        shelf.Object.Destroy();
        game.Step(3);
        Assert.All(boxes, box => Assert.InRange(box.Transform.Position.Y, 0.4f, 5));
    }

    sealed class Ear : Component, IContacts
    {
        public int heard;
        public void ContactBegan(in Contact contact) => heard++;
    }

    [Fact]
    public void A_room_starts_at_rest_and_silent_and_what_hangs_in_the_air_starts_falling_from_there()
    {
        RigidBody[] stack = [];
        RigidBody falling = null!;
        BoxCollider shelf = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            shelf = stage.Root.Wall("shelf", new(0, 10, 0), new(4, 1, 4));
            stack = [.. Enumerable.Range(0, 3).Select(i => stage.Root.Box($"box {i}", new(0, 11.01f + i * 1.01f, 0), Vector3.One))];
            falling = stage.Root.Box("falling", new(20, 10, 0), Vector3.One);
            foreach (var box in stack) box.Object.Add<Ear>();
        });
        Assert.All(stack, box => Assert.True(box.IsAsleep));
        Assert.Equal((new Vector3(20, 10, 0), Vector3.Zero), (falling.Position, falling.Velocity));
        game.Step(0.5f);
        Assert.All(stack, box => Assert.Equal((true, 0), (box.IsAsleep, box.Object.Get<Ear>()!.heard)));
        Assert.InRange(falling.Position.Y, 4, 6);
        shelf.IsEnabled = false;
        game.Step(0.5f);
        Assert.All(stack, box => Assert.InRange(box.Position.Y, 0, 9));
    }

    sealed class Grip : Component, IPhysicsStep
    {
        public void PhysicsStep()
        {
            var body = Object.Get<RigidBody>()!;
            body.Hold((new Vector3(0, 10, 0) - body.Position) * 12);
        }
    }

    [Fact]
    public void A_body_that_holds_its_speed_stays_put_however_hard_it_is_pulled()
    {
        RigidBody spider = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            spider = stage.Root.Box("spider", new(0, 10, 0), Vector3.One, set: body => body.UseGravity = false);
            spider.Object.Add<Grip>();
            var weight = stage.Root.Box("weight", new(0, 5, 0), Vector3.One, mass: 20);
            spider.Object.Add<SpringJoint>(it => (it.Connected, it.Spring, it.Damper, it.MaxDistance) = (weight, 2000, 50, 3));
        });
        game.Step(2);
        Assert.InRange(Vector3.Distance(spider.Position, new(0, 10, 0)), 0, 0.4f);
    }

    /// <summary>Keeps its speed in every step, as a spider does.</summary>
    sealed class Legs : Component, IPhysicsStep
    {
        public Vector3 way;
        public void PhysicsStep() => Object.Get<RigidBody>()!.Hold(way);
    }

    sealed class Crane : Component, IPhysicsStep
    {
        public Vector3 way;
        public void PhysicsStep()
        {
            var body = Object.Get<RigidBody>()!;
            if (way != default) body.MoveTo(body.Position + way * Time.Step, body.Rotation);
        }
    }

    /// <summary>It had been still for so long that it slept again before it had begun to fall.</summary>
    [Theory]
    [InlineData(0.7f)]
    [InlineData(5)]
    public void What_leans_on_something_does_not_stay_in_the_air_when_that_goes(float leansFor)
    {
        (string How, Action<RigidBody> Stand, Action<RigidBody> Go)[] ways =
        [
            ("walks", static it => it.Object.Add<Legs>(), static it => it.Object.Get<Legs>()!.way = new(8, 0, 0)),
            ("strolls", static it => it.Object.Add<Legs>(), static it => it.Object.Get<Legs>()!.way = new(2, 0, 0)),
            ("jumps", static it => it.Object.Add<Legs>(), static it => it.Object.Get<Legs>()!.way = new(10, 20, 0)),
            ("is pushed", static _ => { }, static it => it.Push(new(16, 0, 0), PushKind.VelocityChange)),
            ("is driven", static it => it.Object.Add<Crane>(_ => it.IsKinematic = true),
                static it => it.Object.Get<Crane>()!.way = new(8, 0, 0)),
            ("is set elsewhere", static it => it.IsKinematic = true, static it => it.Teleport(new(0, 1, 80), Quaternion.Identity)),
            ("shrinks", static _ => { }, static it => it.Transform.LocalScale = new(0.1f))
        ];
        var cases = new List<(string Name, Action<RigidBody> Go, RigidBody Support, RigidBody Domino)>();
        using var game = PhysicsRoom.Start(stage =>
        {
            foreach (var (how, stand, go) in ways)
                for (int tilt = 16; tilt <= 40; tilt += 8)
                {
                    string name = $"leans by {tilt}° on what {how}";
                    var place = stage.Root.Add(name, new(cases.Count % 4 * 30 - 45, 0, cases.Count / 4 * 12 - 36));
                    var domino = place.Box("domino", default, new(1.1f, 6.4f, 3.2f), 0.4f);
                    var turn = Turn.About(Vector3.UnitZ, -tilt);
                    domino.Teleport(place.Transform.Position + Vector3.Transform(new(-0.55f, 3.2f, 0), turn), turn);    // on its edge
                    float touches = 2 * MathF.Tan(float.DegreesToRadians(tilt));
                    cases.Add((name, go, place.Box("support", new(touches + 1.02f, 1, 0), new(2), 4, stand), domino));
                }
        });
        game.Step(leansFor);
        Assert.All(cases, static it => Assert.InRange(it.Domino.Position.Y, 2.3f, 3.3f));
        foreach (var it in cases) it.Go(it.Support);
        game.Step(6);
        Assert.Equal([], cases.FindAll(static it => it.Domino.IsAsleep && it.Domino.Position.Y > 1.7f).ConvertAll(static it => it.Name));
    }

    /// <summary>Whoever stands on something presses on it in every step.</summary>
    sealed class Weight : Component, IPhysicsStep
    {
        public Action? press;
        public void PhysicsStep() => press?.Invoke();
    }

    [Fact]
    public void Who_stands_still_on_things_and_threads_lets_them_sleep_and_is_felt_when_moving_on()
    {
        RigidBody seat = null!, onSeat = null!, post = null!;
        Knot middle = null!;
        Strand[] rope = [];
        var feet = new Vector3(0.8f, 1.5f, 0);
        Weight spider = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            stage.Root.Wall("support", new(0, 0.5f, 0), new(2, 1, 4));
            seat = stage.Root.Box("seat", new(0, 1.25f, 0), new(8, 0.5f, 4));
            onSeat = stage.Root.Box("cup", new(-0.5f, 2, 0), Vector3.One, 0.5f);
            post = stage.Root.Box("post", new(-30, 5, 0), new(4, 10, 4), 60);
            Knot Tie(string name, Vector3 at, RigidBody? on = null, bool isPinned = false) =>
                stage.Root.Add(name, at).Add<Knot>(knot => (knot.Body, knot.IsPinned) = (on, isPinned));
            Strand Span(Knot from, Knot to) =>
                stage.Root.Add("thread").Add<Strand>(it => (it.From, it.To, it.Spring, it.MaxDistance) = (from, to, 20, 2));
            middle = Tie("middle", new(-24, 9, 0));
            rope = [Span(Tie("at post", new(-28, 9, 0), post), middle), Span(middle, Tie("nail", new(-20, 9, 0), isPinned: true))];
            spider = stage.Root.Add("spider").Add<Weight>();
        });
        spider.press = () =>
        {
            seat.PushAt(Physics.Gravity, feet);
            rope[0].PushAt(Physics.Gravity, middle.Position);
        };
        game.StepUntil(() => seat.IsAsleep && onSeat.IsAsleep && post.IsAsleep && middle.IsAsleep, within: 10);
        float hangs = middle.Position.Y;
        game.Step(20);
        Assert.True(seat.IsAsleep && post.IsAsleep && middle.IsAsleep);

        feet.X = 3.5f;      // out on the end that nothing holds up
        game.Step(0.5f);
        Assert.InRange(seat.Transform.Up.Y, 0, 0.98f);

        spider.press = null;
        float highest = hangs;
        for (int i = 0; i < 60; i++)
        {
            game.StepFrames();
            highest = MathF.Max(highest, middle.Position.Y);
        }
        Assert.InRange(highest, hangs + 0.2f, 10);      // it swings up, but not to the ceiling
    }

    /// <summary>A sleeping cup went on pressing a thread that a weight had drawn away below it: such a hammock sank for ever.</summary>
    [Fact]
    public void A_loaded_hammock_with_cups_asleep_on_it_comes_to_rest()
    {
        const int Threads = 5;
        var middles = new Knot[Threads];
        RigidBody[] cups = [];
        Strand loaded = null!;
        Weight spider = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            for (int i = 0; i < Threads; i++)
            {
                float z = i - 2;
                middles[i] = Knot($"middle {i}", new(0, 9, z), isPinned: false);
                var half = Span(Knot($"left {i}", new(-8, 9, z), isPinned: true), middles[i]);
                Span(middles[i], Knot($"right {i}", new(8, 9, z), isPinned: true));
                if (i > 0) Span(middles[i - 1], middles[i]);
                if (i == 2) loaded = half;
            }
            cups = [.. Enumerable.Range(0, 3).Select(i => stage.Root.Box($"cup {i}", new(i * 2.6f - 2.6f, 10.2f, 0), new(2, 2, 3), 0.5f))];
            spider = stage.Root.Add("spider").Add<Weight>();

            Knot Knot(string name, Vector3 at, bool isPinned) => stage.Root.Add(name, at).Add<Knot>(knot => knot.IsPinned = isPinned);
            Strand Span(Knot from, Knot to)
            {
                float length = Vector3.Distance(from.Transform.Position, to.Transform.Position);
                return stage.Root.Add("thread")
                    .Add<Strand>(it => (it.From, it.To, it.Spring, it.MaxDistance, it.Damper) = (from, to, 900 / length, length * 0.9f, 3));
            }
        });
        game.StepUntil(() => cups.All(static cup => cup.IsAsleep) && middles.All(static knot => knot.IsAsleep), within: 20);
        spider.press = () => loaded.PushAt(Physics.Gravity, new(-4, 9, 0));
        game.Step(10);
        float soon = middles[2].Position.Y;
        game.Step(20);
        Assert.InRange(middles[2].Position.Y, soon - 0.1f, soon + 0.1f);
        Assert.InRange(soon, 6, 9);
    }

    [Fact]
    public void Things_pressed_into_each_other_into_the_floor_or_under_furniture_come_free_and_rest()
    {
        const int pairs = 12;
        var boxes = new List<RigidBody>();
        using var game = PhysicsRoom.Start(stage =>
        {
            for (int i = 0; i < pairs; i++)
            {
                var at = new Vector3(i * 14 - 77, 0, 0);
                boxes.Add(OpenBox(stage.Root, $"lower {i}", at, default));
                boxes.Add(OpenBox(stage.Root, $"upper {i}", at + new Vector3(0.3f, 0.2f + i * 0.1f, 0.2f), new(i * 3, i * 25, 8)));
                boxes.Add(OpenBox(stage.Root, $"sunk {i}", at + new Vector3(0, 0.5f, 20), new(90, i * 25, i * 7)));
                stage.Root.Add($"ramp {i}", at + new Vector3(0, 2.5f, 40), new(0, 0, 12))
                    .Add<BoxCollider>(it => it.Size = new(12, 0.6f, 12));
                stage.Root.Wall($"chest {i}", at + new Vector3(0, 10.4f, 60), new(6, 20, 6));
                boxes.Add(stage.Root.Box($"crumb {i}", at + new Vector3(i * 0.3f, 0.2f, 60), new(1, 0.8f, 1)));
                boxes.Add(OpenBox(stage.Root, $"jammed {i}", at + new Vector3(i * 0.4f - 2, 0, 40), new(0, i * 25, i * 7)));
            }
        });
        var places = boxes.ConvertAll(static it => it.Position);
        game.Step(8);
        for (int i = 0; i < boxes.Count; i++)
            Assert.True(boxes[i].IsAsleep && boxes[i].WorldCenterOfMass.Y > 0 && Vector3.Distance(boxes[i].Position, places[i]) < 8,
                $"{boxes[i].Object.Name} is at {boxes[i].Position}, moving at {boxes[i].Velocity.Length():0.0}");
    }

    [Fact]
    public void Who_is_jammed_between_a_cupboard_and_the_room_s_wall_stays_in_the_room()
    {
        RigidBody[] boxes = [];
        using var game = PhysicsRoom.Start(stage =>
        {
            stage.Root.Wall("wall", new(0, 20, -1.5f), new(120, 40, 3));
            stage.Root.Wall("cupboard", new(0, 15, 8.5f), new(40, 30, 10));     // 3.5 units from the wall
            boxes =
            [
                .. Enumerable.Range(0, 6).Select(i => OpenBox(stage.Root, $"box {i}", new(i * 6 - 15, 4, 1.75f), new(i * 5, i * 10, i * 7)))
            ];
        });
        game.Step(6);
        Assert.All(boxes, static box => Assert.InRange(box.WorldCenterOfMass.Z, 0, 14));
    }

    static RigidBody OpenBox(SceneObject parent, string name, Vector3 at, Vector3 turned)
    {
        const float wide = 4, wall = 0.2f;
        var box = parent.Add(name, at, turned);
        box.Add<BoxCollider>(it => (it.Size, it.Center) = (new(wide, wall, wide), new(0, wall / 2, 0)));
        foreach (int side in (int[])[-1, 1])
        {
            box.Add<BoxCollider>(it => (it.Size, it.Center) = (new(wall, 3, wide), new(side * wide / 2, 1.7f, 0)));
            box.Add<BoxCollider>(it => (it.Size, it.Center) = (new(wide, 3, wall), new(0, 1.7f, side * wide / 2)));
        }
        return box.Add<RigidBody>();
    }
}
