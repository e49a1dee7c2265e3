namespace Skeinvale;

/// <summary>The small door before the computer's memory. Once it is free, a pull opens it.</summary>
public sealed class PanelDoor : Component, IPhysicsStep
{
    public float openAngle = 35;        // degrees

    public readonly Signal onOpen = new();

    HingeJoint hinge = null!;
    bool isOpen;

    protected override void Created() => hinge = Object.Get<HingeJoint>()!;

    public void PhysicsStep()
    {
        if (isOpen || MathF.Abs(hinge.Angle) < openAngle) return;
        isOpen = true;
        onOpen.Raise();
    }
}
