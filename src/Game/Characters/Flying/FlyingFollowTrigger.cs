namespace Skeinvale;

/// <summary>How near a player may come before a flying neighbour takes notice.</summary>
public sealed class FlyingFollowTrigger : Component, ITriggers
{
    public bool notifiesParent = true;

    readonly List<Collider> players = [];
    FlyingNPCHolder parent = null!;

    protected override void Created() => parent = Object.GetAbove<FlyingNPCHolder>()!;

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (!touch.Other.IsPlayer() || players.Contains(touch.Other)) return;
        players.Add(touch.Other);
        if (notifiesParent) parent.ContactBegan(touch.Other);
    }

    void ITriggers.TriggerLeft(in Touch touch)
    {
        if (!players.Remove(touch.Other)) return;
        players.RemoveAll(static gone => !gone.IsAlive());
        if (notifiesParent && players.Count == 0) parent.ContactEnded();
    }
}
