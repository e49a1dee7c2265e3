namespace Skeinvale;

/// <summary>Moves a spider: it walks on every surface, jumps, glides and lands.</summary>
/// <remarks>
/// <see cref="Frame"/> and <see cref="PhysicsStep"/> tell what happens when. Whatever begins and ends by itself is a class of its own in
/// this folder. The rest is in a file a topic: Input (what the hand does), Motion (how fast?), Jumping, Landing, Respawn, Presentation,
/// Resident (what the spiders of the house do), Life (how it begins and ends) and Facts (what a template sets, and others ask).
/// </remarks>
public sealed partial class BodyMovement : Component, IFrame, IPhysicsStep, ILateFrame, IContacts
{
    // Where to?
    readonly WalkIntent intent;                         // where it wants to go now
    readonly StickWay stickWay;                         // where the player's stick leads
    readonly Sprint sprint;
    readonly Attention attention;                       // to whoever is near, or speaks

    // On the ground.
    public Feelers Feelers { get; }                     // what is there to stand on?
    public Footing Footing { get; }                     // what it stands on
    public Stance Stance { get; }                       // how it should stand there next
    public PushedWeight PushedWeight { get; }           // what it pushes along
    public LandingMomentum LandingMomentum { get; }     // speed that is not from its legs
    internal Brink Brink { get; }                       // an edge to be careful on
    readonly Hindrance hindrance;                       // what stops it

    // In the air, and in water.
    internal JumpButton JumpButton { get; } = new();
    public HeldJump HeldJump { get; }                   // the longer, the higher
    public Flight Flight { get; }
    public Parachute Parachute { get; }
    public Ricochet Ricochet { get; }                   // off walls, in a fast swing
    public Diving Diving { get; }
    readonly LongFlight longFlight;                     // an achievement

    // What is seen and heard of it.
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

    /// <summary>Where the player's hand leads, and what is seen and heard of that.</summary>
    public void Frame()
    {
        if (GameController.CurrentState == GameController.GameState.Paused)
        {
            moveInput = default;
            return;
        }
        if (isPlayer)
        {
            ReadStick();
            HandleScale();
            Diving.DryOff();
            FootSounds.Walk(Footing.Material);
            FollowStick();
            WatchForFalls();
            longFlight.Measure();
        }
        IsWatched = HasSpectators();
        BallOfWool.LookFromAfar();
        BallOfWool.Roll();
        if (visualRoot != null) SeenPose.Drive(visualRoot);
    }

    /// <summary>It walks or flies a little further.</summary>
    public void PhysicsStep()
    {
        NoticeSettings();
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
            InitializeJump();
            return;
        }
        if (isPlayer)
        {
            PushedWeight.Feel();
            Brink.Feel();
        }
        else NpcWalk();
        sprint.Decide();
        LandingMomentum.RunDown();
        if (MoveVector != default) Stance.Stir();
        else Stance.ComeToRest();
        if (MoveVector.Y != 0) IsMovingForward = MoveVector.Y > 0;

        // A spider of the house that stands well needs to feel for nothing.
        bool mayRest = !isPlayer && Feelers.HitAmount > 0 && Stance.IsUpright && !Footing.IsLoose
            && intent.IsNone && !WebTouched && !Footing.GroundTargetOrphaned;
        bool climbsLoose = hindrance.Climb();
        if (hindrance.LeapOver()) return;
        WebCarryLog.Feels = !mayRest;
        if (!mayRest) Footing.Find(isLanding: climbsLoose);

        bool isLost = !isPlayer && Footing.GroundTargetOrphaned && Feelers.HitAmount > 0;
        if (isLost && Vector3.Distance(Feelers.HitPoint, rb.Position) > groundSnapDistance) Footing.Leave();
        if (isPlayer && DiesOnGround()) return;
        if (Feelers.HitAmount == 0) EnterJumpingState();
        else
        {
            if (!mayRest) Stance.Renew();
            Stance.MoveThere();
            Footing.Press();
        }
    }

    void PerformJumping()
    {
        Stance.Stir();
        Flight.CountDown();
        if (Flight.MayStillJump && JumpButton.Take())
        {
            InitializeJump();
            return;
        }
        Ricochet.Arm();
        Flight.LookAhead();
        HeldJump.Push();
        Parachute.Glide(JumpButton, rises: HeldJump.GoesOn, Flight.IsNearGround);
        Flight.Steer(moveInput);
        Flight.TurnFeet();
        Stance.BeginFrom(SeenPose.Upright);
        if (Flight.MayLand && Ricochet.LetsLand(Flight.IsTouching())) PerformLanding();
    }

    public void LateFrame() => Parachute.Tilt();

    public void ContactBegan(in Contact contact) => Ricochet.Sound(contact);
}
