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
