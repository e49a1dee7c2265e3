namespace Skeinvale;

/// <summary>The hub: hands in pockets, whistling, on the way to wherever.</summary>
static class HubTune
{
    const string Stroll = "C5:.5 F5 A5:1 C6:1.5 A5:.5 | D6:1 C6:.5 A5 F5:2 | G5:.5 A5 Bb5:1 D6:1.5 Bb5:.5 | C6:1 Bb5:.5 G5 E5:2 | "
        + "C5:.5 F5 A5:1 C6:1.5 A5:.5 | D6:1 F6:.5 D6 C6:2 | Bb5:1 G5 E5 G5 | F5:3 _:1";
    const string Stairs = "D6:1.5 Bb5:.5 F5:2 | Db6:1.5 Bb5:.5 G5:2 | C6:1 A5:.5 F5 C5:2 | F#5:1 A5 C6:2 | "
        + "Bb5:1 A5:.5 G5 D5:2 | E5:1 G5 Bb5:2 | A5:1 G5:.5 F5 A5:1 C6 | Bb5 A5:.5 G5 E5:2";
    const string Idle = "_:1 A4:.5 C5 F5:1 C5 | _ D5:.5 F5 A5:2 | _:1 Bb4:.5 D5 G5:1 F5 | _ E5:.5 G5 Bb5:2 | "
        + "A5:.5 G5 F5 C5 A4:2 | F5:.5 E5 D5 C5 A4:2 | G4:.5 Bb4 D5 F5 E5 C5 Bb4 G4 | A4:2 F4";

    public static Music Compose()
    {
        var song = new Song(100, swing: 0.6f);
        var whistle = song.Part(Instruments.Whistle, 0.26f, 0.1f);
        var guitar = song.Part(Instruments.Guitar, 0.34f, -0.35f);
        var lead = song.Part(Instruments.Guitar, 0.5f, 0.25f);
        var clarinet = song.Part(Instruments.Clarinet, 0.28f, 0.3f);
        var bass = song.Part(Instruments.Bass, 0.25f);
        var brush = song.Part(Instruments.Brush, 0.42f, 0.3f);
        var block = song.Part(Instruments.WoodBlock, 0.27f, -0.5f);

        const string verse = "F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 C7 | F", bridge = "Bb | Bbm6 | F | D7 | Gm7 | C7 | F | C7";
        song.Section(verse).Tune(lead, Stroll, shift: -12).Comp(guitar, "..x-..x-", "A3").Bass(bass, "1---5---");
        song.Section(verse).Tune(whistle, Stroll).Comp(guitar, "1-x-2-x-", "A3").Bass(bass, "1---5-a-").Beat(brush, "x.oxx.ox");
        song.Section(bridge).Tune(clarinet, Stairs).Comp(guitar, "1-x-2-x-", "A3").Bass(bass, "1-3-5-a-").Beat(brush, "x.oxx.ox");
        song.Section(verse).Tune(whistle, Stroll).Below(clarinet, Stroll, 0.6f).Comp(guitar, "1-x-2-x-", "A3").Bass(bass, "1-3-5-a-").Beat(brush, "x.oxx.ox").Beat(block, "....x...");
        song.Section(verse).Tune(lead, Idle).Comp(guitar, "..x-..x-", "A3", volume: 0.8f).Bass(bass, "1---5-a-").Beat(brush, "o.o.o.ox").Beat(block, "....x..x");
        song.Section(bridge).Tune(whistle, Stairs).Below(lead, Stairs, 0.6f).Comp(guitar, "1-x-2-x-", "A3").Bass(bass, "1-3-5-a-").Beat(brush, "x.oxx.ox");
        return song.Finish();
    }
}
