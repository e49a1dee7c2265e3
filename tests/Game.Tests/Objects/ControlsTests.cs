namespace Skeinvale.Game.Tests;

public class ControlsTests
{
    [Theory]
    [InlineData("lever", 3.4f)]
    [InlineData("button", 0.4f)]
    public void What_is_pushed_goes_in_and_comes_back(string name, float travel)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Worktop());
        game.Step(seconds: 0.5f);
        var control = Scenes.FindNamed(name)!.Get<RigidBody>()!;
        var (rest, into) = (control.Position, -control.Transform.Up);
        float deepest = 0;
        for (int i = 0; i < 60; i++)
        {
            control.Push(into * 150);
            game.StepFrames();
            deepest = MathF.Max(deepest, Vector3.Dot(control.Position - rest, into));
        }
        Assert.InRange(deepest, travel * 0.8f, travel * 1.2f);
        game.Step(seconds: 3);
        Assert.InRange(Vector3.Distance(rest, control.Position), 0, 0.05f);
    }

    [Theory]
    [InlineData("cold tap")]
    [InlineData("pump")]
    [InlineData("pedal 2")]
    public void What_is_made_for_feet_gives_way_under_a_spider_and_comes_back(string name)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Footwork());
        game.Pad(0);
        game.Step(seconds: 0.5f);
        var (it, spider) = (Scenes.FindNamed(name)!.Get<RigidBody>()!, PlayerManager.MainPlayer!);
        var rest = it.WorldCenterOfMass;
        spider.Respawn(rest + Vector3.UnitY * 2, Quaternion.Identity);
        game.Step(seconds: 5);
        Assert.True(rest.Y - it.WorldCenterOfMass.Y > 0.4f, "It bears a spider as if nobody stood there.");
        AssertWaterRuns(true);
        spider.Respawn(new(0, 1, 70), Quaternion.Identity);
        game.Step(seconds: 3);
        Assert.InRange(Vector3.Distance(rest, it.WorldCenterOfMass), 0, 0.15f);
        AssertWaterRuns(false);

        void AssertWaterRuns(bool runs)
        {
            // One drop stays.
            if (it.Object.Get<Tap>() is { } tap) Assert.Equal((runs, 1), (tap.stream.IsActive, Scenes.FindAll<WaterOrb>().Count));
        }
    }

    [Fact]
    public void A_rocking_horse_leans_to_where_its_rider_sits_and_stands_still_without()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Footwork());
        game.Pad(0);
        game.Step(seconds: 0.5f);
        var horse = Scenes.FindNamed("horse")!;
        Assert.InRange(AfterSittingAt(new(0, 33, 9)), 0.5f, 5);
        Assert.InRange(AfterSittingAt(new(0, 25, -8)), -5, -0.5f);
        AfterSittingAt(new(-60, 1, 60));
        game.Step(seconds: 10);
        Assert.True(horse.Get<RigidBody>()!.IsAsleep);

        float AfterSittingAt(Vector3 place)
        {
            PlayerManager.MainPlayer!.Respawn(horse.Transform.Parent!.ToWorld(place), Quaternion.Identity);
            game.Step(seconds: 4);
            return horse.Get<HingeJoint>()!.Angle;
        }
    }

    sealed class Footwork : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(300, 200), "floor");
            stage.Add(OfficeMachines.WaterCooler(), "water cooler", new(-70, 0, 0));
            stage.Add(LaunchPadTemplate.In(), "launch pad", new(70, 0, 50));
            stage.Add(GrandPianoTemplate.In(), "grand piano");
            stage.Add(OldToys.RockingHorse(), "rocking horse", new(100, 0, 0));
            Level.AddEssentials(stage, LevelMusic.Office, (new Vector3(0, 0, 70), 0));
        }
    }

    sealed class Worktop : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(90, 90), "floor");
            // It would keep its lever down.
            stage.Add(ToasterTemplate.In(), "toaster", new(-20, 0, 0)).Object.Get<Toaster>()!.isPluggedIn = false;
            stage.Add(MicrowaveTemplate.In(), "microwave", new(20, 0, 0));
        }
    }
}
