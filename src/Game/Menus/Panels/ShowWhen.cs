namespace Skeinvale;

/// <summary>
/// Shows a part of a menu only where it makes sense: for some editions, for one or several players, or by other settings.
/// </summary>
public sealed class ShowWhen : Component
{
    [Flags]
    public enum Release { None = 0, StoreRelease = 1, StoreDemo = 2, StorePlaytest = 4, Event = 8, Mobile = 16, Everywhere = 31 }
    public enum FeatureScope { Always, AvailableHere, EnabledInBuild, UnavailableHere }
    public enum SessionScope { Always, SinglePlayerOnly, MultiplayerOnly }
    public enum PlayerScope { Anyone, HostOnly, GuestOnly }
    public enum SettingScope { Always, SettingIs, SettingIsNot, SettingAtLeast, SettingBelow }

    /// <param name="Values">Places in the row, for the first two.</param>
    /// <param name="Threshold">For the last two.</param>
    public sealed record SettingCondition(SettingScope Scope, DefaultSettingType Setting, int[]? Values = null, float Threshold = 0.0001f);

    public Release releases = Release.Everywhere;
    public FeatureScope feature;
    public SessionScope session;
    public PlayerScope player;
    /// <summary>All of them must hold.</summary>
    public SettingCondition[] settingConditions = [];

    static Release ThisRelease =>
        App.Edition == BuildInfo.PhoneEdition ? Release.Mobile : SettingsController.EventMode ? Release.Event : Release.StoreRelease;
    static bool IsMultiplayer => PlayerManager.Instance is { LocalPlayerCount: > 1 };

    protected override void Created() => Apply();

    /// <summary>True when that changed whether it is seen.</summary>
    public bool Apply()
    {
        bool shows = ShouldShow();
        if (Object.IsActive == shows) return false;
        Object.IsActive = shows;
        return true;
    }

    /// <summary>Menus do this themselves when a setting changes or a player comes or goes.</summary>
    public static bool ApplyAll(Component root)
    {
        bool hasChanged = false;
        foreach (var rule in root.Object.GetAllBelow<ShowWhen>(inactive: true)) hasChanged |= rule.Apply();
        return hasChanged;
    }

    public bool ShouldShow() => releases.HasFlag(ThisRelease)
        && feature switch
        {
            FeatureScope.AvailableHere => MultiplayerConfig.AllowedInCurrentLevel,
            FeatureScope.UnavailableHere => !MultiplayerConfig.AllowedInCurrentLevel,
            _ => true,
        }
        && (session == SessionScope.Always || IsMultiplayer == (session == SessionScope.MultiplayerOnly))
        && (player == PlayerScope.Anyone || MenuEventSystems.HostOwns(this) == (player == PlayerScope.HostOnly))
        && Array.TrueForAll(settingConditions, Holds);

    bool Holds(SettingCondition condition)
    {
        var choices = PlayerControlSettings.IsPerPlayer(condition.Setting) && MenuEventSystems.OwnerFor(this) is { } owner
            ? owner.Settings
            : PlayerControlSettings.Main;
        return condition.Scope switch
        {
            SettingScope.SettingIs => condition.Values is not { Length: > 0 } values
                || values.Contains(choices.GetValue(condition.Setting)),
            SettingScope.SettingIsNot => condition.Values is not { Length: > 0 } values
                || !values.Contains(choices.GetValue(condition.Setting)),
            SettingScope.SettingAtLeast => choices.GetNumber(condition.Setting) >= condition.Threshold,
            SettingScope.SettingBelow => choices.GetNumber(condition.Setting) < condition.Threshold,
            _ => true,
        };
    }
}

public static class ShowWhenExtensions
{
    /// <summary>Shows a row only while another has one of these values.</summary>
    public static void OnlyWhile(this SceneObject row, DefaultSettingType setting, params int[] values) =>
        row.Add<ShowWhen>(rule =>
            rule.settingConditions = [new ShowWhen.SettingCondition(ShowWhen.SettingScope.SettingIs, setting, values)]);
}
