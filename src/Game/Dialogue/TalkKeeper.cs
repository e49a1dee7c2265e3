namespace Skeinvale;

/// <summary>
/// Ends a talk that can't go on: the partner or the player was carried off, or a friend joined, and the story talks to one spider. The next
/// press begins it anew.
/// </summary>
public sealed class TalkKeeper : Component, IFrame
{
    const float MostApart = 8;      // units that the two may get further apart than they were

    SceneObject? partner;
    float apart;

    protected override void Enabled()
    {
        Listen(Dialogue.OnStarted, Begin);
        Listen(PlayerManager.OnLocalPlayersChanged, EndAmongSeveral);
    }

    public void Frame()
    {
        if (partner == null) return;
        if (!Dialogue.IsRunning) partner = null;
        else if (!partner.IsAlive() || !partner.IsActiveInScene || Apart > apart + MostApart) Dialogue.BreakOff();
    }

    float Apart =>
        PlayerManager.MainPlayer is { } player && partner.IsAlive() ? Vector3.Distance(player.Rb.Position, partner.Transform.Position) : 0;

    void Begin()
    {
        partner = Dialogue.Partner;
        apart = Apart;
    }

    static void EndAmongSeveral()
    {
        if (Dialogue.IsRunning && PlayerManager.Instance is not { LocalPlayerCount: 1 }) Dialogue.BreakOff();
    }
}
