namespace Skeinvale.Engine;

/// <summary>A box along the axes.</summary>
public readonly record struct Box(Vector3 Center, Vector3 Size)
{
    public Vector3 Min => Center - Size / 2;
    public Vector3 Max => Center + Size / 2;

    public static Box Between(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);
    public Box With(Box other) => Between(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public bool Contains(Vector3 point) => Vector3.Max(Vector3.Min(point, Max), Min) == point;

    public bool IsMet(Vector3 from, Vector3 to)
    {
        var way = to - from;
        Vector3 one = (Min - from) / way, other = (Max - from) / way, near = Vector3.Min(one, other), far = Vector3.Max(one, other);
        return !(MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)) > MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, 1)));
    }

    /// <summary>The box around this one after it was moved and turned.</summary>
    public Box At(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var half = Size * Vector3.Abs(scale) / 2;
        var extent = Vector3.Abs(Vector3.Transform(new Vector3(half.X, 0, 0), rotation))
            + Vector3.Abs(Vector3.Transform(new Vector3(0, half.Y, 0), rotation))
            + Vector3.Abs(Vector3.Transform(new Vector3(0, 0, half.Z), rotation));
        return new Box(position + Vector3.Transform(Center * scale, rotation), extent * 2);
    }
}
