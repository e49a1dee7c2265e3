namespace Skeinvale.Engine;

/// <summary>A sound that its owner starts, steers and stops. After Release it does nothing, and says nothing.</summary>
public sealed class SoundInstance
{
    readonly SoundDesk desk;
    readonly BeatQueue beats = new();
    List<(string Name, float Value, string? Label)>? early;
    SoundEvent? played;
    float[] values = [];
    int starts;
    bool isStopping, isReleased;
    float startsAt;
    volatile int ended;

    internal SoundInstance(SoundDesk desk, string path)
    {
        this.desk = desk;
        Path = path;
        Resolve();
    }

    public string Path { get; }

    /// <summary>Started, not stopped and not yet at its end.</summary>
    public bool IsPlaying => ended != starts && !isStopping;
    /// <summary>Nothing of it is heard any more, not even its fade.</summary>
    public bool IsSilent => ended == starts;
    public bool IsPaused { get; set; }
    public float Volume { get; set; } = 1;
    /// <summary>The sound comes from here, wherever it goes.</summary>
    public Transform? Follows { get; set; }
    /// <summary>Where it comes from when it follows nothing.</summary>
    public Vector3? Place { get; set; }

    /// <summary>Where in the sound the listener is.</summary>
    public float Seconds
    {
        get => IsSilent ? startsAt : Math.Max(0, (float)((desk.HeardFrame - Origin) / Mixer.Rate));
        set
        {
            if (IsPlaying) desk.Send(new SoundOrder(OrderKind.Seek) { Instance = this, Serial = starts, Seconds = value });
            else startsAt = value;
        }
    }

    /// <summary>From the beginning, also when it plays.</summary>
    public void Start()
    {
        if (isReleased) return;
        if (!Resolve())
        {
            desk.Wanted(Path);
            return;
        }
        starts++;
        isStopping = false;
        if (Follows.IsAlive()) Place = Follows.Position;
        desk.Send(new SoundOrder(OrderKind.Start) { Event = played, Instance = this, Serial = starts, Seconds = startsAt });
        startsAt = 0;
    }

    public void Stop(bool fade = true)
    {
        if (isReleased || IsSilent) return;
        isStopping = true;
        desk.Send(new SoundOrder(fade ? OrderKind.Stop : OrderKind.Cut) { Instance = this, Serial = starts });
    }

    /// <summary>Gives it back. What plays goes on to its end.</summary>
    public void Release() => isReleased = true;

    public void Set(string parameter, float value) => Set(parameter, value, null);
    public void Set(string parameter, string label) => Set(parameter, 0, label);

    public float Get(string parameter) => played?.IndexOf(parameter) is int index and >= 0 ? values[index] : 0;

    /// <summary>The next beat heard since the last call.</summary>
    public bool NextBeat(out Beat beat) => beats.Take(desk.HeardFrame, out beat);

    internal float[] Values => values;
    internal BeatQueue Beats => beats;

    /// <summary>The mixer's frame at which the sound began, or would have, had it never paused.</summary>
    internal double Origin { get; set; }

    /// <summary>What the mixer makes of it now.</summary>
    internal Performance? Current { get; set; }

    /// <summary>Keeps the place of what it follows; false when there is nothing left to do.</summary>
    internal bool Track()
    {
        if (Follows.IsAlive()) Place = Follows.Position;
        return !IsSilent;
    }

    internal void End(int serial) => ended = Math.Max(ended, serial);

    void Set(string parameter, float value, string? label)
    {
        if (isReleased) return;
        if (played == null && !Resolve())
        {
            Remember(parameter, value, label);
            return;
        }
        int index = played!.IndexOf(parameter);
        if (index < 0) return;
        if (label != null) value = Array.IndexOf(played.Parameters[index].Labels, label);
        if (value >= 0 || label == null) values[index] = value;
    }

    /// <summary>
    /// Its bank may still come. Apart from Set, which is called all the time: the question whether a name is this one takes memory.
    /// </summary>
    void Remember(string parameter, float value, string? label)
    {
        early ??= [];
        early.RemoveAll(set => set.Name == parameter);
        early.Add((parameter, value, label));
    }

    bool Resolve()
    {
        var found = desk.Find(Path);
        if (found == played) return found != null;
        played = found;
        if (found == null) return false;
        values = new float[found.Parameters.Count];
        for (int i = 0; i < values.Length; i++) values[i] = found.Parameters[i].Start;
        if (early == null) return true;
        foreach (var (name, value, label) in early) Set(name, value, label);
        early = null;
        return true;
    }
}
