namespace Skeinvale;

/// <summary>Lets a clock's hand tick as fast as it is pushed round.</summary>
public sealed class ClockHandSound : Component, IFrame
{
    public SoundEmitter moveSound = null!;
    public float minVelocity = 0.5f, maxVelocity = 2;       // radians per second: silent below the first, fastest from the second on

    RigidBody rb = null!;
    bool isMoving;

    protected override void Created() => rb = Object.Get<RigidBody>()!;

    public void Frame()
    {
        if (rb.IsAsleep && !isMoving) return;
        float speed = minVelocity == maxVelocity
            ? 0
            : Math.Clamp((rb.AngularVelocity.Length() - minVelocity) / (maxVelocity - minVelocity), 0, 1);
        if (speed > 0.01f && !isMoving)
        {
            isMoving = true;
            moveSound.Play();
        }
        else if (speed == 0 && isMoving)
        {
            isMoving = false;
            moveSound.Stop();
        }
        if (isMoving) moveSound.Set("clockhand_speed", speed);
    }
}
