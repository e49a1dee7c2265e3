namespace Skeinvale;

/// <summary>A platform that goes to a place and back, by itself or when called. It never comes down on anybody: it turns back.</summary>
public sealed class Lift : Component, IPhysicsStep, IContacts
{
    public Vector3 way = new(0, 20, 0);      // from where it starts, in its parent's space
    public float seconds = 6;                // for one way
    public float rest = 2;                   // seconds at each end
    public bool waits;                       // at each end until it is called

    RigidBody body = null!;
    Vector3 start, end;
    float time;
    protected override void Created()
    {
        body = Object.Get<RigidBody>()!;
        start = Transform.Position;
        end = start + (Transform.Parent?.DirectionToWorld(way) ?? way);
    }

    public void ContactBegan(in Contact contact)
    {
        bool isBelow = contact.Normal.Y > 0.5f;
        if (isBelow && body.Velocity.Y < 0) time = 2 * seconds + 3 * rest - time;   // at the same place, on the way back
    }

    /// <summary>To its other end, at once. Whoever calls a moving one waits.</summary>
    public void Call()
    {
        if (IsResting) time += rest - time % (seconds + rest);
    }

    bool IsResting => time % (seconds + rest) < rest;

    public void PhysicsStep()
    {
        if (waits && IsResting) return;
        time = (time + Time.Delta) % (2 * (seconds + rest));
        float there = Math.Clamp((time - rest) / seconds, 0, 1), back = Math.Clamp((time - 2 * rest - seconds) / seconds, 0, 1);
        body.MoveTo(Vector3.Lerp(start, end, Smoothing.Gently(there - back)), body.Rotation);
    }
}
