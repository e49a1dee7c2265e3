namespace Skeinvale;

/// <summary>One who plays in a band, and what: a pattern as sections of a song know them.</summary>
sealed record Player(Instrument Instrument, float Volume, string Pattern = "", float Pan = 0);

/// <summary>Those who play a room's music. The singers take turns, one each round.</summary>
sealed class Band
{
    readonly Player second, chords, drum, bass;
    readonly MusicPart[] singers;
    readonly MusicPart secondPart, chordsPart, drumPart, bassPart;

    /// <param name="second">Answers the singer, and plays its pattern where nobody sings.</param>
    /// <param name="only">A parameter and the value at which this band is heard: the hobby room's table has one for each landscape, the
    /// kitchen one for Christmas.</param>
    public Band(Song song, Player[] singers, Player second, Player chords, Player drum, Player bass,
        (string Parameter, float Value)? only = null)
    {
        (this.second, this.chords, this.drum, this.bass) = (second, chords, drum, bass);
        this.singers =
        [
            .. singers.Select((singer, turn) => Part(singer).Follow("round", Aspect.Volume, [
                .. Enumerable.Range(0, 4).Select(round => (round, round % singers.Length == turn ? 1f : 0f))
            ]))
        ];
        (secondPart, chordsPart, drumPart, bassPart) = (Part(second), Part(chords), Part(drum), Part(bass));

        MusicPart Part(Player player)
        {
            var part = song.Part(player.Instrument, player.Volume, player.Pan);
            return only is { } when ? part.When(when.Parameter, when.Value) : part;
        }
    }

    public void Sing(Section section, string tune)
    {
        foreach (var singer in singers) section.Tune(singer, tune);
        Accompany(section, 0.85f);
    }

    public void SingTogether(Section section, string tune)
    {
        Sing(section, tune);
        section.Below(secondPart, tune, 0.5f);
    }

    public void Answer(Section section, string tune)
    {
        section.Tune(secondPart, tune);
        Accompany(section, 1);
    }

    /// <summary>Only the first so many of them play; the bass comes last.</summary>
    public void Vamp(Section section, int players)
    {
        section.Comp(chordsPart, chords.Pattern, "F3");
        if (players > 1) section.Comp(secondPart, second.Pattern, "G4", volume: 0.55f);
        if (players > 2) section.Beat(drumPart, drum.Pattern, volume: 0.8f);
        if (players > 3) section.Bass(bassPart, bass.Pattern);
    }

    void Accompany(Section section, float drums) =>
        section.Comp(chordsPart, chords.Pattern, "F3").Beat(drumPart, drum.Pattern, volume: drums).Bass(bassPart, bass.Pattern);
}
