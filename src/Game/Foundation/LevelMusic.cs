namespace Skeinvale;

/// <summary>The track of a level, which also names its bank of sounds.</summary>
public enum LevelMusic
{
    Menu = 0, Hub = 1, Tutorial = 2, Kitchen = 3, Office = 4, KidsRoom = 5, LivingRoom = 6, HobbyRoom = 7, IslandForest = 100,
    IslandDesert = 101,
}
