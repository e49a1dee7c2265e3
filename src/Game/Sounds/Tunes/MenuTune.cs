namespace Skeinvale;

/// <summary>The menu: a slow waltz for a music box in front of an open window.</summary>
static class MenuTune
{
    public static readonly RoomTune Tune = new("G | Em | C | D7",
        First: new("G | G | C | D7 | G | Em | Am | D7",
            "B5:2 B5:1 | C6 B5 A5 | G5:2 A5:1 | F#5 _:2 | B5:2 B5:1 | B5 A5 G5 | E5 F#5 G5 | A5 _:2"),
        Home: new("G | G | C | D7 | G | Em | D7 | G",
            "B5:2 B5:1 | C6 B5 A5 | G5:2 A5:1 | F#5 _:2 | B5:2 B5:1 | B5 A5 G5 | F#5:1 G5 A5 | G5 _:2"),
        Answer: new("Em | Em | Am | Am | C | G | A7 | D7",
            "G5:1 G5 F#5 | E5:2 F#5:1 | A5 A5 B5 | C6 _:2 | C6:1 C6 B5 | B5 A5 G5 | A5 B5 C#6 | D6 _:2"),
        Far: new("C | G | Am | Em | C | G | Am | D7",
            "E5:2 E5:1 | D5:2 _:1 | E5:2 F#5:1 | G5:2 _:1 | G5:2 A5:1 | B5:2 _:1 | C6 B5 A5 | A5 _:2"));

    public static Music Compose()
    {
        var song = new Song(84, perBar: 3);
        return Tune.Play(song, new Band(song,
            [new(Instruments.MusicBox, 0.45f, Pan: 0.15f), new(Instruments.Clarinet, 0.27f), new(Instruments.Piano, 0.47f, Pan: 0.1f),
                new(Instruments.Flute, 0.34f, Pan: -0.1f)
            ],
            new(Instruments.Harp, 0.76f, "1-3-5-", 0.4f),
            new(Instruments.Piano, 0.16f, "1-x-x-", -0.2f),
            new(Instruments.Triangle, 0.08f, "x...........", 0.4f),
            new(Instruments.Bass, 0.17f, "1-----")));
    }
}
