namespace Skeinvale;

/// <summary>
/// A knob on a cord: on while a line holds it or what the cord hangs from, or somebody's weight draws it out.
/// </summary>
public sealed class PullButton : Activator, IPhysicsStep
{
    public float pressDistance = 0.9f, releaseDistance = 0.5f;      // units from where it hangs by itself

    MovableObject knob = null!;
    Vector3 startPosition;

    protected override void Created() => (knob, startPosition) = (Object.Get<MovableObject>()!, Transform.LocalPosition);

    public void PhysicsStep()
    {
        float drawn = Vector3.Distance(Transform.LocalPosition, startPosition);
        bool isPulled = knob.MainWebIsAttached || PlayerManager.WhoseThreadHolds(Transform.Parent!.Object) != null
            || drawn > (Activated ? releaseDistance : pressDistance);
        if (isPulled == Activated) return;
        Sounds.Play("event:/game/objects/switch", Transform.Position);
        SetActivated(isPulled);
    }
}
