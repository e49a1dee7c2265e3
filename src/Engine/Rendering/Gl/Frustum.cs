namespace Skeinvale.Engine;

/// <summary>The part of the world that a view or a light covers.</summary>
internal readonly struct Frustum(in Matrix4x4 m)
{
    readonly Vector4 left = Side(m, 1, 0), right = Side(m, -1, 0), bottom = Side(m, 1, 1), top = Side(m, -1, 1), near = Side(m, 1, 2), far = Side(m, -1, 2);

    static Vector4 Side(in Matrix4x4 m, float sign, int axis)
    {
        var plane = new Vector4(m.M14, m.M24, m.M34, m.M44) + sign * new Vector4(m[0, axis], m[1, axis], m[2, axis], m[3, axis]);
        return plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
    }

    public bool Touches(Vector3 center, float radius)
    {
        var at = new Vector4(center, 1);
        return Vector4.Dot(left, at) > -radius && Vector4.Dot(right, at) > -radius && Vector4.Dot(bottom, at) > -radius
            && Vector4.Dot(top, at) > -radius && Vector4.Dot(near, at) > -radius && Vector4.Dot(far, at) > -radius;
    }
}
