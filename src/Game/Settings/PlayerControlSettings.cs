namespace Skeinvale;

/// <summary>How one local player wants to play. The game asks here and never minds whose the answer is.</summary>
public abstract class PlayerControlSettings
{
    static readonly PerRun<MainPlayerControlSettings> main = new(static () => new MainPlayerControlSettings());
    static readonly PerRun<SharedPlayerControlSettings> shared = new(static () => new SharedPlayerControlSettings());
    static readonly PerRun<Signal> onAnyPlayerSettingChanged = new(static () => new Signal());

    /// <summary>Player 1's.</summary>
    public static PlayerControlSettings Main => main.Value;
    /// <summary>For what belongs to nobody.</summary>
    public static PlayerControlSettings Shared => shared.Value;
    /// <summary>A choice changed that not all players share.</summary>
    public static Signal OnAnyPlayerSettingChanged => onAnyPlayerSettingChanged.Value;

    /// <summary>Whether a row edits the choices of the player whose menu it stands in.</summary>
    public static bool IsPerPlayer(DefaultSettingType row) =>
        row != DefaultSettingType.Arachnophobia && Settings.For(row) is { IsPerPlayer: true };

    /// <summary>This player's copies, if it has any.</summary>
    public virtual PlayerSettings? Own => null;

    /// <summary>Where this player's choice is kept.</summary>
    internal virtual Setting<T> Of<T>(Setting<T> setting) where T : struct => setting;

    public float MouseSensitivityX { get => Of(Settings.MouseSensitivityX).Value; set => Of(Settings.MouseSensitivityX).Set(value); }
    public float MouseSensitivityY { get => Of(Settings.MouseSensitivityY).Value; set => Of(Settings.MouseSensitivityY).Set(value); }
    public float GamepadSensitivityX { get => Of(Settings.GamepadSensitivityX).Value; set => Of(Settings.GamepadSensitivityX).Set(value); }
    public float GamepadSensitivityY { get => Of(Settings.GamepadSensitivityY).Value; set => Of(Settings.GamepadSensitivityY).Set(value); }
    public float TouchSensitivityX => Of(Settings.TouchSensitivityX).Value;
    public float TouchSensitivityY => Of(Settings.TouchSensitivityY).Value;
    public float MobileJoystickSensitivityX => Of(Settings.MobileJoystickSensitivityX).Value;
    public float MobileJoystickSensitivityY => Of(Settings.MobileJoystickSensitivityY).Value;
    public bool TouchInvertXAxis => Of(Settings.TouchInvertXAxis).Value;
    public bool TouchInvertYAxis => Of(Settings.TouchInvertYAxis).Value;
    public bool MobileJoystickInvertXAxis => Of(Settings.MobileJoystickInvertXAxis).Value;
    public bool MobileJoystickInvertYAxis => Of(Settings.MobileJoystickInvertYAxis).Value;
    public bool MouseInvertXAxis => Of(Settings.MouseInvertXAxis).Value;
    public bool MouseInvertYAxis => Of(Settings.MouseInvertYAxis).Value;
    public bool GamepadInvertXAxis => Of(Settings.GamepadInvertXAxis).Value;
    public bool GamepadInvertYAxis => Of(Settings.GamepadInvertYAxis).Value;

    /// <summary>Horizontal degrees.</summary>
    public float FieldOfView { get => Of(Settings.FieldOfView).Value; set => Of(Settings.FieldOfView).Set(value); }
    public bool AutoZoom => Of(Settings.AutoZoom).Value;
    public CameraModeType CameraMode => Of(Settings.CameraMode).Value;
    public bool CameraUsesSpiderUp => CameraMode != CameraModeType.Default;
    public SpiderCameraModeType SpiderCameraMode => Of(Settings.SpiderCameraMode).Value;
    public bool SpiderCameraRecenter => Of(Settings.SpiderCameraRecenter).Value;
    public bool ShowSpiderInFirstPerson => Of(Settings.ShowSpiderInFirstPerson).Value;
    public float ScreenShake { get => Of(Settings.ScreenShake).Value; set => Of(Settings.ScreenShake).Set(value); }

    public bool WaterWalking => Of(Settings.WaterWalking).Value;
    public bool WebSnapping => Of(Settings.WebSnapping).Value;
    public HoldOrToggle SprintMode => Of(Settings.SprintMode).Value;
    public HoldOrToggle WebShootMode => Of(Settings.WebShootMode).Value;
    public MovementInputMappingVersion MovementInputMapping => Of(Settings.MovementInputMapping).Value;
    public bool DirectMovement => Of(Settings.DirectMovement).Value;
    public bool AerialAcrobatics => Of(Settings.AerialAcrobatics).Value;
    public bool VariableJumpHeight => Of(Settings.VariableJumpHeight).Value;
    public bool SwingRicochet => Of(Settings.SwingRicochet).Value;
    public bool PreserveLandingSpeed => Of(Settings.PreserveLandingSpeed).Value;
    public float RicochetSpeed { get => Of(Settings.RicochetSpeed).Value; set => Of(Settings.RicochetSpeed).Set(value); }
    public float RicochetBounciness { get => Of(Settings.RicochetBounciness).Value; set => Of(Settings.RicochetBounciness).Set(value); }
    public CritterModeType CritterMode => Of(Settings.CritterMode).Value;
    public int CentipedeSegments { get => Of(Settings.CentipedeSegments).Value; set => Of(Settings.CentipedeSegments).Set(value); }

    public bool ArachnophobiaMode => Of(Settings.ArachnophobiaMode).Value;
    public abstract void SetArachnophobiaMode(bool isOn);

    /// <summary>The place of a row's choice among its labels.</summary>
    public abstract int GetValue(DefaultSettingType row);
    public abstract float GetNumber(DefaultSettingType row);
    public abstract void SetValue(int index, DefaultSettingType row);
    public abstract void ResetToDefaults();

    private protected static void RaisePlayerSettingChanged()
    {
        OnAnyPlayerSettingChanged.Raise();
        SettingsController.RaiseSettingsUpdated();
    }
}
