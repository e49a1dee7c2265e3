namespace Skeinvale;

/// <summary>A platform that goes to a place and back, resting at both ends. It turns back from what it would crush.</summary>
public sealed class Lift : Component, IPhysicsStep, IContacts
{
    /// <summary>What presses back with so many times its weight is stuck, and no passenger.</summary>
    const float Crushing = 20;

    public Vector3 way = new(0, 20, 0);      // from where it starts, in its parent's space
    public float seconds = 6;                // for one way
    public float rest = 2;                   // seconds at each end

    RigidBody body = null!;
    Vector3 start, end;
    float time;

    protected override void Created()
    {
        body = Object.Get<RigidBody>()!;
        start = Transform.Position;
        end = start + (Transform.Parent?.DirectionToWorld(way) ?? way);
    }

    public void ContactStays(in Contact contact)
    {
        if (contact.Other.Body is not { IsKinematic: false } stuck || Vector3.Dot(body.Velocity, contact.Normal) >= 0) return;
        if (contact.Impulse > Crushing * stuck.Mass * Physics.Gravity.Length() * Time.Step) time = 2 * seconds + 3 * rest - time;   // here, but on the way back
    }

    public void PhysicsStep()
    {
        time = (time + Time.Delta) % (2 * (seconds + rest));
        float there = Math.Clamp((time - rest) / seconds, 0, 1), back = Math.Clamp((time - 2 * rest - seconds) / seconds, 0, 1);
        float share = there - back;
        body.MoveTo(Vector3.Lerp(start, end, share * share * (3 - 2 * share)), body.Rotation);
    }
}
