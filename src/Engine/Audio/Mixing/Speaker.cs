using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Skeinvale.Engine;

/// <summary>
/// The sound device. A thread of its own keeps it supplied a little ahead, so that neither a slow frame nor a garbage collection is heard.
/// </summary>
internal sealed unsafe class Speaker : IDisposable
{
    /// <summary>30 ms: longer than a collection pauses us, too short to notice. A machine that cannot keep up gets more.</summary>
    const int LeastAhead = Mixer.Rate * 30 / 1000, MostAhead = 3 * LeastAhead;
    const int FrameBytes = 2 * sizeof(float);
    const double WindowSeconds = 0.25;
    /// <summary>Seconds without taking any sound after which a device counts as gone.</summary>
    const double LongestSilence = 2;

    readonly Mixer mixer;
    readonly SDL_AudioStream* stream;
    readonly Thread thread;
    readonly int deviceFrames;
    volatile bool ends;
    long lastTaken;
    double lastTakenAt = Now;

    // The device takes its sound in bites. The highest line through them is when each bite begins to be heard.
    double windowEnd, highest = double.MinValue, highestBefore = double.MinValue, line;

    Speaker(Mixer mixer, SDL_AudioStream* stream)
    {
        this.mixer = mixer;
        this.stream = stream;
        SDL_AudioSpec spec;
        int frames;
        deviceFrames = SDL_GetAudioDeviceFormat(SDL_GetAudioStreamDevice(stream), &spec, &frames) && spec.freq > 0
            ? (int)((long)frames * Mixer.Rate / spec.freq)
            : 0;
        Volatile.Write(ref line, mixer.Frame - Now * Mixer.Rate);
        thread = new Thread(Supply) { Name = "sound", IsBackground = true, Priority = ThreadPriority.Highest };
        thread.Start();
    }

    /// <summary>Null while the machine has nothing to play on.</summary>
    public static Speaker? Open(Mixer mixer)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        if ((SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) & SDL_InitFlags.SDL_INIT_AUDIO) == 0
            && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = HasDevice ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, null, 0) : null;
        if (stream == null)
        {
            // Next time another sound system may answer.
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return null;
        }
        var speaker = new Speaker(mixer, stream);
        SDL_ResumeAudioStreamDevice(stream);
        return speaker;
    }

    static bool HasDevice
    {
        get
        {
            int count;
            SDL_free(SDL_GetAudioPlaybackDevices(&count));
            return count > 0;
        }
    }

    /// <summary>The mixer's frame that is heard now.</summary>
    public double HeardFrame => Volatile.Read(ref line) + Now * Mixer.Rate - deviceFrames;

    /// <summary>The frame up to which the device has taken its sound.</summary>
    public long TakenFrame => mixer.Frame - SDL_GetAudioStreamQueued(stream) / FrameBytes;
    public int DeviceFrames => deviceFrames;

    /// <summary>The device takes no sound any more, or the machine has lost its last one: look for another.</summary>
    public bool IsGone { get; private set; }

    /// <summary>How often the device asked for more than there was.</summary>
    public int Gaps { get; private set; }

    public void Dispose()
    {
        ends = true;
        thread.Join();
        SDL_DestroyAudioStream(stream);
    }

    static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    void Supply()
    {
        Span<float> block = stackalloc float[Mixer.Block * 2];
        bool hasPlayed = false;
        int ahead = LeastAhead;
        while (!ends)
        {
            int queued = SDL_GetAudioStreamQueued(stream) / FrameBytes;
            Measure(mixer.Frame - queued);
            if (queued == 0 && hasPlayed)
            {
                Gaps++;
                ahead = Math.Min(ahead + Mixer.Block, MostAhead);
            }
            hasPlayed = queued > 0;
            if (queued >= ahead)
            {
                SDL_DelayNS(2_000_000);
                continue;
            }
            mixer.Render(block);
            fixed (float* samples = block) SDL_PutAudioStreamData(stream, (nint)samples, block.Length * sizeof(float));
        }
    }

    void Measure(long taken)
    {
        double now = Now, offset = taken - now * Mixer.Rate;
        if (taken != lastTaken) (lastTaken, lastTakenAt) = (taken, now);
        if (now > windowEnd)
        {
            windowEnd = now + WindowSeconds;
            (highestBefore, highest) = (highest, double.MinValue);
            IsGone = now - lastTakenAt > LongestSilence || !HasDevice;
        }
        highest = Math.Max(highest, offset);
        Volatile.Write(ref line, Math.Max(highest, highestBefore));
    }
}
