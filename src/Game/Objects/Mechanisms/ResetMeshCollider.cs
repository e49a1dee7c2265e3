namespace Skeinvale;

/// <summary>Makes a thing as solid as it looks, once it has its shape.</summary>
public sealed class ResetMeshCollider : Component
{
    protected override void FirstFrame()
    {
        Object.Get<MeshCollider>()?.Destroy();
        Object.Add<MeshCollider>(solid => solid.Model = Object.Get<MeshRenderer>()!.Model);
    }
}
