namespace Skeinvale;

/// <summary>
/// A gap to be bridged: with one thread from side to side, or with several that somebody walks on. Whoever climbs round it has bridged
/// nothing.
/// </summary>
public sealed class BridgedGap : Component, IFrame
{
    /// <summary>Where only a thread leads, along x.</summary>
    public Box air;
    public readonly Signal onBridged = new();

    protected override void FirstFrame() => Listen(AchievementEvents.OnWebBuild, _ =>
    {
        if (IsEnabled && WebGraphManager.Instance!.WebThreadList.Any(Spans)) Finish();
    });

    public void Frame()
    {
        foreach (var player in PlayerManager.Instance!.Contexts)
        {
            if (player.Player is not { State: BodyMovement.MovementState.Walking, WebTouched: true } spider
                || !air.Contains(spider.Transform.Position))
                continue;
            Finish();
            return;
        }
    }

    bool Spans(WebThread thread)
    {
        Vector3 one = thread.WebJoints[0].Anchor.Position, other = thread.WebJoints[1].Anchor.Position;
        return MathF.Min(one.X, other.X) < air.Min.X && MathF.Max(one.X, other.X) > air.Max.X
            && air.Contains(Vector3.Lerp(one, other, (air.Center.X - one.X) / (other.X - one.X)));
    }

    void Finish()
    {
        IsEnabled = false;
        onBridged.Raise();
    }
}
