namespace Skeinvale;

/// <summary>
/// Tells any part of a menu whose it is, whose buttons steer it and what is selected there. The same part so works in a menu of
/// player 3, beside three others, and in one that belongs to nobody.
/// </summary>
public static class MenuEventSystems
{
    /// <summary>What holds the selection; null outside of menus.</summary>
    public static Navigator? For(Component component) => component.Object.GetAbove<MenuInput>()?.Navigator;

    /// <summary>Whose presses count: <c>ActionsFor(this).tabLeft.WasPressed</c>.</summary>
    public static PlayerActions ActionsFor(Component component) =>
        component.Object.GetAbove<MenuInput>()?.Actions ?? PlayerActions.Shared;

    /// <summary>The player whose menu it is; where it is nobody's, the main player, and null where nobody plays.</summary>
    public static PlayerContext? OwnerFor(Component component) => RootFor(component)?.Owner ?? PlayerManager.ContextFor(component);

    public static PlayerMenuRoot? RootFor(Component component) => component.Object.GetAbove<PlayerMenuRoot>();

    /// <summary>What the player of this menu holds; in one that belongs to nobody, what was used last of those that steer it.</summary>
    public static string SchemeFor(Component component)
    {
        if (RootFor(component)?.Owner.Input is { } input) return input.Scheme;
        var device = ActionsFor(component).Devices is [var first, ..] ? first : Devices.LastUsed;
        return device is Gamepad ? Scheme.Gamepad : Scheme.KeyboardAndMouse;
    }

    /// <summary>False in the menus of players 2 to 4.</summary>
    public static bool HostOwns(Component component) => OwnerFor(component) is null or { Index: 0 };

    public static void Select(Selectable selectable)
    {
        if (For(selectable) is { } navigator) navigator.Selected = selectable;
    }
}
