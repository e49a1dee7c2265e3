using System.Buffers;

namespace Skeinvale.Engine;

/// <summary>A stretch of sound, written as the function that paints its samples. It is made when a bank needs it.</summary>
public sealed class SoundClip
{
    readonly Action<Span<float>> paint;
    readonly int blend;
    readonly Lock gate = new();
    int uses;
    volatile short[]? samples;

    public SoundClip(float seconds, Action<Span<float>> paint) : this(seconds, paint, false, 0) { }

    SoundClip(float seconds, Action<Span<float>> paint, bool loops, float blend)
    {
        this.paint = paint;
        this.blend = (int)(blend * Synth.Rate);
        Length = (int)(seconds * Synth.Rate);
        Loops = loops;
    }

    /// <summary>
    /// Repeats without a seam: its end is blended into its beginning. A blend of 0 is for whole waves that meet by themselves.
    /// </summary>
    public static SoundClip Loop(float seconds, Action<Span<float>> paint, float blend = 0.4f) =>
        new(seconds, paint, true, blend);

    public int Length { get; }
    public bool Loops { get; }
    public float Seconds => (float)Length / Synth.Rate;

    /// <summary>What a sample stored as 1 was painted as: soft sounds are stored as finely as loud ones.</summary>
    internal float Unit { get; private set; }

    /// <summary>One sample stands before the first and two after the last, so that a reader between samples needs no edges.</summary>
    internal short[]? Samples => samples;

    internal void Hold()
    {
        lock (gate)
        {
            uses++;
            samples ??= Make();
        }
    }

    internal void LetGo()
    {
        lock (gate)
            if (--uses == 0) samples = null;
    }

    /// <summary>The bare sound, for looking at it.</summary>
    public float[] Paint()
    {
        var painted = new float[Length + blend];
        Paint(painted);
        return painted[..Length];
    }

    void Paint(Span<float> painted)
    {
        paint(painted);
        for (int i = 0; i < blend; i++)
        {
            // Noise keeps its loudness when the squares of both shares add up to one.
            var (fadeIn, fadeOut) = MathF.SinCos(MathF.PI / 2 * i / blend);
            painted[i] = painted[i] * fadeIn + painted[Length + i] * fadeOut;
        }
    }

    short[] Make()
    {
        // Hundreds are painted one after the other: each with a sheet of its own, they would have the game collect garbage all the time.
        var sheet = ArrayPool<float>.Shared.Rent(Length + blend);
        try
        {
            var painted = sheet.AsSpan(0, Length + blend);
            painted.Clear();
            Paint(painted);
            return Store(painted[..Length]);
        }
        finally { ArrayPool<float>.Shared.Return(sheet); }
    }

    short[] Store(ReadOnlySpan<float> painted)
    {
        var padded = new short[Length + 3];
        float highest = 1e-6f;
        foreach (float x in painted)
        {
            // One sample that is no number would silence every filter it passes, for good.
            if (!float.IsFinite(x)) throw new InvalidDataException("A sound was painted with samples that are no numbers.");
            highest = MathF.Max(highest, MathF.Abs(x));
        }
        Unit = highest / short.MaxValue;
        for (int i = 0; i < painted.Length; i++) padded[i + 1] = (short)MathF.Round(painted[i] / Unit);
        if (Loops) (padded[0], padded[^2], padded[^1]) = (padded[^3], padded[1], padded[2]);
        return padded;
    }
}
