namespace Skeinvale;

/// <summary>Clips, as loud as the ear shall find them, in LUFS.</summary>
static class Paint
{
    public static SoundClip Once(float seconds, float loudness, Action<Span<float>> paint) => new(seconds, into =>
    {
        paint(into);
        Synth.Finish(into, loudness);
    });

    /// <summary>Several takes of the same sound, each from its own seed.</summary>
    public static SoundClip[] Takes(int count, float seconds, float loudness, Action<Span<float>, int> paint)
    {
        var takes = new SoundClip[count];
        for (int i = 0; i < count; i++)
        {
            int seed = i + 1;
            takes[i] = Once(seconds, loudness, into => paint(into, seed));
        }
        return takes;
    }

    public static SoundClip Loop(float seconds, float loudness, Action<Span<float>> paint, float blend = 0.4f) =>
        SoundClip.Loop(seconds, into =>
        {
            paint(into);
            Synth.Finish(into, loudness, attack: 0, tail: 0);
        }, blend);

    /// <summary>The rest of a sound, from this second on.</summary>
    public static Span<float> From(this Span<float> sound, float second) => sound[(int)(second * Synth.Rate)..];

    /// <summary>A few notes one after the other, as midi numbers, left to ring until they are gone.</summary>
    public static SoundClip Notes(Instrument instrument, float seconds, float loudness,
        params (float At, int Note, float Volume)[] notes) =>
        Once(seconds, loudness, into => Play(into, instrument, 1, notes));

    public static void Play(Span<float> into, Instrument instrument, float loud, params (float At, int Note, float Volume)[] notes)
    {
        foreach (var (at, note, volume) in notes) instrument.Paint(into.From(at), note, volume * loud);
    }
}
