namespace Skeinvale;

/// <summary>Keeps a door where its way ends: slammed, it would spring open again from its frame, and flung open, shut again.</summary>
public sealed class DoorCatch : Component, IPhysicsStep
{
    public float shutAngle;     // of its hinge, degrees

    const float Reach = 1.5f, Firm = 60, Seconds = 0.4f;
    const float NearEnd = 30, Bounce = 1;       // degrees, and degrees a step

    RigidBody body = null!;
    HingeJoint hinge = null!;
    float caught, angle;
    int heading;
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
        bool bounces = isHung && BouncesBack();
        if (bounces) (body.Velocity, body.AngularVelocity) = (default, default);
        caught = bounces || isShut && !wasShut ? Seconds : caught - Time.Step;
        // Both: a body that turns less than it moves would tear at its hinge.
        (body.AngularDamping, body.LinearDamping) = caught > 0 && isHung ? (Firm, Firm) : freely;
    }

    bool BouncesBack()
    {
        float turned = hinge.Angle - angle;
        angle = hinge.Angle;
        if (MathF.Abs(turned) < Bounce) return false;
        int before = heading;
        heading = MathF.Sign(turned);
        return before < 0 && heading > 0 && angle < hinge.MinAngle + NearEnd
            || before > 0 && heading < 0 && angle > hinge.MaxAngle - NearEnd;
    }
}
