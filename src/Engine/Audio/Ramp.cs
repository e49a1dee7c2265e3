namespace Skeinvale.Engine;

/// <summary>Straight lines between points, level outside them.</summary>
public sealed class Ramp(params (float At, float Value)[] points)
{
    /// <summary>Where its first highest point is.</summary>
    public float Highest => points.MaxBy(static point => point.Value).At;

    public float At(float x)
    {
        if (x <= points[0].At) return points[0].Value;
        for (int i = 1; i < points.Length; i++)
        {
            if (x > points[i].At) continue;
            var (from, to) = (points[i - 1], points[i]);
            return from.Value + (to.Value - from.Value) * (x - from.At) / (to.At - from.At);
        }
        return points[^1].Value;
    }
}
