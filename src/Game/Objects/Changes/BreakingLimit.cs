namespace Skeinvale;

/// <summary>Lets a joint break, but only once the room has settled.</summary>
public abstract class BreakingLimit<TJoint>(float force) : Component where TJoint : Joint
{
    public float breakForce = force, breakTorque = float.PositiveInfinity;
    public float delay = 5;     // seconds

    protected override void FirstFrame() => After(delay, () =>
    {
        if (Object.Get<TJoint>() is { } joint) (joint.BreakForce, joint.BreakTorque) = (breakForce, breakTorque);
    });
}

/// <summary>Comes off its hinge when somebody swings on it hard.</summary>
public sealed class BreakableDoor() : BreakingLimit<HingeJoint>(7000);

/// <summary>Comes off its slide when somebody swings on it hard.</summary>
public sealed class BreakableDrawer() : BreakingLimit<ConfigurableJoint>(5000);
