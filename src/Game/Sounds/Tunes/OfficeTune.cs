namespace Skeinvale;

/// <summary>The office: a bossa nova after everybody has gone home. Its radio: the kind of trio that plays in lifts.</summary>
static class OfficeTune
{
    const string Desk = "A5:1.5 F5:.5 D5:2 | E5:.5 F5 A5:1 C6:2 | Bb5:1.5 G5:.5 D5:2 | E5:.5 G5 Bb5:1 A5 G5 | "
        + "A5:1.5 C6:.5 A5:2 | F5:.5 A5 D6:1 C6 A5 | Bb5:1.5 G5:.5 E5:2 | C#5:.5 E5 G5:1 A5:2";
    const string DeskHome = "A5:1.5 F5:.5 D5:2 | E5:.5 F5 A5:1 C6:2 | Bb5:1.5 G5:.5 D5:2 | E5:.5 G5 Bb5:1 A5 G5 | "
        + "A5:1.5 C6:.5 A5:2 | F5:.5 A5 D6:1 C6 A5 | Bb5 G5 E5:.5 G5 C#5:1 | D5:3 _:1";
    const string Corridor = "D6:2 Bb5:1 G5 | Bb5:1.5 C6:.5 Bb5:1 G5 | A5:3 C6:1 | A5 E5 F5:2 | G5:1 Bb5 D6:2 | C#6:1.5 A5:.5 G5:1 E5 | F5:3 A5:1 | D5:3 _:1";

    public static Music Compose()
    {
        var song = new Song(114);
        var vibraphone = song.Part(Instruments.Vibraphone, 0.42f, 0.15f);
        var guitar = song.Part(Instruments.Guitar, 0.32f, -0.3f);
        var flute = song.Part(Instruments.Flute, 0.3f, 0.3f);
        var bass = song.Part(Instruments.Bass, 0.26f);
        var shaker = song.Part(Instruments.Shaker, 0.45f, 0.45f);
        var block = song.Part(Instruments.WoodBlock, 0.3f, -0.45f);

        const string first = "Dm7 | Dm7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Em7b5 | A7", second = "Dm7 | Dm7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Em7b5 A7 | Dm7";
        const string middle = "Gm7 | C7 | Fmaj7 | Fmaj7 | Em7b5 | A7 | Dm7 | Dm7", comp = "x--x--x---x--x--";
        song.Section(first).Tune(vibraphone, Desk).Comp(guitar, comp, "A3").Bass(bass, "1--55---").Beat(shaker, "oxoo");
        song.Section(second).Tune(vibraphone, DeskHome).Comp(guitar, comp, "A3").Bass(bass, "1--55--1").Beat(shaker, "oxoo").Beat(block, "x..x..x...x..x..");
        song.Section(middle).Tune(flute, Corridor).Comp(guitar, comp, "A3").Comp(vibraphone, "x-------", "A3", volume: 0.5f).Bass(bass, "1--55--1").Beat(shaker, "oxoo");
        song.Section(second).Tune(vibraphone, DeskHome).Below(flute, DeskHome, 0.6f).Comp(guitar, comp, "A3").Bass(bass, "1--55--1").Beat(shaker, "oxoo").Beat(block, "x..x..x...x..x..");
        song.Section(middle).Tune(guitar, Corridor, 1.3f, shift: -12).Comp(vibraphone, "1-3-4-2-", "D4", volume: 0.5f).Bass(bass, "1--55---").Beat(shaker, "oxoo");
        song.Section(second).Tune(flute, DeskHome).Tune(vibraphone, DeskHome, 0.7f, shift: -12).Comp(guitar, comp, "A3").Bass(bass, "1--55--1").Beat(shaker, "oxoo").Beat(block, "x..x..x...x..x..");
        return song.Finish();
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

        const string verse = "Bbmaj7 | Gm7 | Cm7 | F7 | Dm7 | Gm7 | Cm7 F7 | Bb6", bridge = "Ebmaj7 | Ab7 | Bbmaj7 | G7 | Cm7 | C7 | F7sus4 | F7";
        song.Section(verse).Tune(piano, Lift).Comp(left, "x---..x-", "F3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(vibraphone, Lift).Comp(left, "x---..x-", "F3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(bridge).Tune(piano, Floor).Comp(vibraphone, "x-------", "F3", volume: 0.5f).Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(piano, Lift).Below(vibraphone, Lift, 0.7f).Comp(left, "x---..x-", "F3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(bridge).Tune(vibraphone, Floor).Comp(left, "1-3-4-3-", "F3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        return song.Finish();
    }
}
