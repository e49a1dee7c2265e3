namespace Skeinvale.Engine;

/// <summary>A channel of the mixing desk; what it does holds for everything that plays through it.</summary>
public sealed class Bus
{
    readonly SoundDesk desk;
    volatile Bus? under;
    volatile RoomEcho? echo, leftEcho;

    internal Bus(SoundDesk desk, string path, Bus? under)
    {
        this.desk = desk;
        this.under = under;
        Path = path;
    }

    public string Path { get; }
    public float Volume { get; set; } = 1;
    public bool IsMuted { get; set; }
    public bool IsPaused { get; set; }

    /// <summary>The room all of this is heard in; null in the open. The one before rings on until it is silent.</summary>
    public RoomEcho? Echo
    {
        get => echo;
        set
        {
            if (value == echo) return;
            (leftEcho, echo) = (echo, value);
        }
    }

    /// <summary>The bus this one flows into: by itself the one its path names. Null for the last.</summary>
    public Bus? Under
    {
        get => under;
        set
        {
            under = value;
            desk.SortBuses();
        }
    }

    /// <summary>Ends all sounds on this bus and below, each with its own fade.</summary>
    public void StopAll() => desk.Send(new SoundOrder(OrderKind.StopBus) { Bus = this });

    internal int Depth => under == null ? 0 : under.Depth + 1;

    /// <summary>Paused itself or by one it flows into.</summary>
    internal bool StandsStill
    {
        get
        {
            for (var bus = this; bus != null; bus = bus.under)
                if (bus.IsPaused) return true;
            return false;
        }
    }

    internal bool FlowsInto(Bus other)
    {
        for (var bus = this; bus != null; bus = bus.under)
            if (bus == other) return true;
        return false;
    }

    /// <summary>The mixer's side.</summary>
    internal readonly BusChannel Channel = new();

    internal void AddEcho(int frames)
    {
        leftEcho?.AddTo(Channel.Samples, frames, hears: false);
        echo?.AddTo(Channel.Samples, frames, hears: true);
    }
}

/// <summary>Where a bus collects its sound, and how it colours it.</summary>
internal sealed class BusChannel
{
    public readonly float[] Samples = new float[Mixer.Block * 2];
    float snapshotVolume = 1, snapshotCutoff = Mixer.FullCutoff;
    float volume = 1, cutoff = Mixer.FullCutoff;
    float left1, left2, right1, right2;

    public void Reset(bool isHeard)
    {
        (snapshotVolume, snapshotCutoff) = (1, Mixer.FullCutoff);
        if (isHeard) Array.Clear(Samples);
    }

    /// <summary>A snapshot holds this much, 0 to 1.</summary>
    public void Turn(in BusChange change, float strength)
    {
        snapshotVolume *= 1 + (change.Volume - 1) * strength;
        // Halfway between two cutoffs is halfway for the ear.
        float cutoff = Mixer.FullCutoff * MathF.Pow(change.Cutoff / Mixer.FullCutoff, strength);
        snapshotCutoff = MathF.Min(snapshotCutoff, cutoff);
    }

    /// <summary>Volume and filter glide towards what they should be, over a block.</summary>
    public void Finish(float wantedVolume, int frames, float[]? into)
    {
        float step = (wantedVolume * snapshotVolume - volume) / frames, gain = volume;
        volume = wantedVolume * snapshotVolume;
        cutoff += (snapshotCutoff - cutoff) * 0.25f;
        bool filters = cutoff < Mixer.FullCutoff * 0.95f;
        float share = Mixer.FilterShare(cutoff);
        for (int i = 0; i < frames * 2; i += 2, gain += step)
        {
            float left = Samples[i] * gain, right = Samples[i + 1] * gain;
            if (filters)
            {
                left1 += share * (left - left1);
                left2 += share * (left1 - left2);
                right1 += share * (right - right1);
                right2 += share * (right1 - right2);
                (left, right) = (left2, right2);
            }
            (Samples[i], Samples[i + 1]) = (left, right);
            if (into == null) continue;
            into[i] += left;
            into[i + 1] += right;
        }
        if (!filters) (left1, left2, right1, right2) = (0, 0, 0, 0);
    }
}
