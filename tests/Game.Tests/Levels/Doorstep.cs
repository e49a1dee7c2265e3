namespace Skeinvale.Game.Tests;

/// <summary>An empty scene, to enter a room from.</summary>
sealed class Doorstep : SceneScript
{
    public override void Build(Stage stage) { }
}
