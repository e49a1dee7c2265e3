namespace Skeinvale;

/// <summary>A gap to be crossed on threads. Whoever climbs round it has bridged nothing.</summary>
public sealed class BridgedGap : Component, IFrame
{
    /// <summary>Where only a thread leads.</summary>
    public Box air;
    public readonly Signal onBridged = new();

    public void Frame()
    {
        foreach (var player in PlayerManager.Instance!.Contexts)
        {
            if (player.Player is not { State: BodyMovement.MovementState.Walking, WebTouched: true } spider || !air.Contains(spider.Transform.Position)) continue;
            onBridged.Raise();
            IsEnabled = false;
            return;
        }
    }
}
