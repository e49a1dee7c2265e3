/*
 * Describes a ball to the physics by its centre and radius, which Place stores in the space of the
 * body. Distance measures from a point in that same space, and the bounding box alone applies the
 * body's own position and orientation. Place has to come first, as the radius is zero until then.
 */
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>A ball.</summary>
internal sealed class BallSolid(Collider owner) : Solid(owner)
{
    JVector center;
    float radius;

    public override float Thinness => radius;

    public void Place(Vector3 at, float size)
    {
        center = at.ToSolver();
        radius = size;
    }

    /// <summary>
    /// Negative inside the ball. At the very centre no direction leads out, so up is taken.
    /// </summary>
    public override float Distance(Vector3 point, out Vector3 normal)
    {
        var away = point - center.ToGame();
        float length = away.Length();
        normal = length > 1e-6f ? away / length : Vector3.UnitY;
        return length - radius;
    }

    /// <summary>
    /// The direction may have any length but zero, since it is divided by it.
    /// </summary>
    public override void SupportMap(in JVector direction, out JVector result) =>
        result = center + direction * (radius / direction.Length());

    public override void GetCenter(out JVector point) => point = center;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var middle = position + JVector.Transform(center, orientation);
        box = new JBoundingBox(middle - new JVector(radius), middle + new JVector(radius));
    }

    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        mass = 4f / 3 * MathF.PI * radius * radius * radius;
        com = center;
        inertia = Inertia(new Vector3(0.4f * mass * radius * radius), mass, center.ToGame(), Quaternion.Identity);
    }
}
