namespace Skeinvale;

/// <summary>
/// Sits fast in its socket whatever pushes or shakes it, and comes out only by a player's thread: pieces side by side, plush that is thrown
/// about.
/// </summary>
public sealed class PulledOut : Component
{
    /// <summary>What the thread must overcome: mass times units per second, each second.</summary>
    public float strength = 60;
    /// <summary>Asked when a thread takes hold of it; without it, always.</summary>
    public Func<bool>? comesOff;

    protected override void Created()
    {
        var thing = Object.Get<MovableObject>()!;
        Listen(thing.onMainWebAttached, () => Hold(comesOff?.Invoke() == false ? float.PositiveInfinity : strength));
        Listen(thing.onMainWebReleased, () => Hold(float.PositiveInfinity));
    }

    void Hold(float force) => Object.Get<MagneticObject>()?.Socket?.SetFixedJointBreakForce(force);
}
