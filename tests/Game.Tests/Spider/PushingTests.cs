namespace Skeinvale.Game.Tests;

public class PushingTests
{
    sealed class ThingAhead(Template<RigidBody> thing, bool wallBehind = false) : SceneScript
    {
        public override void Build(Stage stage)
        {
            new ClimbingRoom().Build(stage);
            stage.Add(thing, "thing", new(0, 0, -6));
            if (wallBehind) stage.Add(Shell.Wall(20, 20), "wall", new(0, 0, -3), turn: 180);
        }
    }

    [Fact]
    public void A_sugar_cube_a_mug_a_jar_and_a_pot_each_feel_heavier_than_the_one_before()
    {
        float before = 10;   // units per second without anything in the way
        foreach (var thing in new[] { Food.SugarCube(), Crockery.Mug(), Pantry.Jar(), Pantry.FlourBag() })
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new ThingAhead(thing));
            game.Pad(0);
            game.Step(0.5f);
            var spider = PlayerManager.MainPlayer!;
            game.Pad(0).Stick(0, 1);
            float slowest = 10;
            bool wasHeard = false;
            for (int frame = 0; frame < 90; frame++)
            {
                game.StepFrames();
                if (frame > 10) slowest = MathF.Min(slowest, spider.SurfaceSpeed);
                wasHeard |= spider.PushedWeight.scrapeSound!.IsPlaying;
            }
            Assert.True(wasHeard && slowest < before * 0.95f && slowest > 2, $"{thing.Name}: {slowest} after {before}");
            before = slowest;
        }
    }

    [Fact]
    public void A_light_thing_that_leans_on_a_wall_is_walked_over()
    {
        foreach (var thing in new[] { Pantry.Jar(), Crockery.Mug(), Toys.Block(), Pantry.FlourBag() })
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new ThingAhead(thing, wallBehind: true));
            game.Pad(0).Stick(0, 1);
            var spider = PlayerManager.MainPlayer!;
            float highest = 0;
            for (int frame = 0; frame < 360; frame++)
            {
                game.StepFrames();
                highest = MathF.Max(highest, spider.Transform.Position.Y);
            }
            Assert.True(highest > 12, $"{thing.Name}: only {highest} high");
        }
    }

    [Fact]
    public void A_cushion_is_climbed_and_not_pushed_along()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ThingAhead(Soft.Cushion()));
        game.Pad(0).Stick(0, 1);
        var spider = PlayerManager.MainPlayer!;
        game.StepUntil(() => spider.Transform.Position.Y > 5, within: 2);
    }

    [Fact]
    public void A_stack_of_books_is_walked_up_from_every_side_and_stays_where_it_is()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new OfficeScene());
        game.Pad(0);
        game.Step(1);
        var (spider, lowest) = (PlayerManager.MainPlayer!, Scenes.FindNamed("unread book 1")!.Transform);
        var foot = lowest.Position;
        for (int side = 0; side < 360; side += 60)
        {
            var turn = Turn.About(Vector3.UnitY, side);
            spider.Respawn(foot + Vector3.Transform(new(0, 0.3f, -12), turn), turn);
            Scenes.Find<CameraMouseLook>()!.FacePlayerForward();
            game.Step(0.5f);
            game.Pad(0).Stick(0, 1);
            game.StepUntil(() => spider.Transform.Position.Y > 9, within: 5);
            game.Pad(0).Stick(0, 0);
            Assert.Equal(foot, lowest.Position, (a, b) => Vector3.Distance(a, b) < 2);
        }
    }
}
