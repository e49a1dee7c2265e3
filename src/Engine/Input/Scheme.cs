namespace Skeinvale.Engine;

/// <summary>The three ways to play, by their fixed names.</summary>
public static class Scheme
{
    public const string KeyboardAndMouse = "Keyboard And Mouse";
    public const string Gamepad = "Gamepad";
    public const string Touch = "Touch";

    public static string Of(Device device) => Of(device.Kind);

    internal static string Of(DeviceKind device) => device switch
    {
        DeviceKind.Gamepad => Gamepad,
        DeviceKind.Touch => Touch,
        _ => KeyboardAndMouse,
    };
}
