namespace Skeinvale;

// What a spider of the house does by itself: it faces guests, follows a friend, and sleeps while everybody is far.
public sealed partial class BodyMovement
{
    public PlayerInteraction playerInteraction;
    public float minFollowDistance;        // units; a follower stops here
    public float followCatchUpDistance = 2;
    public float followResumeBand = 0.25f;
    public float waitForMeActivateDistance, waitForMeDeactivateDistance;
    public SoundEmitter? waitForMeSound;
    public float lookAtDistance;
    public LookAtTarget lookAtTarget;
    public Transform? lookAtTargetTransform;
    public float lookAtFactor = 2;
    public float lookAtTolerance = 1;      // units aside that still count as facing
    public float npcWakeDistance = 150;    // a sleeping spider wakes when the main player is nearer
    public float npcSleepDelay = 1;        // seconds of idling before it sleeps

    const float FollowPatience = 3;        // seconds without coming nearer

    bool followSettled, climbsDown, canSayWaitForMe, lookAtCoroutineActive;
    Vector3 followedTo, speaker;
    Conversation? heardIn;
    float nearestToFriend = float.MaxValue, patience;
    float npcSleepTimer;
    bool isAsleep;   // kept apart from the physics' own sleep: a kinematic body never reads as asleep there, and the spider would not wake

    public Transform? FollowTarget { get; set; }
    /// <summary>Somebody pulls it along: it walks nowhere of its own.</summary>
    public bool IsDragged { get; set; }
    public float MinFollowDistance { get => minFollowDistance; set => minFollowDistance = value; }
    public float FollowCatchUpDistance => followCatchUpDistance;
    public bool CanFollow => playerInteraction == PlayerInteraction.Follow;
    public PlayerInteraction GetPlayerInteraction => playerInteraction;

    public void SetPlayerInteraction(PlayerInteraction interaction) => playerInteraction = interaction;
    public void SetPlayerInteractionToLookAt() => playerInteraction = PlayerInteraction.LookAt;
    public void SetLookAtTargetTransform(Transform target) => lookAtTargetTransform = target;

    void NpcWalk()
    {
        if (lookAtCoroutineActive) return;
        switch (IsDragged ? PlayerInteraction.None : playerInteraction)
        {
            case PlayerInteraction.LookAt:
                // During a talk it stays turned to whoever it was told to face, but it ends a turn that it has begun.
                if (GameController.CurrentState != GameController.GameState.Dialogue || moveVector != default) LookAtSomething();
                break;
            case PlayerInteraction.Follow when FollowTarget.IsAlive():
                Follow(FollowTarget.Position - rb.Position);
                break;
            case PlayerInteraction.Follow or PlayerInteraction.None:
                moveVector = default;
                break;
        }
    }

    void LookAtSomething()
    {
        var offset = lookAtTarget switch
        {
            LookAtTarget.Player => (NearestPlayer()?.rb.Position ?? rb.Position + Forward) - rb.Position,
            LookAtTarget.TargetTransform => lookAtTargetTransform.IsAlive() ? lookAtTargetTransform.Position - rb.Position : Forward,
            _ => throw new ArgumentOutOfRangeException(nameof(lookAtTarget)),
        };
        if (ball != null) ball.LocalRotation = Quaternion.Identity;
        moveVector = default;
        if (offset.Length() >= lookAtDistance || IsFacing(offset)) return;
        TurnTowards(offset);
    }

    bool IsFacing(Vector3 offset) => Vector3.Dot(offset, Forward) > 0 && MathF.Abs(Vector3.Dot(offset, Right)) < lookAtTolerance;

    void TurnTowards(Vector3 offset)
    {
        moveVector = Shortened(new Vector2(Vector3.Dot(offset, Right) * lookAtFactor, 0));
        moveVectorTurnsOnly = true;
    }

