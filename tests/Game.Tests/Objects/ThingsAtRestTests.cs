namespace Skeinvale.Game.Tests;

public class ThingsAtRestTests
{
    /// <summary>
    /// Colliders that reach into each other or float above the floor show here: the thing jumps, tips over or never sleeps.
    /// </summary>
    [Fact]
    public void Everything_in_the_house_stays_where_it_is_put()
    {
        var floor = new WideFloor();
        using var game = new HeadlessGame(new SkeinvaleGame(), floor);
        game.StepFrames();      // machines turn their knobs off
        var things = floor.Described.ConvertAll(static it =>
            it.Body.Object.Get<HingeJoint>() == null ? it : it with { Rotation = it.Body.Transform.Rotation });
        foreach (var (body, _, _) in things) body.Wake();
        game.Step(seconds: 5);

        var restless = new List<string>();
        foreach (var (body, position, rotation) in things)
        {
            float moved = Vector3.Distance(position, body.Transform.Position), turned = Turn.Between(rotation, body.Transform.Rotation);
            bool isRestless = moved > 0.2f || turned > 4 || !body.IsKinematic && !body.IsAsleep;
            if (isRestless) restless.Add($"{body.Object.SavedPath} moved {moved:0.00}, turned {turned:0}°");
        }
        Assert.True(restless.Count == 0, string.Join('\n', restless));
    }

