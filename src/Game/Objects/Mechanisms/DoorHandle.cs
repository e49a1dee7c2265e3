namespace Skeinvale;

/// <summary>Tells when a handle is pressed down. Every press is an attempt to open the door, also of a locked one.</summary>
public sealed class DoorHandle : Component, IFrame
{
    public float downThreshold = 15, upThreshold = 5;       // degrees
    public float settles = 1.2f;                            // seconds in which an open door's handle swings by itself as its room begins
    public readonly Signal onDownEvent = new(), onUpEvent = new();

    HingeJoint? hinge;

    public bool IsDown { get; private set; }

    protected override void Created() => hinge = Object.Get<HingeJoint>();

    public void Frame()
    {
        if ((settles -= Time.Delta) > 0 || !hinge.IsAlive()) return;
        float angle = MathF.Abs(hinge.Angle);
        if (IsDown)
        {
            if (angle > upThreshold) return;
            IsDown = false;
            onUpEvent.Raise();
        }
        else if (angle >= downThreshold)
        {
            IsDown = true;
            onDownEvent.Raise();
            AchievementEvents.TryToOpenDoor();
        }
    }
}
