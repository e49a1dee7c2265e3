namespace Skeinvale;

/// <summary>The islands: dew in the forest, a caravan of toys in the desert.</summary>
static class IslandTunes
{
    const string Dew = "F#5:2 A5:1 | G#5:2 B5:1 | A5 F#5 D5 | E5:3 | F#5:1 B5 D6 | B5:2 G#5:1 | G5 B5 D6 | C#6:3";
    const string DewHome = "F#5:2 A5:1 | B5:2 E6:1 | D6 A5 F#5 | E5:2 C#5:1 | D5 F#5 B5 | D6:2 B5:1 | C#6 B5 A5 | A5:3";
    const string Clearing = "B5:1.5 A5:.5 G5:1 | F#5:3 | B5:1.5 C#6:.5 D6:1 | A5:3 | G5:1 B5 E6 | D6:2 F#5:1 | G5 A5 B5 | E5:3";

    public static Music ComposeForest()
    {
        var song = new Song(88, perBar: 3);
        var flute = song.Part(Instruments.Flute, 0.35f, 0.15f);
        var harp = song.Part(Instruments.Harp, 0.34f, -0.25f);
        var kalimba = song.Part(Instruments.Kalimba, 0.34f, 0.35f);
        var strings = song.Part(Instruments.Strings, 0.26f);
        var clarinet = song.Part(Instruments.Clarinet, 0.24f, -0.3f);
        var bass = song.Part(Instruments.Bass, 0.17f);

        const string first = "D | E | D | A | Bm | E | G | A", home = "D | E | D | A | Bm | G | A | D", clearing = "G | D | G | D | Em | Bm | G | A";
        song.Section(first).Comp(harp, "123453", "A3").Comp(kalimba, "..4...5.....", "D5", volume: 0.5f);
        song.Section(first).Tune(flute, Dew).Comp(harp, "123453", "A3").Bass(bass, "1-----");
        song.Section(home).Tune(flute, DewHome).Comp(harp, "135653", "A3").Comp(strings, "x-----", "A3", volume: 0.6f).Bass(bass, "1-----");
        song.Section(clearing).Tune(kalimba, Clearing, 1.3f).Comp(strings, "x-----", "A3", volume: 0.8f).Comp(harp, "1--3--", "A3").Bass(bass, "1-----");
        song.Section(first).Tune(clarinet, Dew, shift: -12).Comp(kalimba, "1-3-4-", "A4", volume: 0.6f).Comp(harp, "1-----", "A3").Bass(bass, "1-----");
        song.Section(home).Tune(flute, DewHome).Below(clarinet, DewHome, 0.7f).Comp(harp, "135653", "A3").Comp(strings, "x-----", "A3", volume: 0.8f).Bass(bass, "1---5-");
        return song.Finish();
    }

    const string Caravan = "E5:1.5 A5:.5 C6:1 B5 | A5 G#5:.5 B5 A5:2 | D5:1.5 F5:.5 A5:1 D6 | B5 G#5 E5:2 | C6:1.5 B5:.5 A5:1 E5 | F5 A5 C6:2 | B5:1 D6:.5 B5 G#5:1 E5 | A5:3 _:1";
    const string Oasis = "A5:1 C6 F6:2 | D6:1.5 B5:.5 G5:2 | E5:1 G5 C6 E6 | D6 B5 G#5:2 | C6:1 A5 F5 A5 | B5 G5 D5 G5 | G#5 B5 E6 D6 | B5:2 G#5";

    public static Music ComposeDesert()
    {
        var song = new Song(98);
        var clarinet = song.Part(Instruments.Clarinet, 0.32f, 0.15f);
        var guitar = song.Part(Instruments.Guitar, 0.36f, -0.3f);
        var lead = song.Part(Instruments.Guitar, 0.56f, 0.2f);
        var marimba = song.Part(Instruments.Marimba, 0.3f, 0.4f);
        var strings = song.Part(Instruments.Strings, 0.21f);
        var bass = song.Part(Instruments.Bass, 0.23f);
        var drum = song.Part(Instruments.BoxDrum, 0.35f);
        var shaker = song.Part(Instruments.Shaker, 0.38f, -0.4f);

        const string caravan = "Am | Am | Dm | E | Am | F | E | Am", oasis = "F | G | C | E | F | G | E | E";
        song.Section(caravan).Tune(lead, Caravan, shift: -12).Comp(guitar, "1-3-2-3-", "A3", volume: 0.6f).Beat(drum, "x..o..x.");
        song.Section(caravan).Tune(clarinet, Caravan).Comp(guitar, "1-32x-3-", "A3").Bass(bass, "1--1--5-").Beat(drum, "x..o..xo").Beat(shaker, "o.x.o.x.");
        song.Section(oasis).Tune(lead, Oasis, shift: -12).Comp(strings, "x-------", "A3").Comp(marimba, "1.3.4.3.", "A4", volume: 0.7f).Bass(bass, "1---5---");
        song.Section(caravan).Tune(clarinet, Caravan).Below(lead, Caravan, 0.7f).Comp(guitar, "1-32x-3-", "A3").Bass(bass, "1--1--5-").Beat(drum, "x..o..xo").Beat(shaker, "o.x.o.x.");
        song.Section(oasis).Tune(clarinet, Oasis, shift: -12).Comp(guitar, "1-3-2-3-", "A3").Comp(strings, "x-------", "A3").Bass(bass, "1---5---").Beat(shaker, "o.x.o.x.");
        return song.Finish();
    }
}
