using System.Globalization;

namespace Skeinvale;

/// <summary>The choices of players 2 to 4: their own copies, saved under keys of their own.</summary>
/// <param name="playerId">Asked when the copies are made; a player who comes back finds the old ones.</param>
public sealed class AdditionalPlayerControlSettings(Func<int>? playerId) : PlayerControlSettings
{
    readonly PlayerSettings own = new(() => "_P" + Math.Max(2, (playerId?.Invoke() ?? 0) + 1).ToString(CultureInfo.InvariantCulture));

    public override PlayerSettings Own => own;

    internal override Setting<T> Of<T>(Setting<T> setting) => own.Of(setting);

    public override int GetValue(DefaultSettingType row) => own.SettingFor(row)?.ToRowIndex() ?? SettingsController.GetDefaultValue(row);
    public override float GetNumber(DefaultSettingType row) => own.SettingFor(row)?.ToNumber() ?? Main.GetNumber(row);

    public override void SetValue(int index, DefaultSettingType row)
    {
        if (own.SettingFor(row) is not { } copy)
        {
            SettingsController.SetValue(index, row);
            return;
        }
        copy.SetFromRowIndex(index);
        RaisePlayerSettingChanged();
    }

    public override void SetArachnophobiaMode(bool isOn)
    {
        own.Of(Settings.ArachnophobiaMode).Set(isOn);
        RaisePlayerSettingChanged();
    }

    public override void ResetToDefaults()
    {
        foreach (var shared in Settings.OfPlaying) shared.ResetFor(own);
        FieldOfView = SettingsController.DefaultFieldOfView;
        RaisePlayerSettingChanged();
    }
}
