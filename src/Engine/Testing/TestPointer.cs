namespace Skeinvale.Engine;

/// <summary>The mouse, or one finger, in a test's hands. Places are in pixels from the lower left.</summary>
public sealed class TestPointer
{
    readonly InputService input;
    readonly int finger;
    Vector2 at;
    bool isDown;

    internal TestPointer(InputService input, int finger)
    {
        this.input = input;
        this.finger = finger;
    }

    /// <summary>Goes to this place; the way there counts as movement.</summary>
    public void Move(float x, float y)
    {
        var to = new Vector2(x, y);
        if (finger == 0) input.Post(DeviceEvent.MouseMove(to, to - at));
        else if (isDown) input.Post(DeviceEvent.Finger(finger, to, true));
        at = to;
    }

    public void Press(string button = "left") => Set(button, true);
    public void Release(string button = "left") => Set(button, false);

    public void Wheel(float steps) => input.Post(DeviceEvent.Wheel(new Vector2(0, steps)));

    void Set(string button, bool down)
    {
        isDown = down;
        input.Post(finger == 0
            ? DeviceEvent.MouseButton(Controls.Find(DeviceKind.Mouse, button), down)
            : DeviceEvent.Finger(finger, at, down));
    }
}
