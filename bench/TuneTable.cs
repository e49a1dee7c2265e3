namespace Skeinvale.Bench;

/// <summary>
/// Whether the rooms' tunes can be sung: dotnet run --project bench -c Release -- tunes. Half of all intervals should be steps, a tenth
/// repeat a note, a fifth of the time is for breathing, and rewards must fit in.
/// </summary>
static class TuneTable
{
    static readonly (string Room, RoomTune Tune, Func<Music> Compose)[] tunes =
    [
        ("menu", MenuTune.Tune, MenuTune.Compose), ("hub", HubTune.Tune, HubTune.Compose),
        ("tutorial", TutorialTune.Tune, TutorialTune.Compose),
        ("kitchen", KitchenTune.Tune, KitchenTune.Compose), ("office", OfficeTune.Tune, OfficeTune.Compose),
        ("kids_room", KidsRoomTune.Tune, KidsRoomTune.Compose),
        ("living_room", LivingRoomTune.Tune, LivingRoomTune.Compose), ("hobby_room", HobbyRoomTune.Tune, HobbyRoomTune.Compose),
        ("forest_island", IslandTunes.Forest, IslandTunes.ComposeForest), ("desert_island", IslandTunes.Desert, IslandTunes.ComposeDesert),
    ];

    public static void Print()
    {
        Console.WriteLine($"{"",-14} steps repeats rests semitones seconds  rewards rub");
        foreach (var (room, tune, compose) in tunes)
        {
            var music = compose();
            var notes = new List<Written>();
            float sung = 0, all = 0;
            foreach (var strain in tune.Sung)
            {
                var read = Notation.Read(strain.Tune, music.PerBar, out float beats);
                notes.AddRange(read);
                (sung, all) = (sung + read.Sum(static note => note.Length), all + beats);
            }
            var intervals = notes.Zip(notes.Skip(1), static (a, b) => Math.Abs(a.Note - b.Note)).ToList();
            float Share(Func<int, bool> which) => (float)intervals.Count(which) / intervals.Count;
            Console.WriteLine($"{room,-14} {Share(static it => it is 1 or 2),5:P0} {Share(static it => it == 0),7:P0} "
                + $"{1 - sung / all,5:P0} {notes.Max(static note => note.Note) - notes.Min(static note => note.Note),9} "
                + $"{music.Seconds,7:0} {Rubs(tune, Acoustics.Key(room)),12:P0}");
        }
    }

    /// <summary>Share of the time in which a tone of the rewards, moved by so many semitones, lies beside one of the chord's.</summary>
    static double Rubs(RoomTune tune, int key)
    {
        int[] rewards = [2, 7, 9];
        var bars = tune.Sung.Select(static it => it.Chords).Append(tune.Vamp).SelectMany(static it => it.Split('|'));
        return bars.Average(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Average(name => rewards.Average(tone =>
                new Chord(name) is var chord && (chord.Has(tone + key + 23) || chord.Has(tone + key + 25)) ? 1.0 : 0)));
    }
}
