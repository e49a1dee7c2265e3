namespace Skeinvale;

/// <summary>How a house is put together that falls to pieces, and what it is built of.</summary>
public sealed class BreakableHouseConfigSo
{
    /// <summary>A part of the house, around its own middle.</summary>
    /// <param name="Tilt">Degrees, for a roof.</param>
    public readonly record struct PartEntry(string Material, Vector3 At, Vector3 Size, float Tilt = 0);
    public readonly record struct MaterialEntry(string SourceMaterialName, HouseMaterial TargetMaterial);
    public sealed record HouseMaterial(uint Color, uint Joint, Finish Finish);

    public string houseName = "BrickHouse";
    public PartEntry[] parts = [];
    /// <summary>Speed times push of the knock that is too much.</summary>
    public float breakThreshold = 1000;
    public float breakPopForce = 1, breakPopRadius = 10, explosionForceMultiplier = 1;
    public MaterialEntry[] materials = [];

    public HouseMaterial? GetMaterialFor(string sourceMaterialName)
    {
        foreach (var (name, target) in materials)
            if (name == sourceMaterialName) return target;
        return null;
    }
}
