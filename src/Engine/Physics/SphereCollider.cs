namespace Skeinvale.Engine;

/// <summary>A ball.</summary>
public sealed class SphereCollider : Collider
{
    Vector3 center;
    float radius = 0.5f;

    public Vector3 Center { get => center; set => Set(ref center, value); }
    public float Radius { get => radius; set => Set(ref radius, value); }

    private protected override Solid[] Make() => [new BallSolid(this)];
    private protected override void Fit(Solid[] solids, in Placement at)
    {
        var scale = Vector3.Abs(at.Scale);
        ((BallSolid)solids[0]).Place(at.Of(center), MathF.Max(0.001f, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))));
    }
}
