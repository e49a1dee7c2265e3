namespace Skeinvale.Engine.Tests;

/// <summary>A game with nothing in it, for tests that bring their own scene.</summary>
sealed class EmptyGame : GameScript
{
    public override string FirstScene => "empty";
    public override void BeforeObjects() => Scenes.Register("empty", () => new ScriptedScene(_ => { }));
}

/// <summary>A scene written on the spot.</summary>
sealed class ScriptedScene(Action<Stage> build) : SceneScript
{
    public override void Build(Stage stage) => build(stage);
}
