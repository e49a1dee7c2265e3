/*
 * Holds the state, the limits and the gait that the legs of one spider share. Each LegController
 * adds itself to the list, reads stride, reach and step time from here, and asks CanStep before an
 * ordinary step. Frame keeps the idle and landing timers, on which settling, redirecting and the
 * end of a landing depend. Changing State also starts or stops the fidgeting of the feet in
 * flight.
 */
namespace Skeinvale;

/// <summary>Keeps a spider's legs together: who may step, how far, how fast.</summary>
public sealed class MasterLegController : Component, IFrame
{
    public enum LegState { Walking = 0, Jumping = 1, Landing = 2, Ball = 3 }

    public BodyMovement bodyMovement = null!;
    public float tipHeight;                  // of a planted foot above its surface
    public float stepReach = 1.8f;           // how far ahead the next foothold is looked for
    public float strideLength = 3;           // drift that makes a leg step
    public float maxDriftFactor = 1.6f;      // beyond this many strides it steps out of turn
    public bool scaleStrideWithSpeed = true;
    public bool alternateLegs = true;
    public float sphereCastRadius;
    public float rayCastOriginUpOffset, rayCastLength;
    public float maxStrideScale = 2;
    public bool slideWhenFast;
    public float slideSpeed;
    public float slideCircleRadius = 0.35f;
    public float slideCircleSpeed = 4;       // turns per second
    public float slideReach = 0.5f;
    public float stepTime;                   // seconds, when it does not follow the speed
    public float stepHeight;
    public bool dynamicStepTime = true;
    public float stepDutyFactor = 0.35f;     // share of a stride spent in the air
    public float minStepTime = 0.03f, maxStepTime = 0.25f;
    public float landingStepTime = 0.02f;
    public float landingAlignment = 0.98f;
    public bool settleWhenIdle = true;
    public float idleSettleDelay = 0.5f;     // seconds of standing before the feet gather under the body
    public float idleSettleDistance = 0.6f;
    public float idleRedirectDelay = 0.08f;  // seconds before a step under way is brought home
    public float maxFootholdOffset = 2.5f;
    public float maxFootholdLift = 1;

    readonly List<LegController> legs = [];
    readonly List<LegTargetJump> legTargetJumps = [];
    LegState state;
    int gaitBuiltForCount = -1;
    float idleTimer;

    public List<LegController> Legs => legs;
    public BodyMovement Movement => bodyMovement;
    public bool LegsMovedSinceLastReset { get; set; }
    public float LandingTimer { get; set; }

    public float StrideScale => scaleStrideWithSpeed ? MathF.Min(bodyMovement.SpeedScale, maxStrideScale) : 1;
    public float StepReach => stepReach * StrideScale;
    public float StrideLength => strideLength * StrideScale;
    public float MaxDrift => strideLength * maxDriftFactor * StrideScale;
    public bool Sliding => slideWhenFast && slideSpeed > 0.0001f && state == LegState.Walking && bodyMovement.SurfaceSpeed > slideSpeed;
    public bool LandedSquare => bodyMovement.GroundAlignment >= landingAlignment;
    public bool SettlingIdle => settleWhenIdle && idleTimer >= idleSettleDelay;
    public bool RedirectingIdle => settleWhenIdle && idleTimer >= idleRedirectDelay;
    public LayerMask WhatIsGround => bodyMovement.WhatIsGround;

    /// <summary>
    /// With the default stride of 3 and a StrideScale of 1, a step takes 0.35 * 3 / speed seconds:
    /// 0.175 at speed 6, while at speed 3 the result of 0.35 is cut to 0.25. Near standstill the
    /// longest time is used instead of dividing by almost nothing, and the floor of 0.001 in a
    /// landing keeps LegController's division by this value sound.
    /// </summary>
    public float StepTime
    {
        get
        {
            if (state == LegState.Landing) return MathF.Max(landingStepTime, 0.001f);
            if (!dynamicStepTime) return stepTime / MathF.Max(bodyMovement.SpeedScale, 0.05f);
            float speed = bodyMovement.PlannedSpeed;
            return speed <= 0.01f ? maxStepTime : Math.Clamp(stepDutyFactor * StrideLength / speed, minStepTime, maxStepTime);
        }
    }

