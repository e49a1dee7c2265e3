namespace Skeinvale;

/// <summary>A pedal for feet, or for a thread.</summary>
public sealed class GrandPianoPedal : Component, IFrame
{
    public float activationThreshold = 5, deactivationThreshold = 3;        // degrees that it is pressed down

    public readonly Signal onActivationEvent = new(), onDeactivationEvent = new();

    HingeJoint joint = null!;
    bool isActive;

    protected override void Created() => joint = Object.Get<HingeJoint>()!;

    public void Frame()
    {
        if (isActive ? joint.Angle >= deactivationThreshold : joint.Angle <= activationThreshold) return;
        isActive = !isActive;
        (isActive ? onActivationEvent : onDeactivationEvent).Raise();
    }
}
