namespace Skeinvale;

/// <summary>A small canopy that holds the fall for a while, once a flight.</summary>
public sealed class Parachute(BodyMovement spider)
{
    public bool parachuteEnabled = true;
    public bool parachuteToggle = true;             // a press opens and closes it; false: open while held
    public bool parachuteAlwaysOpenable = true;     // false: only while falling
    public bool parachuteUpwardsDampening = true;
    public Curve parachuteVerticalCurve = BodyMovement.EaseInOut;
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

    bool isCarriedByWind;
    float fallTimer, durationTimer;

    public bool IsOpen { get; private set; }
    public bool CancelParachuteOnShot => cancelParachuteOnShot;
    bool IsSpent => parachuteMaxDuration >= 0 && durationTimer >= parachuteMaxDuration;

    /// <summary>Wind from below fills an open canopy. It brakes again once the spider sinks.</summary>
    internal void Fill() => isCarriedByWind = IsOpen;

    /// <summary>A step in flight.</summary>
    /// <param name="rises">A held jump still pushes: until it ends nothing opens.</param>
    /// <param name="isNearGround">There a press means the next jump.</param>
    internal void Glide(JumpButton button, bool rises, bool isNearGround)
    {
        if (parachuteEnabled) Obey(button, rises, isNearGround);
        if (!IsOpen && !parachuteStaminaMode && parachuteMaxDuration > 0) RunDown();
        HoldFall();
    }

    void Obey(JumpButton button, bool rises, bool isNearGround)
    {
        if (IsSpent) CancelParachute();
        if (parachuteToggle)
        {
            if (isNearGround && !IsOpen || !button.Take()) return;
            if (IsOpen) CancelParachute();
            else Open(rises);
        }
        else if (!button.IsHeld) CancelParachute();
        else if (!IsOpen)
        {
            button.Take();
            Open(rises);
        }
    }

    void Open(bool rises)
    {
        if (rises || IsSpent || !parachuteAlwaysOpenable && spider.Rb.Velocity.Y >= 0) return;
        IsOpen = true;
        ShowCanopy();
        parachuteSound?.Play();
        BodyMovement.OnParachuteOpen.Raise((spider, true));
    }

    public void CancelParachute()
    {
        if (!IsOpen) return;
        IsOpen = false;
        fallTimer = 0;
        ShowCanopy();
        if (parachuteMaxDuration < 0) durationTimer = 0;
        if (!parachuteOneShot) return;
        durationTimer = parachuteMaxDuration;
        BodyMovement.OnParachuteOpen.Raise((spider, false));
    }

    /// <summary>Ready for the next flight.</summary>
    internal void Pack()
    {
        CancelParachute();
        durationTimer = 0;
        if (!spider.IsPlayer) return;   // the bar on the screen is a player's
        BodyMovement.OnParachuteOpen.Raise((spider, false));
        BodyMovement.OnParachuteStaminaUpdated.Raise((spider, 1));
    }

    void RunDown()
    {
        fallTimer += Time.Step;
        durationTimer += Time.Step;
        BodyMovement.OnParachuteStaminaUpdated.Raise((spider, 1 - durationTimer / parachuteMaxDuration));
    }

    void HoldFall()
    {
        var velocity = spider.Rb.Velocity;
        isCarriedByWind &= IsOpen && velocity.Y >= 0;
        if (!IsOpen || isCarriedByWind || !parachuteUpwardsDampening && velocity.Y >= 0) return;
        RunDown();
        spider.Rb.Velocity = velocity with { Y = velocity.Y * parachuteVerticalCurve.At(fallTimer / parachuteMinVelocityTime) };
    }

    /// <summary>The canopy lags behind whoever hangs on it.</summary>
    internal void Tilt()
    {
        if (parachutePivotPoint == null || !IsOpen) return;
        var across = spider.Rb.Velocity with { Y = 0 };
        float speed = across.Length();
        var tilt = Quaternion.Identity;
        if (speed > 1.5f)
        {
            float degrees = parachuteMaxTiltAngle * Math.Clamp(speed / parachuteTiltVelocityFactor, 0, 1);
            tilt = Turn.About(Vector3.Cross(across / speed, Vector3.UnitY), degrees);
        }
        var heading = Turn.Look(spider.Forward with { Y = 0 }, Vector3.UnitY);
        float share = 1 - MathF.Exp(-Time.Delta / parachuteTiltLag);
        parachutePivotPoint.Rotation = Quaternion.Slerp(parachutePivotPoint.Rotation, tilt * heading, share);
    }

    /// <summary>It pops open and folds away.</summary>
    void ShowCanopy()
    {
        if (parachutePivotPoint == null) return;
        Tween.StopAll(parachutePivotPoint);
        parachutePivotPoint.Object.IsActive = true;
        if (IsOpen) Tween.Scale(parachutePivotPoint, Vector3.One, 0.25f).Eased(Ease.OutBack);
        else
            Tween.Scale(parachutePivotPoint, new Vector3(0.01f), 0.25f).Eased(Ease.InQuad)
                .Then(() => parachutePivotPoint.Object.IsActive = false);
    }
}
