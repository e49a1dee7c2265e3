namespace Skeinvale;

/// <summary>
/// Small tunes for what has been achieved. They are made of D, G and A in C, moved into the room's key: these three rub
/// against hardly any chord of its music.
/// </summary>
static class RewardSounds
{
    public static void Fill(SoundBank bank)
    {
        Add(bank, "quest_accepted", 1.4f, (0, 67, 0.9f), (0.12f, 74, 0.9f), (0.24f, 79, 1));
        Add(bank, "quest_progress_increment", 1, (0, 74, 0.9f), (0.1f, 79, 1));
        Add(bank, "quest_progress_decrement", 1, (0, 74, 0.9f), (0.12f, 69, 0.9f));
        Add(bank, "quest_complete", 2.6f, (0, 67, 0.8f), (0.13f, 74, 0.8f), (0.26f, 79, 0.9f), (0.39f, 81, 0.9f), (0.62f, 79, 0.8f),
            (0.75f, 86, 1), (0.76f, 74, 0.7f));
        Add(bank, "collect", 0.8f, (0, 79, 0.9f), (0.07f, 86, 1));
        Add(bank, "item_unlocked", 2, (0, 69, 0.8f), (0.1f, 74, 0.8f), (0.2f, 79, 0.9f), (0.3f, 86, 1));
        Add(bank, "all_collectibles_collected", 3, (0, 62, 0.7f), (0.1f, 67, 0.7f), (0.2f, 69, 0.8f), (0.3f, 74, 0.8f), (0.4f, 79, 0.8f),
            (0.5f, 81, 0.9f), (0.6f, 86, 1), (0.9f, 81, 0.7f), (1, 86, 1));
        Add(bank, "task_complete", 1.4f, (0, 69, 0.8f), (0.1f, 74, 0.9f), (0.2f, 79, 1));
        Add(bank, "cleaning_finished", 1.4f, (0, 79, 0.9f), (0.09f, 81, 0.9f), (0.18f, 86, 0.9f), (0.34f, 91, 0.8f));
    }

    /// <summary>A marimba, and a music box above it that one hardly notices.</summary>
    static void Add(SoundBank bank, string name, float seconds, params (float, int, float)[] notes) =>
        bank.Add($"event:/game/general/{name}", new SoundEvent(new SoundLayer(Paint.Once(seconds + 0.6f, Loud.Reward, into =>
        {
            Paint.Play(into, Instruments.Marimba, 1, notes);
            Paint.Play(into, Instruments.MusicBox, 0.45f, notes);
        })).InKey()) { Far = 0, MaxVoices = 2 });
}
