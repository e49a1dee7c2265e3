namespace Skeinvale;

/// <summary>
/// How the body is seen: calm between two steps of its jerky solid ball, leaning into turns, and feet first after a flip.
/// </summary>
public sealed class SeenPose(BodyMovement spider)
{
    public float groundedRotationLead = 0.5f;   // steps by which the picture turns ahead while walking
    public float leanAngle = 10;                // degrees of roll into turns
    public float leanTurnRate = 240;            // degrees per second of turning that lean fully
    public float leanSmoothing = 8;
    public float leanMinimumSpeed = 0.2f;       // share of the walking speed needed to lean

    const float CalmTime = 0.06f;       // seconds in which the picture takes up a turn: the solid ball jerks over every crack and corner
    const float FlipEndTime = 0.2f;     // seconds

    Quaternion uprightBefore, solid, solidBefore;
    Vector3 turning;                    // radians per second
    float turnRateDegrees, lean;
    float flipEnd;                      // 0 in the middle of a flip, 1 before and after it

    /// <summary>How the spider means to stand at the end of this step, whatever its solid ball does.</summary>
    internal Quaternion Upright { get; private set; }
    /// <summary>What was last drawn, without its lean.</summary>
    internal Quaternion Seen { get; private set; }
    internal Quaternion Stable { get; private set; } = Quaternion.Identity;

    /// <summary>No sweep from an old pose: the picture starts here.</summary>
    internal void StartFrom(Quaternion rotation)
    {
        Upright = uprightBefore = solid = solidBefore = Stable = Seen = rotation;
        turning = default;
    }

    internal void StayUpright() => uprightBefore = Upright;

    internal void TurnInFlight(Quaternion rotation, float share) => Upright = Quaternion.Slerp(Upright, rotation, share);

    internal void FollowBody()
    {
        StayUpright();
        Upright = spider.Rb.Rotation;
        var before = Vector3.Transform(Vector3.UnitZ, uprightBefore).OnPlane(spider.Up);
        turnRateDegrees = Turn.Between(before, spider.Forward, spider.Up) / MathF.Max(Time.Step, 0.0001f);
    }

    internal void EndStep()
    {
        (solidBefore, solid) = (solid, spider.Rb.Rotation);
        spider.collidersRoot?.SetWorld(spider.Rb.Position, Upright);
    }

    internal void Drive(Transform visual)
    {
        var body = spider.Transform;
        if (spider.Slumber.IsAsleep)
        {
            StartFrom(spider.Rb.Rotation);
            visual.SetWorld(body.Position, spider.Rb.Rotation);
            return;
        }
        float share = Math.Clamp(Time.SinceStep / Time.Step, 0, 1);
        bool flies = spider.State == BodyMovement.MovementState.Jumping;
        Stable = Quaternion.Slerp(uprightBefore, Upright, share);
        bool flips = flies && !spider.Parachute.IsOpen && spider.Flight.SecondsToGround > FlipEndTime;
        flipEnd = Math.Clamp(flipEnd + (flips ? -1 : 1) * Time.Delta / FlipEndTime, 0, 1);
        var goal = flies
            ? InFlight(Quaternion.Slerp(solidBefore, solid, share))
            : Beyond(uprightBefore, Upright, share + groundedRotationLead);
        Seen = Smoothing.Approach(Seen, goal, ref turning, CalmTime, Time.Delta);
        // The engine has already drawn the body's place between its last two steps, on its parent's drawn pose.
        var feet = body.ToWorld(spider.Flight.SolidMiddle) - Vector3.Transform(spider.Flight.SolidMiddle, Seen) * body.WorldScale;
        var roll = LeanRoll();
        visual.SetWorld(feet, Seen * roll);
        if (flies) spider.BallOfWool.Fly(roll);
    }

    /// <summary>A flip is what the solid ball does, but it ends feet first.</summary>
    Quaternion InFlight(Quaternion tumbling) =>
        spider.Flight.AerialAcrobaticsActive ? Quaternion.Slerp(tumbling, Stable, Smoothing.Gently(flipEnd)) : Stable;

    /// <summary>Between two rotations, and past the second one when asked.</summary>
    static Quaternion Beyond(Quaternion from, Quaternion to, float share)
    {
        if (share <= 1) return Quaternion.Slerp(from, to, share);
        var turn = to * Quaternion.Conjugate(from);
        return Quaternion.Slerp(Quaternion.Identity, turn, share - 1) * to;
    }

    Quaternion LeanRoll()
    {
        float pace = spider.WalkingSpeed;
        bool leans = leanAngle > 0 && leanTurnRate > 0.0001f && pace > 0.0001f
            && spider.State != BodyMovement.MovementState.Jumping && spider.SurfaceSpeed > pace * leanMinimumSpeed;
        float target = leans ? leanAngle * Math.Clamp(turnRateDegrees / leanTurnRate, -1, 1) : 0;
        lean = Utils.ExponentialDecay(lean, target, leanSmoothing, Time.Delta);
        return Turn.About(Vector3.UnitZ, -lean);
    }
}
