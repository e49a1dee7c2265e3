namespace Skeinvale;

/// <summary>The choices that all players share.</summary>
public class SharedPlayerControlSettings : PlayerControlSettings
{
    public override int GetValue(DefaultSettingType row) => SettingsController.GetDefaultValue(row);
    public override float GetNumber(DefaultSettingType row) => Settings.For(row)?.ToNumber() ?? GetValue(row);
    public override void SetValue(int index, DefaultSettingType row) => SettingsController.SetValue(index, row);
    public override void SetArachnophobiaMode(bool isOn) => SettingsController.SetArachnophobiaMode(isOn);
    public override void ResetToDefaults() => SettingsController.ResetPlayerControlSettings();
}
