namespace Skeinvale.Engine;

/// <summary>Where a collider's own space lies in its body's.</summary>
internal readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static readonly Placement None = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public Vector3 Of(Vector3 point) => Position + Vector3.Transform(point * Scale, Rotation);
    public Placement Shifted(Vector3 by) => this with { Position = Position + by };

    /// <summary>Equal but for rounding, so that a moving thing does not seem to change its shape.</summary>
    public bool IsNear(in Placement other) =>
        Vector3.DistanceSquared(Position, other.Position) < 1e-8f
        && Vector3.DistanceSquared(Scale, other.Scale) < 1e-8f
        && MathF.Abs(Quaternion.Dot(Rotation, other.Rotation)) > 1 - 1e-6f;
}
