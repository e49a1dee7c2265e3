using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>One convex piece of a collider, placed in its body's space.</summary>
internal abstract class Solid(Collider owner) : RigidBodyShape
{
    /// <summary>Closer than this counts as touching.</summary>
    public const float Skin = 2e-4f;

    public readonly Collider Owner = owner;

    /// <summary>Half the thinnest side: what moves further in a step could pass through something.</summary>
    public abstract float Thinness { get; }

    /// <summary>
    /// From a point to the surface, with the way out. Outside it is exact and grows evenly, which is what casts rely on;
    /// inside it is negative.
    /// </summary>
    public abstract float Distance(Vector3 point, out Vector3 normal);

    /// <summary>Where a moving ball (or a point, with radius 0) meets the surface. What it starts in does not count.</summary>
    public virtual bool Cast(Vector3 from, float radius, Vector3 direction, float length, out float travelled, out Vector3 normal)
    {
        travelled = 0;
        float gap = Distance(from, out normal) - radius;
        if (gap <= 0) return false;
        // The distance to a convex thing is a convex function of the way travelled: following its slope never leads too far.
        for (int i = 0; i < 32 && gap > Skin; i++)
        {
            float closing = -Vector3.Dot(normal, direction);
            if (closing < 1e-6f) return false;
            travelled += gap / closing;
            if (travelled >= length) return false;
            gap = Distance(from + direction * travelled, out normal) - radius;
        }
        return gap < 0.01f;
    }

    public bool Overlaps(Solid other)
    {
        ref var a = ref RigidBody.Data;
        ref var b = ref other.RigidBody.Data;
        return NarrowPhase.Overlap(this, other, a.Orientation, b.Orientation, a.Position, b.Position);
    }

    /// <summary>Inertia of a simple shape that was moved and turned away from the origin.</summary>
    protected static JSymmetricMatrix Inertia(Vector3 principal, float mass, Vector3 center, Quaternion turn) =>
        Inertia(new JSymmetricMatrix(principal.X, 0, 0, principal.Y, 0, principal.Z), mass, center, turn);

    protected static JSymmetricMatrix Inertia(in JSymmetricMatrix own, float mass, Vector3 center, Quaternion turn)
    {
        var turned = JSymmetricMatrix.Transform(own, JMatrix.CreateFromQuaternion(turn.ToSolver()));
        var c = center;
        return turned + new JSymmetricMatrix(
            mass * (c.Y * c.Y + c.Z * c.Z), -mass * c.X * c.Y, -mass * c.X * c.Z,
            mass * (c.X * c.X + c.Z * c.Z), -mass * c.Y * c.Z, mass * (c.X * c.X + c.Y * c.Y));
    }
}
