namespace Skeinvale;

/// <summary>
/// For menus that belong to nobody: where nobody plays any device steers them, else only player 1's, or those of whoever opened the screen.
/// </summary>
public sealed class HostOnlyMenuInput : MenuInput
{
    /// <summary>Steers it as long as they play.</summary>
    public PlayerContext? opener;

    PlayerContext? Host => PlayerManager.Instance is not { LocalPlayerCount: > 0 } players
        ? null
        : opener != null && players.Contexts.Contains(opener) ? opener
        : players.Contexts[0];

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
        Actions = Host?.Actions ?? PlayerActions.Shared;
        if (Host == null) Actions.Devices = null;      // all: an evening with friends may have left them player 1's
    }
}
