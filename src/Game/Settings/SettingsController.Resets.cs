namespace Skeinvale;

// Back to how it was.
public sealed partial class SettingsController
{
    /// <summary>Deletes all progress and every choice.</summary>
    public static void ResetGame(bool resetSystemLanguage)
    {
        SaveController.DeleteAllFiles();
        SetDefaultSettings(resetSystemLanguage);
    }

    /// <summary>All of them: with their files gone, one that stayed would be another after the next start.</summary>
    public static void SetDefaultSettings(bool resetSystemLanguage)
    {
        foreach (var setting in Settings.All) setting.ResetToDefault();
        PlayerControlSettings.Main.Own!.Invalidate();
        SetDefaultPicture();
        Settings.FieldOfView.Set(DefaultFieldOfView);
        ApplyGraphicsSettings();
        ResetBindings();
        if (resetSystemLanguage) SetLanguage(LoadSystemLanguage());
        OnReset.Raise();
        SaveController.Save(VersionKey, BuildInfo.FullVersionString, SaveData.Settings);
        RaiseSettingsUpdated();
    }

    /// <summary>A fresh game for the next visitor, in the language chosen for the event.</summary>
    public static void ResetTutorial()
    {
        if (!EventMode) return;
        var spoken = Settings.EventLanguage.Value;
        ResetGame(resetSystemLanguage: false);
        Settings.EventLanguage.Set(spoken);
        SetLanguage(spoken);
    }

    /// <summary>Player 1's controls.</summary>
    public static void ResetPlayerControlSettings()
    {
        foreach (var setting in Settings.OfPlaying) setting.ResetToDefault();
        Settings.FieldOfView.Set(DefaultFieldOfView);
        ResetBindings();
        RaiseSettingsUpdated();
    }

    /// <summary>Every button does again what it did at first.</summary>
    public static void ResetBindings()
    {
        PlayerActions.Shared.Overrides = "";
        Glyphs.SaveBindings();
    }
}
