using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace Skeinvale.Engine;

/// <summary>
/// Plays the real game from a text of timed inputs, through virtual gamepads and the window's own event queue.
/// A line holds the second, the device and what it does:
/// <code>
/// 1.5 pad1 stick 0 1
/// 3   pad1 press south
/// 3.1 pad1 release south
/// 4   keys press escape
/// 5   mouse move 640 360
/// 6   finger1 press 200 600
/// 6.5 finger1 move 200 500
/// 7   finger1 release
/// 8   screen save menu.png
/// </code>
/// Places are in pixels and count from the upper left, as in a picture.
/// </summary>
internal sealed class PlayScript : IDisposable
{
    /// <summary>Walks, looks, jumps and shoots a little with one gamepad: enough to see a game alive.</summary>
    const string Demo = """
        0.5 pad1 stick 0 1
        1.5 pad1 look 0.6 0
        2.5 pad1 look 0 0
        2.5 pad1 press south
        2.7 pad1 release south
        3.5 pad1 press rightTrigger
        3.8 pad1 release rightTrigger
        4.5 pad1 stick 0.7 0.7
        5.5 pad1 stick 0 0
        """;

    readonly record struct Line(double At, string Device, string Verb, string[] Rest);

    readonly List<Line> lines = [];
    readonly VirtualPad?[] pads = new VirtualPad?[4];
    readonly Vector2[] fingers = new Vector2[5];
    Vector2 mouse;
    int next, padsAtStart;

    PlayScript() { }

