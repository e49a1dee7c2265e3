namespace Skeinvale.Engine;

/// <summary>What a control reports.</summary>
internal enum ControlKind { Button, Stick, Movement, Place }

/// <summary>The names of all controls. A control's number is its place in its device's list.</summary>
internal static class Controls
{
    /// <summary>A control counts as pressed from here on.</summary>
    public const float Pressed = 0.5f;
    public const float PressedSquared = Pressed * Pressed;

    // Keys are numbered as keyboards themselves do it, by place and not by letter, so WASD sits right on every layout.
    static readonly string[] keys = NameKeys();

    static readonly string[] mouse = ["left", "middle", "right", "back", "forward", "position", "delta", "wheel", "wheel/up", "wheel/down"];
    public const int MousePosition = 5, MouseDelta = 6, MouseWheel = 7;

    static readonly string[] gamepad =
    [
        "south", "east", "west", "north", "select", "guide", "start", "leftStickPress", "rightStickPress", "leftShoulder", "rightShoulder",
        "dpad/up", "dpad/down", "dpad/left", "dpad/right", "extra", "paddle1", "paddle2", "paddle3", "paddle4", "touchpad",
        "leftTrigger", "rightTrigger",
        "leftStick", "leftStick/up", "leftStick/down", "leftStick/left", "leftStick/right", "leftStick/x", "leftStick/y",
        "rightStick", "rightStick/up", "rightStick/down", "rightStick/left", "rightStick/right", "rightStick/x", "rightStick/y",
        "dpad",
    ];
    public const int Pad = 37, PadUp = 11, LeftTrigger = 21, RightTrigger = 22, LeftStick = 23, RightStick = 30, StickControls = 7;

    static readonly string[] touch = ["press", "position", "delta"];
    public const int TouchPress = 0, TouchPosition = 1, TouchDelta = 2;

    public static int Count(DeviceKind device) => Names(device).Length;

    public static string Name(DeviceKind device, int control) => Names(device)[control];

    public static ControlKind KindOf(DeviceKind device, int control) => (device, control) switch
    {
        (DeviceKind.Mouse, MousePosition) or (DeviceKind.Touch, TouchPosition) => ControlKind.Place,
        (DeviceKind.Mouse, >= MouseDelta) or (DeviceKind.Touch, TouchDelta) => ControlKind.Movement,
        (DeviceKind.Gamepad, LeftStick or RightStick or Pad) => ControlKind.Stick,
        _ => ControlKind.Button,
    };

    /// <summary>Reads "&lt;Keyboard&gt;/space". Capitals don't matter.</summary>
    public static bool TryParse(string path, out DeviceKind device, out int control)
    {
        control = -1;
        device = default;
        int end = path.IndexOf(">/", StringComparison.Ordinal);
        if (end < 2 || path[0] != '<' || !Enum.TryParse(path.AsSpan(1, end - 1), ignoreCase: true, out device)) return false;
        control = Find(device, path.AsSpan(end + 2));
        return control >= 0;
    }

    public static int Find(DeviceKind device, ReadOnlySpan<char> name)
    {
        var names = Names(device);
        for (int i = 0; i < names.Length; i++)
            if (names[i] != "" && name.Equals(names[i], StringComparison.OrdinalIgnoreCase)) return i;
        return -1;
    }

    /// <summary>Keys that write something, and so must not act while a text is typed.</summary>
    public static bool Writes(int key) => key is >= 4 and <= 39 or >= 44 and <= 56 or >= 84 and <= 87 or >= 89 and <= 100;

    static string[] Names(DeviceKind device) => device switch
    {
        DeviceKind.Keyboard => keys,
        DeviceKind.Mouse => mouse,
        DeviceKind.Gamepad => gamepad,
        _ => touch,
    };

    static string[] NameKeys()
    {
        var names = new string[256];
        Array.Fill(names, "");
        for (int i = 0; i < 26; i++) names[4 + i] = ((char)('a' + i)).ToString();
        for (int i = 0; i < 10; i++) names[30 + i] = names[89 + i] = ((char)('0' + (i + 1) % 10)).ToString();
        for (int i = 89; i <= 98; i++) names[i] = "numpad" + names[i];
        for (int i = 0; i < 12; i++) names[58 + i] = $"f{i + 1}";
        for (int i = 0; i < 12; i++) names[104 + i] = $"f{i + 13}";
        Put(40, "enter", "escape", "backspace", "tab", "space", "minus", "equals", "leftBracket", "rightBracket", "backslash",
            "hash", "semicolon", "quote", "backquote", "comma", "period", "slash", "capsLock");
        Put(70, "printScreen", "scrollLock", "pause", "insert", "home", "pageUp", "delete", "end", "pageDown",
            "rightArrow", "leftArrow", "downArrow", "upArrow",
            "numLock", "numpadDivide", "numpadMultiply", "numpadMinus", "numpadPlus", "numpadEnter");
        Put(99, "numpadPeriod", "besideShift", "contextMenu");
        Put(224, "leftCtrl", "leftShift", "leftAlt", "leftMeta", "rightCtrl", "rightShift", "rightAlt", "rightMeta");
        return names;

        void Put(int first, params ReadOnlySpan<string> texts) => texts.CopyTo(names.AsSpan(first));
    }
}
