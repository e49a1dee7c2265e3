using System.Buffers;

namespace Skeinvale.Engine;

/// <summary>Plays notes: a few are painted, those between them are played a little faster or slower.</summary>
/// <param name="seconds">How long a note can last.</param>
/// <param name="paint">Paints the note of this frequency, in hertz.</param>
/// <param name="release">Seconds in which a note dies away after its end.</param>
/// <param name="every">Semitones between painted notes; 0: one clip for all, as for drums.</param>
public sealed class Instrument(float seconds, Action<Span<float>, float> paint, float release = 0.2f, int every = 3)
{
    const int MiddleNote = 60;
    readonly SoundClip?[] clips = new SoundClip?[128];

    internal float Release => release;

    public static float Hertz(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <summary>Plays the same clip whatever the note.</summary>
    public static Instrument Of(SoundClip clip)
    {
        var instrument = new Instrument(clip.Seconds, static (_, _) => { }, release: 1, every: 0);
        instrument.clips[MiddleNote] = clip;
        return instrument;
    }

    /// <summary>Adds one note to a bare sound, for effects that are made of notes.</summary>
    public void Paint(Span<float> into, int note, float volume)
    {
        int length = Math.Max(into.Length, (int)(seconds * Synth.Rate));
        var sheet = ArrayPool<float>.Shared.Rent(length);
        var sound = sheet.AsSpan(0, length);
        sound.Clear();
        paint(sound, Hertz(note));
        for (int i = 0; i < into.Length; i++) into[i] += sound[i] * volume;
        ArrayPool<float>.Shared.Return(sheet);
    }

    internal (SoundClip Clip, float Speed) Note(int note)
    {
        int painted = every == 0 ? MiddleNote : MiddleNote + (int)MathF.Round((note - MiddleNote) / (float)every) * every;
        var clip = clips[painted];
        if (clip == null)
        {
            var made = new SoundClip(seconds, into => paint(into, Hertz(painted)));
            clip = Interlocked.CompareExchange(ref clips[painted], made, null) ?? made;
        }
        return (clip, every == 0 ? 1 : MathF.Pow(2, (note - painted) / 12f));
    }
}
