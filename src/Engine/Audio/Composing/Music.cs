namespace Skeinvale.Engine;

/// <summary>
/// A piece of music, played note by note, so that its parts can come and go with the event's parameters. One of them, "round",
/// counts from 0 to 3 and over again as the piece starts anew: others may take the tune.
/// </summary>
public sealed class Music
{
    internal const int Rounds = 4;

    internal Music(float tempo, int perBar, int beats, MusicPart[] parts) =>
        (Tempo, PerBar, Beats, Parts) = (tempo, perBar, beats, parts);

    /// <summary>Beats a minute.</summary>
    public float Tempo { get; }
    public int PerBar { get; }
    public int Beats { get; }
    public float Seconds => Beats * 60 / Tempo;
    public bool Loops = true;
    internal readonly MusicPart[] Parts;

    /// <summary>Several pieces in one event; a parameter says which is heard.</summary>
    public static Music Choose(string parameter, params (float Value, Music Piece)[] pieces)
    {
        foreach (var (value, piece) in pieces)
            foreach (var part in piece.Parts) part.When(parameter, value);
        return Together(Array.ConvertAll(pieces, static it => it.Piece));
    }

    /// <summary>Several pieces side by side. The longest says when all begin again; until then the others repeat.</summary>
    public static Music Together(params Music[] pieces)
    {
        var longest = pieces.MaxBy(static piece => piece.Seconds)!;
        foreach (var piece in pieces)
            foreach (var part in piece.Parts) part.Notes = [.. Repeated(part.Notes, piece.Seconds, longest.Seconds)];
        return new Music(longest.Tempo, longest.PerBar, longest.Beats, [.. pieces.SelectMany(static piece => piece.Parts)])
            { Loops = longest.Loops };
    }

    static IEnumerable<Note> Repeated(Note[] notes, float every, float until)
    {
        for (float from = 0; from < until; from += every)
            foreach (var note in notes)
                if (from + note.Start < until) yield return note with { Start = from + note.Start };
    }

    /// <summary>Lets an aspect of all parts follow a parameter.</summary>
    public Music Follow(string parameter, Aspect aspect, params (float At, float Value)[] points)
    {
        foreach (var part in Parts) part.Follow(parameter, aspect, points);
        return this;
    }
}
