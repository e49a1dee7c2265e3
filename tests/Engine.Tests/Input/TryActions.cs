namespace Skeinvale.Engine.Tests;

/// <summary>A small set of actions with one of each kind.</summary>
sealed class TryActions : ActionSet
{
    public readonly ActionMap play, menu;
    public readonly InputAction move, look, jump, grab, submit, next, point;

    public TryActions()
    {
        play = Map("Play");
        move = Steering(play, "move", "<Gamepad>/leftStick", "up:<Keyboard>/w", "down:<Keyboard>/s", "left:<Keyboard>/a",
            "right:<Keyboard>/d",
            "up:<Keyboard>/upArrow", "down:<Keyboard>/downArrow", "left:<Keyboard>/leftArrow", "right:<Keyboard>/rightArrow");
        look = Action(play, "look", "<Mouse>/delta");
        jump = Action(play, "jump", "<Keyboard>/space", "<Gamepad>/south");
        grab = Action(play, "grab", "<Mouse>/left", "<Gamepad>/rightTrigger");
        menu = Map("Menu");
        submit = Action(menu, "submit", "<Keyboard>/enter", "<Keyboard>/space", "<Gamepad>/south");
        next = Action(menu, "next", "<Mouse>/wheel/up");
        point = Action(menu, "point", "<Mouse>/position", "<Touch>/position", "<Gamepad>/rightStick");
    }
}
