namespace Skeinvale;

// The slots of creative levels: a file each, in the profile's folder for that level.
public static partial class SaveController
{
    const string Header = "LevelSaveData";

    public static void SaveLevelData<T>(string key, T value, LevelSaveData levelSaveData) => FileOf(levelSaveData).Set(key, value);

    /// <summary>Unlike a profile's values, one that cannot be read is left alone.</summary>
    public static T LoadLevelData<T>(string key, T defaultValue, LevelSaveData levelSaveData) =>
        FileOf(levelSaveData).Get(key, defaultValue);

    /// <summary>Saves a whole slot: <c>SaveLevelTogether(slot, file =&gt; file.Set(key, records))</c>, with as many values as there are.
    /// The slot is the old one or the new one, never half of each: not after a crash, nor when something in the call throws.</summary>
    public static void SaveLevelTogether(LevelSaveData levelSaveData, Action<SaveFile> write)
    {
        var file = FileOf(levelSaveData);
        file.Together(() => write(file));
    }

    public static LevelSaveData? GetLevelSaveData(string levelName, string fileName)
    {
        foreach (var name in SaveFile.List(SlotFolder(levelName)))
            if (name == fileName) return Describe(levelName, name);
        return null;
    }

    /// <summary>The slots of a level. One that cannot be read, or that a newer game saved, is left out.</summary>
    public static LevelSaveData[] GetAllLevelSaveDataForLevel(string levelName) =>
        [.. SaveFile.List(SlotFolder(levelName)).Select(name => Describe(levelName, name)).OfType<LevelSaveData>()];

    /// <summary>Whether a profile, played or not, has a slot of this level.</summary>
    public static bool HasLevelSaveData(string levelName, int profile) => SaveFile.AnyIn($"{FolderOf(profile)}/{levelName}");

    /// <summary>Where it cannot be deleted it stays, and the player is told.</summary>
    public static void DeleteSaveFile(string levelName, string fileName)
    {
        var path = SlotPath(levelName, fileName);
        if (!SaveFile.Exists(path) || !Try(() => SaveFile.DeleteFile(path))) return;
        Log.Info($"Deleted save file {levelName}/{fileName}");
    }

    /// <summary>False when the name is taken or no name for a file.</summary>
    public static bool RenameSaveFile(string levelName, string oldFileName, string newFileName)
    {
        if (!Rename(SlotFolder(levelName), oldFileName, ref newFileName, $"{levelName}/", "Rename failed: source save not found",
            "Rename failed: destination already exists"))
            return false;
        if (newFileName == oldFileName) return true;
        Log.Info($"Renamed save file {levelName}/{oldFileName} -> {levelName}/{newFileName}");
        var header = new LevelSaveData { sceneName = levelName, fileName = newFileName, date = Time.Date };
        SaveLevelData(Header, header, header);
        return true;
    }

    /// <summary>Names are those of folder and file: the ones inside may be from before a renaming that was cut short.</summary>
    static LevelSaveData? Describe(string levelName, string fileName)
    {
        var slot = new LevelSaveData { sceneName = levelName, fileName = fileName };
        try { slot.date = LoadLevelData(Header, slot, slot).date; }
        catch (IOException) { return null; }   // logged where it failed
        return slot;
    }

    /// <param name="place">What the log writes before a name.</param>
    static bool Rename(string folder, string from, ref string to, string place, string missing, string taken)
    {
        if (to == from) return true;
        if (!SaveFile.TryName(to, out to)) return false;
        string source = FileIn(folder, from), target = FileIn(folder, to);
        if (!SaveFile.Exists(source))
        {
            Log.Warn($"{missing} '{place}{from}{SaveFile.Extension}'");
            return false;
        }
        if (SaveFile.Exists(target))
        {
            Log.Warn($"{taken} '{place}{to}{SaveFile.Extension}'");
            return false;
        }
        try { SaveFile.Move(source, target); }
        catch (IOException error)
        {
            Log.Error(
                $"Rename failed due to {(error.InnerException is UnauthorizedAccessException ? "access permissions" : "I/O error")}: "
                + $"{error.Message}");
            return false;
        }
        return true;
    }

    /// <summary>The one place where a name that a player typed becomes a file's.</summary>
    static string FileIn(string folder, string name) => SaveFile.TryName(name, out var plain) && plain == name
        ? $"{folder}/{name}{SaveFile.Extension}"
        : throw new ArgumentException($"\"{name}\" cannot be the name of a file.", nameof(name));

    static SaveFile FileOf(LevelSaveData slot) => SaveFile.Open(SlotPath(slot.sceneName, slot.fileName), compressed: false);
    static string SlotPath(string levelName, string fileName) => FileIn(SlotFolder(levelName), fileName);
    static string SlotFolder(string levelName) => $"{FolderOf()}/{levelName}";
}
