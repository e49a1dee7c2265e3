namespace Skeinvale;

/// <summary>
/// Nobody pulls a plug out by accident: it gives way only while somebody pulls at it or at its cord. Who runs into the cord, or into a
/// sink's plug, tears at it five times as hard as who wants it out. Only a cord that stays taut has its way in the end, unless that is
/// because somebody climbs it.
/// </summary>
public sealed class PlugGrip : Component, IPhysicsStep
{
    public Chain? cord;

    const float Patience = 2;       // seconds

    MagneticObject plug = null!;
    float taut;

    protected override void Created()
    {
        plug = Object.Get<MagneticObject>()!;
        // Who brought it by its cord would pull it out again with the next step.
        Listen(plug.onLockingProcessStartedEvent, () =>
        {
            for (int i = 0; i < cord?.Links.Count; i++)
                if (cord.Links[i].IsAlive()) WebTools.ReleaseWebTargetingObject(cord.Links[i].Object, playAnimation: false);
        });
    }

    public void PhysicsStep()
    {
        if (plug.Socket is not { } socket) return;
        taut = cord != null && socket.Strain > socket.breakForce && !IsClimbed ? taut + Time.Step : 0;
        socket.SetFixedJointBreakForce(taut > Patience || IsPulled ? socket.breakForce : float.PositiveInfinity);
    }

    bool IsClimbed
    {
        get
        {
            for (int i = 0; i < cord?.Links.Count; i++)
                if (cord.Links[i].IsAlive() && cord.Links[i].Object.Get<MovableObject>() is { HasPlayerSpider: true }) return true;
            return false;
        }
    }

    bool IsPulled
    {
        get
        {
            if (IsPulledBy(Object)) return true;
            for (int i = 0; i < cord?.Links.Count; i++)
                if (cord.Links[i].IsAlive() && IsPulledBy(cord.Links[i].Object)) return true;
            return false;
        }
    }

    static bool IsPulledBy(SceneObject it) => it.Get<MovableObject>() is { } held && (held.MainWebIsAttached || held.HasConnectedWebJoint);
}
