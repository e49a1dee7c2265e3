namespace Skeinvale;

/// <summary>
/// A taut rope between two things: one can walk on it and tie threads to it, and its length says how far it was pulled out.
/// </summary>
public sealed class Rope : Component, IPhysicsStep
{
    public Transform ropeStart = null!, ropeEnd = null!;
    /// <summary>On an object of its own, which is laid along the rope.</summary>
    public CapsuleCollider ropeCollider = null!;

    Vector3 start, end;

    public float GetLength() => Vector3.Distance(start, end);

    public void PhysicsStep()
    {
        if (start == ropeStart.Position && end == ropeEnd.Position) return;
        (start, end) = (ropeStart.Position, ropeEnd.Position);
        ropeCollider.Transform.SetWorld((start + end) / 2, Turn.Look(start - end, Vector3.UnitY));
        ropeCollider.Height = GetLength();
    }
}
