namespace Skeinvale;

/// <summary>Tells when a player's body touches a neighbour who is not coming along yet.</summary>
public sealed class FollowTrigger : Component, ITriggers
{
    public readonly Signal OnFollow = new();

    INPC? npc;

    protected override void FirstFrame() => npc = Transform.Parent!.Object.GetBelow<INPC>();

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.IsPlayer() && npc is { IsFollowing: false }) OnFollow.Raise();
    }
}
