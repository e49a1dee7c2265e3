namespace Skeinvale;

/// <summary>
/// A shut drawer comes out to whoever pulls at it, wherever they sit: drawn from above or from its own front it would stay shut, or open a
/// little. An open one only follows the thread.
/// </summary>
public sealed class DrawnOpen : Component, IPhysicsStep
{
    const float Speed = 12, Firm = 60;      // units per second, and how soon it has that speed, per second

    RigidBody body = null!;
    Vector3 shut;
    float way;
    bool opens;

    protected override void Created()
    {
        (body, shut, way) = (Object.Get<RigidBody>()!, Transform.Position, Object.Get<ConfigurableJoint>()!.Z.Max);
        var held = Object.Get<MovableObject>()!;
        Listen(held.onMainWebAttached, () => opens = Vector3.Distance(Transform.Position, shut) < way / 2);
        Listen(held.onMainWebReleased, () => opens = false);
    }

    public void PhysicsStep()
    {
        if (!opens || !Object.Get<ConfigurableJoint>().IsAlive()) return;
        float missing = Speed - Vector3.Dot(body.Velocity, Transform.Forward);
        if (missing > 0) body.Push(Transform.Forward * (missing * Firm * body.Mass));
    }
}
