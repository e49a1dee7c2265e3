namespace Skeinvale.Game.Tests;

public class StartTests
{
    [Fact]
    public void The_game_starts_and_runs_without_an_error()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        game.Step(seconds: 1);
        Assert.Equal("TestRoom", Scenes.Current);
    }
}
