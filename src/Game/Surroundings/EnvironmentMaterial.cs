namespace Skeinvale;

/// <summary>What a surface is made of, for the ears: steps sound by it. Stands on the surface or on anything above it.</summary>
public sealed class EnvironmentMaterial : Component
{
    /// <summary>The numbers are the values of the sounds' parameter "step_material".</summary>
    public enum EnvironmentMat
    {
        Grass = 0, Wood = 1, Web = 2, Stone = 3, Sand = 4, Metal = 5, Glass = 6, Plastic = 7, Paper = 8, Snow = 9, Cloth = 10,
        Keyboard = 11, Ceramic = 12, MusicWeb = 13,
    }

    public EnvironmentMat mat = EnvironmentMat.Grass;

    public EnvironmentMat Mat => mat;

    public void SetEnvironmentMaterialToSnow() => mat = EnvironmentMat.Snow;
}
