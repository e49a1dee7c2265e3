namespace Skeinvale.Game.Tests;

public class PushingTests
{
    sealed class ThingAhead(Template<RigidBody> thing) : SceneScript
    {
        public override void Build(Stage stage)
        {
            new ClimbingRoom().Build(stage);
            stage.Add(thing, "thing", new(0, 0, -6));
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
                wasHeard |= spider.scrapeSound!.IsPlaying;
            }
            Assert.True(wasHeard && slowest < before * 0.95f && slowest > 2, $"{thing.Name}: {slowest} after {before}");
            before = slowest;
        }
    }
}
