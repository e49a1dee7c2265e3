namespace Skeinvale;

/// <summary>
/// How much there is to see besides the things themselves. Rooms look at the level's number for dust, light rays and fine carpets.
/// </summary>
public sealed record QualityLevel(string Name, bool SoftShadows)
{
    public static readonly QualityLevel[] All =
    [
        new("Setting_Quality_Low", SoftShadows: false),
        new("Setting_Quality_Medium", SoftShadows: true),
        new("Setting_Quality_High", SoftShadows: true),
    ];
}
