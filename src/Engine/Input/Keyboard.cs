namespace Skeinvale.Engine;

/// <summary>All keyboards of the machine together. Keys are named by their place: "w" is left of "e", whatever is printed on it.</summary>
public sealed class Keyboard : Device
{
    readonly FrameClock clock;
    readonly int[] pressedIn = new int[Controls.Count(DeviceKind.Keyboard)];
    bool takesText;

    internal Keyboard(int id, FrameClock clock) : base(id, "Keyboard", Controls.Count(DeviceKind.Keyboard)) => this.clock = clock;

    /// <summary>What was typed, as text, while <see cref="TakesText"/> is on.</summary>
    public Signal<string> OnText { get; } = new();

    /// <summary>A key went down while text is taken: in order with <see cref="OnText"/>, and again and again while it is held.</summary>
    public Signal<string> OnKey { get; } = new();

    /// <summary>On while a text field is edited: keys that write then move nothing else, and a phone shows its keyboard.</summary>
    public bool TakesText
    {
        get => takesText;
        set
        {
            if (takesText == value) return;
            if (!value)
                for (int key = 0; key < pressedIn.Length; key++)
                    if (Raw(key).X > 0) Silence(key);
            takesText = value;
        }
    }

    /// <summary>Letters to pick stand on the screen already: the system must not lay a keyboard of its own over them.</summary>
    internal bool HasLetters { get; set; }

    public bool IsHeld(string key) => Raw(Find(key)).X > 0;

    /// <summary>Pressed in this frame.</summary>
    public bool WasPressed(string key) => pressedIn[Find(key)] == clock.FrameNumber;

    /// <summary>What is printed on a key, when that is a letter; set by the window, which knows the layout.</summary>
    internal Func<int, string?>? Printed { get; set; }

    internal override DeviceKind Kind => DeviceKind.Keyboard;

    internal override Vector2 Read(int control) => takesText && Controls.Writes(control) ? default : base.Read(control);

    /// <summary>False for the repeats of a held key.</summary>
    internal bool Press(int key, bool down)
    {
        if (Raw(key).X > 0 == down) return false;
        Report();
        Write(key, new Vector2(down ? 1 : 0, 0));
        if (down) pressedIn[key] = clock.FrameNumber;
        return true;
    }

    internal static int Find(string key)
    {
        int found = Controls.Find(DeviceKind.Keyboard, key);
        return found >= 0 ? found : throw new ArgumentException($"There is no key \"{key}\".");
    }
}
