namespace Skeinvale.Engine;

/// <summary>A box.</summary>
public sealed class BoxCollider : Collider
{
    Vector3 center, size = Vector3.One;

    public Vector3 Center { get => center; set => Set(ref center, value); }
    public Vector3 Size { get => size; set => Set(ref size, value); }

    private protected override Solid[] Make() => [new BoxSolid(this)];
    private protected override void Fit(Solid[] solids, in Placement at) =>
        ((BoxSolid)solids[0]).Place(at.Of(center), at.Rotation, size * at.Scale);
}
