namespace Skeinvale;

/// <summary>The hobby room: one tune that puts on the clothes of the table's landscape. Its radio: a jig.</summary>
static class HobbyRoomTune
{
    public static readonly RoomTune Tune = new("Dm | Bb | Dm | C",
        First: new("Dm | C | Bb | F | Gm | Dm | Gm | Am",
            "D5:1 D5:.5 E5 F5:1 G5 | E5:1.5 D5:.5 C5:1 _ | D5 D5:.5 E5 F5:1 G5 | A5:1.5 G5:.5 F5:1 _ | "
            + "Bb5 Bb5:.5 A5 G5:1 Bb5 | A5:1.5 G5:.5 F5:1 _ | G5 G5:.5 A5 Bb5:1 G5 | A5:2 _"),
        Home: new("Dm | C | Bb | F | Gm | Dm | Gm Am | Dm",
            "D5:1 D5:.5 E5 F5:1 G5 | E5:1.5 D5:.5 C5:1 _ | D5 D5:.5 E5 F5:1 G5 | A5:1.5 G5:.5 F5:1 _ | "
            + "Bb5 Bb5:.5 A5 G5:1 Bb5 | A5:1.5 G5:.5 F5:1 _ | G5 G5:.5 F5 E5:1 E5 | D5:2 _"),
        Answer: new("F | C | Gm | Dm | F | C | Gm | Am",
            "C6:1.5 C6:.5 Bb5:1 A5 | G5:2 E5:1 _ | Bb5:1.5 Bb5:.5 A5:1 G5 | F5:2 D5:1 _ | "
            + "A5:1.5 A5:.5 Bb5:1 C6 | G5:2 E5:1 _ | G5:.5 A5 Bb5:1 A5 G5 | E5:2 _"),
        Far: new("Bb | C | Am | Dm | Bb | C | Gm | Am",
            "F5:2 F5:1 D5 | E5:3 _:1 | E5:2 D5:1 C5 | D5:3 _:1 | F5:2 G5:1 F5 | G5:3 _:1 | Bb5 A5 G5 F5 | E5:2 _"));

    /// <summary>What the landscapes are called, in the order of the parameter's values.</summary>
    public static readonly string[] Landscapes = ["surrounding", "fantasy", "scifi", "city"];

    public static Music Compose()
    {
        var song = new Song(102);
        return Tune.Play(song,
            new Band(song, [new(Instruments.Guitar, 0.76f, Pan: 0.15f), new(Instruments.Clarinet, 0.27f, Pan: 0.15f)],
                new(Instruments.Marimba, 0.57f, "1...3...", 0.3f), new(Instruments.Ukulele, 0.35f, "1-x-2-x-", -0.3f),
                new(Instruments.WoodBlock, 0.36f, "x..x..x.", 0.4f), new(Instruments.Bass, 0.16f, "1---5---"), ("diorama", 0)),
            new Band(song, [new(Instruments.Flute, 0.36f, Pan: 0.15f), new(Instruments.Whistle, 0.35f, Pan: 0.15f)],
                new(Instruments.Kalimba, 0.47f, "1...3...", 0.3f), new(Instruments.Harp, 0.19f, "12354543", -0.3f),
                new(Instruments.Triangle, 0.13f, "x.......", 0.4f), new(Instruments.Strings, 0.29f, "1-------"), ("diorama", 1)),
            new Band(song, [new(Instruments.Vibraphone, 0.32f, Pan: 0.15f), new(Instruments.MusicBox, 0.38f, Pan: 0.15f)],
                new(Instruments.Kalimba, 0.45f, "1.3...2.", 0.3f), new(Instruments.Stars, 0.22f, "x-------", -0.3f),
                new(Instruments.Shaker, 0.38f, "x.xxx.xx", 0.4f), new(Instruments.Bass, 0.16f, "1---5---"), ("diorama", 2)),
            new Band(song, [new(Instruments.Clarinet, 0.28f, Pan: 0.15f), new(Instruments.Piano, 0.42f, Pan: 0.15f)],
                new(Instruments.Vibraphone, 0.40f, "1...3...", 0.3f), new(Instruments.Piano, 0.18f, "..x...xx", -0.3f),
                new(Instruments.Brush, 0.47f, "x.xox.xo", 0.4f), new(Instruments.Bass, 0.13f, "1---5-a-"), ("diorama", 3)));
    }

    const string Jig = "A5:1 F#5 D5 D5 F#5 A5 | D6:2 A5:1 F#5:3 | B5:1 G5 D5 G5 B5 D6 | C#6:2 B5:1 A5:3 | D6:1 A5 F#5 A5 F#5 D5 | "
        + "G5:2 B5:1 D6:2 B5:1 | A5 G5 E5 C#5 E5 G5 | F#5:2 E5:1 D5:3";
    const string Turn = "F#5:1 B5 D6 F#6:2 D6:1 | C#6:2 A5:1 F#5:3 | G5:1 B5 D6 G6:2 D6:1 | F#6:2 D6:1 A5:3 | B5:1 D6 F#6 D6:2 B5:1 | "
        + "A5:2 C#6:1 F#5:3 | G5:1 E5 G5 B5:2 G5:1 | E5 A5 C#6 E6:3";

    public static Music ComposeRadio()
    {
        var song = new Song(318, perBar: 6);
        var accordion = song.Part(Instruments.Accordion, 0.28f, 0.1f);
        var flute = song.Part(Instruments.Flute, 0.38f, 0.2f);
        var guitar = song.Part(Instruments.Guitar, 0.42f, -0.2f);
        var bass = song.Part(Instruments.Bass, 0.25f);
        var drum = song.Part(Instruments.BoxDrum, 0.32f);

        const string jig = "D | D | G | A7 | D | G | A7 | D", turn = "Bm | F#m | G | D | Bm | F#m | Em | A7";
        song.Section(jig).Tune(flute, Jig).Comp(guitar, "x--x--", "A3", step: 1);
        song.Section(jig).Tune(accordion, Jig).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1);
        song.Section(turn).Tune(accordion, Turn).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1)
            .Beat(drum, "x.ox.o", step: 1);
        song.Section(turn).Tune(flute, Turn).Below(accordion, Turn, 0.6f).Comp(guitar, "x-xx-x", "A3", step: 1)
            .Bass(bass, "1--5--", step: 1).Beat(drum, "x.ox.o", step: 1);
        song.Section(jig).Tune(accordion, Jig, shift: -12).Comp(guitar, "x--x--", "A3", step: 1).Beat(drum, "x.ox.o", step: 1);
        song.Section(jig).Tune(accordion, Jig)
            .Tune(flute, Jig, 0.7f).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1)
            .Beat(drum, "x.ox.o", step: 1);
        song.Section(turn).Tune(guitar, Turn, 1.3f, shift: -12)
            .Comp(accordion, "x-----", "A3", step: 1, volume: 0.5f).Bass(bass, "1--5--", step: 1).Beat(drum, "x.ox.o", step: 1);
        return song.Finish();
    }
}