    /// <summary>A door that reaches into what stands beside it is pressed like a spring, and bursts open when a spider walks by.</summary>
    [Fact]
    public void No_door_or_drawer_of_a_room_is_jammed()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        var jammed = new List<string>();
        foreach (string scene in LevelList.All.Select(static level => level.SceneName).Append("TestRoom"))
        {
            Scenes.Switch(scene);
            game.StepUntil(() => Scenes.Current == scene);
            var joints = Scenes.FindAll<Joint>();
            foreach (var joint in joints) joint.Object.GetAbove<RigidBody>()!.Wake();
            game.Step(seconds: 1);
            foreach (var joint in joints)
            {
                float share = joint.Force / (joint.Object.GetAbove<RigidBody>()!.Mass * Physics.Gravity.Length());
                if (share > 20) jammed.Add($"{joint.Object.SavedPath} is pressed by {share:0} times its weight");
            }
        }
        Assert.True(jammed.Count == 0, string.Join('\n', jammed));
    }

    [Fact]
    public void Crockery_of_one_kind_can_be_stacked()
    {
        var piles = new Piles(Crockery.Bowl(), Crockery.TeaCup(), Crockery.Plate());
        using var game = new HeadlessGame(new SkeinvaleGame(), piles);
        foreach (var (body, _) in piles.Described) body.Wake();
        game.Step(seconds: 4);
        Assert.All(piles.Described, static set => Assert.InRange(Vector3.Distance(set.Body.Transform.Position, set.At), 0, 0.2f));
    }

    /// <summary>Its thin wall would sink in so far that the floor showed inside, like a hole.</summary>
    [Fact]
    public void Nobody_sees_the_floor_in_a_cup_that_lies_on_it()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new FallenCup());
        game.Step(seconds: 3);
        var cup = Scenes.FindNamed("cup")!;
        Assert.InRange(cup.Transform.Up.Y, 0, 0.5f);
        var inside = cup.Get<MeshRenderer>()!.Model!.At(0).Vertices.FindAll(static it =>
            it.Position.Y < 3 && it.Normal.Y > 0 && Vector3.Dot(it.Normal, it.Position with { Y = 0 }) < -0.1f);
        Assert.InRange(inside.Min(it => cup.Transform.ToWorld(it.Position).Y), 0, 0.2f);
    }

    [Fact]
    public void Plates_that_lean_on_each_other_in_a_tub_come_to_rest()
    {
        const int tubs = 4;
        var washing = new Washing(tubs);
        using var game = new HeadlessGame(new SkeinvaleGame(), washing);
        game.Step(seconds: 25);
        Assert.Equal(2 * tubs, washing.Plates.Count(static it => it.Object.Get<FloatingObject>() is { IsUnderWater: true }));
        Assert.All(washing.Plates, static it => Assert.True(it.IsAsleep, $"{it.Object.Name} moves at {it.Velocity.Length()}"));
    }

    [Fact]
    public void What_leans_on_things_at_the_waters_rim_comes_to_rest()
    {
        var bath = new Bath();
        using var game = new HeadlessGame(new SkeinvaleGame(), bath);
        game.Step(seconds: 20);
        Assert.Contains(bath.Things, static it => it.Object.Get<FloatingObject>() is { IsUnderWater: true });
        Assert.All(bath.Things, static it => Assert.True(it.IsAsleep, $"{it.Object.Name} moves at {it.Velocity.Length()}"));
    }

    sealed class FallenCup : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(200, 200), "floor");
            stage.Root.Add(Crockery.TeaCup(), "cup", new(0, 2.8f, 0), new(100, 0, 0));
        }
    }

    sealed class Bath : SceneScript
    {
        const float surface = 5, wide = 24;
        public readonly List<RigidBody> Things = [];

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(200, 200), "floor");
            for (int i = 0; i < 25; i++)
            {
                var at = new Vector3(i % 5 - 2, 0, i / 5 - 2) * (wide + 6);
                stage.Root.Add($"pool {i}", at).AddWater(default, new(wide, surface, wide), static kit => kit.Box(wide, 0.1f, wide, 0));
                float top = surface - 0.1f - i * 0.015f;
                stage.Root.Add($"step {i}", at + new Vector3(0, top / 2, 0), new(0, 0, 1.5f)).SolidBox(new(16, top, 16));
                Things.Add(stage.Root.Add(Crockery.Bowl(), $"bowl {i}", at + new Vector3(0, top + 0.2f, 0), new(3, i * 20, 2)));
                Things.Add(stage.Root.Add(Crockery.Plate(5), $"plate {i}", at + new Vector3(3, top + 2, 1), new(8, i * 31, 5)));
            }
        }
    }

    [Fact]
    public void A_splinter_that_something_heavy_lands_on_is_not_pressed_through_the_cloth_it_lies_on()
    {
        var laid = new Struck();
        using var game = new HeadlessGame(new SkeinvaleGame(), laid);
        game.Step(seconds: 4);
        foreach (var stone in laid.Stones) stone.Object.Destroy();
        game.Step(seconds: 4);
        Assert.All(laid.Splinters, static it => Assert.True(it.Body.IsAsleep && it.Body.Transform.Position.Y > it.Top - 0.1f,
            $"{it.Body.Object.Name} is {it.Body.Transform.Position.Y - it.Top:0.00} above it, moving at {it.Body.Velocity.Length():0.00}"));
    }

    sealed class Struck : SceneScript
    {
        const int rows = 3;
        const float apart = 14;
        public readonly List<(RigidBody Body, float Top)> Splinters = [];
        public readonly List<RigidBody> Stones = [];
        static readonly Template<RigidBody> splinter = Block(3, 0.2f, 0.1f), stone = Block(3, 3, 20);

        static Template<RigidBody> Block(float wide, float high, float mass) =>
            Prop.Loose($"block {wide} {high}", mass, EnvironmentMaterial.EnvironmentMat.Stone,
                kit => kit.Box(wide, high, wide, 0),
                it => it.SolidBlock(wide, high, wide));

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(200, 80), "floor");
            var table = stage.Add(Tables.Table(52, 50), "table", new(-60, 0, 0));
            Strike(stage, stage.AddOn(table, Linen.TableCloth(), "table cloth"));
            Strike(stage, stage.Add(Soft.Rug(50, 50), "rug"));
            Strike(stage, stage.Add(Soft.RoundRug(28), "round rug", new(60, 0, 0)));
        }

        void Strike(Stage stage, EnvironmentMaterial cloth)
        {
            for (int i = 0; i < rows * rows; i++)
            {
                var body = stage.AddOn(cloth, splinter, $"splinter {i} on the {cloth.Object.Name}", (i % rows - 1) * apart,
                    (i / rows - 1) * apart);
                var at = body.Transform.Position;
                Splinters.Add((body, at.Y));
                var falling = stage.Root.Add(stone, $"stone {i} on the {cloth.Object.Name}", at + new Vector3(0, 3, 0));
                falling.Velocity = new Vector3(0, -30 - 3 * i, 0);
                Stones.Add(falling);
            }
        }
    }

    sealed class Washing(int tubs) : SceneScript
    {
        public readonly List<RigidBody> Plates = [];

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(tubs * 30, 30), "floor");
            for (int i = 0; i < tubs; i++)
            {
                var at = new Vector3((i - (tubs - 1) / 2f) * 30, 0, 0);
                stage.Add(Tubs.WashTub(), $"tub {i}", at);
                for (int k = 0; k < 2; k++)
                    Plates.Add(stage.Root.Add(Crockery.Plate(3.4f), $"plate {k} of tub {i}",
                        at + new Vector3(i - k, 10 + 4 * k, 2 * k - 1), new(20 * i * k, 0, 15 * i)));
            }
        }
    }

    sealed class Piles(params Template<RigidBody>[] kinds) : SceneScript
    {
        public readonly List<(RigidBody Body, Vector3 At)> Described = [];

        public override void Build(Stage stage)
        {
            for (int i = 0; i < kinds.Length; i++)
            {
                Component below = stage.Add(Shell.Floor(30, 30), $"floor {i}", new(i * 40, 0, 0));
                for (int k = 0; k < 4; k++)
                {
                    var body = stage.AddOn(below, kinds[i], $"piece {k}");
                    Described.Add((body, body.Transform.Position));
                    below = body;
                }
            }
        }
    }

    sealed class WideFloor : SceneScript
    {
        const float apart = 130;
        public readonly List<(RigidBody Body, Vector3 Place, Quaternion Rotation)> Described = [];
        static readonly string[] hanging =
        [
            "bobbing star", "lamp on a chain", "dimmer", "clock", "hanging plant", "coat", "raincoat", "mittens", "key", "pull cord",
            "balloon", "planets", "chandelier", "model plane", "colour buttons"
        ];

        public override void Build(Stage stage)
        {
            var things = ContactSheet.Things;
            int columns = (int)MathF.Ceiling(MathF.Sqrt(things.Length));
            stage.Add(Shell.Floor(columns * apart, columns * apart), "floor");
            for (int i = 0; i < things.Length; i++)
            {
                float height = hanging.Contains(things[i].Name) ? 70 : 0;
                things[i].Add(stage.Root.Add($"place {i}",
                    new((i % columns - columns / 2f + 0.5f) * apart, height, (i / columns - columns / 2f + 0.5f) * apart)));
            }
            foreach (var body in stage.Root.GetAllBelow<RigidBody>(inactive: true))
                if (body.Object.Get<Oscillate>() == null && body.Object.Get<Lift>() == null)
                    Described.Add((body, body.Transform.Position, body.Transform.Rotation));
        }
    }
}
