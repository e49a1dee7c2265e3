namespace Skeinvale;

/// <summary>The kitchen: a clarinet that swings while something simmers. Its radio: a waltz for accordion.</summary>
static class KitchenTune
{
    const string Simmer = "G5:.5 E5 G5 A5 G5:1 E5 | C#5:.5 E5 G5 E5 A5:2 | F5:.5 A5 C6 A5 F5:1 D5 | B5:1.5 G5:.5 F5:1 D5 | "
        + "E5:.5 G5 C6 G5 A5:1 G5 | E5 C#5:.5 E5 G5:2 | F5:.5 D5 A5 F5 B4 D5 G5 F5 | E5:1 C5:.5 _ C5:1 _";
    const string Boil = "G#5:1 B5 E6:2 | D6:1 B5:.5 G#5 E5:2 | C#6:1.5 A5:.5 G5:1 E5 | G5:.5 A5 C#6 A5 E5:2 | "
        + "F#5:1 A5 D6:2 | C6:1 A5:.5 F#5 D5:2 | B5:1.5 G5:.5 F5:1 D5 | F5:.5 G5 A5 B5 D6:1 G5";
    const string Stir = "E5:.5 G5 A5 C6 E6:1 C6:.5 A5 | G5 E5 C#5 E5 A5:2 | D6:.5 C6 A5 F5 D5 F5 A5:1 | G5:.5 F5 D5 B4 G4:2 | "
        + "C5:.5 E5 G5 A5 C6:1 A5:.5 G5 | C#6 A5 G5 E5 C#5:2 | D5:.5 F5 A5 C6 B5 G5 F5 D5 | C5:1 E5:.5 G5 C6:2";

    public static Music Compose()
    {
        var song = new Song(124, swing: 0.85f);
        var clarinet = song.Part(Instruments.Clarinet, 0.32f, 0.15f);
        var piano = song.Part(Instruments.Piano, 0.3f, -0.3f);
        var solo = song.Part(Instruments.Piano, 0.42f, -0.1f);
        var bass = song.Part(Instruments.Bass, 0.28f);
        var brush = song.Part(Instruments.Brush, 0.52f, 0.35f);
        var marimba = song.Part(Instruments.Marimba, 0.32f, 0.4f);

        const string verse = "C6 | A7 | Dm7 | G7 | C6 | A7 | Dm7 G7 | C6", bridge = "E7 | E7 | A7 | A7 | D7 | D7 | G7 | G7";
        song.Section(verse).Tune(clarinet, Simmer).Comp(piano, "..x...x.", "E3").Bass(bass, "1-5-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(clarinet, Simmer).Below(marimba, Simmer, 0.8f).Comp(piano, "..x...xx", "E3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(bridge).Tune(marimba, Boil, 1.3f).Comp(piano, "x-..x-..", "E3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(clarinet, Simmer).Comp(piano, "..x...xx", "E3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(solo, Stir).Comp(piano, "..x.....", "E3", volume: 0.8f).Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        song.Section(bridge).Tune(clarinet, Boil, shift: -12).Comp(marimba, "1.2.3.2.", "G4", volume: 0.6f).Comp(piano, "x-..x-..", "E3").Bass(bass, "1-3-5-3-").Beat(brush, "x.xox.xo");
        song.Section(verse).Tune(clarinet, Simmer).Below(solo, Simmer, 0.7f).Tune(marimba, Simmer, 0.5f, shift: -12).Comp(piano, "..x...xx", "E3").Bass(bass, "1-3-5-a-").Beat(brush, "x.xox.xo");
        return song.Finish();
    }

    const string Minor = "E5:1 A5 C6 | B5:.5 C6 B5:1 A5 | F5 A5 D6 | C6:.5 D6 C6:1 A5 | G#5 B5 E6 | D6:.5 E6 D6:1 B5 | C6 A5 E5 | G#5:3 | "
        + "E5:1 A5 C6 | E6:.5 D6 C6:1 A5 | F5 A5 D6 | F6:.5 E6 D6:1 A5 | G#5 B5 D6 | C6:.5 B5 G#5:1 E5 | A5 C6 B5 | A5:3";
    const string Major = "G5:2 E5:1 | G5 C6 E6 | D6:2 B5:1 | G5:3 | F5:2 D5:1 | F5 B5 D6 | C6:2 G5:1 | E5:3 | "
        + "A5:2 F5:1 | A5 C6 F6 | E6:2 C6:1 | A5 C#6 E6 | D6:2 A5:1 | B5 D6 F6 | E6:2 C6:1 | B5 G#5 E5";

    public static Music ComposeRadio()
    {
        var song = new Song(156, perBar: 3);
        var accordion = song.Part(Instruments.Accordion, 0.3f);
        var guitar = song.Part(Instruments.Guitar, 0.4f, -0.2f);
        var clarinet = song.Part(Instruments.Clarinet, 0.26f, 0.2f);
        var bass = song.Part(Instruments.Bass, 0.28f);

        const string minor = "Am | Am | Dm | Dm | E7 | E7 | Am | E7 | Am | Am | Dm | Dm | E7 | E7 | Am | Am";
        const string major = "C | C | G7 | G7 | G7 | G7 | C | C | F | F | C | A7 | Dm | G7 | C | E7";
        song.Section(minor).Tune(accordion, Minor).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        song.Section(major).Tune(accordion, Major).Below(accordion, Major, 0.6f).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        song.Section(minor).Tune(clarinet, Minor, shift: -12).Tune(accordion, Minor, 0.5f).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        song.Section(major).Tune(clarinet, Major).Comp(accordion, "x-----", "E4", volume: 0.45f).Comp(guitar, "..x-x-", "A3").Bass(bass, "1-----5-----");
        return song.Finish();
    }
}
