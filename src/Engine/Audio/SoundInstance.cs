namespace Skeinvale.Engine;

/// <summary>A sound that its owner starts, steers and stops. After Release it does nothing, and says nothing.</summary>
public sealed class SoundInstance
{
    bool isReleased;

    internal SoundInstance(string path) => Path = path;

    public string Path { get; }
    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; set; }
    public float Volume { get; set; } = 1;
    /// <summary>Where in the sound the listener is.</summary>
    public float Seconds { get; set; }
    /// <summary>The sound comes from here, wherever it goes.</summary>
    public Transform? Follows { get; set; }

    public void Start() => IsPlaying = !isReleased;
    public void Stop(bool fade = true) => IsPlaying = false;

    /// <summary>Gives it back. What plays goes on to its end.</summary>
    public void Release() => isReleased = true;

    public void Set(string parameter, float value) { }
    public void Set(string parameter, string label) { }
    public float Get(string parameter) => 0;

    /// <summary>The next beat heard since the last call.</summary>
    public bool NextBeat(out Beat beat)
    {
        beat = default;
        return false;
    }
}
