namespace Skeinvale.Engine;

/// <summary>A chord by its usual name: C, Am, G7, Fmaj7, Dm7, Bdim, Csus4, C6, C/E.</summary>
internal sealed class Chord
{
    readonly int[] steps;
    readonly int root;

    public Chord(string name)
    {
        var parts = name.Split('/');
        int length = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        root = Notation.Pitch(parts[0].AsSpan(0, length), out _);
        Bass = parts.Length > 1 ? Notation.Pitch(parts[1], out _) : root;
        steps = parts[0][length..] switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "7" => [0, 4, 7, 10],
            "maj7" => [0, 4, 7, 11],
            "m7" => [0, 3, 7, 10],
            "6" => [0, 4, 7, 9],
            "m6" => [0, 3, 7, 9],
            "9" => [0, 2, 4, 10],
            "add9" => [0, 2, 4, 7],
            "m7b5" => [0, 3, 6, 10],
            "dim" => [0, 3, 6],
            "dim7" => [0, 3, 6, 9],
            "aug" => [0, 4, 8],
            "sus4" => [0, 5, 7],
            "sus2" => [0, 2, 7],
            "7sus4" => [0, 5, 7, 10],
            var other => throw new FormatException($"{name}: there is no chord {other}."),
        };
    }

    /// <summary>0 to 11, as the lowest instrument plays it.</summary>
    public int Bass { get; }
    public int Count => steps.Length;
    public int Third => (root + steps[1]) % 12;
    public int Fifth => (root + steps[^(steps.Length > 3 ? 2 : 1)]) % 12;

    public bool Has(int note) => Array.Exists(steps, step => (root + step) % 12 == note % 12);

    /// <summary>The nth tone of the chord from this note up, counted from 0; so neighbouring chords lie close together.</summary>
    public int Tone(int from, int index)
    {
        for (int note = from; ; note++)
            if (Has(note) && index-- == 0) return note;
    }

    /// <summary>The chord's nearest tone at least three semitones below a melody.</summary>
    public int Below(int note)
    {
        for (note -= 3; !Has(note); note--) { }
        return note;
    }
}
