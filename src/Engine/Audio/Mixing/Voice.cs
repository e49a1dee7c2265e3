using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>One clip being played, at its own speed.</summary>
internal sealed class Voice
{
    SoundClip clip = null!;
    short[]? samples;
    int channel, wait;
    float gain, speed, release, envelope, hold;
    float left, right, dulled;
    double position;
    bool hasBegun;

    public Performance Owner { get; private set; } = null!;

    /// <summary>The least of these gives way when there are too many. A loop would be gone for good.</summary>
    public float Worth => (hasBegun ? left + right : gain) + (clip.Loops ? 100 : 0);

    /// <param name="waiting">Frames until it begins.</param>
    /// <param name="holding">Frames until it is let go and dies away; infinite for sounds that end by themselves.</param>
    public void Start(Performance owner, int channel, SoundClip clip, float gain, float speed, int waiting = 0,
        float holding = float.PositiveInfinity, float release = 0)
    {
        (Owner, this.channel, this.clip, this.gain, this.speed) = (owner, channel, clip, gain, speed);
        (wait, hold, this.release) = (waiting, holding, release);
        (envelope, position, dulled, hasBegun, samples) = (1, 0, 0, false, null);
        owner.Voices++;
    }

    /// <summary>Nothing of its clip is needed any more.</summary>
    public void Rest() => samples = null;

    public void Seek(float seconds) => position = seconds * Mixer.Rate % clip.Length;

    /// <summary>Goes on by so many frames; false at its end. Without a place to mix into only time passes.</summary>
    public bool Advance(int frames, float[]? into)
    {
        if (Owner.IsOver) return false;
        if (Owner.IsFrozen && (into == null || !hasBegun || left + right == 0)) return true;
        int from = Math.Min(wait, frames);
        wait -= from;
        if (from == frames) return true;

        hold -= frames - from;
        if (hold <= 0)
        {
            envelope *= MathF.Exp(-4 * (frames - from) / (release * Mixer.Rate + 1));
            if (envelope < 0.002f) return false;
        }
        float toLeft = Owner.IsFrozen ? 0 : gain * envelope * Owner.Left[channel];
        float toRight = Owner.IsFrozen ? 0 : gain * envelope * Owner.Right[channel];
        if (!hasBegun) (left, right, hasBegun) = position > 0 ? (0, 0, true) : (toLeft, toRight, true);

        if (clip.Loops && left + right + toLeft + toRight == 0 && Owner.Releases(channel)) return false;

        double step = speed * Owner.Speed[channel];
        // Kept, so that a sound can fade while its bank is unloaded.
        samples ??= clip.Samples;
        bool isHeard = into != null && samples != null && left + right + toLeft + toRight > 1e-5f;
        if (isHeard) Mix(into!, from, frames, step, toLeft, toRight);
        else position += step * (frames - from);
        (left, right) = (toLeft, toRight);
        if (position < clip.Length) return true;
        if (clip.Loops) position %= clip.Length;
        return clip.Loops;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Mix(float[] into, int from, int frames, double step, float toLeft, float toRight)
    {
        float share = Mixer.FilterShare(Owner.Cutoff[channel]);
        float stepLeft = (toLeft - left) / (frames - from), stepRight = (toRight - right) / (frames - from);
        float nowLeft = left, nowRight = right, soft = dulled, scale = share * clip.Unit;
        double at = position;
        int length = clip.Length;
        ref short first = ref MemoryMarshal.GetArrayDataReference(samples!);
        ref float target = ref MemoryMarshal.GetArrayDataReference(into);
        for (int i = from * 2; i < frames * 2; i += 2)
        {
            int whole = (int)at;
            if (whole >= length)
            {
                if (!clip.Loops) break;
                at -= length;
                whole = (int)at;
            }
            // A curve through the four samples around the place, so that pitched sounds stay clean.
            float between = (float)(at - whole);
            ref short near = ref Unsafe.Add(ref first, whole);
            float a = near, b = Unsafe.Add(ref near, 1), c = Unsafe.Add(ref near, 2), d = Unsafe.Add(ref near, 3);
            float slope = 0.5f * (c - a), bend = a - 2.5f * b + 2 * c - 0.5f * d, twist = 0.5f * (d - a) + 1.5f * (b - c);
            soft += scale * (((twist * between + bend) * between + slope) * between + b) - share * soft;

            Unsafe.Add(ref target, i) += soft * nowLeft;
            Unsafe.Add(ref target, i + 1) += soft * nowRight;
            nowLeft += stepLeft;
            nowRight += stepRight;
            at += step;
        }
        position = at;
        dulled = soft;
    }
}
