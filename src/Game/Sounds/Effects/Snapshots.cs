namespace Skeinvale;

/// <summary>What the mixing desk does while the game is paused, a head is under water or something loud plays.</summary>
static class Snapshots
{
    public static void Fill(SoundBank bank)
    {
        Add(bank, "pause", 0.25f, new BusChange("bus:/music", 0.6f, 900), new BusChange("bus:/sounds", 0.7f, 1200));
        Add(bank, "underwater", 0.3f, new BusChange("bus:/music", 0.8f, 800), new BusChange("bus:/sounds/game", 0.9f, 650));
        Add(bank, "mute_music", 0.5f, new BusChange("bus:/music", 0));
        Add(bank, "mute_movies", 0.5f, new BusChange("bus:/sounds/game/movies", 0));
        Add(bank, "living_room_record_player_on", 0.8f, new BusChange("bus:/music", 0), new BusChange("bus:/sounds/game/movies", 0));
        Add(bank, "living_room_tv_on", 0.8f, new BusChange("bus:/music", 0), new BusChange("bus:/sounds/game/records", 0));
        Add(bank, "living_room_minigame_on", 0.5f, new BusChange("bus:/music", 0), new BusChange("bus:/sounds/game/movies", 0),
            new BusChange("bus:/sounds/game/records", 0));
    }

    static void Add(SoundBank bank, string name, float fade, params BusChange[] changes) =>
        bank.Add($"snapshot:/{name}", new SoundEvent { Changes = changes, FadeIn = fade, FadeOut = fade, MaxVoices = 1 });
}
