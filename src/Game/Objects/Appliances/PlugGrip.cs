namespace Skeinvale;

/// <summary>
/// Nobody pulls a plug out by accident: it gives way only while somebody pulls at it or at its cord. Who runs into the cord tears at it five times as hard
/// as who wants it out.
/// </summary>
public sealed class PlugGrip : Component, IPhysicsStep
{
    public Chain cord = null!;

    MagneticObject plug = null!;

    protected override void Created() => plug = Object.Get<MagneticObject>()!;

    public void PhysicsStep()
    {
        if (plug.Socket is { } socket) socket.SetFixedJointBreakForce(IsPulled ? socket.breakForce : float.PositiveInfinity);
    }

    bool IsPulled
    {
        get
        {
            if (IsPulledBy(Object)) return true;
            for (int i = 0; i < cord.Links.Count; i++)
                if (cord.Links[i].IsAlive() && IsPulledBy(cord.Links[i].Object)) return true;
            return false;
        }
    }

    static bool IsPulledBy(SceneObject it) => it.Get<MovableObject>() is { } held && (held.MainWebIsAttached || held.HasConnectedWebJoint);
}
