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

    [Fact]
    public void A_tap_runs_while_a_spider_sits_on_it_and_keeps_one_drop_for_it()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Kitchenette());
        game.Pad(0);
        game.Step(seconds: 0.5f);
        var (tap, spider) = (Scenes.FindNamed("cold tap")!, PlayerManager.MainPlayer!);
        foreach (var (height, runs) in ((float, bool)[])[(3, true), (40, false)])
        {
            spider.Respawn(tap.Transform.ToWorld(new(0, height, height)), Quaternion.Identity);
            game.Step(seconds: 5);
            Assert.Equal((runs, 1), (tap.Get<Tap>()!.stream.IsActive, Scenes.FindAll<WaterOrb>().Count));
        }
    }

    sealed class Kitchenette : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(90, 90), "floor");
            stage.Add(OfficeMachines.WaterCooler(), "water cooler");
            Level.AddEssentials(stage, LevelMusic.Office, (new Vector3(0, 0, 30), 0));
        }
    }

    sealed class Worktop : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(90, 90), "floor");
            stage.Add(ToasterTemplate.In(), "toaster", new(-20, 0, 0)).Object.Get<Toaster>()!.isPluggedIn = false;      // it would keep its lever down
            stage.Add(MicrowaveTemplate.In(), "microwave", new(20, 0, 0));
        }
    }
}
