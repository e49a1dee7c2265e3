using SDL;
using static SDL.SDL3;

namespace Skeinvale.Engine;

/// <summary>A gamepad that exists only in this process. The system reports it like one that was plugged in.</summary>
internal sealed unsafe class VirtualPad : IDisposable
{
    readonly SDL_JoystickID id;
    readonly SDL_Joystick* joystick;

    public VirtualPad()
    {
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
        };
        id = SDL_AttachVirtualJoystick(&description);
        joystick = id == 0 ? null : SDL_OpenJoystick(id);
        if (joystick == null) throw new InvalidOperationException($"No virtual gamepad can be made here: {SDL_GetError()}");
        // Triggers rest at their lowest; the middle, where they start, is half pressed.
        Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER, -1);
        Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, -1);
    }

    /// <summary>By the number among our controls; 0 to 1.</summary>
    public void Button(int control, float amount)
    {
        if (control == Controls.LeftTrigger) Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER, amount * 2 - 1);
        else if (control == Controls.RightTrigger) Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, amount * 2 - 1);
        else SDL_SetJoystickVirtualButton(joystick, control, amount >= Controls.Pressed);
    }

    public void Stick(int control, float x, float y)
    {
        bool isLeft = control == Controls.LeftStick;
        Axis(isLeft ? SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX : SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, x);
        Axis(isLeft ? SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY : SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY, -y);
    }

    public void Dispose()
    {
        SDL_CloseJoystick(joystick);
        SDL_DetachVirtualJoystick(id);
    }

    void Axis(SDL_GamepadAxis axis, float value) =>
        SDL_SetJoystickVirtualAxis(joystick, (int)axis, (short)(Math.Clamp(value, -1, 1) * 32767));
}
