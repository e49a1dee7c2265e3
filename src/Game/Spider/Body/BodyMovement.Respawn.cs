namespace Skeinvale;

// Getting back on its feet somewhere else, and what a spider does when nobody steers it.
public sealed partial class BodyMovement
{
    const float FallOutHeight = -50;

    public float respawnInterval;          // seconds between two memories of a safe place
    public float minRespawnHeight;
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

    Vector3 respawnPosition;
    Quaternion respawnRotation = Quaternion.Identity;
    float respawnTimer;
    bool followSettled, climbsDown, canSayWaitForMe, lookAtCoroutineActive;

    public Transform? FollowTarget { get; set; }
    public float MinFollowDistance { get => minFollowDistance; set => minFollowDistance = value; }
    public float FollowCatchUpDistance => followCatchUpDistance;
    public bool CanFollow => playerInteraction == PlayerInteraction.Follow;
    public PlayerInteraction GetPlayerInteraction => playerInteraction;

    public void SetPlayerInteraction(PlayerInteraction interaction) => playerInteraction = interaction;
    public void SetPlayerInteractionToLookAt() => playerInteraction = PlayerInteraction.LookAt;
    public void SetLookAtTargetTransform(Transform target) => lookAtTargetTransform = target;

    public void SetRespawnPosition(Transform place) => (respawnPosition, respawnRotation) = (place.Position, place.Rotation);
    public void SetRespawnPositionToCurrentPosition() => SetRespawnPosition(targetTransform);

    /// <summary>Back to a place, or to the last safe one.</summary>
    public void Respawn(Transform? place)
    {
        if (place.IsAlive()) SetRespawnPosition(place);
        Respawn(respawnPosition, respawnRotation);
    }

    public void Respawn(Vector3 position, Quaternion rotation)
    {
        FollowTarget = null;
        State = MovementState.Walking;
        landingMomentum = 0;
        heldWay = default;
        DisarmRicochet();
        ResetParachute();
        DetachFromGround();
        rb.IsKinematic = true;
        rb.UseGravity = false;
        rb.Teleport(position, rotation);
        StillPicture(rotation);
        if (visualRoot != null) visualRoot.SetWorld(position, rotation);
        if (ballScaler != null) ballScaler.LocalRotation = Quaternion.Identity;
        lastRotation = rotation;

        masterLegController.LandingTimer = landingTime;
        masterLegController.State = MasterLegController.LegState.Landing;
        masterLegController.ResetAllLegs(instant: true);

        movementTimer = movementStopTime;
        rb.IsKinematic = false;
        rb.Velocity = rb.AngularVelocity = default;
        jumpPressed = jumpHeld = false;
        LeaveAllWater();
        if (FindGround(isLanding: false))
        {
            CalculateTargetPosition();
            CalculateTargetRotation();
        }
        onRespawn.Raise();
    }

    void WatchForFalls()
    {
        if (rb.Position.Y <= FallOutHeight)
        {
            if (OwnerContext is not { } owner || owner.PlayerState == PlayerState.Respawn) return;
            GameController.Instance?.RespawnPlayer(owner, null);
            AchievementEvents.JumpIntoVoid();
        }
        respawnTimer -= Time.Delta;
        if (respawnTimer > 0) return;
        respawnTimer = respawnInterval;
        if (State == MovementState.Walking && !targetRigidbody.IsAlive() && IsSafeGround()) SetRespawnPositionToCurrentPosition();
    }

    bool IsSafeGround() => hitAmount > 0 && rb.Position.Y > minRespawnHeight && !isUnderwater && targetTransform.Parent?.Object.Tag != "Web";

    void NpcWalk()
    {
        if (lookAtCoroutineActive) return;
        switch (playerInteraction)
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
            LookAtTarget.Player => (PlayerManager.MainPlayer.OrNull()?.rb.Position ?? rb.Position + Forward) - rb.Position,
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
        if (followSettled) moveVector = default;
        else
        {
            float haste = followCatchUpDistance > 0.0001f ? Math.Clamp((distance - minFollowDistance) / followCatchUpDistance, 0, 1) : 1;
            // On the side of a thing that faces its friend no way leads nearer: it climbs down first.
            var way = offset.OnPlane(Up);
            climbsDown = Up.Y < 0.9f && Degrees(way, offset) > (climbsDown ? 45 : 70);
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

    /// <summary>Turns to a speaker, and stays so until the talk is over.</summary>
    public void OnStartDialogue(Vector3 speaker)
    {
        if (!lookAtCoroutineActive) Run(FaceSpeaker(speaker));
    }

    IEnumerator<Wait> FaceSpeaker(Vector3 speaker)
    {
        if (IsFacing(speaker - rb.Position))
        {
            moveVector = default;
            yield break;
        }
        lookAtCoroutineActive = true;
        if (ball != null) Tween.TurnLocal(ball, Quaternion.Identity, 1);
        do
        {
            TurnTowards(speaker - rb.Position);
            yield return Wait.Frame;
        }
        while (!IsFacing(speaker - rb.Position) && GameController.CurrentState == GameController.GameState.Dialogue);
        lookAtCoroutineActive = false;
        moveVector = default;
        masterLegController.ResetAllLegs(instant: false);
    }

    /// <summary>Puts the feet down anew, then goes on in another state.</summary>
    public IEnumerator<Wait> ResetLegs(MovementState after)
    {
        State = MovementState.ResetLegs;
        masterLegController.ResetAllLegs(instant: false);
        yield return Wait.Seconds(0.05f);
        State = after;
    }

    public void ResetAllLegs() => masterLegController.ResetAllLegs(instant: false);
}
