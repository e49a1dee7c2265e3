namespace Skeinvale;

/// <summary>A switch with two sides: pushed or pulled over its middle it goes on to the other end by itself and stays there.</summary>
public abstract class Lever : Activator, IFrame
{
    public Transform lever = null!;
    public SoundEmitter? moveSound, snapSound;
    public float moveSoundStartThreshold = 1, moveSoundStopThreshold = 0.1f;        // units per second
    public float minVelocityMoveSound = 0, maxVelocityMoveSound = 5;                // units per second: from silent to loudest
    public float moveSoundStopDelay = 0.1f;                                         // seconds

    RigidBody? body;
    bool isMoving;
    float moveTimer;

    protected override void Created() => body = lever.Object.Get<RigidBody>();

    /// <summary>Whether it stands where it is on. Between the two ends that is as it was.</summary>
    protected abstract bool IsOver { get; }
    protected abstract void HoldAtNearerEnd();

    public void Frame()
    {
        if (body is { IsAsleep: true } && !isMoving) return;
        HoldAtNearerEnd();
        if (IsOver != Activated)
        {
            SetActivated(!Activated);
            // Put there at once, as in a saved room, it is not heard.
            if (body == null || body.Velocity.LengthSquared() > 0.01f) snapSound?.Play();
        }
        if (body == null || moveSound == null) return;
        LetItBeHeard(moveSound, body.Velocity.Length());
    }

    void LetItBeHeard(SoundEmitter sound, float speed)
    {
        if (speed > moveSoundStartThreshold)
        {
            if (!isMoving) sound.Play();
            (isMoving, moveTimer) = (true, moveSoundStopDelay);
        }
        else if (isMoving && speed < moveSoundStopThreshold && (moveTimer -= Time.Delta) <= 0)
        {
            isMoving = false;
            sound.Stop();
        }
        if (isMoving)
            sound.Set("velocity", Math.Clamp((speed - minVelocityMoveSound) / (maxVelocityMoveSound - minVelocityMoveSound), 0, 1));
    }
}
