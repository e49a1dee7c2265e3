namespace Skeinvale.Engine;

/// <summary>The controls of a menu, for screens whose players have no set of their own.</summary>
public sealed class MenuActions : ActionSet
{
    public MenuActions()
    {
        var menu = Map("UI");
        Action(menu, "navigate", "up:<Keyboard>/upArrow", "down:<Keyboard>/downArrow", "left:<Keyboard>/leftArrow", "right:<Keyboard>/rightArrow", "<Gamepad>/leftStick", "<Gamepad>/dpad");
        Action(menu, "submit", "<Keyboard>/enter", "<Gamepad>/south");
        Action(menu, "cancel", "<Keyboard>/escape", "<Gamepad>/east");
        menu.IsOn = true;
    }
}
