namespace Skeinvale;

/// <summary>The hub: hands in pockets, whistling, on the way to wherever.</summary>
static class HubTune
{
    public static readonly RoomTune Tune = new("F | Dm7 | Gm7 | C7",
        First: new("F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 | C7",
            "A5:1 A5:.5 Bb5 C6:1 A5 | G5:.5 A5 F5:2 _:1 | Bb5:1 Bb5:.5 A5 G5:1 F5 | G5:.5 A5 G5:1 E5 _ | "
            + "A5 A5:.5 Bb5 C6:1 A5 | G5:.5 A5 F5:1 D5 _ | D5:.5 E5 F5 G5 A5:1 Bb5 | G5:2 _"),
        Home: new("F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 C7 | F",
            "A5:1 A5:.5 Bb5 C6:1 A5 | G5:.5 A5 F5:2 _:1 | Bb5:1 Bb5:.5 A5 G5:1 F5 | G5:.5 A5 G5:1 E5 _ | "
            + "A5 A5:.5 Bb5 C6:1 A5 | G5:.5 A5 F5:1 D5 _ | Bb5:.5 A5 G5 F5 E5:1 G5 | F5:2 _"),
        Answer: new("Bb | C7 | Am7 | Dm7 | Bb | C7 | Gm7 | C7",
            "D5:1 D5 E5 F5 | G5:1.5 F5:.5 E5:1 _ | E5 E5 F5 G5 | A5:1.5 G5:.5 F5:1 _ | "
            + "F5 F5 G5 A5 | Bb5:1.5 A5:.5 G5:1 _ | Bb5:.5 A5 G5 F5 D5:1 F5 | E5:2 _"),
        Far: new("Dm7 | Gm7 | C7 | F | Dm7 | G7 | Gm7 | C7",
            "F5:2 E5:1 D5 | D5:3 _:1 | E5:2 F5:1 G5 | A5:3 _:1 | A5:2 A5:1 G5 | B5:2 A5:1 _ | Bb5 A5 G5 F5 | G5:2 _"));

    public static Music Compose()
    {
        var song = new Song(100, swing: 0.6f);
        return Tune.Play(song, new Band(song,
            [new(Instruments.Whistle, 0.37f, Pan: 0.1f), new(Instruments.Guitar, 0.79f, Pan: 0.2f), new(Instruments.Clarinet, 0.31f,
                Pan: 0.2f),
                new(Instruments.Piano, 0.45f, Pan: 0.1f)
            ],
            new(Instruments.Marimba, 0.51f, "1.....3.", 0.3f),
            new(Instruments.Guitar, 0.30f, "1-x-2-x-", -0.35f),
            new(Instruments.Brush, 0.42f, "x.oxx.ox", 0.3f),
            new(Instruments.Bass, 0.14f, "1---5-a-")));
    }
}
