namespace Skeinvale;

/// <summary>The living room: an evening waltz at the piano. Its radio: a record older than the house.</summary>
static class LivingRoomTune
{
    public static readonly RoomTune Tune = new("Fmaj7 | Dm7 | Gm7 | C7",
        First: new("Fmaj7 | Am7 | Bbmaj7 | C7 | Fmaj7 | Dm7 | Gm7 | C7",
            "C5:1 F5 G5 | A5:2 G5:1 | F5 E5 D5 | E5 _:2 | C5:1 F5 G5 | A5:2 A5:1 | Bb5 A5 G5 | G5 _:2"),
        Home: new("Fmaj7 | Am7 | Bbmaj7 | C7 | Fmaj7 | Dm7 | C7 | F",
            "C5:1 F5 G5 | A5:2 G5:1 | F5 E5 D5 | E5 _:2 | C5:1 F5 G5 | A5:2 A5:1 | G5:1 G5 E5 | F5 _:2"),
        Answer: new("Dm7 | Dm7 | Gm7 | Gm7 | Bbmaj7 | Am7 | Gm7 | C7",
            "A5:2 A5:1 | G5 F5 E5 | D5:2 E5:1 | F5 _:2 | Bb5:2 Bb5:1 | A5 G5 E5 | F5 G5 A5 | G5 _:2"),
        Far: new("Bbmaj7 | C7 | Am7 | Dm7 | Bbmaj7 | C7 | F | C7",
            "F5:2 D5:1 | E5:2 _:1 | E5:2 G5:1 | F5:2 _:1 | A5:2 A5:1 | Bb5:2 _:1 | C6 Bb5 A5 | G5 _:2"));

    public static Music Compose()
    {
        var song = new Song(84, perBar: 3, swing: 0.3f);
        return Tune.Play(song, new Band(song,
            [new(Instruments.Piano, 0.56f, Pan: 0.1f), new(Instruments.Clarinet, 0.31f, Pan: 0.2f), new(Instruments.Vibraphone, 0.36f,
                Pan: 0.1f),
                new(Instruments.Flute, 0.40f, Pan: 0.15f)
            ],
            new(Instruments.Harp, 0.85f, "1--3--", 0.3f),
            new(Instruments.Piano, 0.18f, "1-x-x-", -0.25f),
            new(Instruments.Brush, 0.26f, "x.o.o.", 0.3f),
            new(Instruments.Bass, 0.18f, "1---5-")));
    }

    const string Record = "D5:.5 G5 B5 D6 B5:1 G5 | G#5:.5 B5 D6 B5 E5:2 | A5:.5 C#6 E6 C#6 G5:2 | F#5:.5 A5 C6 A5 D5:2 | "
        + "B5:1 D6:.5 B5 G5:1 D5 | E6 D6:.5 B5 G#5:2 | A5:.5 C#6 G5:1 F#5:.5 A5 C6:1 | B5 G5:.5 _ G5:1 _";
    const string Other = "E5:1 G5 C6:2 | Bb5:1 G5 E5:2 | D5:1 G5 B5 D6 | D6:1.5 B5:.5 G#5:2 | C#6:1 A5:.5 E5 G5:2 | "
        + "E5:.5 G5 A5 C#6 E6:2 | D6:1.5 C6:.5 A5:1 F#5 | D5:.5 F#5 A5 C6 D6:2";

    public static Music ComposeRadio()
    {
        var song = new Song(138, swing: 0.8f);
        var clarinet = song.Part(Instruments.Clarinet, 0.34f);
        var piano = song.Part(Instruments.Piano, 0.42f, -0.1f);
        var solo = song.Part(Instruments.Piano, 0.5f, 0.1f);
        var bass = song.Part(Instruments.Bass, 0.28f);
        var brush = song.Part(Instruments.Brush, 0.52f);

        const string verse = "G | E7 | A7 | D7 | G | E7 | A7 D7 | G", other = "C | C#dim7 | G | E7 | A7 | A7 | D7 | D7";
        song.Section(verse).Tune(solo, Record).Comp(piano, "..x...x.", "G3").Bass(bass, "1---5---");
        song.Section(verse).Tune(clarinet, Record).Comp(piano, "..x...x.", "G3").Bass(bass, "1---5---").Beat(brush, "x.xox.xo");
        song.Section(other).Tune(clarinet, Other).Comp(piano, "x-..x-..", "G3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(clarinet, Record).Below(solo, Record, 0.6f).Comp(piano, "..x...x.", "G3").Bass(bass, "1---5-a-")
            .Beat(brush, "x.xox.xo");
        song.Section(other).Tune(solo, Other).Comp(piano, "..x...x.", "G3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        return song.Finish();
    }
}
