using System.Runtime.CompilerServices;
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

    /// <summary>The box around it in its body's space.</summary>
    JVector middle, half;

    /// <summary>The solver's tree holds nothing else, and asking each time would take as long as the answer.</summary>
    public static Solid Of(IDynamicTreeProxy proxy) => Unsafe.As<Solid>(proxy);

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

    /// <summary>It was placed: takes the measures that <see cref="IsApart"/> needs.</summary>
    public void Measure()
    {
        CalculateBoundingBox(JQuaternion.Identity, JVector.Zero, out var box);
        (middle, half) = ((box.Min + box.Max) * 0.5f, (box.Max - box.Min) * 0.5f);
    }

    /// <summary>
    /// Whether a side of one of their boxes parts them. A door that stands ajar is near everything in front of it, for the solver's boxes
    /// do not turn; this takes a tenth of the time in which the solver would find that they do not touch.
    /// </summary>
    public static bool IsApart(Solid a, Solid b)
    {
        ref var one = ref a.RigidBody.Data;
        ref var two = ref b.RigidBody.Data;
        var turn = JMatrix.CreateFromQuaternion(JQuaternion.Conjugate(one.Orientation) * two.Orientation);
        JMatrix.Absolute(turn, out var spread);
        var away = JVector.ConjugatedTransform(two.Position - one.Position, one.Orientation) + JVector.Transform(b.middle, turn) - a.middle;
        var gap = JVector.Abs(away) - a.half - JVector.Transform(b.half, spread);
        if (gap.X > 0 || gap.Y > 0 || gap.Z > 0) return true;
        gap = JVector.Abs(JVector.TransposedTransform(away, turn)) - b.half - JVector.TransposedTransform(a.half, spread);
        return gap.X > 0 || gap.Y > 0 || gap.Z > 0;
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
