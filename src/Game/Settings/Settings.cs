using static Skeinvale.SaveData;
using Page = Skeinvale.SettingCategory;
using Row = Skeinvale.DefaultSettingType;

namespace Skeinvale;

/// <summary>Every choice that players share, with its key, its default and its home.</summary>
public static class Settings
{
    static readonly Register register = new();

    /// <summary>Frames per second to choose from.</summary>
    public static readonly int[] FrameRates = [30, 60, 90, 120];
    /// <summary>Gaps between the players' views to choose from, in pixels.</summary>
    public static readonly int[] DividerWidths = [0, 2, 4, 6, 8, 10, 12];
    /// <summary>Of a centipede.</summary>
    public const int MinimumSegments = 4, MaximumSegments = 32;

    public static readonly Setting<bool> Snowflakes = Add("Snowflakes", true, Page.Graphics, Row.Snowflakes);
    public static readonly Setting<ControlOverlay> ShowControls = Add("ShowControls", ControlOverlay.TaskList, Page.Interface,
        Row.ShowControls, RowLabels.ShowControls);
    public static readonly Setting<bool> ArachnophobiaMode = Add("ArachnophobiaMode", false, Page.Accessibility, Row.Arachnophobia,
        perPlayer: true,
        apply: static isOn => LevelPictures.AreCalm = isOn);
    public static readonly Setting<CollectibleStyleType> CollectibleStyle = Add("CollectibleStyle", CollectibleStyleType.Button,
        Page.Interface, Row.CollectibleStyle, RowLabels.CollectibleStyle);
    public static readonly Setting<CoinDetectorModeEnum> CoinDetectorMode = Add("CoinDetectorMode", CoinDetectorModeEnum.Both,
        Page.Interface, Row.CoinDetectorMode, RowLabels.CoinDetectorMode);
    public static readonly Setting<CoinDetectorSoundEnum> CoinDetectorSound = Add("CoinDetectorSound", CoinDetectorSoundEnum.Clicking,
        Page.Interface, Row.CoinDetectorSound, RowLabels.CoinDetectorSound);
    public static readonly Setting<SystemLanguage> EventLanguage = Add("EventLanguage", SystemLanguage.English, Page.Hidden,
        apply: static _ => Quests.Announce());
    public static readonly Setting<bool> AutoZoom = Add("AutoZoom", false, Page.Gameplay, Row.AutoZoom, perPlayer: true);
    public static readonly Setting<bool> WebSnapping = Add("WebSnapping", true, Page.Gameplay, Row.WebSnapping, perPlayer: true);
    public static readonly Setting<HoldOrToggle> SprintMode = Add("SprintMode", HoldOrToggle.Hold, Page.Gameplay, Row.SprintMode,
        RowLabels.HoldOrToggle, perPlayer: true);
    public static readonly Setting<HoldOrToggle> WebShootMode = Add("WebShootMode", HoldOrToggle.Hold, Page.Gameplay, Row.WebShootMode,
        RowLabels.HoldOrToggle, perPlayer: true);
    public static readonly Setting<bool> WaterWalking = Add("WaterWalking", false, Page.Accessibility, Row.WaterWalking, perPlayer: true);
    public static readonly Setting<bool> EasyMagneticLock = Add("EasyMagneticLock", false, Page.Accessibility, Row.EasyMagneticLock);
    public static readonly Setting<bool> WebSabotage = Add("WebSabotage", true, Page.Multiplayer, Row.WebSabotage);
    public static readonly Setting<bool> AllowAnalytics = Add("AllowAnalytics", false, Page.Gameplay, Row.AllowAnalytics, RowLabels.NoYes,
        apply: static isAllowed => Consent.Analytics = isAllowed ? ConsentState.Granted : ConsentState.Denied);

