namespace Skeinvale;

/// <summary>
/// A thread that holds this wheel turns it on, the way it went before. Drawn towards the spider, it stood still as soon as it could come no
/// nearer, and further tugs from there did nothing.
/// </summary>
public sealed class PulledWheel : Component
{
    public float speed = 200;               // degrees per second

    const float Strong = 50000;             // torque

    protected override void Created()
    {
        var (hinge, wheel) = (Object.Get<HingeJoint>()!, Object.Get<MovableObject>()!);
        Listen(wheel.onMainWebAttached, () => hinge.Drive = new JointDrive(hinge.Angle < 0 ? -speed : speed, Strong));
        Listen(wheel.onMainWebReleased, () => hinge.Drive = default);
    }
}
