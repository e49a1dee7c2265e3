namespace Skeinvale;

/// <summary>The tutorial: small careful steps that get bolder.</summary>
static class TutorialTune
{
    public static readonly RoomTune Tune = new("C | F | Am | G",
        First: new("C | F | C | G | C | Am | Dm | G",
            "C5:1 C5 D5 E5 | F5 E5:.5 D5 C5:1 _ | E5 E5 F5 G5 | B5 A5:.5 B5 G5:1 _ | "
            + "C6 B5 A5 G5 | A5 G5:.5 F5 E5:1 _ | F5 F5 E5 D5 | G5:2 _"),
        Home: new("C | F | C | G | C | Am | Dm G | C",
            "C5:1 C5 D5 E5 | F5 E5:.5 D5 C5:1 _ | E5 E5 F5 G5 | B5 A5:.5 B5 G5:1 _ | "
            + "C6 B5 A5 G5 | A5 G5:.5 F5 E5:1 _ | F5 F5 D5 D5 | C5:2 _"),
        Answer: new("F | C | G | Am | F | C | D7 | G",
            "A5:1.5 A5:.5 G5:1 F5 | G5 E5 C5 _ | D5:1.5 D5:.5 E5:1 D5 | C5 D5 E5 _ | "
            + "F5:1.5 F5:.5 G5:1 A5 | G5 F5 E5 _ | F#5 F#5 G5 A5 | B5:2 _"),
        Far: new("Am | Em | F | C | Am | Em | Dm | G7",
            "C6:2 B5:1 A5 | B5:3 _:1 | A5:2 G5:1 F5 | G5:3 _:1 | C6:2 B5:1 A5 | B5 A5 G5 _ | F5 F5 G5 A5 | G5:2 _"));

    public static Music Compose()
    {
        var song = new Song(104);
        return Tune.Play(song, new Band(song,
            [new(Instruments.Kalimba, 0.40f, Pan: 0.1f), new(Instruments.Flute, 0.42f, Pan: 0.2f), new(Instruments.Marimba, 0.46f,
                Pan: 0.1f),
                new(Instruments.Clarinet, 0.31f, Pan: 0.2f)
            ],
            new(Instruments.Pizzicato, 0.90f, "1.3.2.3.", -0.3f),
            new(Instruments.Ukulele, 0.43f, "x-..x-x-", 0.4f),
            new(Instruments.Shaker, 0.38f, "o.x.o.xo", -0.4f),
            new(Instruments.Bass, 0.18f, "1---5---")));
    }
}
