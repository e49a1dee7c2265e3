namespace Skeinvale;

/// <summary>The save files a value can live in. Game and Wardrobe belong to the current profile.</summary>
public enum SaveData
{
    General = 0, Settings = 1, Game = 2, Wardrobe = 3, Controls = 4, MobileUI = 5, Achievements = 6,
    /// <summary>What suits this device's picture, kept apart so that the rest can travel.</summary>
    LocalSettings = 8,
}
