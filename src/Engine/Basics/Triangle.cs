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
}
