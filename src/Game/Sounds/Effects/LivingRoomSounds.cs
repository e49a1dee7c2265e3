namespace Skeinvale;

/// <summary>What is played in the living room: records, films, and the piano's game.</summary>
static class LivingRoomSounds
{
    const string MovieBus = "bus:/sounds/game/movies";

    public static void Fill(SoundBank bank)
    {
        // The numbers are those of the record types.
        var records = Music.Choose("record_number", (1, RecordTunes.Funk()), (2, LivingRoomTune.ComposeRadio()), (3, RecordTunes.Piano())).Follow("volume", Aspect.Volume, (0, 0), (1, 1));
        bank.Add("event:/music/records", new SoundEvent { Music = records, Bus = "bus:/sounds/game", Volume = 0.52f, MaxVoices = 1, FadeOut = 0.5f }
            .Parameter("record_number", start: 1).Parameter("volume", start: 1, seek: 4).Parameter("record_speed", start: 1, seek: 1).Speed("record_speed", (0, 0), (4, 4)));

        foreach (var (name, compose, volume) in new (string, Func<bool, Music>, float)[] { ("spooky", MovieTunes.Spooky, 0.64f), ("romantic", MovieTunes.Romantic, 0.46f), ("action", MovieTunes.Action, 0.68f) })
        {
            Movie(bank, $"movie_{name}_start", compose(true), volume);
            Movie(bank, $"movie_{name}", compose(false), volume);
        }

        bank.Add("event:/music/piano_minigame", new SoundEvent { Music = MovieTunes.PianoMinigame(), Bus = "bus:/sounds/game", Volume = 0.54f, Far = 0, MaxVoices = 1, FadeOut = 1 });
        int[] strings = [72, 74, 76, 79, 81];
        var notes = new SoundLayer[strings.Length];
        for (int i = 0; i < strings.Length; i++) notes[i] = new SoundLayer(Paint.Notes(Instruments.Piano, 1.6f, -16, (0, strings[i], 1), (0, strings[i] - 12, 0.5f))).When("minigame_note_index", i);
        bank.Add("event:/game/living_room/minigame_note", new SoundEvent(notes) { Volume = 0.5f });
        Multiplier(bank, "up", (0, 76, 0.9f), (0.07f, 83, 1));
        Multiplier(bank, "down", (0, 71, 0.9f), (0.09f, 64, 1));
    }

    static void Movie(SoundBank bank, string name, Music music, float volume) => bank.Add($"event:/music/{name}",
        new SoundEvent { Music = music.Follow("volume", Aspect.Volume, (0, 0), (1, 1)), Bus = MovieBus, Volume = volume, MaxVoices = 1, FadeOut = 0.8f }.Parameter("volume", start: 1));

    /// <summary>Each step of the multiplier sounds a tone higher.</summary>
    static void Multiplier(SoundBank bank, string name, params (float, int, float)[] notes) => bank.Add($"event:/game/living_room/minigame_multiplier_{name}",
        new SoundEvent(new SoundLayer(Paint.Notes(Instruments.Kalimba, 0.9f, -16, notes)).Follow("multiplier_value", Aspect.Pitch, (1, 0), (5, 8)).Follow("volume", Aspect.Volume, (0, 0.3f), (1, 1)))
            { Volume = 0.45f, Far = 0 }.Parameter("volume", start: 1));
}
