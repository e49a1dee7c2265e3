namespace Skeinvale;

/// <summary>For menus that belong to nobody: any device steers them, but where several play together only player 1's, or those of whoever opened the screen.</summary>
public sealed class HostOnlyMenuInput : MenuInput
{
    /// <summary>Steers it as long as they play.</summary>
    public PlayerContext? opener;

    PlayerContext? Host => PlayerManager.Instance is not { LocalPlayerCount: > 0 } players ? null : opener != null && players.Contexts.Contains(opener) ? opener : players.Contexts[0];

    /// <summary>Null: all.</summary>
    static IReadOnlyList<Device>? HostDevices =>
        MultiplayerRegistry.IsMultiplayer && MultiplayerRegistry.Get(0) is { IsConnected: true, Devices: { Count: > 0 } devices } ? devices : null;

    private protected override bool IsInMenu => Host is not { } host || host.Input is { Map: PlayerActions.InMenu };

    protected override void Created()
    {
        Follow();
        if (Host == null) Actions.spider.IsOn = false;
        base.Created();
    }

    protected override void Destroyed() => Actions.ui.IsOn = false;

    public override void Frame()
    {
        Follow();
        if (Navigator.Input != Actions) Navigator.Input = Actions;
        base.Frame();
    }

    void Follow()
    {
        Actions = Host?.Actions ?? PlayerManager.SharedActions.Value;
        if (Host == null) Actions.Devices = HostDevices;
    }
}
