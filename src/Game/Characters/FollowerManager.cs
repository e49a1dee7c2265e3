namespace Skeinvale;

/// <summary>The line of neighbours behind the main player: each follows the one ahead.</summary>
public sealed class FollowerManager : Component, IPhysicsStep
{
    readonly List<NPC> followers = [];
    BodyMovement leader = null!;

    /// <summary>Whoever is the main player now; null while nobody plays.</summary>
    public static FollowerManager? OfMainPlayer =>
        PlayerManager.MainPlayer is { } leader ? leader.Object.Get<FollowerManager>() ?? leader.Object.Add<FollowerManager>() : null;

    public IReadOnlyList<NPC> Followers => followers;
    /// <summary>Where the leader went: the way for whoever finds no other.</summary>
    public Trail Trail { get; } = new();

    protected override void Created()
    {
        leader = Object.Get<BodyMovement>()!;
        Listen(leader.onRespawn, ForceRemoveAllFollowers);
    }

    public void PhysicsStep()
    {
        if (followers.Count > 0) Trail.Note(leader.Rb.Position, leader.Rb.Rotation, leader.State == BodyMovement.MovementState.Walking);
    }

    /// <summary>Who led them has gone.</summary>
    protected override void Destroyed() => ForceRemoveAllFollowers();

    public bool Contains(NPC follower) => followers.Contains(follower);

    /// <summary>1 for the first.</summary>
    public int PlaceInLine(NPC follower) => followers.IndexOf(follower) + 1;

    public Transform GetNextFollowTarget() => followers.Count > 0 ? followers[^1].Transform : Transform;

    public void AddFollower(NPC follower)
    {
        if (!Contains(follower)) followers.Add(follower);
    }

    /// <summary>Those behind close the gap.</summary>
    public void RemoveFollower(NPC follower)
    {
        int gap = followers.IndexOf(follower);
        if (gap < 0) return;
        followers.RemoveAt(gap);
        if (gap < followers.Count) followers[gap].SetFollowTarget(gap > 0 ? followers[gap - 1].Transform : Transform);
    }

    public void ForceRemoveAllFollowers()
    {
        foreach (var follower in followers)
            if (follower.IsAlive()) follower.OnPlayerRespawned();
        followers.Clear();
        Trail.Clear();
    }
}
