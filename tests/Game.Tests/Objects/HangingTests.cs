namespace Skeinvale.Game.Tests;

public sealed class HangingTests
{
    [Fact]
    public void Whatever_hangs_swings_when_touched_and_comes_to_rest()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Collection());
        game.Step(1);
        var hung = Scenes.FindAll<RigidBody>().Where(static it => it.Object.Get<Joint>() != null).ToList();
        Assert.Equal(8, hung.Count);
        foreach (var it in hung)
        {
            it.Wake();
            it.Push(new(5, 1, 3), PushKind.VelocityChange);
        }
        game.Step(0.5f);
        Assert.All(hung, static it => Assert.False(it.IsAsleep));
        game.Step(15);
        Assert.Equal([], hung.Where(static it => !it.IsAsleep).Select(static it => it.Object.Name));
    }

    sealed class Collection : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(190, 90), "floor");
            stage.Add(LivingMachines.GrandfatherClock(), "clock", new(-60, 0, 0));
            stage.Add(DeskToys.Cradle(), "cradle", new(-20, 0, 0));
            WallThings.Hang(stage.Add(WallThings.Rail(), "rail", new(20, 40, 0)).Object,
                Cutlery.Ladle(), "ladle", WallThings.Hook(0), new(0, 1.2f, -6.6f), new(90, 0, 0));
            stage.Add(Decor.BobbingStar(), "star", new(60, 50, 0));
        }
    }
}
