namespace Skeinvale;

/// <summary>The kitchen: a clarinet that swings while something simmers. Its radio: a waltz for accordion.</summary>
static class KitchenTune
{
    public static readonly RoomTune Tune = new("C6 | A7 | Dm7 | G7",
        First: new("C6 | A7 | Dm7 | G7 | C6 | A7 | Dm7 | G7",
            "E5:.5 E5 F5 F#5 G5:1.5 E5:.5 | G5:1.5 E5:.5 C#5:1 _ | F5:.5 F5 G5 G#5 A5:1.5 F5:.5 | A5:1.5 F5:.5 D5:1 _ | "
            + "E5:.5 E5 F5 F#5 G5:1 C6 | B5:.5 A5 G5 A5 E5:1 _ | A5:.5 G5 F5 D5 F5:1 E5 | D5:2 _"),
        Home: new("C6 | A7 | Dm7 | G7 | C6 | A7 | Dm7 G7 | C6",
            "E5:.5 E5 F5 F#5 G5:1.5 E5:.5 | G5:1.5 E5:.5 C#5:1 _ | F5:.5 F5 G5 G#5 A5:1.5 F5:.5 | A5:1.5 F5:.5 D5:1 _ | "
            + "E5:.5 E5 F5 F#5 G5:1 C6 | B5:.5 A5 G5 A5 E5:1 _ | A5:.5 G5 F5 D5 E5 D5 B4 D5 | C5:2 _"),
        Answer: new("F | G7 | C6 | A7 | D7 | D7 | Dm7 | G7",
            "A5:1 A5:.5 G5 F5:1 G5 | B5:1.5 A5:.5 G5:1 _ | G5 G5:.5 F5 E5:1 G5 | A5:1.5 G5:.5 E5:1 _ | "
            + "F#5 F#5:.5 G5 A5:1 B5 | C6:1.5 B5:.5 A5:1 _ | A5:.5 A5 G5 F5 E5:1 D5 | D5:2 _"),
        Far: new("Am7 | D7 | Fmaj7 | G7 | Am7 | D7 | Dm7 | G7",
            "E5:3 D5:.5 E5 | F#5:2 E5:1 _ | A5:2 G5:1 F5 | G5:2 F5:1 _ | "
            + "E5:3 D5:.5 E5 | F#5:1 G5 A5 _ | A5 G5 F5 E5 | D5:2 _"));

    /// <summary>The same tune when ghosts are about: what was merry is a little worried.</summary>
    public static readonly RoomTune Night = new("Cm6 | Cm6 | Fm6 | G7",
        First: new("Cm6 | Cm6 | Fm6 | G7 | Cm6 | Cm6 | Fm6 | G7",
            "Eb5:.5 Eb5 F5 F#5 G5:1.5 Eb5:.5 | G5:1.5 Eb5:.5 C5:1 _ | F5:.5 F5 G5 G5 Ab5:1.5 F5:.5 | Ab5:1.5 F5:.5 D5:1 _ | "
            + "Eb5:.5 Eb5 F5 F#5 G5:1 C6 | B5:.5 Ab5 G5 Ab5 Eb5:1 _ | Ab5:.5 G5 F5 D5 F5:1 Eb5 | D5:2 _"),
        Home: new("Cm6 | Cm6 | Fm6 | G7 | Cm6 | Cm6 | Fm6 G7 | Cm6",
            "Eb5:.5 Eb5 F5 F#5 G5:1.5 Eb5:.5 | G5:1.5 Eb5:.5 C5:1 _ | F5:.5 F5 G5 G5 Ab5:1.5 F5:.5 | Ab5:1.5 F5:.5 D5:1 _ | "
            + "Eb5:.5 Eb5 F5 F#5 G5:1 C6 | B5:.5 Ab5 G5 Ab5 Eb5:1 _ | Ab5:.5 G5 F5 D5 Eb5 D5 B4 D5 | C5:2 _"),
        Answer: new("Fm6 | G7 | Cm6 | Cm6 | D7 | D7 | Fm6 | G7",
            "Ab5:1 Ab5:.5 G5 F5:1 G5 | B5:1.5 Ab5:.5 G5:1 _ | G5 G5:.5 F5 Eb5:1 G5 | A5:1.5 G5:.5 Eb5:1 _ | "
            + "F#5 F#5:.5 G5 A5:1 B5 | C6:1.5 B5:.5 A5:1 _ | Ab5:.5 Ab5 G5 F5 Eb5:1 D5 | D5:2 _"),
        Far: new("Abmaj7 | D7 | Fm6 | G7 | Abmaj7 | D7 | Fm6 | G7",
            "Eb5:3 D5:.5 Eb5 | F#5:2 Eb5:1 _ | Ab5:2 G5:1 F5 | G5:2 F5:1 _ | "
            + "Eb5:3 D5:.5 Eb5 | F#5:1 G5 A5 _ | Ab5 G5 F5 Eb5 | D5:2 _"));

