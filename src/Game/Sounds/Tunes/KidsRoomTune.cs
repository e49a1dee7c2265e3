namespace Skeinvale;

/// <summary>The kids' room: wooden toys on parade. Its radio: a song to whistle along.</summary>
static class KidsRoomTune
{
    public static readonly RoomTune Tune = new("G | C | G | D7",
        First: new("G | G | C | D | G | Em | Am | D7",
            "B5:.5 B5 A5 B5 G5:1 D5 | E5:.5 F#5 G5:1 G5 _ | C6:.5 C6 B5 C6 G5:1 E5 | F#5:.5 G5 A5:1 A5 _ | "
            + "B5:.5 B5 A5 B5 C6:1 D6 | B5:.5 A5 G5:1 E5 _ | C6:.5 B5 A5 G5 A5:1 B5 | A5:2 _"),
        Home: new("G | G | C | D | G | Em | Am D7 | G",
            "B5:.5 B5 A5 B5 G5:1 D5 | E5:.5 F#5 G5:1 G5 _ | C6:.5 C6 B5 C6 G5:1 E5 | F#5:.5 G5 A5:1 A5 _ | "
            + "B5:.5 B5 A5 B5 C6:1 D6 | B5:.5 A5 G5:1 E5 _ | C6:.5 B5 A5 G5 F#5:1 A5 | G5:2 _"),
        Answer: new("Am | G | C | Em | Am | G | A7 | D7",
            "A5:1 A5 B5 C6 | B5:1.5 A5:.5 G5:1 _ | C6 C6 B5 A5 | B5:1.5 A5:.5 G5:1 _ | "
            + "A5 A5 B5 C6 | D6:1.5 C6:.5 B5:1 _ | E5 E5 F#5 G5 | A5:2 _"),
        Far: new("Em | Em | D | D | C | C | D | D7",
            "E5:1 E5:.5 F#5 G5:1 E5 | B5:2 G5:1 _ | F#5 F#5:.5 G5 A5:1 F#5 | D6:2 A5:1 _ | "
            + "E5 E5:.5 F#5 G5:1 A5 | G5:2 E5:1 _ | F#5 F#5:.5 G5 A5:1 B5 | A5:2 _"));

    public static Music Compose()
    {
        var song = new Song(112);
        return Tune.Play(song, new Band(song,
            [new(Instruments.Marimba, 0.41f, Pan: -0.15f), new(Instruments.MusicBox, 0.43f, Pan: 0.2f), new(Instruments.Clarinet, 0.28f,
                Pan: -0.1f),
                new(Instruments.Whistle, 0.38f, Pan: 0.1f)
            ],
            new(Instruments.Pizzicato, 0.94f, "1.3.2.3.", -0.35f),
            new(Instruments.Ukulele, 0.34f, "x-.xx-x-", 0.4f),
            new(Instruments.BoxDrum, 0.27f, "x..ox.oo"),
            new(Instruments.Bass, 0.15f, "1---5-a-")));
    }

    const string Verse = "G5:1 E5:.5 G5 C6:2 | B5:.5 A5 G5 E5 G5:2 | A5:1 F5:.5 A5 C6:2 | G5:3 _:1 | G5 E5:.5 G5 C6:2 | "
        + "C6:.5 B5 A5 E5 A5:2 | F#5:1 A5 C6 A5 | B5 A5:.5 G5 F5:2 | "
        + "G5:1 E5:.5 G5 C6:2 | D6:.5 C6 G5 E5 G5:2 | A5:1 C6 F6:2 | F6:1 C6 Ab5:2 | G5:1 C6 E6 C6 | D6:1.5 B5:.5 G5:2 | C6:3 _:1 | _:4";
    const string Chorus = "C6:1.5 A5:.5 E5:2 | B5:1.5 G5:.5 E5:2 | A5:1 F5 A5 C6 | G5:2 E5 | C6:1.5 A5:.5 E5:2 | B5:1.5 G5:.5 B5:2 | "
        + "A5:1 C6 F5 A5 | G5:2 B5";

    public static Music ComposeRadio()
    {
        var song = new Song(122, swing: 0.4f);
        var whistle = song.Part(Instruments.Whistle, 0.31f);
        var ukulele = song.Part(Instruments.Ukulele, 0.42f, -0.2f);
        var marimba = song.Part(Instruments.Marimba, 0.4f, 0.2f);
        var bass = song.Part(Instruments.Bass, 0.28f);
        var drum = song.Part(Instruments.BoxDrum, 0.3f);

        const string verse = "C | C | F | C | C | Am | D7 | G7 | C | C | F | Fm | C | G7 | C | G7",
            chorus = "Am | Em | F | C | Am | Em | F | G7";
        song.Section(verse).Tune(whistle, Verse).Comp(ukulele, "x-.x.xx-", "G3").Bass(bass, "1---5---");
        song.Section(chorus).Tune(marimba, Chorus).Comp(ukulele, "x-.x.xx-", "G3").Bass(bass, "1---5---").Beat(drum, "x..xx...");
        song.Section(verse).Tune(whistle, Verse).Below(marimba, Verse, 0.8f).Comp(ukulele, "x-.x.xx-", "G3")
            .Bass(bass, "1---5-a-").Beat(drum, "x..xx.o.");
        return song.Finish();
    }
}
