namespace Skeinvale;

// A small canopy that holds the fall for a while, once a flight.
public sealed partial class BodyMovement
{
    public bool parachuteEnabled = true;
    public bool parachuteToggle = true;             // a press opens and closes it; false: open while held
    public bool parachuteAlwaysOpenable = true;     // false: only while falling
    public bool parachuteUpwardsDampening = true;
    public Curve parachuteVerticalCurve = EaseInOut;
    public float parachuteMinVelocityTime = 2;      // seconds over which the fall comes back
    public float parachuteHorizontalSpeed = 2;      // times the usual air control
    public float parachuteMaxDuration = -1;         // seconds a flight; below 0 without end
    public bool parachuteStaminaMode = true;        // runs down only while open
    public bool parachuteOneShot = true;
    public bool cancelParachuteOnShot = true;
    public Transform? parachutePivotPoint;
    public SoundEmitter? parachuteSound;
    public float parachuteMaxTiltAngle = 40;        // degrees
    public float parachuteTiltVelocityFactor = 35;  // speed at which it tilts that far
    public float parachuteTiltLag = 1.4f;           // seconds

    static readonly PerRun<Signal<(BodyMovement Spider, bool IsOpen)>> parachuteOpen = new(static () => new());
    static readonly PerRun<Signal<(BodyMovement Spider, float Stamina)>> parachuteStamina = new(static () => new());

    /// <summary>Says whose parachute, so that every player's bar shows its own.</summary>
    public static Signal<(BodyMovement Spider, bool IsOpen)> OnParachuteOpen => parachuteOpen.Value;
    public static Signal<(BodyMovement Spider, float Stamina)> OnParachuteStaminaUpdated => parachuteStamina.Value;

    bool isParachuteActive, isCarriedByWind;
    float parachuteTimer, parachuteDurationTimer;

    public bool CancelParachuteOnShot => cancelParachuteOnShot;
    public bool IsParachuteOpen => isParachuteActive;
    bool IsParachuteSpent => parachuteMaxDuration >= 0 && parachuteDurationTimer >= parachuteMaxDuration;

    /// <summary>Wind from below fills an open canopy. It brakes again once the spider sinks.</summary>
    internal void FillParachute() => isCarriedByWind = isParachuteActive;

    void UseParachute()
    {
        if (parachuteEnabled)
        {
            if (IsParachuteSpent) CancelParachute();
            if (parachuteToggle)
            {
                if (jumpPressed && !WaitsForLanding)
                {
                    jumpPressed = false;
                    if (isParachuteActive) CancelParachute();
                    else InitializeParachute();
                }
            }
            else if (!jumpHeld) CancelParachute();
            else if (!isParachuteActive)
            {
                jumpPressed = false;
                InitializeParachute();
            }
        }
        if (!isParachuteActive && !parachuteStaminaMode && parachuteMaxDuration > 0) ParachuteTimers();
        PerformVerticalParachute();
    }

    void InitializeParachute()
    {
        if (isParachuteActive || jumpContinuation || IsParachuteSpent) return;
        if (!parachuteAlwaysOpenable && rb.Velocity.Y >= 0) return;
        isParachuteActive = true;
        ShowCanopy();
        parachuteSound?.Play();
        OnParachuteOpen.Raise((this, true));
    }

    public void CancelParachute()
    {
        if (!isParachuteActive) return;
        isParachuteActive = false;
        parachuteTimer = 0;
        ShowCanopy();
        if (parachuteMaxDuration < 0) parachuteDurationTimer = 0;
        if (!parachuteOneShot) return;
        parachuteDurationTimer = parachuteMaxDuration;
        OnParachuteOpen.Raise((this, false));
    }

    void ResetParachute()
    {
        CancelParachute();
        parachuteDurationTimer = 0;
        if (!isPlayer) return;   // the bar on the screen is a player's
        OnParachuteOpen.Raise((this, false));
        OnParachuteStaminaUpdated.Raise((this, 1));
    }

    void ParachuteTimers()
    {
        parachuteTimer += Time.Step;
        parachuteDurationTimer += Time.Step;
        OnParachuteStaminaUpdated.Raise((this, 1 - parachuteDurationTimer / parachuteMaxDuration));
    }

    void PerformVerticalParachute()
    {
        isCarriedByWind &= isParachuteActive && rb.Velocity.Y >= 0;
        if (!isParachuteActive || isCarriedByWind || (!parachuteUpwardsDampening && rb.Velocity.Y >= 0)) return;
        ParachuteTimers();
        var velocity = rb.Velocity;
        rb.Velocity = velocity with { Y = velocity.Y * parachuteVerticalCurve.At(parachuteTimer / parachuteMinVelocityTime) };
    }

    void TiltParachute()
    {
        if (parachutePivotPoint == null || !isParachuteActive) return;
        var across = rb.Velocity with { Y = 0 };
        float speed = across.Length();
        var tilt = Quaternion.Identity;
        if (speed > 1.5f)
            tilt = Turn.About(Vector3.Cross(across / speed, Vector3.UnitY),
                parachuteMaxTiltAngle * Math.Clamp(speed / parachuteTiltVelocityFactor, 0, 1));
        var heading = Turn.Look(Forward with { Y = 0 }, Vector3.UnitY);
        parachutePivotPoint.Rotation = Quaternion.Slerp(parachutePivotPoint.Rotation, tilt * heading,
            1 - MathF.Exp(-Time.Delta / parachuteTiltLag));
    }

    /// <summary>The canopy pops open and folds away.</summary>
    void ShowCanopy()
    {
        if (parachutePivotPoint == null) return;
        Tween.StopAll(parachutePivotPoint);
        parachutePivotPoint.Object.IsActive = true;
        var tween = Tween.Scale(parachutePivotPoint, isParachuteActive ? Vector3.One : new Vector3(0.01f), 0.25f)
            .Eased(isParachuteActive ? Ease.OutBack : Ease.InQuad);
        if (!isParachuteActive) tween.Then(() => parachutePivotPoint.Object.IsActive = false);
    }
}