    public static Music Compose() => Music.Choose("halloween", (0, ComposeDay()), (1, ComposeNight()));

    static Music ComposeDay()
    {
        var song = new Song(112, swing: 0.85f);
        return Tune.Play(song, new Band(song,
            [new(Instruments.Clarinet, 0.40f, Pan: 0.15f), new(Instruments.Piano, 0.53f), new(Instruments.Flute, 0.53f, Pan: 0.15f),
                new(Instruments.Vibraphone, 0.45f, Pan: 0.1f)
            ],
            new(Instruments.Marimba, 0.76f, "1...3...", 0.4f),
            new(Instruments.Piano, 0.24f, "..x...x.", -0.3f),
            new(Instruments.Brush, 0.50f, "x.xox.xo", 0.35f),
            new(Instruments.Bass, 0.18f, "1-3-5-a-")), SleighBells(song));
    }

    static Music ComposeNight()
    {
        var song = new Song(112, swing: 0.85f);
        return Night.Play(song, new Band(song,
            [new(Instruments.Whistle, 0.54f, Pan: 0.15f), new(Instruments.Clarinet, 0.50f, Pan: 0.15f)],
            new(Instruments.Pizzicato, 0.76f, "1.3.5.3.", 0.4f),
            new(Instruments.Vibraphone, 0.20f, "..x...x.", -0.3f),
            new(Instruments.WoodBlock, 0.50f, "x..xx.o.", 0.35f),       // bones
            new(Instruments.Bass, 0.18f, "1-5-1-a-")), SleighBells(song));
    }

    /// <summary>At Christmas somebody plays along who came with a sledge.</summary>
    static Band SleighBells(Song song) => new(song,
        [new(Instruments.MusicBox, 0.30f, Pan: -0.2f)],
        new(Instruments.MusicBox, 0.24f, "8.5.9.5.", -0.2f),
        new(Instruments.Harp, 0.10f, "1358....", -0.4f),
        new(Instruments.Triangle, 0.16f, "x.x.x.xo", 0.2f),
        new(Instruments.Strings, 0.10f, "1-------"), ("christmas", 1));

    const string Minor = "E5:1 A5 C6 | B5:.5 C6 B5:1 A5 | F5 A5 D6 | C6:.5 D6 C6:1 A5 | G#5 B5 E6 | D6:.5 E6 D6:1 B5 | C6 A5 E5 | G#5:3 | "
        + "E5:1 A5 C6 | E6:.5 D6 C6:1 A5 | F5 A5 D6 | F6:.5 E6 D6:1 A5 | G#5 B5 D6 | C6:.5 B5 G#5:1 E5 | A5 C6 B5 | A5:3";
    const string Major = "G5:2 E5:1 | G5 C6 E6 | D6:2 B5:1 | G5:3 | F5:2 D5:1 | F5 B5 D6 | C6:2 G5:1 | E5:3 | "
        + "A5:2 F5:1 | A5 C6 F6 | E6:2 C6:1 | A5 C#6 E6 | D6:2 A5:1 | B5 D6 F6 | E6:2 C6:1 | B5 G#5 E5";

    public static Music ComposeRadio()
    {
        var song = new Song(156, perBar: 3);
        var accordion = song.Part(Instruments.Accordion, 0.3f);
        var guitar = song.Part(Instruments.Guitar, 0.4f, -0.2f);
        var clarinet = song.Part(Instruments.Clarinet, 0.26f, 0.2f);
        var bass = song.Part(Instruments.Bass, 0.28f);

        const string minor = "Am | Am | Dm | Dm | E7 | E7 | Am | E7 | Am | Am | Dm | Dm | E7 | E7 | Am | Am";
        const string major = "C | C | G7 | G7 | G7 | G7 | C | C | F | F | C | A7 | Dm | G7 | C | E7";
        song.Section(minor).Tune(accordion, Minor).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        song.Section(major).Tune(accordion, Major).Below(accordion, Major, 0.6f).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        song.Section(minor).Tune(clarinet, Minor, shift: -12)
            .Tune(accordion, Minor, 0.5f).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        song.Section(major).Tune(clarinet, Major)
            .Comp(accordion, "x-----", "E4", volume: 0.45f)
            .Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        return song.Finish();
    }
}
