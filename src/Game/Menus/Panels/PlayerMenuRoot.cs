namespace Skeinvale;

/// <summary>Above all menus of one player: only that player's buttons reach them, also while others have theirs open.</summary>
public sealed class PlayerMenuRoot : MenuInput
{
    public PlayerContext owner = null!;

    readonly List<Canvas> hiddenCanvases = [];
    Selectable? selected;

    public override PlayerContext Owner => owner;
    private protected override bool IsInMenu => owner.Input is { IsOn: true, Map: PlayerActions.InMenu };

    protected override void Created()
    {
        Actions = owner.Actions!;
        base.Created();
    }

    protected override void FirstFrame()
    {
        if (GameController.Instance is not { } game) return;
        Listen(game.OnSharedScreen, isOpen => SetVisible(!isOpen));
        SetVisible(!GameController.SharedScreenOpen);
    }

    /// <summary>While all players share a screen, their own menus are put aside; afterwards they are as they were.</summary>
    public void SetVisible(bool visible)
    {
        if (visible == Navigator.IsEnabled) return;
        if (!visible)
        {
            selected = Navigator.Selected;
            Object.GetAllBelow(hiddenCanvases, inactive: true);
            hiddenCanvases.RemoveAll(static canvas => !canvas.IsEnabled);
        }
        foreach (var canvas in hiddenCanvases) canvas.IsEnabled = visible;
        Navigator.IsEnabled = visible;
        if (!visible) return;
        hiddenCanvases.Clear();
        Navigator.Selected = selected;
    }
}
