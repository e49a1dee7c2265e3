namespace Skeinvale;

/// <summary>How freely the picture tilts with a spider: less while the player aims, and not while the spider stands still.</summary>
sealed class TiltBrakes
{
    public float spiderUpIdleFollowFactor, spiderUpAirborneFollowFactor = 1;
    public float spiderUpStateBrakeTime = 0.2f;
    public float spiderUpLandingSettleTime = 0.5f;
    public float spiderUpAimLookRate = 120;      // degrees per second that count as aiming
    public float spiderUpAimHoldTime = 0.8f, spiderUpAimReleaseTime = 0.7f;

    float aiming, aimHoldTimer, idle, airborne, landingSettleTimer;

    public bool IsAirborne { get; private set; }
    public bool IsAiming => aiming > 0;
    /// <summary>1 without brakes; aiming does not count.</summary>
    public float Free => float.Lerp(1, spiderUpIdleFollowFactor, idle) * float.Lerp(1, spiderUpAirborneFollowFactor, airborne);

    /// <param name="factor">What is left of it while the player aims.</param>
    public float WhileAiming(float factor) => float.Lerp(1, factor, aiming) * Free;

    /// <param name="rate">Degrees a second by which the player turns the view.</param>
    public void Notice(float rate, BodyMovement? spider, float dt)
    {
        NoticeAiming(rate, dt);
        NoticeState(spider, dt);
    }

    void NoticeAiming(float rate, float dt)
    {
        aiming = MathF.Max(aiming, Math.Clamp(rate / spiderUpAimLookRate, 0, 1));
        if (rate > 2) aimHoldTimer = spiderUpAimHoldTime;
        if (aimHoldTimer > 0) aimHoldTimer -= dt;
        else aiming = MathF.Max(0, aiming - dt / spiderUpAimReleaseTime);
    }

    void NoticeState(BodyMovement? spider, float dt)
    {
        bool wasAirborne = IsAirborne;
        IsAirborne = spider is { State: BodyMovement.MovementState.Jumping };
        if (!IsAirborne && wasAirborne) landingSettleTimer = spiderUpLandingSettleTime;
        else if (landingSettleTimer > 0) landingSettleTimer -= dt;
        bool isIdle = spider != null && !IsAirborne && landingSettleTimer <= 0 && spider.MoveVector.LengthSquared() < 0.01f;
        idle = Utils.ExponentialDecay(idle, isIdle ? 1 : 0, 1 / spiderUpStateBrakeTime, dt);
        airborne = Utils.ExponentialDecay(airborne, IsAirborne ? 1 : 0, 1 / spiderUpStateBrakeTime, dt);
    }
}
