namespace Skeinvale;

/// <summary>The menu: a slow waltz for a music box in front of an open window.</summary>
static class MenuTune
{
    const string First = "D5:2 G5:1 | F#5:2 D5:1 | E5 G5 C6 | B5:3 | C6:1 B5 A5 | A5:2 F#5:1 | G5 A5 B5 | A5:3";
    const string Second = "D5:2 G5:1 | F#5:2 D5:1 | E5 G5 C6 | B5:3 | C6:1.5 B5:.5 A5:1 | F#5 A5 C6 | B5:2 G5:1 | G5:3";
    const string Middle = "B5:2 G5:1 | F#5:2 B5:1 | E5 G5 C6 | B5:2 D5:1 | G5 E5 G5 | C#6:2 A5:1 | C6 B5 A5 | D6:2 C6:1";
    const string Window = "_:1 E5 G5 | _ D5 G5 | _ C5 E5 | _ F#5 A5 | _ E5 C5 | _ D5 B4 | C5:2 F#4:1 | G4:3";

    public static Music Compose()
    {
        var song = new Song(94, perBar: 3);
        var box = song.Part(Instruments.MusicBox, 0.4f, 0.15f);
        var piano = song.Part(Instruments.Piano, 0.34f, -0.2f);
        var clarinet = song.Part(Instruments.Clarinet, 0.3f, -0.3f);
        var harp = song.Part(Instruments.Harp, 0.22f, 0.4f);
        var strings = song.Part(Instruments.Strings, 0.24f);
        var bass = song.Part(Instruments.Bass, 0.19f);

        const string opening = "G | Bm | C | G | Am | D7 | G | D7", closing = "G | Bm | C | G | Am | D7 | G | G";
        song.Section(opening).Tune(box, First).Comp(piano, "1-2-3-", "B3", volume: 0.7f);
        song.Section(closing).Tune(box, Second).Comp(piano, "..x-x-", "B3", volume: 0.7f).Bass(bass, "1-----");
        song.Section("Em | Bm | C | G | Em | A7 | Am | D7").Tune(clarinet, Middle).Comp(harp, "123432", "G3").Bass(bass, "1---5-").Comp(strings, "x-----", "G3", volume: 0.7f);
        song.Section(opening).Tune(piano, First).Below(clarinet, First, 0.5f).Comp(harp, "135642", "G3").Bass(bass, "1-----");
        song.Section("C | G | Am | D7 | C | G | D7 | G").Tune(box, Window, 0.9f).Comp(strings, "x-----", "G3").Comp(piano, "1-3-5-", "G3", volume: 0.6f).Bass(bass, "1-----");
        song.Section(closing).Tune(box, Second).Tune(clarinet, Second, 0.6f, shift: -12).Comp(piano, "..x-x-", "B3", volume: 0.7f).Comp(harp, "1-3-4-", "G3", volume: 0.7f).Bass(bass, "1---5-").Comp(strings, "x-----", "G3", volume: 0.6f);
        return song.Finish();
    }
}