    /// <summary>
    /// From a file, or "demo"; without one nobody plays, but the pads are there. Null, and a reason a person can read, when it makes no
    /// sense.
    /// </summary>
    public static PlayScript? Load(string? file, int pads, out string problem)
    {
        problem = "";
        string text = file == null ? "" : Demo;
        try
        {
            if (file is not (null or "demo")) text = File.ReadAllText(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            problem = $"What to play cannot be read: {error.Message}";
            return null;
        }
        var script = new PlayScript();
        foreach (var line in text.Split('\n'))
        {
            var words = line.Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#') continue;
            if (words.Length >= 3 && double.TryParse(words[0], NumberStyles.Float, CultureInfo.InvariantCulture, out double at)
                && Fits(words))
                script.lines.Add(new Line(at, words[1], words[2], words[3..]));
            else problem = $"\"{line.Trim()}\" is nothing that can be played.";
        }
        if (problem != "") return null;
        var inTime = script.lines.OrderBy(static line => line.At).ToArray();   // keeps the order of what comes together
        script.lines.Clear();
        script.lines.AddRange(inTime);
        script.padsAtStart = pads;
        return script;
    }

    /// <summary>A press counts only once the game has opened the pad, so all pads are there before the first frame.</summary>
    public void PlugIn()
    {
        for (int number = 0; number < padsAtStart; number++) pads[number] ??= new VirtualPad();
        foreach (var line in lines)
            if (PadOf(line.Device) is >= 0 and var number && line.Verb != "plugIn") pads[number] ??= new VirtualPad();
    }

    /// <summary>Every frame, before the window's events are read.</summary>
    public void Play(double now, (int Width, int Height) window)
    {
        for (; next < lines.Count && lines[next].At <= now; next++) Do(lines[next], new Vector2(window.Width, window.Height));
    }

    public void Dispose()
    {
        foreach (var pad in pads) pad?.Dispose();
    }

    void Do(in Line line, Vector2 window)
    {
        if (line.Device == "screen") Graphics.SavePicture(line.Rest[0]);
        else if (line.Device == "keys") PushKey(Controls.Find(DeviceKind.Keyboard, line.Rest[0]), line.Verb == "press");
        else if (line.Device == "mouse") PushMouse(line);
        else if (FingerOf(line.Device) is >= 0 and var finger) PushFinger(line, finger, window);
        else if (PadOf(line.Device) is var number && line.Verb is "plugIn") pads[number] ??= new VirtualPad();
        else if (line.Verb is "unplug")
        {
            pads[number]?.Dispose();
            pads[number] = null;
        }
        else if (line.Verb is "stick" or "look")
            pads[number]?.Stick(line.Verb == "stick" ? Controls.LeftStick : Controls.RightStick,
                Number(line.Rest[0]), Number(line.Rest[1]));
        else pads[number]?.Button(Controls.Find(DeviceKind.Gamepad, line.Rest[0]), line.Verb == "press" ? 1 : 0);
    }

    static unsafe void PushKey(int key, bool down)
    {
        SDL_Event happened = default;
        happened.type = (uint)(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP);
        happened.key.scancode = (SDL_Scancode)key;
        happened.key.down = down;
        SDL_PushEvent(&happened);
    }

    unsafe void PushMouse(in Line line)
    {
        SDL_Event happened = default;
        if (line.Verb == "move")
        {
            happened.type = (uint)SDL_EventType.SDL_EVENT_MOUSE_MOTION;
            var to = new Vector2(Number(line.Rest[0]), Number(line.Rest[1]));
            (happened.motion.x, happened.motion.y) = (to.X, to.Y);
            (happened.motion.xrel, happened.motion.yrel) = (to.X - mouse.X, to.Y - mouse.Y);
            mouse = to;
        }
        else
        {
            happened.type = (uint)(line.Verb == "press"
                ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP);
            happened.button.button = (byte)(Controls.Find(DeviceKind.Mouse, line.Rest[0]) + 1);
            happened.button.down = line.Verb == "press";
        }
        SDL_PushEvent(&happened);
    }

    unsafe void PushFinger(in Line line, int finger, Vector2 window)
    {
        if (line.Rest.Length == 2) fingers[finger] = new Vector2(Number(line.Rest[0]), Number(line.Rest[1])) / window;
        SDL_Event happened = default;
        happened.type = (uint)(line.Verb switch
        {
            "press" => SDL_EventType.SDL_EVENT_FINGER_DOWN,
            "move" => SDL_EventType.SDL_EVENT_FINGER_MOTION,
            _ => SDL_EventType.SDL_EVENT_FINGER_UP,
        });
        happened.tfinger.fingerID = (SDL_FingerID)(finger + 1);
        (happened.tfinger.x, happened.tfinger.y) = (fingers[finger].X, fingers[finger].Y);
        SDL_PushEvent(&happened);
    }

    static bool Fits(string[] words)
    {
        var verb = words[2];
        var rest = words.AsSpan(3);
        if (words[1] == "screen") return verb == "save" && rest.Length == 1;
        bool hasPlace = rest.Length == 2 && !float.IsNaN(Number(rest[0]) + Number(rest[1]));
        if (FingerOf(words[1]) >= 0) return verb is "press" or "move" ? hasPlace : verb == "release" && rest.Length == 0;
        DeviceKind? device = words[1] switch
        {
            "keys" => DeviceKind.Keyboard,
            "mouse" => DeviceKind.Mouse,
            _ => PadOf(words[1]) >= 0 ? DeviceKind.Gamepad : null
        };
        return verb switch
        {
            "press" or "release" => device is { } kind && rest.Length == 1 && Controls.Find(kind, rest[0]) is >= 0 and var control
                && Controls.KindOf(kind, control) == ControlKind.Button,
            "stick" or "look" => device == DeviceKind.Gamepad && hasPlace,
            "move" => device == DeviceKind.Mouse && hasPlace,
            "plugIn" or "unplug" => device == DeviceKind.Gamepad && rest.Length == 0,
            _ => false,
        };
    }

    static int PadOf(string device) => device is ['p', 'a', 'd', >= '1' and <= '4'] ? device[3] - '1' : -1;

    static int FingerOf(string device) => device is ['f', 'i', 'n', 'g', 'e', 'r', >= '1' and <= '5'] ? device[6] - '1' : -1;

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : float.NaN;
}
