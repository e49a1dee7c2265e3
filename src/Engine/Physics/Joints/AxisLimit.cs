namespace Skeinvale.Engine;

/// <summary>How far something may slide (units) or turn (degrees) along one axis.</summary>
public readonly record struct AxisLimit(float Min, float Max)
{
    public static AxisLimit Free => new(float.NegativeInfinity, float.PositiveInfinity);

    internal bool IsLocked => Min >= Max;
    internal bool IsFree => float.IsNegativeInfinity(Min) && float.IsPositiveInfinity(Max);
}
