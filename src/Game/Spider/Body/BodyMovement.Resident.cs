namespace Skeinvale;

// What a spider of the house does by itself: it faces guests, follows a friend, and sleeps while everybody is far.
public sealed partial class BodyMovement
{
    public PlayerInteraction playerInteraction;
    public float lookAtDistance;
    public LookAtTarget lookAtTarget;
    public Transform? lookAtTargetTransform;
    public float lookAtFactor = 2;
    public float lookAtTolerance = 1;      // units aside that still count as facing
    public float talkDistance = 3.6f;      // units from a speaker to a player: both are seen whole

    public Transform? FollowTarget { get; set; }
    /// <summary>Somebody pulls it along: it walks nowhere of its own.</summary>
    public bool IsDragged { get; set; }
    public bool CanFollow => playerInteraction == PlayerInteraction.Follow;
    public PlayerInteraction GetPlayerInteraction => playerInteraction;

    public void SetPlayerInteraction(PlayerInteraction interaction) => playerInteraction = interaction;
    public void SetPlayerInteractionToLookAt() => playerInteraction = PlayerInteraction.LookAt;
    public void SetLookAtTargetTransform(Transform target) => lookAtTargetTransform = target;

    void NpcWalk()
    {
        if (attention.TurnsToSpeaker) return;
        switch (IsDragged ? PlayerInteraction.None : playerInteraction)
        {
            case PlayerInteraction.LookAt:
                // During a talk it stays turned to whoever it was told to face, but it ends a turn that it has begun.
                if (GameController.CurrentState != GameController.GameState.Dialogue || MoveVector != default) attention.LookAtSomething();
                break;
            case PlayerInteraction.Follow when FollowTarget.IsAlive():
                Follower.Follow(FollowTarget.Position - rb.Position);
                break;
            case PlayerInteraction.Follow or PlayerInteraction.None:
                StandStill();
                break;
        }
    }

    internal void StandStill() => intent.StandStill();

    /// <param name="haste">Share of its speed.</param>
    internal void Walk(Vector3 way, float haste) => intent.Go(way, haste);

    internal void TurnAside(float aside) => intent.TurnAside(aside);

    /// <summary>The place of whom it listens to, as long as the talk lasts.</summary>
    public Vector3? Speaker => attention.Speaker;

    /// <summary>Turns to a speaker, and stays so until the talk is over.</summary>
    public void OnStartDialogue(Vector3 speaker)
    {
        attention.Hear(speaker);
        if (!attention.TurnsToSpeaker) Run(attention.FaceSpeaker());
    }

    /// <summary>Nothing keeps it awake but a player nearby.</summary>
    internal bool IsIdle => State == MovementState.Walking && intent.IsNone && !WebTouched
        && !FollowTarget.IsAlive() && Footing.TargetRigidbody is not { IsKinematic: false };
}
