namespace Skeinvale;

// Where it wants to go, how fast, and how it really moves.
public sealed partial class BodyMovement
{
    public float movementSpeed;             // units per second
    public float movementBoostFactor;       // while sprinting
    public float movementUnderwaterFactor = 0.5f;
    public float groundSnapDistance = 0.5f; // units at which a spider of the house lets go of ground that is gone

    public bool FollowingTarget => !isPlayer && playerInteraction == PlayerInteraction.Follow && FollowTarget.IsAlive();
    public bool DirectMovementActive =>
        FirstPersonActive || FollowingTarget || Critter.CentipedeModeActive || OwnControlSettings.DirectMovement;
    public bool DirectMovementNow => DirectMovementActive && !intent.TurnsOnly;

    internal Vector3 Up => Vector3.Transform(Vector3.UnitY, rb.Rotation);
    internal Vector3 Forward => Vector3.Transform(Vector3.UnitZ, rb.Rotation);
    internal Vector3 Right => Vector3.Transform(Vector3.UnitX, rb.Rotation);
    /// <summary>1 when the body stands square on its surface.</summary>
    public float GroundAlignment => Vector3.Dot(Up, targetTransform.Up);

    internal bool IsMovingForward { get; private set; } = true;
    public Vector2 MoveVector => intent.Vector;
    public float MovementBoostFactor => movementBoostFactor;
    public bool IsSprinting => sprint.IsOn;
    /// <summary>A spider of the house sprints when this one does.</summary>
    public BodyMovement? SprintSource { get; set; }

    public float SpeedFactor =>
        (sprint.IsOn ? movementBoostFactor : 1) * (Diving.IsUnderwater ? movementUnderwaterFactor : 1)
        * PotionPowers.Speed * PushedWeight.Pace * Brink.Pace;
    internal float WalkingSpeed => movementSpeed * SpeedFactor;

    public Vector3 MoveIntent =>
        !DirectMovementNow ? Forward * MoveVector.Y : MoveVector.LengthSquared() < 1e-6f ? default : intent.Way;
    public Vector3 MoveDirection => MoveIntent;
    public Vector3 FacingIntent => DirectMovementNow ? MoveIntent : Right * MoveVector.X + Forward * MoveVector.Y;
    public Vector3 TravelIntent => FacingIntent * WalkingSpeed + LandingMomentum.Velocity;
    public float SpeedScale => SpeedFactor + (movementSpeed > 0.0001f ? LandingMomentum.Speed / movementSpeed : 0);
    public float PlannedSpeed => MathF.Max(SurfaceSpeed, movementSpeed * SpeedScale * MoveIntent.Length());
    public Vector3 SurfaceVelocity => Footing.VelocityAt(rb.Position);
    public Vector3 VelocityAcrossSurface => rb.Velocity - SurfaceVelocity;
    public float SurfaceSpeed => VelocityAcrossSurface.OnPlane(Up).Length();
    public Vector3 SurfaceDirection
    {
        get
        {
            var across = VelocityAcrossSurface.OnPlane(Up);
            return across.LengthSquared() > 0.0001f ? Turn.Unit(across) : default;
        }
    }
    public Vector3 StepIntent => WalkingSpeed <= 0.0001f ? default : SurfaceDirection * Math.Clamp(SurfaceSpeed / WalkingSpeed, 0, 1);
    public bool MovingBySelf => moveInput.LengthSquared() > 0.1f || LandingMomentum.Speed > 0;

    /// <summary>Turns about the solid middle: a body that turned about its feet would swing into walls.</summary>
    internal void TurnTo(Quaternion rotation) => rb.Face(Quaternion.Normalize(rotation));
}
