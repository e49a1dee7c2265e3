namespace Skeinvale;

/// <summary>The game as the engine starts it.</summary>
public sealed class SkeinvaleGame : GameScript
{
    public override string FirstScene => "TestRoom";

    public override void BeforeObjects()
    {
        GameLayers.Register();
        Look.Prepare();
        Scenes.Register("TestRoom", static () => new TestRoom());
        Scenes.Register("Gallery", static () => new Gallery());
        Scenes.Register("GalleryQuarters", static () => new Gallery(players: 4));
        Scenes.Register("ContactSheet", static () => new ContactSheet());
    }
}
