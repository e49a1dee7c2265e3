namespace Skeinvale;

// One physics step on a surface: where the spider should stand next, and the velocity that takes it there.
public sealed partial class BodyMovement
{
    public float movementStopTime;          // seconds the target still follows after the stick is let go
    public float verticalSpeed;             // how strongly the body is drawn onto the surface
    public float rotationSpeed;             // degrees per second, steering like a tank
    public float directRotationSpeed = 720; // degrees per second, turning to where the stick points
    public float maximumPreMultipliedTurn = 120;
    public float rotationSmoothness;
    public float angelDiffThreshold, angleDiffFactor;   // catches up when the surface turns faster than planned
    public float groundSettleAngle = 1;     // degrees of tilt that a standing spider puts up with
    public float groundSnapDistance = 0.5f;

    float directTurnSign = 1, angleDifference, movementTimer;
    Quaternion lastRotation = Quaternion.Identity;

    void PerformWalking()
    {
        if (JumpButton.Take())
        {
            InitializeJump();
            return;
        }
        if (isPlayer) PushedWeight.Feel();
        else NpcWalk();
        DecideSprint();
        LandingMomentum.RunDown();
        movementTimer = moveVector != default ? movementStopTime : movementTimer - Time.Step;
        if (moveVector.Y != 0) IsMovingForward = moveVector.Y > 0;

        bool isSettled = Feelers.HitAmount > 0 && Turn.Between(Up, Feelers.HitNormal) <= groundSettleAngle;
        bool mayRest = !isPlayer && isSettled && !Footing.IsLoose
            && moveVector.LengthSquared() < 1e-10f && !WebTouched && !Footing.GroundTargetOrphaned;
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
            if (!mayRest) PlaceTarget();
            MoveToTargetTransform(WalkingSpeed);
            Footing.Press();
        }
        lastRotation = rb.Rotation;
    }

    void PlaceTarget()
    {
        if (Footing.IsNew || moveVector != default || movementTimer > 0 || LandingMomentum.Speed > 0
            || Turn.Between(Feelers.HitNormal, Up) > groundSettleAngle)
        {
            CalculateTargetPosition();
            CalculateTargetRotation();
        }
        else if (Footing.StandingOnWater) CalculateTargetPosition();
    }

    void CalculateTargetPosition() => targetTransform.Position = Feelers.HitPoint;

    void CalculateTargetRotation()
    {
        var normal = Feelers.HitNormal;
        if (normal.LengthSquared() < 0.0001f) normal = Up;
        Vector3 forward;
        if (DirectMovementNow || LandingMomentum.Speed > 0) forward = DirectTargetForward(normal);
        else
        {
            angleDifference = Time.Step * rotationSpeed * CrabSteering(moveVector.X, moveVector.Y) * (rotationSmoothness + 1);
            forward = Vector3.Cross(Vector3.Transform(Right, Turn.About(Turn.Unit(normal), angleDifference)), normal);
        }
        targetTransform.Rotation = Turn.Look(forward, normal);
    }

    /// <summary>Where the spider should look on a surface so that it comes round to the way it goes.</summary>
    Vector3 DirectTargetForward(Vector3 normal)
    {
        Vector3 facing = Forward.OnPlane(normal), travel = TravelIntent.OnPlane(normal);
        if (facing.LengthSquared() < 1e-6f || travel.LengthSquared() < 1e-6f)
        {
            angleDifference = 0;
            return facing.LengthSquared() > 1e-6f ? facing : Forward;
        }
        facing = Turn.Unit(facing);
        float angle = Turn.Between(facing, Turn.Unit(travel), normal);
        // A crab walks sideways: it turns the nearer flank to where it goes.
        float offset = CrabModeActive && MathF.Abs(angle) > 90 ? (angle >= 0 ? 180 : -180) : 0;
        float limit = CrabModeActive ? 90 : 180;
        if (MathF.Abs(angle - offset) > limit - 1) angle = limit * directTurnSign;   // straight back: on the way it last turned
        else
        {
            angle -= offset;
            if (MathF.Abs(angle) > 0.01f) directTurnSign = angle >= 0 ? 1 : -1;
        }
        float smooth = rotationSmoothness + 1;
        float step = MathF.Min(directRotationSpeed * Time.Step, maximumPreMultipliedTurn / smooth);
        angleDifference = smooth * Math.Clamp(angle, -step, step);
        return Vector3.Transform(facing, Turn.About(Turn.Unit(normal), angleDifference));
    }

    void MoveToTargetTransform(float speed)
    {
        var target = targetTransform.Rotation;
        float angle = MathF.Abs(Quaternion.Dot(target, lastRotation)) > 0.999999f ? 0 : Turn.Between(target, lastRotation);
        float excess = angle - MathF.Abs(angleDifference);
        float catchUp = MathF.Abs(excess) > angelDiffThreshold ? 1 + excess * angleDiffFactor : 1;
        TurnTo(Quaternion.Slerp(lastRotation, target, Math.Clamp(catchUp / (rotationSmoothness + 1), 0, 1)));

        var offset = (targetTransform.Position - rb.Position) / MathF.Max(Transform.WorldScale.X, 0.0001f);
        var velocity = MoveIntent * speed + LandingMomentum.Velocity + offset * verticalSpeed * speed;
        RelativeVelocity = velocity;
        float fastest = speed + LandingMomentum.Speed;
        if (velocity.Length() > fastest) velocity = Turn.Unit(velocity) * fastest;
        var carried = Footing.VelocityAt(targetTransform.Position);
        WebCarryLog.Move(speed, carried);
        rb.Hold(velocity + carried);    // however hard a web pulls: the feet have a grip
        Footing.Know();
    }

    /// <summary>Turns about the solid middle: a body that turned about its feet would swing into walls.</summary>
    internal void TurnTo(Quaternion rotation) => rb.Face(Quaternion.Normalize(rotation));
}
