namespace Skeinvale;

/// <summary>For menus that belong to nobody: any device steers them, but where several play together only player 1's.</summary>
public sealed class HostOnlyMenuInput : MenuInput
{
    private protected override bool IsInMenu => true;

    /// <summary>Player 1's when several play; null: all.</summary>
    static IReadOnlyList<Device>? HostDevices =>
        MultiplayerRegistry.IsMultiplayer && MultiplayerRegistry.Get(0) is { IsConnected: true, Devices: { Count: > 0 } devices } ? devices : null;

    protected override void Created()
    {
        Actions = PlayerManager.SharedActions.Value;
        Actions.Devices = HostDevices;
        Actions.spider.IsOn = false;
        base.Created();
    }

    protected override void Destroyed() => Actions.ui.IsOn = false;

    public override void Frame()
    {
        Actions.Devices = HostDevices;
        base.Frame();
    }
}
