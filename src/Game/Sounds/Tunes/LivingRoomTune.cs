namespace Skeinvale;

/// <summary>The living room: an evening waltz at the piano. Its radio: a record older than the house.</summary>
static class LivingRoomTune
{
    const string Evening = "C5:1 F5 A5 | G5:2 E5:1 | D5 F5 Bb5 | G5:3 | A5:1 C6 E6 | D6:2 C6:1 | Bb5 A5 G5 | E5:3 | "
        + "C5:1 F5 A5 | C6:2 A5:1 | Bb5 D6 F6 | Db6:2 Bb5:1 | A5 F5 A5 | G5:2 E5:1 | F5:3 | _:3";
    const string Lamp = "F5:1 A5 D6 | C6:2 A5:1 | B5 G5 D6 | F6:2 D6:1 | D6 Bb5 G5 | F5:2 Bb5:1 | G5 Bb5 E6 | D6 C6 Bb5";

    public static Music Compose()
    {
        var song = new Song(96, perBar: 3, swing: 0.3f);
        var piano = song.Part(Instruments.Piano, 0.5f, 0.1f);
        var left = song.Part(Instruments.Piano, 0.28f, -0.25f);
        var clarinet = song.Part(Instruments.Clarinet, 0.28f, 0.25f);
        var strings = song.Part(Instruments.Strings, 0.26f);
        var bass = song.Part(Instruments.Bass, 0.2f);
        var brush = song.Part(Instruments.Brush, 0.26f, 0.3f);

        const string evening = "Fmaj7 | Am7 | Bbmaj7 | C7 | Am7 | D7 | Gm7 | C7 | Fmaj7 | Am7 | Bbmaj7 | Bbm6 | Fmaj7 | C7 | F | F";
        const string lamp = "Dm7 | Dm7 | G7 | G7 | Gm7 | Gm7 | C7 | C7";
        song.Section(evening).Tune(piano, Evening).Comp(left, "1-3-4-", "F3");
        song.Section(lamp).Tune(clarinet, Lamp).Comp(left, "..x-x-", "F3").Bass(bass, "1-----").Comp(strings, "x-----", "F3", volume: 0.6f).Beat(brush, "x.o.o.");
        song.Section(evening).Tune(piano, Evening).Below(clarinet, Evening, 0.6f).Comp(left, "..x-x-", "F3").Bass(bass, "1---5-").Comp(strings, "x-----", "F3", volume: 0.7f).Beat(brush, "x.o.o.");
        song.Section(lamp).Tune(piano, Lamp, shift: -12).Comp(strings, "x-----", "A3", volume: 0.8f).Bass(bass, "1-----");
        return song.Finish();
    }

    const string Record = "D5:.5 G5 B5 D6 B5:1 G5 | G#5:.5 B5 D6 B5 E5:2 | A5:.5 C#6 E6 C#6 G5:2 | F#5:.5 A5 C6 A5 D5:2 | "
        + "B5:1 D6:.5 B5 G5:1 D5 | E6 D6:.5 B5 G#5:2 | A5:.5 C#6 G5:1 F#5:.5 A5 C6:1 | B5 G5:.5 _ G5:1 _";
    const string Other = "E5:1 G5 C6:2 | Bb5:1 G5 E5:2 | D5:1 G5 B5 D6 | D6:1.5 B5:.5 G#5:2 | C#6:1 A5:.5 E5 G5:2 | E5:.5 G5 A5 C#6 E6:2 | D6:1.5 C6:.5 A5:1 F#5 | D5:.5 F#5 A5 C6 D6:2";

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
        song.Section(verse).Tune(clarinet, Record).Below(solo, Record, 0.6f).Comp(piano, "..x...x.", "G3").Bass(bass, "1---5-a-").Beat(brush, "x.xox.xo");
        song.Section(other).Tune(solo, Other).Comp(piano, "..x...x.", "G3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        return song.Finish();
    }
}
