using System.Runtime.CompilerServices;

namespace Skeinvale.Engine;

/// <summary>The echo of a room: eight paths of sound that lose their brightness with every turn.</summary>
public sealed class RoomEcho
{
    const int Paths = 8;
    /// <summary>Paths of a room one metre wide, in frames; without common factors, so that no tone rings.</summary>
    static readonly float[] ways = [84.2f, 104.6f, 126.2f, 148.6f, 171.8f, 195.4f, 220.6f, 247.4f];

    readonly float share, stays, brightness;
    readonly int rings;
    readonly float[][] paths;
    readonly int[] places = new int[Paths];
    readonly float[] dulled = new float[Paths];
    int ringing;

    /// <param name="metres">From wall to wall; says how soon the first echo comes.</param>
    /// <param name="seconds">Until the echo has died away: half a second among furniture, more than one in a hall.</param>
    /// <param name="share">How much of the room answers, 0 to 1.</param>
    public RoomEcho(float metres, float seconds, float share)
    {
        this.share = share;
        paths = Array.ConvertAll(ways, way => new float[(int)(way * metres) | 1]);
        // A thousandth is left after these seconds, whatever the way round takes.
        stays = MathF.Pow(10, -3 * ways.Average() * metres / Mixer.Rate / seconds);
        brightness = Math.Clamp(0.85f - 0.045f * metres, 0.4f, 0.8f);
        rings = (int)(seconds * 2 * Mixer.Rate);
    }

    /// <summary>Adds the room's answer to what is said in it. A room that was left only rings on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal void AddTo(float[] samples, int frames, bool hears)
    {
        if (hears && samples.AsSpan(0, frames * 2).ContainsAnyExcept(0)) ringing = rings;
        if (ringing <= 0) return;
        ringing -= frames;
        float heard = hears ? share * 0.5f : 0;
        Span<float> now = stackalloc float[Paths];
        for (int i = 0; i < frames * 2; i += 2)
        {
            float left = samples[i] * heard, right = samples[i + 1] * heard, sum = 0;
            for (int p = 0; p < Paths; p++) sum += now[p] = paths[p][places[p]];
            samples[i] += 0.35f * (now[0] - now[2] + now[4] - now[6]);
            samples[i + 1] += 0.35f * (now[1] - now[3] + now[5] - now[7]);
            // Every path throws its sound back into all others.
            sum *= 2f / Paths;
            for (int p = 0; p < Paths; p++)
            {
                dulled[p] += brightness * (now[p] - sum - dulled[p]);
                paths[p][places[p]] = ((p & 1) == 0 ? left : right) + dulled[p] * stays;
                if (++places[p] == paths[p].Length) places[p] = 0;
            }
        }
        if (ringing > 0) return;
        // What is too soft to hear would only slow the processor down.
        foreach (var path in paths) Array.Clear(path);
        Array.Clear(dulled);
    }
}
