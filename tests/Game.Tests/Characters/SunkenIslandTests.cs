namespace Skeinvale.Game.Tests;

public class SunkenIslandTests
{
    sealed class Sea : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(40, 40), "shore", new(-40, 0, 0));
            var island = stage.Root.Add("island", new(10, 1.5f, 0));
            island.Layer = GameLayers.Ground;
            island.SolidBox(new(9, 3, 9));
            stage.Add(Neighbours.Peppercorn(), "Peppercorn", new(10, 3.2f, 0));
            Level.AddEssentials(stage, LevelMusic.Kitchen, (new(-40, 0.2f, 0), 0));
        }
    }

    [Fact]
    public void Whose_island_sinks_waits_on_the_shore_until_it_is_back()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Sea());
        game.Pad(0);
        game.Step(2);
        var (neighbour, island) = (Scenes.FindNamed("Peppercorn")!.Get<BodyMovement>()!, Scenes.FindNamed("island")!);
        Assert.Equal(island, neighbour.TargetTransform.Parent!.Object);
        island.IsActive = false;
        game.Step(12);
        Assert.Equal("shore", neighbour.TargetTransform.Parent!.Object.Name);
        island.IsActive = true;
        game.StepUntil(() => neighbour.State == BodyMovement.MovementState.Walking && neighbour.TargetTransform.Parent!.Object == island,
            within: 30);
    }
}
