namespace Skeinvale;

/// <summary>
/// A round that everybody can hum: alone at first, then with a second voice, which comes in later and lower, for a friend.
/// </summary>
static class PianoLesson
{
    const int Tempo = 132;          // of the shortest notes, a minute: a spider has to run to each
    const int PerBar = 8, Apart = 2 * PerBar, Lower = 12;

    static readonly string[] keys = ["G2", "C3", "D3", "E3", "F3", "G3", "A3", "C4", "D4", "E4", "F4", "G4", "A4"];

    public static string Chart()
    {
        var tune = Notation.Read(
            "C4:2 D4 E4 C4 | C4 D4 E4 C4 | E4 F4 G4:4 | E4:2 F4 G4:4 | G4:1 A4 G4 F4 E4:2 C4 | G4:1 A4 G4 F4 E4:2 C4 | C4 G3 C4:4 | "
            + "C4:2 G3 C4:4",
            PerBar, out float beats);
        var lines = new int[2 * (int)beats + Apart, keys.Length];
        foreach (var (from, higher) in ((int, int)[])[(0, 0), ((int)beats, 0), ((int)beats + Apart, -Lower)])
            foreach (var note in tune)
                lines[from + (int)note.Start, Array.FindIndex(keys, key => Notation.Note(key) == note.Note + higher)] = (int)note.Length;
        var chart = new System.Text.StringBuilder($"{Tempo},{string.Join(',', keys)}\n");
        for (int beat = 0; beat < lines.GetLength(0); beat++)
            chart.Append($",{string.Join(',', Enumerable.Range(0, keys.Length).Select(key => lines[beat, key]))}\n");
        return chart.ToString();
    }
}
