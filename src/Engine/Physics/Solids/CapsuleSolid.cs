/*
 * Describes a stick by a straight middle line and a radius around it. Place turns that line into
 * the body's space once and keeps it as half, the way from the centre to one end. Distance,
 * support and bounding box then treat the stick as a ball that slides between half and -half.
 */
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>A stick with round ends.</summary>
internal sealed class CapsuleSolid(Collider owner) : Solid(owner)
{
    JVector center, half;
    Quaternion turn;
    float radius, halfLength;

    public override float Thinness => radius;

    /// <summary>Along the turned z axis; the length is that of the straight part.</summary>
    public void Place(Vector3 at, Quaternion turned, float size, float length)
    {
        center = at.ToSolver();
        turn = turned;
        radius = size;
        halfLength = length / 2;
        half = Vector3.Transform(new Vector3(0, 0, halfLength), turned).ToSolver();
    }

    public override float Distance(Vector3 point, out Vector3 normal)
    {
        Vector3 axis = half.ToGame(), away = point - center.ToGame();
        // Moves the centre to the nearest spot on the middle line; -1 and 1 are its ends. Without
        // any length there is no line, and the division would be by zero.
        if (halfLength > 1e-6f) away -= axis * Math.Clamp(Vector3.Dot(away, axis) / axis.LengthSquared(), -1, 1);
        float length = away.Length();
        // On the middle line itself any way across will do, and the turned y axis is at right
        // angles to it.
        normal = length > 1e-6f ? away / length : Vector3.Transform(Vector3.UnitY, turn);
        return length - radius;
    }

    /// <summary>
    /// The furthest point of a ball, moved to whichever end lies further in that direction.
    /// </summary>
    public override void SupportMap(in JVector direction, out JVector result) =>
        result = center + direction * (radius / direction.Length()) + (direction * half >= 0 ? half : -half);

    public override void GetCenter(out JVector point) => point = center;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var middle = position + JVector.Transform(center, orientation);
        var reach = JVector.Abs(JVector.Transform(half, orientation)) + new JVector(radius);
        box = new JBoundingBox(middle - reach, middle + reach);
    }

    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        float square = radius * radius, length = halfLength * 2;
        float tube = MathF.PI * square * length, ends = 4f / 3 * MathF.PI * square * radius;
        mass = tube + ends;
        com = center;
        float along = tube * square / 2 + ends * square * 0.4f;
        // The two ends together weigh one ball. Moving each half ball out from the centre adds the
        // terms with length: a quarter of its square, and 3/8 of length times radius, because a
        // half ball balances 3/8 of the radius beyond its flat side.
        float across = tube * (square / 4 + length * length / 12)
            + ends * (square * 0.4f + length * length / 4 + 3f / 8 * length * radius);
        inertia = Inertia(new Vector3(across, across, along), mass, center.ToGame(), turn);
    }
}