    void Follow(Vector3 offset)
    {
        float distance = offset.Length();
        followSettled = distance <= minFollowDistance + (followSettled ? followResumeBand : 0);
        if (followSettled || HasGivenUp(offset)) moveVector = default;
        else
        {
            if (Up.Y < -0.5f && offset.Y < -minFollowDistance) jumpPressed = true;   // it hangs above its friend, and lets go
            float haste = followCatchUpDistance > 0.0001f ? Math.Clamp((distance - minFollowDistance) / followCatchUpDistance, 0, 1) : 1;
            // On the side of a thing that faces its friend no way leads nearer: it climbs down first.
            var way = offset.OnPlane(Up);
            climbsDown = Up.Y < 0.9f && Turn.Between(way, offset) > (climbsDown ? 45 : 70);
            way = Turn.Unit(climbsDown ? (-Vector3.UnitY).OnPlane(Up) : way);
            moveVector = new Vector2(Vector3.Dot(way, Right), Vector3.Dot(way, Forward)) * haste;
            moveIntentWorld = way * haste;
            moveVectorTurnsOnly = false;
        }
        if (distance > waitForMeActivateDistance && canSayWaitForMe)
        {
            canSayWaitForMe = false;
            waitForMeSound?.Play();
        }
        else if (distance < waitForMeDeactivateDistance) canSayWaitForMe = true;
    }

    /// <summary>
    /// No way may lead to a friend on the ceiling. Then it sits down until the friend moves on, instead of trembling on an edge.
    /// </summary>
    bool HasGivenUp(Vector3 offset)
    {
        var friend = rb.Position + offset;
        float distance = offset.Length();
        if (distance < nearestToFriend - 0.5f || Vector3.Distance(friend, followedTo) > 1)
            (followedTo, nearestToFriend, patience) = (friend, distance, FollowPatience);
        patience -= Time.Step;
        return patience < 0;
    }

    /// <summary>The place of whom it listens to, as long as the talk lasts.</summary>
    public Vector3? Speaker => heardIn != null && heardIn == Dialogue.Running ? speaker : null;

    Vector3 ToSpeaker => centipedeBody?.WithinNeck(speaker - rb.Position) ?? speaker - rb.Position;

    /// <summary>Turns to a speaker, and stays so until the talk is over.</summary>
    public void OnStartDialogue(Vector3 speaker)
    {
        // Also for a turn that has begun: whoever presses on quickly hears the next one already.
        (this.speaker, heardIn) = (speaker, Dialogue.Running);
        if (!lookAtCoroutineActive) Run(FaceSpeaker());
    }

    IEnumerator<Wait> FaceSpeaker()
    {
        if (IsFacing(ToSpeaker))
        {
            moveVector = default;
            yield break;
        }
        lookAtCoroutineActive = true;
        if (ball != null) Tween.TurnLocal(ball, Quaternion.Identity, 1);
        do
        {
            TurnTowards(ToSpeaker);
            yield return Wait.Frame;
        }
        while (!IsFacing(ToSpeaker) && GameController.CurrentState == GameController.GameState.Dialogue);
        lookAtCoroutineActive = false;
        moveVector = default;
        masterLegController.ResetAllLegs(instant: false);
    }

    BodyMovement? NearestPlayer()
    {
        if (PlayerManager.Instance is not { } players) return null;
        BodyMovement? nearest = null;
        foreach (var context in players.Contexts)
            if (context.Player.OrNull() is { } player && (nearest == null || AwaySquared(player) < AwaySquared(nearest))) nearest = player;
        return nearest;
    }

    float AwaySquared(BodyMovement player) => Vector3.DistanceSquared(player.rb.Position, rb.Position);

    /// <summary>A spider of the house that idles far from everybody costs nothing: its body stands still until the player comes.</summary>
    bool SleepsWhileAlone()
    {
        bool playerIsNear = NearestPlayer() is { } player && AwaySquared(player) <= npcWakeDistance * npcWakeDistance;
        if (isAsleep)
        {
            if (!playerIsNear) return true;
            isAsleep = false;
            rb.IsKinematic = false;
            return false;
        }
        bool maySleep = State == MovementState.Walking && moveVector.LengthSquared() < 1e-10f && !WebTouched && !FollowTarget.IsAlive()
            && targetRigidbody is not { IsKinematic: false } && !playerIsNear;
        if (!maySleep)
        {
            npcSleepTimer = 0;
            return false;
        }
        npcSleepTimer += Time.Step;
        if (npcSleepTimer < npcSleepDelay) return false;
        rb.Velocity = rb.AngularVelocity = default;
        rb.IsKinematic = true;
        isAsleep = true;
        return true;
    }
}
