namespace Skeinvale;

/// <summary>What the television plays under its three films, and before them.</summary>
static class MovieTunes
{
    const string Cellar = "A5:1 E5 C5 | E5:.5 D#5 E5:1 C5 | F5 D5 A4 | G#4 B4 E5 | C6 A5 E5 | A5:.5 G#5 A5:1 F5 | D5 F5 B5 | G#5:3";
    const string Balcony = "F#5:2 A5 | C#6:1.5 B5:.5 A5:2 | B5:1.5 G5:.5 D5:2 | E5:1 G5 C#5:2 | D5:1 F#5 B5 D6 | B5:2 G5 | "
        + "E5:1 G5 B5 A5 | C#5 E5 A5:2";
    const string Rooftop = "E5:1.5 G5:.5 B5:2 | A5:.5 G5 F#5 G5 E5:2 | G5:1.5 E5:.5 C5:2 | F#5:.5 A5 D6:1 A5:2 | B5:1.5 E6:.5 D6:1 B5 | "
        + "G5:.5 A5 B5 G5 E5:2 | A5:.5 C6 E6:1 C6 A5 | F#5 D#5 B4:2";

    public static Music Spooky(bool isStart) => Film(96, 3, "Am | Am | Dm | E7 | Am | F | Bdim | E7", Cellar, Instruments.MusicBox,
        Instruments.Clarinet, Instruments.Pizzicato, "1.3.2.", isStart);
    public static Music Romantic(bool isStart) => Film(76, 4, "D | F#m | G | A7 | Bm | G | Em | A7", Balcony, Instruments.Clarinet,
        Instruments.Piano, Instruments.Harp, "12354321", isStart);
    public static Music Action(bool isStart) => Film(150, 4, "Em | Em | C | D | Em | Em | Am | B7", Rooftop, Instruments.Marimba,
        Instruments.Accordion, Instruments.Pizzicato, "11.1311.", isStart);

    /// <summary>The start screen has the theme alone; the film develops it.</summary>
    static Music Film(float tempo, int perBar, string chords, string theme, Instrument lead, Instrument answer, Instrument chordal,
        string pattern, bool isStart)
    {
        var song = new Song(tempo, perBar);
        var melody = song.Part(lead, 0.42f, 0.1f);
        var comp = song.Part(chordal, 0.4f, -0.25f);
        song.Section(chords).Tune(melody, theme).Comp(comp, pattern, "G3");
        if (isStart) return song.Finish();

        var second = song.Part(answer, 0.3f, 0.3f);
        var strings = song.Part(Instruments.Strings, 0.24f);
        var bass = song.Part(Instruments.Bass, 0.22f);
        string slow = perBar == 3 ? "1-----" : "1---5---";
        song.Section(chords).Tune(second, theme, shift: -12).Comp(comp, pattern, "G3")
            .Comp(strings, perBar == 3 ? "x-----" : "x-------", "G3").Bass(bass, slow);
        song.Section(chords).Tune(melody, theme).Below(second, theme, 0.7f).Comp(comp, pattern, "G3")
            .Comp(strings, perBar == 3 ? "x-----" : "x-------", "G3").Bass(bass, slow);
        song.Section(chords).Comp(second, slow, "G4", volume: 0.7f).Comp(comp, pattern, "G3").Bass(bass, slow);
        return song.Finish();
    }
}
