namespace Skeinvale;

/// <summary>The records beside the record player.</summary>
static class RecordTunes
{
    const string Socks = "E5:.5 _ G5 _ A5 B5:1 _:.5 | A5 G5 E5 _ C#5:1 E5 | E5:.5 _ G5 _ A5 B5:1 D6:.5 | C#6 A5 G5 E5 A5:2 | "
        + "G5:.5 E5 C5 E5 G5:1 C6 | B5 A5:.5 F#5 D#5:2 | E5:.5 G5 B5 D6 B5 A5 G5:1 | F#5 A5 B5:2";
    const string Shoes = "C6:1.5 A5:.5 E5:2 | D5:.5 F#5 A5 C6 A5:2 | B5:1.5 G5:.5 D5:2 | E5:.5 G5 B5:1 G5:2 | "
        + "A5:.5 C6 E6:1 C6 A5 | F#5:.5 A5 B5:1 D#5:2 | G5:1 E5 B4 D5 | E5:3 _:1";

    /// <summary>For dancing in socks.</summary>
    public static Music Funk()
    {
        var song = new Song(106, swing: 0.25f);
        var clarinet = song.Part(Instruments.Clarinet, 0.34f, 0.15f);
        var marimba = song.Part(Instruments.Marimba, 0.42f, -0.2f);
        var guitar = song.Part(Instruments.Guitar, 0.34f, 0.35f);
        var bass = song.Part(Instruments.Bass, 0.26f);
        var drum = song.Part(Instruments.BoxDrum, 0.5f);
        var brush = song.Part(Instruments.Brush, 0.7f, 0.25f);

        const string socks = "Em7 | A7 | Em7 | A7 | C | B7 | Em7 | B7", shoes = "Am7 | D7 | Gmaj7 | Cmaj7 | Am7 | B7 | Em7 | Em7";
        song.Section(socks).Comp(guitar, "..x..x.x", "G3").Bass(bass, "1..1.58.").Beat(drum, "x..x.x..");
        song.Section(socks).Tune(clarinet, Socks).Comp(guitar, "..x..x.x", "G3").Bass(bass, "1..1.58.").Beat(drum, "x..x.x..")
            .Beat(brush, "o.xoo.xo");
        song.Section(shoes).Tune(marimba, Shoes).Comp(guitar, "x..x..x.", "G3").Bass(bass, "1-.15.8.").Beat(drum, "x..x.x..")
            .Beat(brush, "o.xoo.xo");
        song.Section(socks).Tune(clarinet, Socks).Below(marimba, Socks, 0.8f).Comp(guitar, "..x..x.x", "G3")
            .Bass(bass, "1..1.58.").Beat(drum, "x..x.x.x")
            .Beat(brush, "o.xoo.xo");
        return song.Finish();
    }

    const string Rain = "G5:2 Eb5:1 | C5 Eb5 Ab5 | G5:2 Bb5:1 | F5:3 | Eb5:1 G5 C6 | Ab5:2 F5:1 | B4 D5 G5 | C5:3";
    const string Window = "C6:2 Ab5:1 | G5 Bb5 Eb6 | C6:2 Ab5:1 | G5:3 | Ab5:1 C6 Eb6 | Bb5:2 G5:1 | F5 Ab5 D6 | B5:3";

    /// <summary>One piano, and rain.</summary>
    public static Music Piano()
    {
        var song = new Song(84, perBar: 3) { Slip = 0.02f };
        var right = song.Part(Instruments.Piano, 0.6f, 0.15f);
        var left = song.Part(Instruments.Piano, 0.34f, -0.2f);

        const string rain = "Cm | Ab | Eb | Bb | Cm | Fm | G7 | Cm", window = "Ab | Eb | Fm | Cm | Ab | Eb | Dm7b5 | G7";
        song.Section(rain).Tune(right, Rain).Comp(left, "135653", "C3");
        song.Section(rain).Tune(right, Rain).Below(right, Rain, 0.5f).Comp(left, "135653", "C3");
        song.Section(window).Tune(right, Window).Comp(left, "1-3-5-", "C3");
        song.Section(rain).Tune(right, Rain, shift: 12).Tune(right, Rain, 0.6f).Comp(left, "135653", "C3");
        return song.Finish();
    }
}
