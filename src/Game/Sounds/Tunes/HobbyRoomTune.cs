namespace Skeinvale;

/// <summary>The hobby room: one tune that puts on the clothes of the table's landscape. Its radio: a jig.</summary>
static class HobbyRoomTune
{
    const string Bench = "D5:1 F5 A5 D6 | B5:1.5 A5:.5 G5:2 | F5:1 A5 D5 F5 | G5:2 B5 | C6:1 A5 F5 A5 | G5:1.5 E5:.5 C5:2 | D5:1 G5 Bb5 G5 | A5:2 C#5";
    const string BenchHome = "D5:1 F5 A5 D6 | B5:1.5 A5:.5 G5:2 | F5:1 A5 D5 F5 | G5:2 B5 | C6:1 A5 F5 A5 | G5:1.5 E5:.5 G5:2 | Bb5:1 G5 E5 C#5 | D5:3 _:1";
    const string Idea = "F5:1.5 Bb5:.5 D6:2 | C6:1 A5 F5:2 | E5:1.5 G5:.5 C6:2 | A5:1 F5 D5:2 | D6:1 Bb5 F5 Bb5 | A5 C6 F6:2 | D6:1 Bb5 G5 D5 | E5 A5 C#6:2";

    /// <summary>What the landscapes are called, in the order of the parameter's values.</summary>
    public static readonly string[] Landscapes = ["surrounding", "fantasy", "scifi", "city"];

    public static Music Compose()
    {
        var song = new Song(102);
        Band[] bands =
        [
            new(song, 0, (Instruments.Guitar, 0.85f), (Instruments.Ukulele, 0.26f), (Instruments.Bass, 0.22f), (Instruments.WoodBlock, 0.36f), "1-x-2-x-", "x..x..x."),
            new(song, 1, (Instruments.Flute, 0.32f), (Instruments.Harp, 0.34f), (Instruments.Strings, 0.32f), (Instruments.Triangle, 0.13f), "12354543", "x......."),
            new(song, 2, (Instruments.Vibraphone, 0.32f), (Instruments.Stars, 0.22f), (Instruments.Bass, 0.2f), (Instruments.Shaker, 0.38f), "x-------", "x.xxx.xx"),
            new(song, 3, (Instruments.Clarinet, 0.25f), (Instruments.Piano, 0.32f), (Instruments.Bass, 0.26f), (Instruments.Brush, 0.47f), "..x...xx", "x.xox.xo"),
        ];
        const string bench = "Dm | G | Dm | G | F | C | Gm | A", home = "Dm | G | Dm | G | F | C | Gm A | Dm", idea = "Bb | F | C | Dm | Bb | F | Gm | A";
        foreach (var (chords, tune) in new[] { (bench, Bench), (home, BenchHome), (idea, Idea), (home, BenchHome), (idea, Idea), (bench, Bench) })
        {
            var section = song.Section(chords);
            foreach (var band in bands) band.Play(section, tune);
        }
        return song.Finish();
    }

    /// <summary>Four players for one landscape: melody, chords, bass and drum.</summary>
    sealed class Band(Song song, int landscape, (Instrument Who, float Volume) lead, (Instrument Who, float Volume) chords, (Instrument Who, float Volume) low, (Instrument Who, float Volume) drum, string comp, string beat)
    {
        readonly MusicPart lead = song.Part(lead.Who, lead.Volume, 0.15f).When("diorama", landscape);
        readonly MusicPart chords = song.Part(chords.Who, chords.Volume, -0.3f).When("diorama", landscape);
        readonly MusicPart low = song.Part(low.Who, low.Volume).When("diorama", landscape);
        readonly MusicPart drum = song.Part(drum.Who, drum.Volume, 0.4f).When("diorama", landscape);

        public void Play(Section section, string tune) => section.Tune(lead, tune).Comp(chords, comp, "A3").Bass(low, "1---5---").Beat(drum, beat);
    }

    const string Jig = "A5:1 F#5 D5 D5 F#5 A5 | D6:2 A5:1 F#5:3 | B5:1 G5 D5 G5 B5 D6 | C#6:2 B5:1 A5:3 | D6:1 A5 F#5 A5 F#5 D5 | G5:2 B5:1 D6:2 B5:1 | A5 G5 E5 C#5 E5 G5 | F#5:2 E5:1 D5:3";
    const string Turn = "F#5:1 B5 D6 F#6:2 D6:1 | C#6:2 A5:1 F#5:3 | G5:1 B5 D6 G6:2 D6:1 | F#6:2 D6:1 A5:3 | B5:1 D6 F#6 D6:2 B5:1 | A5:2 C#6:1 F#5:3 | G5:1 E5 G5 B5:2 G5:1 | E5 A5 C#6 E6:3";

    public static Music ComposeRadio()
    {
        var song = new Song(318, perBar: 6);
        var accordion = song.Part(Instruments.Accordion, 0.28f, 0.1f);
        var flute = song.Part(Instruments.Flute, 0.38f, 0.2f);
        var guitar = song.Part(Instruments.Guitar, 0.42f, -0.2f);
        var bass = song.Part(Instruments.Bass, 0.25f);
        var drum = song.Part(Instruments.BoxDrum, 0.32f);

        const string jig = "D | D | G | A7 | D | G | A7 | D", turn = "Bm | F#m | G | D | Bm | F#m | Em | A7";
        song.Section(jig).Tune(flute, Jig).Comp(guitar, "x--x--", "A3", step: 1);
        song.Section(jig).Tune(accordion, Jig).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1);
        song.Section(turn).Tune(accordion, Turn).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1).Beat(drum, "x.ox.o", step: 1);
        song.Section(turn).Tune(flute, Turn).Below(accordion, Turn, 0.6f).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1).Beat(drum, "x.ox.o", step: 1);
        song.Section(jig).Tune(accordion, Jig, shift: -12).Comp(guitar, "x--x--", "A3", step: 1).Beat(drum, "x.ox.o", step: 1);
        song.Section(jig).Tune(accordion, Jig).Tune(flute, Jig, 0.7f).Comp(guitar, "x-xx-x", "A3", step: 1).Bass(bass, "1--5--", step: 1).Beat(drum, "x.ox.o", step: 1);
        song.Section(turn).Tune(guitar, Turn, 1.3f, shift: -12).Comp(accordion, "x-----", "A3", step: 1, volume: 0.5f).Bass(bass, "1--5--", step: 1).Beat(drum, "x.ox.o", step: 1);
        return song.Finish();
    }
}
