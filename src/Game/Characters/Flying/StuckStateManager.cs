namespace Skeinvale;

/// <summary>Makes a flying point small while it hangs behind something, until it slips by, and large again afterwards.</summary>
public sealed class StuckStateManager : Component, IFrame
{
    public enum StuckState { SHRINKING = 0, GROWING = 1, IDLE = 2 }

    public SphereCollider ball = null!;
    public float maximumColliderSize = 5, minimumColliderSize = 1;      // units, of its radius
    public float adaptionSpeed = 1;                                     // units a second
    public float growDelay = 2;                                         // seconds
    /// <summary>Seconds at its smallest; then it passes through whatever holds it.</summary>
    public float patience = 3;

    float untilGrowing, squeezed;

    public StuckState State { get; private set; } = StuckState.IDLE;

    public void SetShrinking()
    {
        State = StuckState.SHRINKING;
        untilGrowing = 0;
    }

    public void TryGrowing()
    {
        if (State == StuckState.SHRINKING && untilGrowing <= 0) untilGrowing = growDelay;
    }

    public void Frame()
    {
        if (State == StuckState.IDLE) return;
        if (untilGrowing > 0 && (untilGrowing -= Time.Delta) <= 0)
        {
            State = StuckState.GROWING;
            ball.IsEnabled = true;
        }
        if (State == StuckState.GROWING)
        {
            ball.Radius = MathF.Min(ball.Radius + adaptionSpeed * Time.Delta, maximumColliderSize);
            if (ball.Radius >= maximumColliderSize) State = StuckState.IDLE;
            return;
        }
        ball.Radius = MathF.Max(ball.Radius - adaptionSpeed * Time.Delta, minimumColliderSize);
        squeezed = ball.Radius > minimumColliderSize || untilGrowing > 0 ? 0 : squeezed + Time.Delta;
        if (squeezed > patience) ball.IsEnabled = false;
    }
}
