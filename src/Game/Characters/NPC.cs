namespace Skeinvale;

/// <summary>
/// A neighbour on legs: it joins the line behind the player who comes near, and otherwise keeps to the place where it belongs.
/// </summary>
public class NPC : Component, INPC, ITriggers, IFrame
{
    public bool followInfinitely;           // only a fall of the player's parts them
    public float distanceInLine = 3;        // units to whoever walks ahead
    public float distanceToPlace = 1.2f;
    public bool staysHome;                  // too tired to come along
    /// <summary>Where it belongs; where it stands at first when nobody says.</summary>
    public Transform? place;

    public readonly Signal onPlayerRespawn = new();
    /// <summary>It has joined the line.</summary>
    public readonly Signal onFollowing = new();
    /// <summary>Meets the ranges of players.</summary>
    public Collider notices = null!;

    readonly List<Collider> visitors = [];  // the ranges of players that touch it
    bool isSetDown;
    float callDistance;                     // units; on the way home there is nobody to call for

    protected BodyMovement Body { get; private set; } = null!;

    /// <summary>Whether it walks behind the player.</summary>
    public bool IsFollowing => FollowerManager.OfMainPlayer?.Contains(this) ?? false;
    public bool HasVisitor => visitors.Count > 0;

    protected override void Created()
    {
        Body = Object.GetAbove<BodyMovement>()!;
        callDistance = Body.Follower.waitForMeActivateDistance;
        Listen(Body.onRespawn, () => { if (!isSetDown) StopFollowing(); });
    }

    protected override void FirstFrame()
    {
        if (place == null)
        {
            place = Object.Home!.Object.Add($"{Object.Name}'s place").Transform;
            place.SetWorld(Transform.Position, Transform.Rotation);
        }
        GoToPlace();
    }

    protected override void Destroyed() => FollowerManager.OfMainPlayer?.RemoveFollower(this);

    /// <summary>Only a player's range counts, not the body that has it.</summary>
    bool IgnoreCollision(in Touch touch) =>
        touch.Own != notices || touch.Other.Object is not { Tag: PlayerTag.Name, Name: "SpiderInteraction" };

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (IgnoreCollision(touch) || visitors.Contains(touch.Other)) return;
        visitors.Add(touch.Other);
        if (visitors.Count == 1) VisitorCame(touch.Other);
    }

    void ITriggers.TriggerLeft(in Touch touch)
    {
        if (!IgnoreCollision(touch) && visitors.Remove(touch.Other) && visitors.Count == 0) VisitorLeft();
    }

    public virtual void Frame()
    {
        // A player who stops playing takes no leave.
        if (visitors.Count == 0 || visitors.RemoveAll(static range => !range.IsAlive()) == 0 || visitors.Count > 0) return;
        VisitorLeft();
    }

    protected virtual void VisitorCame(Collider range)
    {
        if (Body.CanFollow && !staysHome) StartFollowing();
    }

    protected virtual void VisitorLeft()
    {
        if (!followInfinitely && Body.CanFollow) StopFollowing();
    }

    public void SetFollowTarget(Transform? target) => Body.FollowTarget = target;

    public void StartFollowing()
    {
        if (FollowerManager.OfMainPlayer is not { } line || line.Contains(this)) return;
        Body.SetPlayerInteraction(BodyMovement.PlayerInteraction.Follow);
        Body.Follower.MinFollowDistance = distanceInLine;
        Body.Follower.waitForMeActivateDistance = callDistance;
        SetFollowTarget(line.GetNextFollowTarget());
        line.AddFollower(this);
        onFollowing.Raise();
    }

    /// <summary>Out of the line, and home.</summary>
    public void StopFollowing()
    {
        FollowerManager.OfMainPlayer?.RemoveFollower(this);
        GoToPlace();
    }

    public void StartLookingAtPlayer() => Body.SetPlayerInteractionToLookAt();

    public virtual void ContinueDailyRoutine() => GoToPlace();

    public void OnPlayerRespawned()
    {
        ContinueDailyRoutine();
        onPlayerRespawn.Raise();
    }

    protected virtual void GoToPlace()
    {
        Body.SetPlayerInteraction(BodyMovement.PlayerInteraction.Follow);
        Body.Follower.MinFollowDistance = distanceToPlace;
        Body.Follower.waitForMeActivateDistance = float.MaxValue;
        SetFollowTarget(place);
    }

    /// <summary>From now on it belongs there, and is there at once.</summary>
    public void Settle(Vector3 at, Quaternion turned)
    {
        Object.GetBelow<InteractableDialogue>()?.Reset();       // nobody is offered a talk with who has left
        place!.SetWorld(at, turned);
        Body.Respawn(at, turned);
    }

    /// <summary>Puts it somewhere else without taking it away from whom it follows.</summary>
    public void SetDown(Vector3 at, Quaternion turned)
    {
        // Or it hung there for ever on the thread that pulled it.
        Object.Get<Lifeline>()?.LetGo();
        var target = Body.FollowTarget;
        isSetDown = true;
        Body.Respawn(at, turned);
        isSetDown = false;
        SetFollowTarget(target);
    }
}
