/*
 * Describes a box by its centre, half its size and its own turn within the body, all stored by
 * Place, which must run before the rest. Questions are answered in the box's own axes, where each
 * side is a plain comparison, and the answer is then turned back. A box that isn't turned skips
 * both turns.
 */
using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>A box.</summary>
internal sealed class BoxSolid(Collider owner) : Solid(owner)
{
    JVector center, half;
    JQuaternion turn = JQuaternion.Identity;
    /// <summary>
    /// False when W is almost 1 or -1, both of which mean no turn.
    /// </summary>
    bool isTurned;

    public override float Thinness => MathF.Min(half.X, MathF.Min(half.Y, half.Z));

    public void Place(Vector3 at, Quaternion turned, Vector3 size)
    {
        center = at.ToSolver();
        // Negative sizes count as positive, and no half side is under 0.001, so the volume never
        // becomes zero.
        half = Vector3.Max(Vector3.Abs(size) / 2, new Vector3(0.001f)).ToSolver();
        turn = turned.ToSolver();
        isTurned = MathF.Abs(turned.W) < 1 - 1e-7f;
    }

    public override float Distance(Vector3 point, out Vector3 normal)
    {
        var local = point - center.ToGame();
        if (isTurned) local = local.TurnedBack(turn.ToGame());
        // Per axis, how far the point is past the side, negative within. With half sides of 1, a
        // point at x = 3 gives (2, -1, -1) and distance 2; at x = 0.5 it gives (-0.5, -1, -1) and
        // distance -0.5.
        var over = Vector3.Abs(local) - half.ToGame();
        var beyond = Vector3.Max(over, Vector3.Zero);
        float distance = beyond.Length(), inside = MathF.Max(over.X, MathF.Max(over.Y, over.Z));
        // On the surface itself the way out is a side's, not that of a rounding error.
        var way = distance > 1e-3f ? beyond / distance
            : inside == over.X ? Vector3.UnitX : inside == over.Y ? Vector3.UnitY : Vector3.UnitZ;
        normal = Vector3.CopySign(way, local);
        if (isTurned) normal = normal.Turned(turn.ToGame());
        return distance > 0 ? distance : inside;
    }

    public override void SupportMap(in JVector direction, out JVector result)
    {
        if (!isTurned)
        {
            result = center + Corner(direction);
            return;
        }
        JVector.ConjugatedTransform(direction, turn, out var local);
        JVector.Transform(Corner(local), turn, out result);
        result += center;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]      // asked for a million times a second
    JVector Corner(in JVector direction) => Vector3.CopySign(half.ToGame(), direction.ToGame()).ToSolver();

    public override void GetCenter(out JVector point) => point = center;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var middle = position + JVector.Transform(center, orientation);
        // The absolute matrix adds up what each half side contributes to an axis, whichever way it
        // points. Half sides of 1 turned by 45 degrees about y reach 1.41 along x.
        JMatrix.Absolute(JMatrix.CreateFromQuaternion(isTurned ? orientation * turn : orientation), out var spread);
        var reach = JVector.Transform(half, spread);
        box = new JBoundingBox(middle - reach, middle + reach);
    }

    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        mass = 8 * half.X * half.Y * half.Z;
        com = center;
        // Half sides squared over 3 equal full sides squared over 12.
        float x = half.X * half.X, y = half.Y * half.Y, z = half.Z * half.Z;
        inertia = Inertia(new Vector3(y + z, x + z, x + y) * (mass / 3), mass, center.ToGame(), turn.ToGame());
    }
}
