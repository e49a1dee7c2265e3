namespace Skeinvale;

/// <summary>Land that rises and falls, sewn together from squares: the smaller these are, the softer are its hills.</summary>
public sealed class Terrain : Component
{
    const float Finest = 0.8f, RoughPerError = 0.03f;       // units

    /// <summary>Its shape from squares of this size.</summary>
    public Func<float, Model> shape = null!;

    float heightmapPixelError;

    /// <summary>By how much its outline may be off: 1 is hardly seen.</summary>
    public float HeightmapPixelError
    {
        get => heightmapPixelError;
        set
        {
            if (heightmapPixelError == value) return;
            heightmapPixelError = value;
            Object.Get<MeshRenderer>()!.Model = shape(Finest + RoughPerError * value);
        }
    }
}

/// <summary>Makes the land as fine as the player wants pictures to be.</summary>
public sealed class TerrainController : Component
{
    const int Best = 2;
    const float Fine = 1, Rough = 50;

    Terrain? terrain;

    protected override void Created() => terrain = Object.Get<Terrain>();

    protected override void Enabled()
    {
        Listen(Settings.QualityIndex.OnChanged, Apply);
        Apply();
    }

    void Apply()
    {
        if (terrain != null) terrain.HeightmapPixelError = Settings.QualityIndex.Value == Best ? Fine : Rough;
    }
}
