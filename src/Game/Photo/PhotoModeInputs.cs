/*
 * Binds keys and gamepad to the photographer's actions, in three maps that Switch turns on and
 * off. PhotoMode calls Switch when it opens or closes and whenever sticker mode changes, then goes
 * through Buttons each frame and reads the held actions directly.
 */
namespace Skeinvale;

/// <summary>
/// The photographer's buttons. Those of the camera and those of the stickers are never heard together; the menu beside them has its own.
/// </summary>
public sealed class PhotoModeInputs : ActionSet
{
    public readonly ActionMap photo, camera, stickers;
    public readonly InputAction pause, modifier1, modifier2;
    public readonly InputAction look, reset, toggleInterface, toggleGrid;
    public readonly InputAction swapSticker, deleteSticker, flipSticker;

    /// <summary>Those that are pressed rather than held.</summary>
    public InputAction[] Buttons { get; }

    public PhotoModeInputs()
    {
        photo = Map("Photo");
        pause = Action(photo, "pause", "<Keyboard>/p", "<Gamepad>/select", "<Keyboard>/escape", "<Gamepad>/start");
        // Both modifiers belong to the map that is on in either mode: modifier2 raises the camera,
        // and with stickers both are passed on to them.
        modifier1 = Action(photo, "modifier1", "left:<Keyboard>/q", "right:<Keyboard>/e", "left:<Gamepad>/leftShoulder",
            "right:<Gamepad>/rightShoulder");
        modifier2 = Action(photo, "modifier2", "left:<Keyboard>/f", "right:<Keyboard>/r", "left:<Gamepad>/leftTrigger",
            "right:<Gamepad>/rightTrigger");

        camera = Map("Photo camera");
        look = Action(camera, "look", "<Mouse>/delta", "<Gamepad>/rightStick");
        reset = Action(camera, "reset", "<Keyboard>/delete", "<Gamepad>/rightStickPress");
        toggleInterface = Action(camera, "toggleInterface", "<Keyboard>/h", "<Gamepad>/north");
        toggleGrid = Action(camera, "toggleGrid", "<Keyboard>/g", "<Gamepad>/west");

        // H, G, delete and two gamepad buttons are bound in the camera's map as well. That works
        // only as long as Switch never has both maps on.
        stickers = Map("Photo stickers");
        swapSticker = Action(stickers, "swapSticker", "<Keyboard>/h", "<Gamepad>/north");
        deleteSticker = Action(stickers, "deleteSticker", "<Keyboard>/delete", "<Gamepad>/east");
        flipSticker = Action(stickers, "flipSticker", "<Keyboard>/g", "<Gamepad>/west");

        // PhotoMode.Frame acts on them in this order and stops as soon as the mode is off, so
        // pause comes before the rest. A new pressed action must be added here and in
        // PhotoMode.Do.
        Buttons = [pause, reset, toggleInterface, toggleGrid, swapSticker, deleteSticker, flipSticker];
    }

    /// <summary>Off while nobody takes pictures.</summary>
    public void Switch(bool isOn, bool isSticking)
    {
        // Taking pictures turns on photo and camera, sticking turns on photo and stickers, and
        // with isOn false all three are off, whatever isSticking says.
        photo.IsOn = isOn;
        camera.IsOn = isOn && !isSticking;
        stickers.IsOn = isOn && isSticking;
    }
}
