namespace Skeinvale;

/// <summary>Everything a player can do, and the controls it starts with. Player 1 uses the shared set, the others a copy.</summary>
public sealed class PlayerActions : ActionSet
{
    public const string Playing = "Spider", InMenu = "UI";

    public readonly ActionMap spider, ui;

    public readonly InputAction move, look, mobileLook, jump, sprint, zoom;
    public readonly InputAction pause, continueDialogue, toggleToDoList, toggleHUD;
    public readonly InputAction freeLookCamera, up, down, speed;
    public readonly InputAction toggleNameplates;

    public readonly InputAction navigate, submit, cancel, changeDevice, closeInput, navLeft, navRight, enter, editInput, resetInput;
    public readonly InputAction pointerPosition, pointerClick;

    public PlayerActions()
    {
        spider = Map(Playing);
        move = Steering(spider, "move", "up:<Keyboard>/w", "down:<Keyboard>/s", "left:<Keyboard>/a", "right:<Keyboard>/d", "<Gamepad>/leftStick");
        look = Action(spider, "look", "<Mouse>/delta");
        mobileLook = Steering(spider, "mobileLook", "<Gamepad>/rightStick");
        jump = Action(spider, "jump", "<Keyboard>/space", "<Gamepad>/south");
        sprint = Action(spider, "sprint", "<Keyboard>/leftShift", "<Gamepad>/leftStickPress");
        zoom = Action(spider, "zoom", "<Mouse>/wheel", "<Gamepad>/rightStickPress");
        pause = Action(spider, "pause", "<Keyboard>/escape", "<Gamepad>/start");
        continueDialogue = Action(spider, "continueDialogue", "<Keyboard>/e", "<Keyboard>/space", "<Mouse>/left", "<Gamepad>/south");
        toggleToDoList = Action(spider, "toggleToDoList", "<Keyboard>/tab", "<Gamepad>/dpad/left");
        toggleHUD = Action(spider, "toggleHUD", "<Keyboard>/h");
        freeLookCamera = Action(spider, "freeLookCamera", "<Keyboard>/f5");
        up = Action(spider, "up", "<Keyboard>/space", "<Gamepad>/rightTrigger");
        down = Action(spider, "down", "<Keyboard>/leftCtrl", "<Gamepad>/leftTrigger");
        speed = Action(spider, "speed", "<Mouse>/wheel");
        toggleNameplates = Action(spider, "toggleNameplates", "<Keyboard>/n", "<Gamepad>/dpad/up");

        ui = Map(InMenu);
        navigate = Action(ui, "navigate", "up:<Keyboard>/upArrow", "down:<Keyboard>/downArrow", "left:<Keyboard>/leftArrow", "right:<Keyboard>/rightArrow", "<Gamepad>/leftStick", "<Gamepad>/dpad");
        submit = Action(ui, "submit", "<Keyboard>/enter", "<Gamepad>/south");
        cancel = Action(ui, "cancel", "<Keyboard>/escape", "<Gamepad>/east");
        changeDevice = Action(ui, "changeDevice", "<Keyboard>/c", "<Gamepad>/north");
        closeInput = Action(ui, "closeInput", "<Keyboard>/m", "<Gamepad>/start");
        navLeft = Action(ui, "navLeft", "<Keyboard>/q", "<Gamepad>/leftShoulder");
        navRight = Action(ui, "navRight", "<Keyboard>/e", "<Gamepad>/rightShoulder");
        enter = Action(ui, "enter", "<Keyboard>/enter");
        editInput = Action(ui, "editInput", "<Keyboard>/f2", "<Gamepad>/west");
        resetInput = Action(ui, "resetInput", "<Keyboard>/delete", "<Gamepad>/select");
        pointerPosition = Action(ui, "pointerPosition", "<Mouse>/position");
        pointerClick = Action(ui, "pointerClick", "<Mouse>/left");
    }
}
