namespace Skeinvale;

/// <summary>Moves a spider: it walks on every surface, jumps, glides and lands.</summary>
/// <remarks>
/// <see cref="Frame"/> and <see cref="PhysicsStep"/> tell what happens when. Whatever has a state of its own is a class of its own in
/// this folder. The rest is in two files: Life (how it begins, comes back elsewhere, and ends) and Facts (what a template wires up, and
/// others ask).
/// </remarks>
public sealed partial class BodyMovement : Component, IFrame, IPhysicsStep, ILateFrame, IContacts
{
    // Where to?
    internal MoveHand Hand { get; }                     // what the player wants
    internal WalkIntent Intent { get; }                 // where it goes now
    internal Sprint Sprint { get; }
    internal Attention Attention { get; }               // to whoever is near, or speaks
    internal Elbowroom Elbowroom { get; }               // beside whom it stands in

    // On the ground.
    public Feelers Feelers { get; }                     // what is there to stand on?
    public Footing Footing { get; }                     // what it stands on
    public Stance Stance { get; }                       // how it should stand there next
    public PushedWeight PushedWeight { get; }           // what it pushes along
    public LandingMomentum LandingMomentum { get; }     // speed that is not from its legs
    internal Brink Brink { get; }                       // an edge to be careful on
    readonly Hindrance hindrance;                       // what stops it
    readonly Burial burial;                             // it was pressed into something
    readonly Gap gap;                                   // to step over
    readonly Hem hem;                                   // to step off

    // In the air, and in water.
    internal JumpButton JumpButton { get; } = new();
    internal TakeOff TakeOff { get; }
    public HeldJump HeldJump { get; }                   // the longer, the higher
    public Flight Flight { get; }
    public Parachute Parachute { get; }
    public Ricochet Ricochet { get; }                   // off walls, in a fast swing
    internal Landing Landing { get; }
    public Diving Diving { get; }
    readonly LongFlight longFlight;                     // an achievement

    // What is seen and heard of it.
    internal Onlookers Onlookers { get; }
    internal BodySize Size { get; }
    public SeenPose SeenPose { get; }
    public BallOfWool BallOfWool { get; }               // stands in for it
    public FootSounds FootSounds { get; }

    // What befalls it.
    public SafePlace SafePlace { get; }                 // it comes back there
    public PotionPowers PotionPowers { get; }
    public Critter Critter { get; }                     // another animal to be
    public Follower Follower { get; }                   // after a friend; only spiders of the house
    public Slumber Slumber { get; }                     // while everybody is far; only they, too
    public WebCarryLog WebCarryLog { get; }
    readonly ChangedChoices changedChoices;             // in the settings

    /// <summary>Where the player's hand leads, and what is seen and heard of that.</summary>
    public void Frame()
    {
        if (GameController.CurrentState == GameController.GameState.Paused)
        {
            Hand.LetGoOfStick();
            return;
        }
        if (isPlayer)
        {
            Hand.ReadStick();
            Size.Keep();
            Diving.DryOff();
            FootSounds.Walk(Footing.Material);
            Hand.Steer();
            SafePlace.Watch();
            burial.Watch();
            longFlight.Measure();
        }
        Onlookers.Count();
        BallOfWool.LookFromAfar();
        BallOfWool.Roll();
        if (visualRoot != null) SeenPose.Drive(visualRoot);
    }

    /// <summary>It walks or flies a little further.</summary>
    public void PhysicsStep()
    {
        changedChoices.Notice();
        if (GameController.CurrentState == GameController.GameState.Paused) return;
        if (isPlayer) Graphics.SetGlobal(PlayerPosition, new Vector4(rb.Position, 0));
        else if (!isWardrobeSpider && Slumber.GoesOn()) return;
        WebCarryLog.BeginStep();
        if (rb.IsKinematic) return;

        if (State is MovementState.Walking or MovementState.Emote) PerformWalking();
        else if (State == MovementState.Jumping) PerformJumping();

        if (State != MovementState.Jumping)
        {
            SeenPose.FollowBody();
            Ricochet.Disarm();
        }
        SeenPose.EndStep();
        WebCarryLog.EndStep();
    }