    public LegState State
    {
        get => state;
        set
        {
            if (state == value) return;
            // Only entering or leaving Jumping concerns the jitter; a change between the other
            // states must leave it alone.
            bool jitterChanges = state == LegState.Jumping || value == LegState.Jumping;
            state = value;
            if (jitterChanges) SetLegTargetJitter(value == LegState.Jumping);
        }
    }

    /// <summary>
    /// Inactive ones are gathered too: they remember a StartJitter and begin once they are enabled.
    /// </summary>
    protected override void FirstFrame() => Object.GetAllBelow(legTargetJumps, inactive: true);

    public void Frame()
    {
        if (GameController.CurrentState == GameController.GameState.Paused) return;
        bool moves = bodyMovement.MoveDirection.LengthSquared() > 1e-6f || bodyMovement.StepIntent.LengthSquared() > 0.01f;
        idleTimer = moves ? 0 : idleTimer + Time.Delta;
        // In flight the timer merely follows the expected landing time; it counts down once the
        // state is Landing, and below 0 walking begins.
        if (state == LegState.Jumping) LandingTimer = bodyMovement.LandingTime;
        if (state != LegState.Landing) return;
        LandingTimer -= Time.Delta;
        if (LandingTimer < 0) state = LegState.Walking;
    }

    /// <summary>Neighbours never step together, nor does a leg with its mirror image.</summary>
    public bool CanStep(LegController leg)
    {
        if (!alternateLegs) return true;
        EnsureGait();
        foreach (var other in legs)
            if (other != leg && other.IsAnimating && Conflicts(leg, other)) return false;
        return true;
    }

    /// <summary>
    /// On one side, legs next to each other in the row conflict; across the body, those with the
    /// same index do. With four legs a side, 0 and 2 on the one and 1 and 3 on the other may all
    /// step together.
    /// </summary>
    static bool Conflicts(LegController a, LegController b) =>
        a.Side == b.Side ? Math.Abs(a.GaitIndex - b.GaitIndex) == 1 : a.GaitIndex == b.GaitIndex;

    void EnsureGait()
    {
        // The indices are worked out again only when the number of legs has changed, so a new
        // order among the same legs needs InvalidateGait. In each row the leg with the greatest
        // local Z gets 0.
        if (gaitBuiltForCount == legs.Count) return;
        gaitBuiltForCount = legs.Count;
        for (int side = 0; side < 2; side++)
        {
            var row = legs.Where(leg => leg.Side == side).OrderByDescending(DepthOf).ToArray();
            for (int i = 0; i < row.Length; i++) row[i].GaitIndex = i;
        }
    }

    float DepthOf(LegController leg) => bodyMovement.Transform.ToLocal(leg.Transform.Position).Z;

    /// <summary>The order of the legs changed, for instance because the model was turned.</summary>
    public void InvalidateGait() => gaitBuiltForCount = -1;

    public void ResetAllLegs(bool instant)
    {
        // When no leg has made an ordinary step since the last reset, the feet are still where it
        // put them and a gentle reset is skipped. An instant one is carried out regardless.
        if (!LegsMovedSinceLastReset && !instant) return;
        LegsMovedSinceLastReset = false;
        foreach (var leg in legs) leg.ResetLeg(instant);
    }

    public void EnableAllLegControllers()
    {
        foreach (var leg in legs) leg.Object.IsActive = true;
    }

    void SetLegTargetJitter(bool active)
    {
        foreach (var target in legTargetJumps)
        {
            // The list is filled once, on the first frame, so some of its entries may have been
            // destroyed since.
            if (!target.IsAlive()) continue;
            if (active) target.StartJitter();
            else target.StopJitter();
        }
    }
}