    public static readonly Setting<bool> AerialAcrobatics = Add("AerialAcrobatics", false, Page.Experimental, Row.AerialAcrobatics,
        perPlayer: true);
    public static readonly Setting<bool> VariableJumpHeight = Add("VariableJumpHeight", false, Page.Experimental, Row.VariableJumpHeight,
        perPlayer: true);
    public static readonly Setting<CameraModeType> CameraMode = Add("CameraMode", CameraModeType.Default, Page.Experimental,
        Row.CameraMode, RowLabels.CameraMode, perPlayer: true);
    public static readonly Setting<SpiderCameraModeType> SpiderCameraMode = Add("SpiderCameraMode", SpiderCameraModeType.Walking,
        Page.Experimental, Row.SpiderCameraMode, RowLabels.SpiderCameraMode, perPlayer: true);
    public static readonly Setting<bool> DirectMovement = Add("DirectMovement", false, Page.Experimental, Row.DirectMovement,
        perPlayer: true);
    public static readonly Setting<bool> ShowSpiderInFirstPerson = Add("ShowSpiderInFirstPerson", true, Page.Experimental,
        Row.ShowSpiderInFirstPerson, RowLabels.NoYes, perPlayer: true);
    public static readonly Setting<bool> SwingRicochet = Add("SwingRicochetEnabled", false, Page.Experimental, Row.SwingRicochet,
        perPlayer: true);
    public static readonly Setting<bool> PreserveLandingSpeed = Add("PreserveLandingSpeed", false, Page.Experimental,
        Row.PreserveLandingSpeed, perPlayer: true);
    public static readonly Setting<bool> SpiderCameraRecenter = Add("SpiderCameraRecenter", true, Page.Experimental,
        Row.SpiderCameraRecenter, perPlayer: true);
    public static readonly Setting<float> ScreenShake = Add("ScreenShake", 0.25f, Page.Accessibility, Row.ScreenShake, perPlayer: true);
    public static readonly Setting<float> RicochetSpeed = Add("RicochetSpeed", 0.5f, Page.Experimental,
        Row.RicochetSpeed, perPlayer: true);
    public static readonly Setting<float> RicochetBounciness = Add("RicochetBounciness", 0.6f,
        Page.Experimental, Row.RicochetBounciness, perPlayer: true);
    public static readonly Setting<CritterModeType> CritterMode = Add("CritterMode", CritterModeType.Spider, Page.Experimental,
        Row.CritterMode, RowLabels.CritterMode, perPlayer: true);
    public static readonly Setting<int> CentipedeSegments = Add("CentipedeSegments", 8, Page.Experimental,
        Row.CentipedeSegments, perPlayer: true,
        range: (MinimumSegments, MaximumSegments));
    public static readonly Setting<MovementInputMappingVersion> MovementInputMapping = Add("MovementInputMapping",
        MovementInputMappingVersion.V1, Page.Experimental, Row.MovementInputMapping, RowLabels.MovementInputMapping, perPlayer: true);

    public static readonly Setting<float> MasterVolume = Add("MasterVolume", 1f, Page.Audio);
    public static readonly Setting<float> MusicVolume = Add("MusicVolume", 0.5f, Page.Audio);
    public static readonly Setting<float> SoundVolume = Add("SoundVolume", 1f, Page.Audio);
    public static readonly Setting<float> DialogueVolume = Add("DialogueVolume", 0.5f, Page.Audio);
    public static readonly Setting<float> UiVolume = Add("UiVolume", 1f, Page.Audio);
    public static readonly Setting<float> TrailerVolume = Add("TrailerVolume", 1f, Page.Audio);

