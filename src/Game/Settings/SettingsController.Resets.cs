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

    public static void SetDefaultSettings(bool resetSystemLanguage)
    {
        ResetPlaying();
        Settings.AllowAnalytics.ResetToDefault();
        SetDefaultPicture();
        Settings.FieldOfView.Set(DefaultFieldOfView);
        ResetLook();
        SetFullscreen(true);
        ResetSoundAndSigns();
        if (resetSystemLanguage) SetLanguage(LoadSystemLanguage());
        Settings.Snowflakes.ResetToDefault();
        Settings.FrameMonitorEnabled.ResetToDefault();
        Settings.TouchSensitivityX.ResetToDefault();
        Settings.TouchSensitivityY.ResetToDefault();
        Settings.MobileJoystickSensitivityX.ResetToDefault();
        Settings.MobileJoystickSensitivityY.ResetToDefault();
        Settings.TouchInvertXAxis.ResetToDefault();
        Settings.TouchInvertYAxis.ResetToDefault();
        Settings.MobileJoystickInvertXAxis.ResetToDefault();
        Settings.MobileJoystickInvertYAxis.ResetToDefault();
        Settings.ButtonTransparency.ResetToDefault();
        if (CosmeticItemsController.Instance != null) CosmeticItemsController.ResetSpiderCustomization();
        SaveController.Save(VersionKey, BuildInfo.FullVersionString, SaveData.Settings);
        RaiseSettingsUpdated();
    }

    /// <summary>A fresh game for the next visitor, in the language chosen for the event.</summary>
    public static void ResetTutorial()
    {
        if (!EventMode) return;
        var spoken = Settings.EventLanguage.Value;
        SaveController.DeleteAllFiles();
        CosmeticItemsController.Instance?.UnlockAllDemoItems();
        CosmeticItemsController.ResetSpiderCustomization();
        ResetPlaying();
        Settings.AllowAnalytics.ResetToDefault();
        SetDefaultPicture();
        ResetLook();
        ResetSoundAndSigns();
        SetLanguage(spoken);
        Settings.EventLanguage.Save();   // its file has just been deleted
        Settings.Snowflakes.ResetToDefault();
        ResetBindings();
        SaveController.Save(VersionKey, BuildInfo.FullVersionString, SaveData.Settings);
        RaiseSettingsUpdated();
    }

    /// <summary>Player 1's controls.</summary>
    public static void ResetPlayerControlSettings()
    {
        ResetPlaying();
        Settings.FieldOfView.Set(DefaultFieldOfView);
        ResetBindings();
        RaiseSettingsUpdated();
    }

    /// <summary>Every button does again what it did at first.</summary>
    public static void ResetBindings()
    {
        PlayerManager.SharedActions.Value.Overrides = "";
        Glyphs.SaveBindings();
    }

    static void ResetPlaying()
    {
        foreach (var setting in Settings.OfPlaying) setting.ResetToDefault();
    }

    static void ResetLook()
    {
        Settings.SMAA.ResetToDefault();
        Settings.CarpetQuality.ResetToDefault();
        SetBrightness(0.5f);
        SetContrast(0.5f);
        SetSaturation(0.5f);
        SetDepthOfField(false);
    }

    static void ResetSoundAndSigns()
    {
        Settings.MasterVolume.ResetToDefault();
        Settings.MusicVolume.ResetToDefault();
        Settings.SoundVolume.ResetToDefault();
        Settings.DialogueVolume.ResetToDefault();
        Settings.UiVolume.ResetToDefault();
        SetArachnophobiaMode(false);
        Settings.CollectibleStyle.ResetToDefault();
        Settings.CoinDetectorMode.ResetToDefault();
        Settings.CoinDetectorSound.ResetToDefault();
    }
}
