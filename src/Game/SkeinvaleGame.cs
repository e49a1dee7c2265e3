using System.Text.Json.Serialization.Metadata;

namespace Skeinvale;

/// <summary>The game as the engine starts it.</summary>
public sealed class SkeinvaleGame(string edition = "") : GameScript
{
    public override string Edition { get; } = edition != "" ? edition : OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? BuildInfo.PhoneEdition : "";
    public override string FirstScene => "Boot";
    public override IJsonTypeInfoResolver SavedTypes => Skeinvale.SavedTypes.Default;

    public override void BeforeObjects()
    {
        GameLayers.Register();
        MenuLook.Prepare();
        MultiplayerRegistry.Start();
        SoundLibrary.Open();
        LevelBankLoader.Start();
        Scenes.Register("Boot", static () => new BootScene());
        foreach (var level in LevelList.All) Scenes.Register(level.SceneName, () => level == LevelList.Kitchen ? new KitchenScene() : new PlaceholderRoom(level));
        Scenes.Register(LevelList.MainMenu.SceneName, static () => new MainMenuScene());
        Scenes.Register("TestRoom", static () => new TestRoom());
        Scenes.Register("ClimbingRoom", static () => new ClimbingRoom());
        Scenes.Register("Gallery", static () => new Gallery());
        Scenes.Register("GalleryInPlay", static () => new GalleryInPlay());
        Scenes.Register("GalleryQuarters", static () => new Gallery(players: 4));
        Scenes.Register("SoundRoom", static () => new SoundRoom());
        Scenes.Register("MetronomeRoom", static () => new MetronomeRoom());
        Scenes.Register("ContactSheet", static () => new ContactSheet());
    }

    public override void BeforeFirstScene()
    {
        MultiplayerInputGlyphs.Initialise();
        Managers.Create();
    }
}
