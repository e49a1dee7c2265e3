namespace Skeinvale;

/// <summary>The first record of a creative level's save file: which level, under which name, saved when.</summary>
public sealed class LevelSaveData
{
    public string sceneName = "";
    /// <summary>Without extension; players read it as the slot's title.</summary>
    public string fileName = "";
    /// <summary>Local time.</summary>
    public DateTime date;
}
