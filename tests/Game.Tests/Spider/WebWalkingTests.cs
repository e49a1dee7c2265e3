namespace Skeinvale.Game.Tests;

public class WebWalkingTests
{
    /// <summary>A wide web between two walls, thirty high, and a spider on it.</summary>
    sealed class WebRoom(float gap) : SceneScript
    {
        public readonly List<Knot> Knots = [];

        public override void Build(Stage stage)
        {
            Level.AddEssentials(stage, LevelMusic.Tutorial, (new Vector3(gap / 2, 33, gap / 2), 0));
            stage.Add(Shell.Floor(200, 200), "floor");
            int wide = (int)(25 / gap) * 2;
            for (int i = 0; i < wide * wide; i++)
            {
                int x = i % wide, z = i / wide;
                bool isPinned = x == 0 || x == wide - 1 || z == 0 || z == wide - 1;
                Knots.Add(stage.Root.Add($"knot {i}", new Vector3((x - (wide - 1) / 2f) * gap, 30, (z - (wide - 1) / 2f) * gap))
                    .Add<Knot>(knot => (knot.IsPinned, knot.Damping) = (isPinned, 4)));
                if (x > 0) Tie(Knots[^2], Knots[^1]);
                if (z > 0) Tie(Knots[^(wide + 1)], Knots[^1]);
            }

            void Tie(Knot from, Knot to)
            {
                var thread = stage.Root.Add("thread");
                thread.Layer = GameLayers.Web;
                thread.Add<Strand>(it => (it.From, it.To, it.Spring, it.MaxDistance) = (from, to, 83.3f / gap, gap / 4));
            }
        }
    }

    [Theory]
    [InlineData(2.5f, true)]
    [InlineData(6, false)]   // whoever jumps falls through
    public void A_web_is_walked_on_like_a_floor_dips_below_who_stands_on_it_and_drops_them_when_it_is_cut(float gap, bool jumps)
    {
        var room = new WebRoom(gap);
        using var game = new HeadlessGame(new SkeinvaleGame(), room);
        game.Pad(0);
        game.Step(2);
        var spider = PlayerManager.MainPlayer!;
        Assert.InRange(room.Knots.Min(static knot => knot.Position.Y), 26, 29.8f);
        game.StepUntil(() => room.Knots.TrueForAll(static knot => knot.IsAsleep), within: 6);

        var dice = new Random(3);
        float lowest = 99, tilted = 0;
        for (int second = 0; second < 30; second++)
        {
            var at = spider.Transform.Position;
            // Back to the middle.
            float angle = new Vector2(at.X, at.Z).Length() > 14 ? MathF.Atan2(-at.X, -at.Z) : dice.NextSingle() * MathF.Tau;
            game.Pad(0).Stick(MathF.Sin(angle), MathF.Cos(angle));
            if (jumps && second % 5 == 0) game.Tap(0, "south");
            for (int frame = 0; frame < 60; frame++)
            {
                game.StepFrames();
                lowest = MathF.Min(lowest, spider.Transform.Position.Y);
                if (spider.State == BodyMovement.MovementState.Walking)
                    tilted = MathF.Max(tilted, Turn.Between(spider.Transform.Up, Vector3.UnitY));
            }
        }
        Assert.True(lowest > 24 && tilted < 70, $"down to {lowest}, tilted by {tilted}");

        game.Pad(0).Stick(0, 0);
        game.Step(3);
        foreach (var knot in room.Knots) knot.Object.Destroy();
        game.Step(2);
        Assert.InRange(spider.Transform.Position.Y, -0.1f, 0.1f);
    }

    [Fact]
    public void Who_walks_on_is_held_neither_at_a_hole_in_a_web_nor_at_its_rim()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new WebRoom(gap: 6));
        game.Pad(0);
        game.Step(2);
        game.Pad(0).Stick(0.1f, 1);
        game.StepUntil(() => PlayerManager.MainPlayer!.Transform.Position.Y < 1, within: 8);
    }

    sealed class ThreadUp(float aside) : SceneScript
    {
        public override void Build(Stage stage)
        {
            Level.AddEssentials(stage, LevelMusic.Tutorial, (new Vector3(aside, 0, -10), 0));
            stage.Add(Shell.Floor(200, 200), "floor");
            var thread = stage.Root.Add("thread");
            thread.Layer = GameLayers.Web;
            thread.Add<Strand>(it => (it.From, it.To, it.Spring) = (Pin(default), Pin(new(0, 25, 20)), 80));

            Knot Pin(Vector3 at) => stage.Root.Add($"knot {at}", at).Add<Knot>(static knot => knot.IsPinned = true);
        }
    }

    [Theory]
    [InlineData(1.9f, true)]
    [InlineData(-1.9f, true)]
    [InlineData(4, false)]
    public void Who_comes_along_beside_a_threads_foot_goes_up_it(float aside, bool climbs)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ThreadUp(aside));
        game.Pad(0);
        game.Step(seconds: 0.5f);
        game.Pad(0).Stick(0, 1);
        game.Step(seconds: 2);
        Assert.Equal(climbs, PlayerManager.MainPlayer!.Transform.Position.Y > 4);
    }
}
