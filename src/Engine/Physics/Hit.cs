namespace Skeinvale.Engine;

/// <summary>What a cast met.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// <summary>Of two pieces equally near, the one made first counts as nearer.</summary>
    internal ulong Piece { get; init; }

    internal bool IsBefore(in Hit other) => Distance < other.Distance || (Distance == other.Distance && Piece < other.Piece);

    /// <summary>The object of the hit body, or the collider's own when it has none.</summary>
    public SceneObject Object => Collider.Body?.Object ?? Collider.Object;
}