    public static readonly Setting<float> MouseSensitivityX = Add("MouseSensitivityX", 0.5f, Page.Controls, file: SaveData.Controls,
        perPlayer: true);
    public static readonly Setting<float> MouseSensitivityY = Add("MouseSensitivityY", 0.5f, Page.Controls, file: SaveData.Controls,
        perPlayer: true);
    public static readonly Setting<float> GamepadSensitivityX = Add("GamepadSensitivityX", 0.25f, Page.Controls, file: SaveData.Controls,
        perPlayer: true);
    public static readonly Setting<float> GamepadSensitivityY = Add("GamepadSensitivityY", 0.25f, Page.Controls, file: SaveData.Controls,
        perPlayer: true);
    public static readonly Setting<bool> MouseInvertXAxis = Add("MouseInvertXAxis", false, Page.Controls, Row.MouseInvertX,
        file: SaveData.Controls, perPlayer: true);
    public static readonly Setting<bool> MouseInvertYAxis = Add("MouseInvertYAxis", false, Page.Controls, Row.MouseInvertY,
        file: SaveData.Controls, perPlayer: true);
    public static readonly Setting<bool> GamepadInvertXAxis = Add("GamepadInvertXAxis", false, Page.Controls, Row.GamepadInvertX,
        file: SaveData.Controls, perPlayer: true);
    public static readonly Setting<bool> GamepadInvertYAxis = Add("GamepadInvertYAxis", false, Page.Controls, Row.GamepadInvertY,
        file: SaveData.Controls, perPlayer: true);

    public static readonly Setting<float> Brightness = Add("Brightness", 0.5f, Page.Graphics, file: LocalSettings);
    public static readonly Setting<float> Saturation = Add("Saturation", 0.5f, Page.Graphics, file: LocalSettings);
    public static readonly Setting<float> Contrast = Add("Contrast", 0.5f, Page.Graphics, file: LocalSettings);
    public static readonly Setting<float> Outline = Add("Outline", 0.5f, Page.Graphics, file: LocalSettings);
    public static readonly Setting<bool> Fullscreen = Add("Fullscreen", true, Page.Graphics, Row.Fullscreen, file: LocalSettings);
    public static readonly Setting<bool> VSync = Add("VSync", true, Page.Graphics, Row.VSync, file: LocalSettings);
    public static readonly Setting<bool> DepthOfField = Add("DepthOfField", false, Page.Graphics, Row.DepthOfField, file: LocalSettings);
    public static readonly Setting<bool> SMAA = Add("SMAA", true, Page.Graphics, Row.SMAA, file: LocalSettings);
    /// <summary>0, 1, 2, 3 = off, 2, 4, 8 samples.</summary>
    public static readonly Setting<int> MSAA = Add("MSAA", 0, Page.Graphics, Row.MSAA, RowLabels.Samples, file: LocalSettings,
        range: (0, 3));
    /// <summary>-1 = none chosen yet.</summary>
    public static readonly Setting<int> ResolutionIndex = Add("ResolutionIndex", -1, Page.Graphics, Row.Resolution, file: LocalSettings);
    /// <summary>Horizontal degrees; 0 = none chosen yet.</summary>
    public static readonly Setting<float> FieldOfView = Add("FieldOfView", 0f, Page.Graphics, file: LocalSettings, perPlayer: true,
        range: (0, SettingsController.MaxFieldOfView));
    public static readonly Setting<int> QualityIndex = Add("QualityIndex", 0, Page.Graphics, Row.Quality, file: LocalSettings,
        range: (0, QualityLevel.All.Length - 1));
    public static readonly Setting<float> CarpetQuality = Add("CarpetQuality", 0.5f, Page.Graphics, file: LocalSettings);
    public static readonly Setting<bool> Shadows = Add("Shadows", false, Page.Graphics, Row.Shadows, file: LocalSettings);
    /// <summary>0 draws at half the window's resolution, 1 at all of it.</summary>
    public static readonly Setting<float> RenderScale = Add("RenderScale", 0f, Page.Graphics, file: LocalSettings);
    public static readonly Setting<int> TargetFrameRate = Add("TargetFrameRate", 60, Page.Graphics,
        labels: RowLabels.Numbers(FrameRates, ""), file: LocalSettings, range: (FrameRates[0], FrameRates[^1]));

