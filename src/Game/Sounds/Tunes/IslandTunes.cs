namespace Skeinvale;

/// <summary>The islands: dew in the forest, a caravan of toys in the desert.</summary>
static class IslandTunes
{
    public static readonly RoomTune Forest = new("D | G | D | A",
        First: new("D | Em | D | A | Bm | G | Em | A",
            "F#5:2 F#5:1 | G5 F#5 E5 | D5 E5 F#5 | E5 _:2 | F#5:2 F#5:1 | G5 A5 B5 | B5 A5 G5 | A5 _:2"),
        Home: new("D | Em | D | A | Bm | G | A | D",
            "F#5:2 F#5:1 | G5 F#5 E5 | D5 E5 F#5 | E5 _:2 | F#5:2 F#5:1 | G5 A5 B5 | G5:1 F#5 E5 | D5 _:2"),
        Answer: new("G | D | Em | Bm | G | D | Em | A",
            "B5:2 B5:1 | A5 B5 A5 | G5:2 A5:1 | B5 _:2 | D6:2 B5:1 | A5 A5 F#5 | G5 F#5 G5 | E5 _:2"),
        Far: new("Bm | A | G | D | Bm | A | G | A",
            "D5:2 D5:1 | E5:2 _:1 | D5:2 E5:1 | F#5:2 _:1 | F#5:2 F#5:1 | E5:2 _:1 | G5 A5 B5 | A5 _:2"));

    public static Music ComposeForest()
    {
        var song = new Song(84, perBar: 3);
        return Forest.Play(song, new Band(song,
            [new(Instruments.Flute, 0.35f, Pan: 0.15f), new(Instruments.Clarinet, 0.28f, Pan: -0.1f), new(Instruments.Harp, 0.62f,
                Pan: 0.1f),
                new(Instruments.Whistle, 0.34f, Pan: 0.1f)
            ],
            new(Instruments.Kalimba, 0.53f, "..1...3.....", 0.35f),
            new(Instruments.Harp, 0.21f, "123543", -0.25f),
            new(Instruments.Shaker, 0.16f, "x.....o...o.", -0.4f),
            new(Instruments.Bass, 0.17f, "1-----")));
    }

    public static readonly RoomTune Desert = new("Am | G | F | Em",
        First: new("Am | Am | F | G | Am | Am | Dm | Em",
            "E5:1.5 E5:.5 F5 E5 D5 C5 | D5 E5 E5:2 _:1 | A5:1.5 A5:.5 G5 F5 G5 A5 | G5 F5 D5:2 _:1 | "
            + "A5:1.5 A5:.5 B5 A5 G5 A5 | C6 B5 A5:2 _:1 | F5:1.5 F5:.5 E5 D5 E5 F5 | E5:2 _"),
        Home: new("Am | Am | F | G | Am | Am | Dm Em | Am",
            "E5:1.5 E5:.5 F5 E5 D5 C5 | D5 E5 E5:2 _:1 | A5:1.5 A5:.5 G5 F5 G5 A5 | G5 F5 D5:2 _:1 | "
            + "A5:1.5 A5:.5 B5 A5 G5 A5 | C6 B5 A5:2 _:1 | F5:1 D5:.5 F5 G5:1 G5 | A5:2 _"),
        Answer: new("F | C | G | Am | F | C | Dm | Em",
            "A5:1 A5 B5 C6 | G5:1.5 F5:.5 E5:1 _ | B5 B5 A5 G5 | A5:1.5 B5:.5 A5:1 _ | "
            + "A5 A5 B5 C6 | G5:1.5 F5:.5 E5:1 _ | F5 F5 E5 D5 | E5:2 _"),
        Far: new("Dm | Am | G | C | Dm | Am | F | Em",
            "D5:2 E5:1 F5 | E5:3 _:1 | D5:2 D5:1 E5 | G5:3 _:1 | F5:2 G5:1 F5 | E5:3 _:1 | A5 G5 F5 F5 | E5:2 _"));

    public static Music ComposeDesert()
    {
        var song = new Song(98);
        return Desert.Play(song, new Band(song,
            [new(Instruments.Clarinet, 0.29f, Pan: 0.15f), new(Instruments.Guitar, 0.70f, Pan: 0.2f), new(Instruments.Flute, 0.32f,
                Pan: 0.1f),
                new(Instruments.Accordion, 0.30f, Pan: 0.15f)
            ],
            new(Instruments.Marimba, 0.54f, "1.3.2.3.", 0.4f),
            new(Instruments.Guitar, 0.32f, "1-32x-3-", -0.3f),
            new(Instruments.BoxDrum, 0.35f, "x..o..xo"),
            new(Instruments.Bass, 0.13f, "1--1--5-")));
    }
}
