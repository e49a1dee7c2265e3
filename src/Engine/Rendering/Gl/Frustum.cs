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
            var plane = new Vector4(m.M14, m.M24, m.M34, m.M44)
                + (i % 2 == 0 ? 1 : -1) * new Vector4(m[0, axis], m[1, axis], m[2, axis], m[3, axis]);
            planes[i] = plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
        }
        x = Side(planes, 0);
        y = Side(planes, 1);
        z = Side(planes, 2);
        w = Side(planes, 3);
    }

    static Vector256<float> Side(ReadOnlySpan<Vector4> p, int part) =>
        Vector256.Create(p[0][part], p[1][part], p[2][part], p[3][part], p[4][part], p[5][part], p[6][part], p[7][part]);

    public bool Touches(Vector3 center, float radius) => Vector256.GreaterThanAll(Distances(center), Vector256.Create(-radius));

    /// <summary>How far inside a point lies; less than 0 outside.</summary>
    public float Depth(Vector3 point)
    {
        var distances = Distances(point);
        var least = Vector128.MinNative(distances.GetLower(), distances.GetUpper());
        return MathF.Min(MathF.Min(least[0], least[1]), MathF.Min(least[2], least[3]));
    }

    /// <summary>Whether something comes in on its way from here to there: a shadow does, though what throws it stays outside.</summary>
    public bool Touches(Vector3 from, Vector3 to, float radius) =>
        Vector256.GreaterThanAll(Vector256.MaxNative(Distances(from), Distances(to)), Vector256.Create(-radius));

    Vector256<float> Distances(Vector3 point) => x * point.X + y * point.Y + z * point.Z + w;
}
