namespace Skeinvale.Engine;

internal enum OrderKind { Start, Stop, Cut, Seek, StopBus }

/// <summary>What the game asks of the mixer. Orders of one frame arrive together.</summary>
internal readonly record struct SoundOrder(OrderKind Kind)
{
    public SoundEvent? Event { get; init; }
    public SoundInstance? Instance { get; init; }
    /// <summary>Which start of the instance is meant.</summary>
    public int Serial { get; init; }
    public Vector3? Place { get; init; }
    public Bus? Bus { get; init; }
    public float Seconds { get; init; }
}
