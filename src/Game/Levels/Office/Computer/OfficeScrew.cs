namespace Skeinvale;

/// <summary>A screw comes out when it was turned far enough, whichever way: nobody here knows which is left.</summary>
public sealed class OfficeScrew : Component, IPhysicsStep
{
    public float outAngle = 140;        // degrees

    public readonly Signal onOut = new();

    const float Hop = 7;                // units per second, towards the room

    HingeJoint? thread;

    protected override void Created() => thread = Object.Get<HingeJoint>();

    public void PhysicsStep()
    {
        if (thread != null && MathF.Abs(thread.Angle) > outAngle) ComeOut();
    }

    void ComeOut()
    {
        var (it, body) = (Object.Get<MovableObject>()!, Object.Get<RigidBody>()!);
        thread!.Destroy();
        thread = null;
        it.LetGo();
        body.UseGravity = true;
        body.AngularDamping = 0.2f;
        body.Velocity = Transform.Up * Hop + Vector3.UnitY * (Hop / 2);
        Sounds.Play("event:/game/objects/pop", Transform.Position);
        onOut.Raise();
    }
}
