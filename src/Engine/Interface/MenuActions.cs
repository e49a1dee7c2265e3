namespace Skeinvale.Engine;

/// <summary>The controls of a menu, for screens whose players have no set of their own.</summary>
public sealed class MenuActions : ActionSet
{
    /// <summary>What steers a menu, for all sets that have one.</summary>
    public static ReadOnlySpan<string> Navigate => new string[]
    {
        "up:<Keyboard>/upArrow", "down:<Keyboard>/downArrow", "left:<Keyboard>/leftArrow", "right:<Keyboard>/rightArrow",
        "up:<Keyboard>/w", "down:<Keyboard>/s", "left:<Keyboard>/a", "right:<Keyboard>/d", "<Gamepad>/leftStick", "<Gamepad>/dpad",
    };

    public MenuActions()
    {
        var menu = Map("UI");
        Action(menu, "navigate", Navigate);
        Action(menu, "submit", "<Keyboard>/enter", "<Gamepad>/south");   // no space: in talks it goes on by itself
        Action(menu, "cancel", "<Keyboard>/escape", "<Gamepad>/east");
        menu.IsOn = true;
    }
}
