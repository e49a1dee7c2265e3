namespace Skeinvale.Engine;

/// <summary>A note ready to be played; times in seconds.</summary>
internal readonly record struct Note(float Start, float Length, float Volume, SoundClip Clip, float Speed);

/// <summary>What one instrument plays in a piece of music.</summary>
public sealed class MusicPart : Followed
{
    internal MusicPart(Instrument instrument) => Instrument = instrument;

    internal readonly Instrument Instrument;
    internal Note[] Notes = [];
}

/// <summary>A piece of music, played note by note, so that its parts can come and go with the event's parameters.</summary>
public sealed class Music
{
    internal Music(float tempo, int perBar, int beats, MusicPart[] parts) =>
        (Tempo, PerBar, Beats, Parts) = (tempo, perBar, beats, parts);

    /// <summary>Beats a minute.</summary>
    public float Tempo { get; }
    public int PerBar { get; }
    public int Beats { get; }
    public float Seconds => Beats * 60 / Tempo;
    public bool Loops = true;
    internal readonly MusicPart[] Parts;

    /// <summary>Several pieces in one event; a parameter says which is heard. The longest says when all begin again.</summary>
    public static Music Choose(string parameter, params (float Value, Music Piece)[] pieces)
    {
        var longest = pieces.MaxBy(static it => it.Piece.Seconds).Piece;
        var parts = new List<MusicPart>();
        foreach (var (value, piece) in pieces)
            foreach (var part in piece.Parts) parts.Add(part.When(parameter, value));
        return new Music(longest.Tempo, longest.PerBar, longest.Beats, [.. parts]) { Loops = longest.Loops };
    }

    /// <summary>Lets an aspect of all parts follow a parameter.</summary>
    public Music Follow(string parameter, Aspect aspect, params (float At, float Value)[] points)
    {
        foreach (var part in Parts) part.Follow(parameter, aspect, points);
        return this;
    }
}
