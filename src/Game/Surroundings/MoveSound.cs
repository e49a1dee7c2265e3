namespace Skeinvale;

/// <summary>Lets a thing be heard while it moves, the louder the faster: a rolling ball, a toy engine.</summary>
public sealed class MoveSound : Component, IFrame
{
    public SoundEmitter? moveSound;
    public string velocityParameterName = "velocity";
    public float minVelocity, maxVelocity = 10;     // units per second
    public float exponentialDecay = 1;              // a second

    const float Silent = 0.001f, Audible = 0.01f;

    RigidBody? rb;
    float velocityParameter;
    bool isMoving;

    protected override void Created() => rb = Object.Get<RigidBody>();

    public void Frame()
    {
        if (moveSound == null || rb == null || rb.IsAsleep && !isMoving) return;
        float speed = rb.Velocity.Length();
        float goal = minVelocity == maxVelocity ? 0 : Math.Clamp((speed - minVelocity) / (maxVelocity - minVelocity), 0, 1);
        velocityParameter = Utils.ExponentialDecay(velocityParameter, goal, exponentialDecay, Time.Delta);
        if (!isMoving && velocityParameter > Audible)
        {
            isMoving = true;
            moveSound.Play();
        }
        else if (isMoving && velocityParameter < Silent)
        {
            isMoving = false;
            moveSound.Stop();
        }
        if (isMoving) moveSound.Set(velocityParameterName, velocityParameter);
    }
}
