namespace Skeinvale.Game.Tests;

public class LiftButtonTests
{
    [Fact]
    public void A_jug_on_the_button_calls_the_lift()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        var lift = Scenes.Find<Lift>()!;
        game.Step(seconds: 9);
        Assert.InRange(lift.Transform.Position.Y, 0.9f, 1.1f);

        var button = Scenes.FindNamed("lift button")!.Transform;
        Crockery.Jug().Spawn(at: button.Position + new Vector3(0, 3, 0));
        game.Step(seconds: 9);
        Assert.InRange(lift.Transform.Position.Y, 29, 32);
    }
}
