namespace Skeinvale;

/// <summary>Player 1 plays by the shared choices; only among others it has a spider fear of its own.</summary>
public sealed class MainPlayerControlSettings : SharedPlayerControlSettings
{
    readonly PlayerSettings own = new(static () => "_P1");

    public override PlayerSettings Own => own;
    public static bool SinglePlayer => !MultiplayerRegistry.IsMultiplayer;

    internal override Setting<T> Of<T>(Setting<T> setting) =>
        ReferenceEquals(setting, Settings.ArachnophobiaMode) && !SinglePlayer ? own.Of(setting) : setting;

    public override void SetArachnophobiaMode(bool isOn)
    {
        own.Of(Settings.ArachnophobiaMode).Set(isOn);
        if (SinglePlayer) SettingsController.SetArachnophobiaMode(isOn);
        else RaisePlayerSettingChanged();
    }
}
