namespace Skeinvale;

/// <summary>The tutorial: small careful steps that get bolder.</summary>
static class TutorialTune
{
    const string Steps = "E5:1 G5 E5 C5 | D5 G5 D5:2 | C5:1 E5 A5 G5 | F5:2 A5 | G5:1 E5 C5 E5 | A5:1.5 G5:.5 E5:2 | F5:1 A5 G5 B4 | C5:3 _:1";
    const string Bolder = "E5:.5 G5 E5:1 C5 G5 | D5:.5 G5 B5:1 G5:2 | A5:.5 G5 E5:1 C5 E5 | F5 A5 C6:2 | C6:1 G5 E5 G5 | A5:.5 B5 C6:1 A5:2 | A5:1 F5 D5 B4 | C5:3 _:1";
    const string Look = "A5:1.5 C6:.5 A5:1 F5 | G5:2 E5 | B4:1 D5 G5 B5 | A5:3 _:1 | F5 A5 C6 A5 | G5 E5 C5:2 | F#5:1 A5 C6 A5 | B5:2 G5";

    public static Music Compose()
    {
        var song = new Song(104);
        var kalimba = song.Part(Instruments.Kalimba, 0.5f, 0.1f);
        var pizzicato = song.Part(Instruments.Pizzicato, 0.3f, -0.3f);
        var flute = song.Part(Instruments.Flute, 0.3f, 0.3f);
        var ukulele = song.Part(Instruments.Ukulele, 0.26f, 0.4f);
        var bass = song.Part(Instruments.Bass, 0.2f);
        var shaker = song.Part(Instruments.Shaker, 0.38f, -0.4f);

        const string verse = "C | G/B | Am | F | C | Am | F G | C", middle = "F | C | G | Am | F | C | D7 | G";
        song.Section(verse).Tune(kalimba, Steps).Comp(pizzicato, "1...3...", "G3");
        song.Section(verse).Tune(kalimba, Bolder).Comp(pizzicato, "1.3.2.3.", "G3").Bass(bass, "1-------");
        song.Section(middle).Tune(flute, Look).Comp(kalimba, "1-2-3-4-", "G3", volume: 0.6f).Comp(pizzicato, "..x...x.", "G3").Bass(bass, "1---5---").Beat(shaker, "o.x.o.x.");
        song.Section(verse).Tune(pizzicato, Steps, 1.4f, shift: -12).Comp(ukulele, "x-..x-x-", "G3").Bass(bass, "1---5---").Beat(shaker, "o.x.o.xo");
        song.Section(verse).Tune(kalimba, Bolder).Below(flute, Bolder, 0.6f).Comp(ukulele, "x-.xx-x-", "G3").Comp(pizzicato, "1.3.2.3.", "G3").Bass(bass, "1---5-a-").Beat(shaker, "o.xoo.xo");
        song.Section(middle).Tune(flute, Look).Tune(kalimba, Look, 0.7f, shift: -12).Comp(ukulele, "x-..x-x-", "G3").Bass(bass, "1---5---");
        return song.Finish();
    }
}
