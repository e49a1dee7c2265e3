namespace Skeinvale;

/// <summary>Keeps a door shut that was slammed: it would spring open again from its frame.</summary>
public sealed class DoorCatch : Component, IPhysicsStep
{
    public float shutAngle;     // of its hinge, degrees

    const float Reach = 1.5f, Firm = 60, Seconds = 0.4f;

    RigidBody body = null!;
    HingeJoint hinge = null!;
    float caught;
    (float, float) freely;
    bool isShut = true;

    protected override void Created()
    {
        (body, hinge) = (Object.Get<RigidBody>()!, Object.Get<HingeJoint>()!);
        freely = (body.AngularDamping, body.LinearDamping);
    }

    public void PhysicsStep()
    {
        if (body.IsAsleep) return;
        bool wasShut = isShut, isHung = hinge.IsAlive();
        isShut = isHung && MathF.Abs(hinge.Angle - shutAngle) < Reach;
        caught = isShut && !wasShut ? Seconds : caught - Time.Step;
        // Both: a body that turns less than it moves would tear at its hinge.
        (body.AngularDamping, body.LinearDamping) = caught > 0 && isHung ? (Firm, Firm) : freely;
    }
}
