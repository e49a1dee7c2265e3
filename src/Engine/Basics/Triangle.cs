namespace Skeinvale.Engine;

/// <summary>Three corners, clockwise as seen from the front.</summary>
public readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
{
    /// <summary>How many times its way a line has to go to get here, below 0 when it comes from here; infinite: it passes.</summary>
    /// <param name="isFront">The line comes upon the front.</param>
    public float Meet(Vector3 from, Vector3 way, out bool isFront)
    {
        const float edgeOn = 1e-7f;
        Vector3 b = B - A, c = C - A, across = Vector3.Cross(way, c), start = from - A;
        float facing = Vector3.Dot(b, across);
        isFront = facing > 0;
        if (MathF.Abs(facing) < edgeOn || Vector3.Dot(start, across) / facing is var right && right is < 0 or > 1)
            return float.PositiveInfinity;
        var turned = Vector3.Cross(start, b);
        return Vector3.Dot(way, turned) / facing is var up && (up < 0 || right + up > 1)
            ? float.PositiveInfinity
            : Vector3.Dot(c, turned) / facing;
    }

    /// <summary>Its place next to a point.</summary>
    public Vector3 Nearest(Vector3 point)
    {
        var over = Vector3.Cross(B - A, C - A);
        bool isBeside = false;
        var (best, least) = (A, float.MaxValue);
        foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(A, B), (B, C), (C, A)])
        {
            Vector3 side = to - from, away = point - from;
            if (Vector3.Dot(Vector3.Cross(side, away), over) > 0) continue;
            isBeside = true;
            var at = from + side * Math.Clamp(Vector3.Dot(away, side) / MathF.Max(side.LengthSquared(), 1e-12f), 0, 1);
            if (Vector3.DistanceSquared(at, point) is var far && far < least) (best, least) = (at, far);
        }
        return isBeside ? best : point - over * (Vector3.Dot(point - A, over) / over.LengthSquared());
    }
}
