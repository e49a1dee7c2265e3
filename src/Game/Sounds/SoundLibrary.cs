namespace Skeinvale;

/// <summary>All sounds of the game: one bank that is always there, and one for each level.</summary>
public static class SoundLibrary
{
    public const string Common = "common";

    /// <summary>Says what the banks hold, and loads the common one.</summary>
    public static void Open()
    {
        Level("menu", MenuTune.Compose);
        Level("hub", HubTune.Compose);
        Level("tutorial", TutorialTune.Compose);
        Level("kitchen", KitchenTune.Compose, KitchenTune.ComposeRadio);
        Level("office", OfficeTune.Compose, OfficeTune.ComposeRadio);
        Level("kids_room", KidsRoomTune.Compose, KidsRoomTune.ComposeRadio);
        Level("living_room", LivingRoomTune.Compose, LivingRoomTune.ComposeRadio);
        Level("hobby_room", HobbyRoomTune.Compose, HobbyRoomTune.ComposeRadio);
        Level("forest_island", IslandTunes.ComposeForest);
        Level("desert_island", IslandTunes.ComposeDesert);
    }

    static void Level(string bank, Func<Music> tune, Func<Music>? radio = null) => Sounds.Define(bank, it =>
    {
        it.Add($"event:/music/{bank}", Track(tune()));
        if (radio != null) it.Add($"event:/music/{bank}_radio", Radio.Station(radio()));
    });

    static SoundEvent Track(Music music)
    {
        var track = new SoundEvent { Music = music, Volume = 0.7f, Far = 0, MaxVoices = 1, FadeIn = 0.4f, FadeOut = 1.2f };
        return track.Parameter("diorama", seek: 2, labels: HobbyRoomTune.Landscapes);
    }
}
