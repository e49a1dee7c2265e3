namespace Skeinvale;

/// <summary>The one door to everything the game saves: values under keys, in the file their kind belongs to.</summary>
/// <remarks>
/// Save a change when it happens: it takes no time in the frame. What is saved in the same frame reaches the disk together, so a quest,
/// its reward and the room it opens are three plain calls. What cannot be written is kept and written later; <see cref="HouseNotice"/>
/// tells the player.
/// </remarks>
public static partial class SaveController
{
    /// <summary>Profile 0 is the current one.</summary>
    public static void Save<T>(string key, T value, SaveData saveData, int profile = 0)
    {
        try { FileOf(saveData, profile).Set(key, value); }
        catch (IOException error) { Log.Error($"'{key}' could not be saved in {saveData}: {error.Message}"); }
    }

    /// <summary>The stored value; the default when there is none, and in place of one that cannot be read.</summary>
    public static T Load<T>(string key, T defaultValue, SaveData saveData, int profile = 0)
    {
        var file = FileOf(saveData, profile);
        try
        {
            if (file.TryGet<T>(key, out var value)) return value;
            if (!file.Has(key)) return defaultValue;
        }
        catch (IOException error)
        {
            // Perhaps it can be read again later: what is stored stays.
            Log.Warn($"'{key}' in {saveData} cannot be read now, so the default is used: {error.Message}");
            return defaultValue;
        }
        Log.Warn(
            $"SaveController.Load failed for key '{key}' in {saveData} (profile {profile}). Resetting to default. "
            + $"Exception: it is no {typeof(T).Name}.");
        Save(key, defaultValue, saveData, profile);
        return defaultValue;
    }

    /// <summary>Loads a value that has moved to another file, and takes it along from the old one.</summary>
    public static T LoadWithFallback<T>(string key, T defaultValue, SaveData saveData, SaveData legacySaveData)
    {
        try
        {
            SaveFile home = FileOf(saveData), old = FileOf(legacySaveData);
            bool isHome = home.Has(key), isOld = old.Has(key);
            if (!isHome && !isOld) return defaultValue;
            var value = Load(key, defaultValue, isHome ? saveData : legacySaveData);
            if (!isHome) home.Set(key, value);
            if (isOld) old.Delete(key);
            return value;
        }
        catch (IOException error)
        {
            Log.Warn($"'{key}' stays where it is for now: {error.Message}");
            return defaultValue;
        }
    }

    /// <summary>A value whose file cannot be read just now counts as there.</summary>
    public static bool Exists(string key, SaveData saveData, int profile = 0)
    {
        try { return FileOf(saveData, profile).Has(key); }
        catch (IOException) { return true; }
    }

    public static void DeleteKey(string key, SaveData saveData)
    {
        if (!Exists(key, saveData)) return;
        try { FileOf(saveData).Delete(key); }
        catch (IOException error) { Log.Error($"'{key}' could not be deleted from {saveData}: {error.Message}"); }
    }

    /// <summary>False when it is still there. The player is told.</summary>
    public static bool DeleteFile(SaveData saveData) => Try(() => SaveFile.DeleteFile(PathOf(saveData)));

    /// <summary>
    /// Deletes a profile's progress, wardrobe, levels and outfits. False when all of it is still there; the player is told.
    /// </summary>
    public static bool DeleteProfile(int profile)
    {
        if (!Try(() => SaveFile.DeleteFolder(FolderOf(profile)))) return false;
        if (profile == ProfileController.CurrentProfile) ResetDialogueSystemData();
        return true;
    }

    /// <summary>Back to a fresh game. The current profile's number and the first start's answers stay.</summary>
    public static void DeleteAllFiles()
    {
        foreach (var file in (ReadOnlySpan<SaveData>)[
            SaveData.Settings, SaveData.LocalSettings, SaveData.MobileUI, SaveData.Controls, SaveData.Achievements
        ])
            DeleteFile(file);
        // Whoever read something from a profile must forget it, or would save it again.
        for (int profile = 1; profile <= ProfileController.Count; profile++) ProfileController.Instance!.DeleteProfile(profile);
    }

    /// <summary>False for a profile nobody has begun.</summary>
    public static bool HasProfile(int profile) => SaveFile.AnyIn(FolderOf(profile));

    /// <summary>False on the first start, and after somebody deleted the folder.</summary>
    public static bool AnythingSaved => SaveFile.AnyIn("");

    static bool Try(Action deletion)
    {
        try { deletion(); }
        catch (IOException) { return false; }   // logged where it failed
        return true;
    }

    static SaveFile FileOf(SaveData saveData, int profile = 0) => SaveFile.Open(PathOf(saveData, profile));

    static string PathOf(SaveData saveData, int profile = 0) => saveData switch
    {
        SaveData.LocalSettings => "Settings.local",
        SaveData.Game or SaveData.Wardrobe => $"{FolderOf(profile)}/{saveData}{SaveFile.Extension}",
        _ when Enum.IsDefined(saveData) => saveData + SaveFile.Extension,
        _ => throw new ArgumentOutOfRangeException(nameof(saveData), saveData, null),
    };

    static string FolderOf(int profile = 0) => $"Profile{(profile == 0 ? ProfileController.CurrentProfile : profile)}";
}
