namespace Skeinvale;

/// <summary>A screw comes out when it was turned far enough, whichever way: nobody here knows which is left.</summary>
public sealed class OfficeScrew : Component, IPhysicsStep
{
    public float outAngle = 140;        // degrees

    public readonly Signal onOut = new();

    const float Hop = 7;                // units per second, towards the room

    HingeJoint? thread;

    protected override void Created()
    {
        thread = Object.Get<HingeJoint>();
        // In a saved room it was out already, and is not counted again.
        if (Object.Get<BreakableJoint>() is { } memory) Listen(memory.onJointDestroyed, ComeLoose);
    }

    public void PhysicsStep()
    {
        if (thread.IsAlive() && MathF.Abs(thread.Angle) > outAngle) ComeOut();
    }

    void ComeOut()
    {
        thread!.Destroy();
        Object.Get<MovableObject>()!.LetGo();
        ComeLoose();
        Object.Get<RigidBody>()!.Velocity = Transform.Up * Hop + Vector3.UnitY * (Hop / 2);
        Sounds.Play("event:/game/objects/pop", Transform.Position);
        onOut.Raise();
    }

    void ComeLoose()
    {
        var body = Object.Get<RigidBody>()!;
        (body.UseGravity, body.AngularDamping) = (true, 0.2f);
    }
}