    public static readonly Setting<int> SplitScreenDividerWidth = Add("SplitScreenDividerWidth", 4, Page.Multiplayer,
        labels: RowLabels.Numbers(DividerWidths, " px"),
        range: (DividerWidths[0], DividerWidths[^1]));
    /// <summary>Holds wherever it fits the players and the screen.</summary>
    public static readonly Setting<SplitScreenLayout.Layout> ViewLayout = Add("SplitScreenLayout", SplitScreenLayout.Layout.Full,
        Page.Multiplayer);
    public static readonly Setting<float> ButtonTransparency = Add("ButtonTransparency", 0f, Page.Mobile);
    public static readonly Setting<bool> FrameMonitorEnabled = Add("FrameMonitorEnabled", false, Page.Interface, Row.FrameMonitor);

    // These keys begin as they do because files out there hold them so.
    public static readonly Setting<float> TouchSensitivityX = Add("touchSensitivityX", 0.5f, Page.Mobile, file: SaveData.Controls);
    public static readonly Setting<float> TouchSensitivityY = Add("touchSensitivityY", 0.5f, Page.Mobile, file: SaveData.Controls);
    public static readonly Setting<float> MobileJoystickSensitivityX = Add("mobileJoystickSensitivityX", 0.25f, Page.Mobile,
        file: SaveData.Controls);
    public static readonly Setting<float> MobileJoystickSensitivityY = Add("mobileJoystickSensitivityY", 0.25f, Page.Mobile,
        file: SaveData.Controls);
    public static readonly Setting<bool> TouchInvertXAxis = Add("TouchInvertXAxis", false, Page.Mobile, Row.TouchInvertX,
        file: SaveData.Controls);
    public static readonly Setting<bool> TouchInvertYAxis = Add("TouchInvertYAxis", false, Page.Mobile, Row.TouchInvertY,
        file: SaveData.Controls);
    public static readonly Setting<bool> MobileJoystickInvertXAxis = Add("mobileJoystickInvertXAxis", false, Page.Mobile,
        Row.MobileJoystickInvertX, file: SaveData.Controls);
    public static readonly Setting<bool> MobileJoystickInvertYAxis = Add("mobileJoystickInvertYAxis", false, Page.Mobile,
        Row.MobileJoystickInvertY, file: SaveData.Controls);

    /// <summary>How one looks around and moves: what a player's "reset" brings back.</summary>
    public static readonly Setting[] OfPlaying =
    [
        MouseSensitivityX, MouseSensitivityY, GamepadSensitivityX, GamepadSensitivityY, MouseInvertXAxis, MouseInvertYAxis,
        GamepadInvertXAxis, GamepadInvertYAxis,
        SprintMode, WebShootMode, AutoZoom, WaterWalking, WebSnapping,
    ];

    /// <summary>All of them, in the order above.</summary>
    public static IReadOnlyList<Setting> All => register.Settings;

    /// <summary>The setting behind a row; none for rows that the settings controller handles itself.</summary>
    public static Setting? For(DefaultSettingType row) => register.Rows.GetValueOrDefault(row);

    /// <summary>Reads all of them, and only then tells who listens to one that changed.</summary>
    public static void LoadAll()
    {
        var changed = new List<Setting>();
        foreach (var setting in register.Settings)
            if (setting.Load()) changed.Add(setting);
        foreach (var setting in changed) setting.OnChanged.Raise();
    }

    static Setting<T> Add<T>(string key, T standard, Page category, DefaultSettingType row = Row.None, string[]? labels = null,
        SaveData file = SaveData.Settings, Action<T>? apply = null, bool perPlayer = false, (float, float)? range = null) where T : struct
    {
        // Device settings used to live among the others.
        SaveData? legacy = file == LocalSettings ? SaveData.Settings : null;
        var setting = new Setting<T>(key, standard, category, file, legacy, apply, labels)
            { Index = register.Settings.Count, IsPerPlayer = perPlayer, Range = range };
        register.Settings.Add(setting);
        if (row != Row.None) register.Rows[row] = setting;
        return setting;
    }

    /// <summary>Filled while this class is set up, never after.</summary>
    sealed class Register
    {
        public readonly List<Setting> Settings = [];
        public readonly Dictionary<DefaultSettingType, Setting> Rows = [];
    }
}
