namespace Skeinvale;

/// <summary>The furnished corner in which everything is tried first.</summary>
public sealed class TestRoom : SceneScript
{
    public override void Build(Stage stage)
    {
    }
}
