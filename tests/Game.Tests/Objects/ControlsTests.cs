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
