using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>The tight skin around some corners.</summary>
internal sealed class HullSolid(Collider owner, Vector3[] corners) : Solid(owner)
{
    readonly JVector[] placed = new JVector[corners.Length];
    VertexSupportMap skin;
    float thinness;

    public override float Thinness => thinness;

    public void Place(in Placement at)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = 0; i < corners.Length; i++)
        {
            var corner = at.Of(corners[i]);
            placed[i] = corner.ToSolver();
            min = Vector3.Min(min, corner);
            max = Vector3.Max(max, corner);
        }
        skin = new VertexSupportMap(placed);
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
    public override void GetCenter(out JVector point) => skin.GetCenter(out point);
}
