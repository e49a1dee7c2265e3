namespace Skeinvale;

/// <summary>Every level of the game.</summary>
public static class LevelList
{
    public static readonly LevelData Tutorial = new("Level_Tutorial", "EA_Level_Tutorial", LevelMusic.Tutorial);
    public static readonly LevelData Hub = new("Level_Hub", "EA_Level_Hub", LevelMusic.Hub);
    public static readonly LevelData Kitchen = new("Level_Kitchen", "EA_Level_Kitchen", LevelMusic.Kitchen);
    public static readonly LevelData Office = new("Level_Office", "EA_Level_Office", LevelMusic.Office);
    public static readonly LevelData KidsRoom = new("Level_KidsRoom", "EA_Level_KidsRoom", LevelMusic.KidsRoom);
    public static readonly LevelData LivingRoom = new("Level_LivingRoom", "EA_Level_LivingRoom", LevelMusic.LivingRoom);
    public static readonly LevelData HobbyRoom = new("Level_HobbyRoom", "EA_Level_HobbyRoom", LevelMusic.HobbyRoom);
    /// <summary>No level, but loading shows its name and picture too.</summary>
    public static readonly LevelData MainMenu = new("Level_MainMenu", "EA_MainMenu", LevelMusic.Menu);

    /// <summary>The very first scene, in which nobody plays.</summary>
    public const string Boot = "Boot";
    /// <summary>Between that and the menu, on a phone: what has to be asked once.</summary>
    public static readonly LevelData FirstStart = new("Level_MainMenu", "FirstStart", LevelMusic.Menu);

    public static readonly LevelData[] All = [Tutorial, Hub, Kitchen, Office, KidsRoom, LivingRoom, HobbyRoom];
    /// <summary>Where one can play freely, in the order in which the menu shows them.</summary>
    public static readonly LevelData[] Creative = [Kitchen, Office, KidsRoom, LivingRoom, HobbyRoom];

    public static LevelData Of(StoryLevel level) => level switch
    {
        StoryLevel.Tutorial => Tutorial,
        StoryLevel.Kitchen => Kitchen,
        StoryLevel.Office => Office,
        StoryLevel.KidsRoom => KidsRoom,
        StoryLevel.LivingRoom => LivingRoom,
        StoryLevel.HobbyRoom => HobbyRoom,
        _ => throw new ArgumentOutOfRangeException(nameof(level), level, null),
    };

    /// <summary>Upper and lower case are the same in the names of scenes.</summary>
    public static LevelData? Find(string sceneName)
    {
        foreach (var level in All)
            if (level.SceneName.Equals(sceneName, StringComparison.OrdinalIgnoreCase)) return level;
        return null;
    }
}