    void PerformWalking()
    {
        if (JumpButton.Take())
        {
            TakeOff.Jump();
            return;
        }
        if (isPlayer)
        {
            PushedWeight.Feel();
            Brink.Feel();
        }
        else WalkByItself();
        Sprint.Decide();
        LandingMomentum.RunDown();
        if (MoveVector != default) Stance.Stir();
        else Stance.ComeToRest();
        if (MoveVector.Y != 0) IsMovingForward = MoveVector.Y > 0;

        // A spider of the house that stands well needs to feel for nothing.
        bool mayRest = !isPlayer && Feelers.HitAmount > 0 && Stance.IsUpright && !Footing.IsLoose
            && Intent.IsNone && !WebTouched && !Footing.GroundTargetOrphaned;
        bool climbsLoose = hindrance.Climb();
        if (hindrance.LeapOver() || gap.LeapOver() || hem.StepOff()) return;
        WebCarryLog.Feels = !mayRest;
        if (!mayRest) Footing.Find(isLanding: climbsLoose);

        bool isLost = !isPlayer && Footing.GroundTargetOrphaned && Feelers.HitAmount > 0;
        if (isLost && Vector3.Distance(Feelers.HitPoint, rb.Position) > groundSnapDistance) Footing.Leave();
        if (isPlayer && SafePlace.DiesHere()) return;
        if (Feelers.HitAmount == 0) TakeOff.Fall();
        else
        {
            if (!mayRest) Stance.Renew();
            Stance.MoveThere();
            Footing.Press();
        }
    }

    /// <summary>A spider of the house faces guests, or goes after a friend.</summary>
    void WalkByItself()
    {
        if (Attention.TurnsToSpeaker) return;
        switch (IsDragged ? PlayerInteraction.None : playerInteraction)
        {
            case PlayerInteraction.LookAt:
                // During a talk it stays turned to whoever it was told to face, but it ends a turn that it has begun.
                if (GameController.CurrentState != GameController.GameState.Dialogue || MoveVector != default) Attention.LookAtSomething();
                break;
            // Whoever was on its way stays for the talk, and does not turn its back.
            case PlayerInteraction.Follow when FollowTarget.IsAlive() && Attention.Speaker == null:
                Follower.Follow(FollowTarget.Position - rb.Position);
                break;
            case PlayerInteraction.Follow or PlayerInteraction.None:
                Intent.StandStill();
                break;
        }
    }

    void PerformJumping()
    {
        Stance.Stir();
        Flight.CountDown();
        if (Flight.MayStillJump && JumpButton.Take())
        {
            TakeOff.Jump();
            return;
        }
        Ricochet.Arm();
        Flight.LookAhead();
        HeldJump.Push();
        Parachute.Glide(JumpButton, rises: HeldJump.GoesOn, Flight.IsNearGround);
        Flight.Steer(Hand.Stick);
        Flight.TurnFeet();
        Stance.BeginFrom(SeenPose.Upright);
        if (Flight.MayLand && Ricochet.LetsLand(Flight.IsTouching())) Landing.Perform();
    }

    public void ResetAllLegs() => masterLegController.ResetAllLegs(instant: false);

    /// <summary>Puts the feet down anew, then goes on in another state.</summary>
    public IEnumerator<Wait> ResetLegs(MovementState after)
    {
        State = MovementState.ResetLegs;
        ResetAllLegs();
        yield return Wait.Seconds(0.05f);
        if (State == MovementState.ResetLegs) State = after;    // it may have been thrown off meanwhile
    }

    public void LateFrame() => Parachute.Tilt();

    public void ContactBegan(in Contact contact) => Ricochet.Sound(contact);
}
