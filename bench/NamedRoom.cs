namespace Skeinvale.Bench;

/// <summary>A room of the game by its scene's name, for a headless game to begin in.</summary>
sealed class NamedRoom(string scene) : SceneScript
{
    public override void Build(Stage stage) => Session.Current.Loader.Script(scene).Build(stage);
}
