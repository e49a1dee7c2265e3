namespace Skeinvale.Game.Tests;

public class StartTests
{
    [Fact]
    public void The_game_starts_and_runs_without_an_error()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        game.StepUntil(() => Scenes.Current == "EA_MainMenu");
        game.Step(seconds: 1);
    }
}
