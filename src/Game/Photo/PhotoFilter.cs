namespace Skeinvale;

/// <summary>What lies over a photo's colours.</summary>
/// <param name="Name">The key of its text.</param>
/// <param name="Dust">How much of it is seen in the sun's beams.</param>
public sealed record PhotoFilter(string Name, Material? Material = null, float Dust = 0)
{
    public static readonly PhotoFilter[] All =
    [
        new("Photo_None"),
        new("Photo_Golden Hour", new("golden-hour"), 0.05f),
        new("Photo_Daydream", new("daydream")),
        new("Photo_Old Photo", new("old-photo")),
        new("Photo_Silver", new("silver")),
        new("Photo_Moonlight", new("moonlight")),
        new("Photo_Comic", new("comic")),
        new("Photo_Cross Stitch", new("cross-stitch")),
    ];

    /// <summary>Has their shaders made while the room loads.</summary>
    public static void Expect(SceneObject level)
    {
        var later = level.Add("filters");
        later.IsActive = false;
        foreach (var filter in All)
            if (filter.Material != null) later.Add<PictureVolume>(volume => volume.Settings = new(FullScreen: filter.Material));
    }
}
