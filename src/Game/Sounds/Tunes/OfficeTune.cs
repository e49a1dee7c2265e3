namespace Skeinvale;

/// <summary>The office: a bossa nova after everybody has gone home. Its radio: the kind of trio that plays in lifts.</summary>
static class OfficeTune
{
    public static readonly RoomTune Tune = new("Dm7 | Gm7 | Dm7 | Am7",
        First: new("Dm7 | Dm7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Gm7 | Am7",
            "A5:1.5 A5 G5:1 | F5:.5 G5 A5:2 _:1 | Bb5:1.5 A5 G5:1 | F5:.5 G5 E5:2 _:1 | "
            + "A5:1.5 A5 Bb5:1 | C6:.5 Bb5 A5:2 _:1 | G5:1.5 F5 D5:1 | E5:2 _"),
        Home: new("Dm7 | Dm7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Gm7 Am7 | Dm7",
            "A5:1.5 A5 G5:1 | F5:.5 G5 A5:2 _:1 | Bb5:1.5 A5 G5:1 | F5:.5 G5 E5:2 _:1 | "
            + "A5:1.5 A5 Bb5:1 | C6:.5 Bb5 A5:2 _:1 | G5:1 F5 E5 E5 | D5:2 _"),
        Answer: new("Gm7 | C7 | Fmaj7 | Dm7 | Gm7 | C7 | Am7 | Dm7",
            "D6:1.5 D6 C6:1 | Bb5:2 G5:1 _ | C6:1.5 C6 Bb5:1 | A5:2 F5:1 _ | "
            + "Bb5:1.5 Bb5 A5:1 | G5:2 E5:1 _ | E5:1.5 E5 G5:1 | F5:2 _"),
        Far: new("Bbmaj7 | Am7 | Gm7 | Fmaj7 | Bbmaj7 | Am7 | Gm7 | C7",
            "F5:2.5 E5:.5 D5:1 | E5:3 _:1 | D5:2.5 E5:.5 F5:1 | A5:3 _:1 | "
            + "A5:2.5 Bb5:.5 A5:1 | G5:3 _:1 | Bb5 A5 G5 F5 | G5:2 _"));

    public static Music Compose()
    {
        var song = new Song(112);
        return Tune.Play(song, new Band(song,
            [new(Instruments.Vibraphone, 0.47f, Pan: 0.15f), new(Instruments.Flute, 0.48f, Pan: 0.1f), new(Instruments.Guitar, 1.12f,
                Pan: 0.2f),
                new(Instruments.Clarinet, 0.35f, Pan: 0.1f)
            ],
            new(Instruments.Piano, 0.81f, "..1...3.", 0.3f),
            new(Instruments.Guitar, 0.36f, "x--x--x---x--x--", -0.3f),
            new(Instruments.Shaker, 0.45f, "oxoo", 0.45f),
            new(Instruments.Bass, 0.18f, "1--55--1")));
    }

    const string Lift = "D5:.5 F5 A5 D6 C6:2 | Bb5:.5 A5 G5 D5 F5:2 | Eb5:.5 G5 Bb5 D6 C6:2 | A5:1 G5:.5 F5 Eb5:2 | "
        + "F5:.5 A5 C6 D6 F6:2 | D6:1 Bb5:.5 G5 F5:2 | Eb5:1 G5 A5 C6 | Bb5:3 _:1";
    const string Floor = "G5:1.5 Bb5:.5 D6:2 | C6:1.5 Ab5:.5 Gb5:2 | F5:1 A5 D6:2 | B5:1.5 G5:.5 F5:2 | "
        + "Eb5:.5 G5 C6:1 Bb5 G5 | E5:.5 G5 C6:1 Bb5:2 | Bb5:1 C6 Eb6:2 | C6:1 A5 F5:2";

    public static Music ComposeRadio()
    {
        var song = new Song(102, swing: 0.7f);
        var piano = song.Part(Instruments.Piano, 0.5f);
        var left = song.Part(Instruments.Piano, 0.28f, -0.2f);
        var vibraphone = song.Part(Instruments.Vibraphone, 0.42f, 0.25f);
        var bass = song.Part(Instruments.Bass, 0.28f);
        var brush = song.Part(Instruments.Brush, 0.52f, 0.2f);

        const string verse = "Bbmaj7 | Gm7 | Cm7 | F7 | Dm7 | Gm7 | Cm7 F7 | Bb6",
            bridge = "Ebmaj7 | Ab7 | Bbmaj7 | G7 | Cm7 | C7 | F7sus4 | F7";
        song.Section(verse).Tune(piano, Lift).Comp(left, "x---..x-", "F3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(vibraphone, Lift).Comp(left, "x---..x-", "F3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(bridge).Tune(piano, Floor)
            .Comp(vibraphone, "x-------", "F3", volume: 0.5f).Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(piano, Lift).Below(vibraphone, Lift, 0.7f).Comp(left, "x---..x-", "F3").Bass(bass, "1-3-5-a-")
            .Beat(brush, "x.xox.xo");
        song.Section(bridge).Tune(vibraphone, Floor).Comp(left, "1-3-4-3-", "F3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        return song.Finish();
    }
}
