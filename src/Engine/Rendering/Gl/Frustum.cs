using System.Runtime.Intrinsics;

namespace Skeinvale.Engine;

/// <summary>The part of the world that a view or a light covers.</summary>
internal readonly struct Frustum
{
    // Eight planes side by side, the last two double: one comparison answers for all.
    readonly Vector256<float> x, y, z, w;

    public Frustum(in Matrix4x4 m)
    {
        Span<Vector4> planes = stackalloc Vector4[8];
        for (int i = 0; i < 8; i++)
        {
            int axis = Math.Min(i / 2, 2);
            var plane = new Vector4(m.M14, m.M24, m.M34, m.M44) + (i % 2 == 0 ? 1 : -1) * new Vector4(m[0, axis], m[1, axis], m[2, axis], m[3, axis]);
            planes[i] = plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
        }
        x = Side(planes, 0);
        y = Side(planes, 1);
        z = Side(planes, 2);
        w = Side(planes, 3);
    }

    static Vector256<float> Side(ReadOnlySpan<Vector4> p, int part) =>
        Vector256.Create(p[0][part], p[1][part], p[2][part], p[3][part], p[4][part], p[5][part], p[6][part], p[7][part]);

    public bool Touches(Vector3 center, float radius)
    {
        var distances = x * center.X + y * center.Y + z * center.Z + w;
        return Vector256.GreaterThanAll(distances, Vector256.Create(-radius));
    }
}
