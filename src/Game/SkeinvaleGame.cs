namespace Skeinvale;

/// <summary>The game as the engine starts it.</summary>
public sealed class SkeinvaleGame : GameScript
{
    public override string FirstScene => "TestRoom";

    public override void BeforeObjects()
    {
        GameLayers.Register();
        Scenes.Register("TestRoom", static () => new TestRoom());
    }
}
