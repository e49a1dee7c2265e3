namespace Skeinvale;

/// <summary>Eight bars: chords, and what is sung over them.</summary>
sealed record Strain(string Chords, string Tune);

/// <summary>
/// The music of a room, for hours of company: vamp, first, home, answer, vamp, far, home, answer, vamp. A third of it has no tune,
/// and each round somebody else sings.
/// </summary>
sealed record RoomTune(string Vamp, Strain First, Strain Home, Strain Answer, Strain Far)
{
    /// <summary>All that is sung in one round.</summary>
    public Strain[] Sung => [First, Home, Answer, Far, Home, Answer];

    public Music Play(Song song, params Band[] bands)
    {
        PlayVamp(1, 2, 3, 4);
        Play(First, static (band, section, tune) => band.Sing(section, tune));
        Play(Home, static (band, section, tune) => band.SingTogether(section, tune));
        Play(Answer, static (band, section, tune) => band.Answer(section, tune));
        PlayVamp(2, 2, 3, 4);
        Play(Far, static (band, section, tune) => band.Sing(section, tune));
        Play(Home, static (band, section, tune) => band.SingTogether(section, tune));
        Play(Answer, static (band, section, tune) => band.Answer(section, tune));
        PlayVamp(4, 3, 2, 1);
        return song.Finish();

        void Play(Strain strain, Action<Band, Section, string> how)
        {
            var section = song.Section(strain.Chords);
            foreach (var band in bands) how(band, section, strain.Tune);
        }

        // Players come and go every second bar.
        void PlayVamp(params ReadOnlySpan<int> players)
        {
            string[] bars = Vamp.Split('|');
            for (int i = 0; i < players.Length; i++)
            {
                var section = song.Section($"{bars[i * 2 % bars.Length]}|{bars[(i * 2 + 1) % bars.Length]}");
                foreach (var band in bands) band.Vamp(section, players[i]);
            }
        }
    }
}
