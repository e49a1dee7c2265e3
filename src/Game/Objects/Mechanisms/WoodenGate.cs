namespace Skeinvale;

/// <summary>A gate that hangs on a rope: the further the rope is pulled out, the higher it rises.</summary>
public sealed class WoodenGate : Component, IPhysicsStep
{
    /// <summary>With a body that goes where it is told.</summary>
    public Transform gate = null!;
    public Rope rope = null!;
    public float offset, minHeight, maxHeight = 10;      // units

    static readonly LayerMask blocks = GameLayers.Passing;

    readonly Collider[] under = new Collider[1];
    RigidBody body = null!;
    BoxCollider planks = null!;
    float height = float.NaN;

    protected override void Created() => (body, planks) = (gate.Object.Get<RigidBody>()!, gate.Object.Get<BoxCollider>()!);

    public void PhysicsStep()
    {
        float now = Math.Clamp(rope.GetLength() + offset, minHeight, maxHeight);
        if (now == height || now < height && IsOnSomething()) return;
        height = now;
        body.MoveTo(gate.Parent!.ToWorld(new(0, height, 0)), body.Rotation);
    }

    /// <summary>It rests on whatever stands below, until that is gone.</summary>
    bool IsOnSomething()
    {
        var box = planks.Bounds;
        return Physics.OverlapBox(new Box(box.Center - new Vector3(0, box.Size.Y / 2, 0), box.Size with { Y = 1 }), blocks, under) > 0;
    }
}
