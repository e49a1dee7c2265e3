namespace Skeinvale.Engine;

/// <summary>A channel of the mixing desk; what it does holds for everything that plays through it.</summary>
public sealed class Bus
{
    internal Bus(string path) => Path = path;

    public string Path { get; }
    public float Volume { get; set; } = 1;
    public bool IsMuted { get; set; }
    public bool IsPaused { get; set; }

    /// <summary>Ends all sounds on this bus and below, each with its own fade.</summary>
    public void StopAll() { }
}
