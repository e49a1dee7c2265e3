namespace Skeinvale;

/// <summary>A held jump goes on pushing for a moment: the longer, the higher.</summary>
public sealed class HeldJump(BodyMovement spider)
{
    public BodyMovement.JumpMode jumpMode = BodyMovement.JumpMode.Standard;
    public Curve jumpCurve = BodyMovement.EaseInOut;
    public bool useVelocity = true;          // sets the speed instead of pushing
    public Curve jumpCurveVelocity = BodyMovement.EaseInOut;
    public float maxJumpHoldTimeContinuous = 0.5f, minJumpHoldTimeContinuous = 0.1f;    // seconds
    public float minJumpPercentContinuous = 0.5f;

    Vector3 direction;
    float timer;

    public bool VariableJumpHeightActive => spider.IsPlayer && spider.OwnControlSettings.VariableJumpHeight;
    public BodyMovement.JumpMode ActiveJumpMode => VariableJumpHeightActive ? BodyMovement.JumpMode.Continuous : jumpMode;
    internal bool IsOn => ActiveJumpMode == BodyMovement.JumpMode.Continuous;

    /// <summary>Until the button is let go.</summary>
    internal bool GoesOn { get; private set; }

    internal void Begin(Vector3 force)
    {
        (timer, GoesOn) = (0, true);
        if (IsOn) direction = force;
    }

    internal void End() => GoesOn = false;

    internal void Push()
    {
        bool pushes = timer < maxJumpHoldTimeContinuous && (GoesOn || timer < minJumpHoldTimeContinuous);
        if (pushes && IsOn && direction != default)
        {
            float share = timer / maxJumpHoldTimeContinuous;
            var body = spider.Rb;
            if (useVelocity) body.Velocity = direction * jumpCurveVelocity.At(share) + body.Velocity.OnPlane(direction);
            else body.Push(direction * (timer == 0 ? minJumpPercentContinuous : jumpCurve.At(share)));
            timer += Time.Step;
        }
        if (timer >= maxJumpHoldTimeContinuous) GoesOn = false;
    }
}
