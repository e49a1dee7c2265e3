namespace Skeinvale.Engine;

/// <summary>A gamepad in a test's hands. What it does counts from the next frame on.</summary>
public class TestPad
{
    private protected readonly InputService input;
    readonly int number;
    int times;

    internal TestPad(InputService input, int number)
    {
        this.input = input;
        this.number = number;
        PlugIn();
    }

    /// <summary>For hands that hold something else as if it were a gamepad.</summary>
    private protected TestPad(InputService input) => this.input = input;

    /// <summary>The device whose player moves with this.</summary>
    public virtual string Name => $"Test Pad {number}";

    long Plug => number * 1000L + times;   // a real pad, too, has a new number each time

    public virtual TestPad Stick(float x, float y) => Post(DeviceEvent.Stick(Plug, Controls.LeftStick, x, y));
    public virtual TestPad Look(float x, float y) => Post(DeviceEvent.Stick(Plug, Controls.RightStick, x, y));

    /// <summary>By place or name: "south", "start", "leftTrigger", "dpad/up".</summary>
    public virtual TestPad Press(string button) => Post(DeviceEvent.Button(Plug, Find(button), 1));
    public virtual TestPad Release(string button) => Post(DeviceEvent.Button(Plug, Find(button), 0));

    public void Unplug() => Post(DeviceEvent.Unplugged(Plug));

    public void PlugIn()
    {
        times++;
        Post(DeviceEvent.PluggedIn(Plug, new PadInfo(Name, $"test {number}")));
    }

    TestPad Post(in DeviceEvent happened)
    {
        input.Post(happened);
        return this;
    }

    static int Find(string button)
    {
        int found = Controls.Find(DeviceKind.Gamepad, button);
        return found is >= 0 and < Controls.LeftStick ? found : throw new ArgumentException($"A gamepad has no button \"{button}\".");
    }
}
