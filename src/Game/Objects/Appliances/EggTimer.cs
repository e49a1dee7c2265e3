namespace Skeinvale;

/// <summary>Wound up by its top half it ticks back by itself, and tells when it is there.</summary>
public sealed class EggTimer : Component, IFrame
{
    public float speedThreshold = -4;       // degrees a second: faster back than that, it is running
    public float angleInterval = 0.5f;      // seconds from one look to the next
    public HingeJoint top = null!;

    public readonly Signal onStartMovingEvent = new(), onStopMovingEvent = new(), onFinishedEvent = new();

    const float Wound = 5, RunOut = 3;      // degrees

    float oldAngle, angleTimer;
    bool isFinished = true, isMoving;

    public void Frame()
    {
        if ((angleTimer -= Time.Delta) > 0 || !top.IsAlive()) return;
        angleTimer = angleInterval;
        float angle = top.Angle, speed = (angle - oldAngle) / angleInterval;
        oldAngle = angle;
        if (isMoving ? speed > speedThreshold + 1 : speed < speedThreshold)
        {
            isMoving = !isMoving;
            (isMoving ? onStartMovingEvent : onStopMovingEvent).Raise();
        }
        if (isFinished ? angle <= Wound : angle >= RunOut) return;
        isFinished = !isFinished;
        if (isFinished) onFinishedEvent.Raise();
    }
}
