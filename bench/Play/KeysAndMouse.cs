namespace Skeinvale.Bench;

/// <summary>
/// A keyboard and a mouse for hands that know gamepads: each button is the key beside it in the table of controls, and all keys have their
/// own names, too.
/// </summary>
sealed class KeysAndMouse(InputService devices) : TestPad(devices)
{
    static readonly Dictionary<string, string> sameAs = new()
    {
        ["south"] = "space", ["west"] = "e", ["north"] = "f", ["east"] = "tab", ["leftTrigger"] = "q", ["rightShoulder"] = "r",
        ["leftStickPress"] = "leftShift", ["select"] = "p", ["start"] = "escape", ["rightTrigger"] = "left", ["leftShoulder"] = "right",
        ["dpad/up"] = "upArrow", ["dpad/down"] = "downArrow", ["dpad/left"] = "leftArrow", ["dpad/right"] = "rightArrow",
    };
    static readonly Vector2 pixelsPerFrame = new(33, 22);     // turns as fast as thumbs expect of a stick that is pushed all the way

    readonly TestKeys keys = new(devices);
    readonly TestPointer mouse = new(devices, finger: 0);
    readonly HashSet<string> walks = [];
    Vector2 look;

    public override string Name => "Keyboard";

    public override TestPad Stick(float x, float y)
    {
        Walk("w", y > 0.38f);
        Walk("s", y < -0.38f);
        Walk("a", x < -0.38f);
        Walk("d", x > 0.38f);
        return this;

        void Walk(string key, bool isHeld)
        {
            if (!(isHeld ? walks.Add(key) : walks.Remove(key))) return;
            if (isHeld) keys.Press(key);
            else keys.Release(key);
        }
    }

    public override TestPad Look(float x, float y)
    {
        look = new Vector2(x, y);
        return this;
    }

    public override TestPad Press(string button) => Set(button, true);
    public override TestPad Release(string button) => Set(button, false);

    /// <summary>Every frame: a mouse turns the view only while it moves.</summary>
    public void Advance()
    {
        if (look != default)
            input.Post(DeviceEvent.MouseMove(input.Mouse.Position, look * MathF.Pow(look.Length(), 0.8f) * pixelsPerFrame));
    }

    public void Point(Vector2 at) => mouse.Move(at.X, at.Y);
    public void Wheel(float steps) => mouse.Wheel(steps);
    public void Type(string text) => keys.Type(text);

    TestPad Set(string button, bool isDown)
    {
        string name = sameAs.GetValueOrDefault(button, button);
        if (name is "left" or "right" or "middle")
        {
            if (isDown) mouse.Press(name);
            else mouse.Release(name);
        }
        else if (isDown) keys.Press(name);
        else keys.Release(name);
        return this;
    }
}
