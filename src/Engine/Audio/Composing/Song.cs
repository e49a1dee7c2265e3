namespace Skeinvale.Engine;

/// <summary>
/// Writes a piece of music section by section: chords, and what each part makes of them.
/// </summary>
/// <param name="tempo">Beats a minute.</param>
/// <param name="perBar">Beats in a bar.</param>
/// <param name="swing">0 plays halves of a beat evenly, 1 as long and short.</param>
public sealed class Song(float tempo, int perBar = 4, float swing = 0)
{
    readonly List<MusicPart> parts = [];
    readonly List<(MusicPart Part, Written Note)> written = [];
    int beats;

    /// <summary>Nobody plays exactly in time: notes come up to so many seconds late. 0 for music that is played along to.</summary>
    public float Slip = 0.008f;

    internal int PerBar => perBar;

    public MusicPart Part(Instrument instrument, float volume, float pan = 0)
    {
        var part = new MusicPart(instrument) { Volume = volume, Pan = pan };
        parts.Add(part);
        return part;
    }

    /// <summary>The next stretch: chords in bars, such as "C | Am | Dm G7 | C".</summary>
    public Section Section(string chords)
    {
        var section = new Section(this, beats, chords);
        beats += section.Beats;
        return section;
    }

    internal void Add(MusicPart part, in Written note) => written.Add((part, note));

    public Music Finish(bool loops = true)
    {
        var hand = new Random(7);
        foreach (var part in parts)
        {
            var notes = new List<Note>();
            foreach (var (owner, it) in written)
            {
                if (owner != part) continue;
                float start = Seconds(it.Start) + hand.NextSingle() * Slip, length = Seconds(it.Start + it.Length) - Seconds(it.Start);
                var (clip, speed) = part.Instrument.Note(it.Note);
                notes.Add(new Note(start, length, it.Volume * Accent(it.Start), clip, speed));
            }
            notes.Sort(static (a, b) => a.Start.CompareTo(b.Start));
            part.Notes = [.. notes];
        }
        return new Music(tempo, perBar, beats, [.. parts]) { Loops = loops };
    }

    float Accent(float beat)
    {
        float inBar = beat % perBar;
        return inBar < 0.01f ? 1 : MathF.Abs(inBar - MathF.Round(inBar)) < 0.01f ? 0.93f : 0.86f;
    }

    float Seconds(float beat)
    {
        float whole = MathF.Floor(beat), part = beat - whole, half = 0.5f + swing / 6;
        part = part < 0.5f ? part * 2 * half : half + (part - 0.5f) * 2 * (1 - half);
        return (whole + part) * 60 / tempo;
    }
}
