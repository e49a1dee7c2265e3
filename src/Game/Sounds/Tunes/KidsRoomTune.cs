namespace Skeinvale;

/// <summary>The kids' room: wooden toys on parade. Its radio: a song to whistle along.</summary>
static class KidsRoomTune
{
    const string Parade = "B5:.5 D6 B5:1 G5 D5 | E5:.5 G5 C6:1 G5:2 | F#5:.5 A5 D6:1 C6 A5 | B5:2 G5 | "
        + "G5:.5 B5 E6:1 D6 B5 | C6:.5 B5 A5:1 E5:2 | F#5:.5 G5 A5:1 C6 F#5 | G5:2 _";
    const string Hopscotch = "E5:1 G5 C6:.5 B5 A5 G5 | B5:2 D5 | E5:1 G5 C6:.5 D6 E6 C6 | D6:3 _:1 | C6 A5 E5:2 | B5:1 G5 E5:2 | C#6:.5 B5 A5 G5 E5:2 | F#5:1 A5 D6:2";
    const string Soldiers = "E5:.5 F#5 G5:1 B5 G5 | F#5:.5 A5 D#5:1 F#5:2 | G5:.5 A5 B5:1 E6 B5 | A5:.5 F#5 D#5:1 B4:2 | "
        + "C5:.5 E5 G5:1 C6 G5 | B5:.5 D6 B5:1 G5:2 | A5:.5 C6 F#5:1 D5 F#5 | G5:3 _:1";

    public static Music Compose()
    {
        var song = new Song(116);
        var marimba = song.Part(Instruments.Marimba, 0.46f, -0.15f);
        var box = song.Part(Instruments.MusicBox, 0.3f, 0.3f);
        var ukulele = song.Part(Instruments.Ukulele, 0.3f, 0.4f);
        var pizzicato = song.Part(Instruments.Pizzicato, 0.34f, -0.35f);
        var clarinet = song.Part(Instruments.Clarinet, 0.24f, -0.2f);
        var bass = song.Part(Instruments.Bass, 0.23f);
        var drum = song.Part(Instruments.BoxDrum, 0.27f);
        var triangle = song.Part(Instruments.Triangle, 0.18f, 0.5f);

        const string parade = "G | C | D7 | G | Em | Am | D7 | G", hop = "C | G | C | G | Am | Em | A7 | D7", soldiers = "Em | B7 | Em | B7 | C | G | D7 | G";
        song.Section(parade).Tune(marimba, Parade).Comp(ukulele, "x-x-", "B3", volume: 0.8f).Bass(bass, "1---5---");
        song.Section(hop).Tune(box, Hopscotch).Comp(ukulele, "x-.xx-x-", "B3").Comp(pizzicato, "1.3.2.3.", "B3").Bass(bass, "1---5---").Beat(triangle, "....x...");
        song.Section(parade).Tune(marimba, Parade).Below(box, Parade, 0.7f).Comp(ukulele, "x-.xx-x-", "B3").Bass(bass, "1---5-a-").Beat(drum, "x..ox...");
        song.Section(soldiers).Tune(clarinet, Soldiers, shift: -12).Comp(pizzicato, "1.x.2.x.", "B3").Bass(bass, "1-5-").Beat(drum, "x.o.x.oo");
        song.Section(hop).Tune(marimba, Hopscotch, shift: -12).Comp(box, "1-3-4-3-", "G4", volume: 0.6f).Comp(ukulele, "x-.xx-x-", "B3").Bass(bass, "1---5---").Beat(drum, "x..ox...").Beat(triangle, "....x...");
        song.Section(parade).Tune(marimba, Parade).Tune(clarinet, Parade, 0.6f, shift: -12).Tune(box, Parade, 0.5f).Comp(ukulele, "x-.xx-x-", "B3").Bass(bass, "1---5-a-").Beat(drum, "x..ox.oo").Beat(triangle, "....x...");
        return song.Finish();
    }

    const string Verse = "G5:1 E5:.5 G5 C6:2 | B5:.5 A5 G5 E5 G5:2 | A5:1 F5:.5 A5 C6:2 | G5:3 _:1 | G5 E5:.5 G5 C6:2 | C6:.5 B5 A5 E5 A5:2 | F#5:1 A5 C6 A5 | B5 A5:.5 G5 F5:2 | "
        + "G5:1 E5:.5 G5 C6:2 | D6:.5 C6 G5 E5 G5:2 | A5:1 C6 F6:2 | F6:1 C6 Ab5:2 | G5:1 C6 E6 C6 | D6:1.5 B5:.5 G5:2 | C6:3 _:1 | _:4";
    const string Chorus = "C6:1.5 A5:.5 E5:2 | B5:1.5 G5:.5 E5:2 | A5:1 F5 A5 C6 | G5:2 E5 | C6:1.5 A5:.5 E5:2 | B5:1.5 G5:.5 B5:2 | A5:1 C6 F5 A5 | G5:2 B5";

    public static Music ComposeRadio()
    {
        var song = new Song(122, swing: 0.4f);
        var whistle = song.Part(Instruments.Whistle, 0.31f);
        var ukulele = song.Part(Instruments.Ukulele, 0.42f, -0.2f);
        var marimba = song.Part(Instruments.Marimba, 0.4f, 0.2f);
        var bass = song.Part(Instruments.Bass, 0.28f);
        var drum = song.Part(Instruments.BoxDrum, 0.3f);

        const string verse = "C | C | F | C | C | Am | D7 | G7 | C | C | F | Fm | C | G7 | C | G7", chorus = "Am | Em | F | C | Am | Em | F | G7";
        song.Section(verse).Tune(whistle, Verse).Comp(ukulele, "x-.x.xx-", "G3").Bass(bass, "1---5---");
        song.Section(chorus).Tune(marimba, Chorus).Comp(ukulele, "x-.x.xx-", "G3").Bass(bass, "1---5---").Beat(drum, "x..xx...");
        song.Section(verse).Tune(whistle, Verse).Below(marimba, Verse, 0.8f).Comp(ukulele, "x-.x.xx-", "G3").Bass(bass, "1---5-a-").Beat(drum, "x..xx.o.");
        return song.Finish();
    }
}
