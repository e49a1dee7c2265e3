namespace Skeinvale;

/// <summary>Draws lots for what something is made of. All its parts get the same.</summary>
public sealed class RandomizeMaterial : Component
{
    public MeshRenderer[] meshRenderers = [];
    public Material[] materials = [];

    protected override void FirstFrame()
    {
        var drawn = materials.RandomValue();
        foreach (var part in meshRenderers) part.Materials = [drawn];
    }
}
