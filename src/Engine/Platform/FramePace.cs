using System.Diagnostics;
using static SDL.SDL3;

namespace Skeinvale.Engine;

/// <summary>Keeps frames at an even pace, and tells how long each one counts.</summary>
internal sealed class FramePace(long start)
{
    // Frames are shown evenly, but their measured times tremble by a millisecond or two, which the eye sees as a stutter.
    const double Ease = 0.1;

    long last = start;
    long due = start;
    double usual;
    double owed;

    /// <summary>Seconds since the last call, with the trembling taken out. In sum nothing is lost.</summary>
    public double Next()
    {
        long now = Stopwatch.GetTimestamp();
        double measured = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        return Smooth(measured);
    }

    internal double Smooth(double measured)
    {
        if (measured > usual * 1.5 || measured < usual * 0.5)
        {
            // A real change of pace, or a hitch.
            double all = Math.Max(0, measured + owed);
            usual = measured;
            owed = 0;
            return all;
        }
        usual += (measured - usual) * Ease;
        owed += measured - usual;
        double paid = owed * Ease;
        owed -= paid;
        return usual + paid;
    }

    /// <summary>Waits so that there are at most this many frames a second; 0 = any number.</summary>
    public void Wait(int mostFrames)
    {
        if (mostFrames <= 0) return;
        long now = Stopwatch.GetTimestamp();
        due = Math.Max(due + Stopwatch.Frequency / mostFrames, now - Stopwatch.Frequency / mostFrames);
        if (due > now) SDL_DelayPrecise((ulong)((due - now) * (1e9 / Stopwatch.Frequency)));
    }
}
