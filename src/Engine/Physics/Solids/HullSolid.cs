using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>A convex mesh.</summary>
internal sealed class HullSolid(Collider owner, Hull hull) : Solid(owner)
{
    HullSkin skin;
    Placement placement;
    float thinness;

    public override float Thinness => thinness;

    public void Place(in Placement at)
    {
        placement = at;
        var placed = new Vector3[hull.Corners.Length];
        for (int i = 0; i < placed.Length; i++) placed[i] = at.Of(hull.Corners[i]);
        skin = new HullSkin(placed);
        var (min, max) = skin.Reach(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
        var size = (max - min) / 2;
        thinness = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
    }

    public override float Distance(Vector3 point, out Vector3 normal)
    {
        var there = point.ToSolver();
        var dot = SupportPrimitives.CreatePoint();
        if (NarrowPhase.Distance(skin, dot, JQuaternion.Identity, there, out _, out _, out var way, out float distance))
        {
            normal = way.ToGame();
            return distance;
        }
        normal = Vector3.UnitY;
        return -1e-3f;
    }

    public override bool Cast(Vector3 from, float radius, Vector3 direction, float length, out float travelled, out Vector3 normal)
    {
        if (radius > 0) return base.Cast(from, radius, direction, length, out travelled, out normal);
        bool meets = NarrowPhase.RayCast(skin, from.ToSolver(), direction.ToSolver(), out travelled, out var way);
        normal = way.ToGame();
        return meets && travelled > 0 && travelled < length;
    }

    public override void SupportMap(in JVector direction, out JVector result) => skin.SupportMap(direction, out result);

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var turn = JMatrix.CreateFromQuaternion(orientation);
        var (min, max) = skin.Reach(new(turn.M11, turn.M12, turn.M13), new(turn.M21, turn.M22, turn.M23),
            new(turn.M31, turn.M32, turn.M33));
        box = new JBoundingBox(position + min.ToSolver(), position + max.ToSolver());
    }

    public override void GetCenter(out JVector point) => skin.GetCenter(out point);

    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        var scale = placement.Scale;
        float bigger = MathF.Abs(scale.X * scale.Y * scale.Z);
        mass = hull.Volume * bigger;
        var middle = placement.Of(hull.Middle);
        com = middle.ToSolver();
        Vector3 squares = hull.Squares * scale * scale * bigger;
        Vector3 products = hull.Products * new Vector3(scale.X * scale.Y, scale.X * scale.Z, scale.Y * scale.Z) * bigger;
        var own = new JSymmetricMatrix(
            squares.Y + squares.Z, -products.X, -products.Y, squares.X + squares.Z, -products.Z, squares.X + squares.Y);
        inertia = Inertia(own, mass, middle, placement.Rotation);
    }
}
