namespace Skeinvale;

/// <summary>How a spider of the house walks after its friend, keeps its distance, and gives up where no way leads.</summary>
public sealed class Follower(BodyMovement spider)
{
    public float minFollowDistance;             // units; it stops here
    public float followCatchUpDistance = 2;     // units beyond that at which it hurries as fast as it can
    public float followResumeBand = 0.25f;      // units the friend may move before it gets up again
    public float waitForMeActivateDistance, waitForMeDeactivateDistance;
    public SoundEmitter? waitForMeSound;

    const float Patience = 3;                   // seconds without coming nearer

    readonly Courtesy courtesy = new(spider);
    bool isSettled, climbsDown, canSayWaitForMe;
    Vector3 followedTo;
    float nearestToFriend = float.MaxValue, patience;

    public float MinFollowDistance { get => minFollowDistance; set => minFollowDistance = value; }
    public float FollowCatchUpDistance => followCatchUpDistance;

    /// <param name="offset">From here to the friend.</param>
    internal void Follow(Vector3 offset)
    {
        float distance = offset.Length();
        isSettled = distance <= minFollowDistance + (isSettled ? followResumeBand : 0);
        if (isSettled || HasGivenUp(offset)) spider.Intent.StandStill();
        else
        {
            // It hangs above its friend, and lets go.
            if (spider.Up.Y < -0.5f && offset.Y < -minFollowDistance) spider.JumpButton.Tap();
            float late = distance - minFollowDistance;
            spider.Intent.Go(courtesy.Round(WayTo(offset)),
                haste: followCatchUpDistance > 0.0001f ? Math.Clamp(late / followCatchUpDistance, 0, 1) : 1);
        }
        Call(distance);
    }

    /// <summary>On the side of a thing that faces its friend no way leads nearer: it climbs down first.</summary>
    Vector3 WayTo(Vector3 offset)
    {
        var up = spider.Up;
        var way = offset.OnPlane(up);
        climbsDown = up.Y < 0.9f && Turn.Between(way, offset) > (climbsDown ? 45 : 70);
        return Turn.Unit(climbsDown ? (-Vector3.UnitY).OnPlane(up) : way);
    }

    /// <summary>
    /// No way may lead to a friend on the ceiling. Then it sits down until the friend moves on, instead of trembling on an edge.
    /// </summary>
    bool HasGivenUp(Vector3 offset)
    {
        var friend = spider.Rb.Position + offset;
        float distance = offset.Length();
        if (distance < nearestToFriend - 0.5f || Vector3.Distance(friend, followedTo) > 1)
            (followedTo, nearestToFriend, patience) = (friend, distance, Patience);
        patience -= Time.Step;
        return patience < 0;
    }

    /// <summary>Once each time it is left behind.</summary>
    void Call(float distance)
    {
        if (distance > waitForMeActivateDistance && canSayWaitForMe)
        {
            canSayWaitForMe = false;
            waitForMeSound?.Play();
        }
        else if (distance < waitForMeDeactivateDistance) canSayWaitForMe = true;
    }
}
