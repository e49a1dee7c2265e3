namespace Skeinvale.Engine;

public sealed partial class HeadlessGame
{
    readonly List<TestPad> pads = [];
    readonly List<TestPointer> fingers = [];

    /// <summary>A gamepad, plugged in when first asked for.</summary>
    public TestPad Pad(int number)
    {
        while (pads.Count <= number) pads.Add(new TestPad(Input, pads.Count + 1));
        return pads[number];
    }

    /// <summary>Presses buttons of a gamepad one after the other, as one does in a menu.</summary>
    public void Tap(int pad, params ReadOnlySpan<string> buttons)
    {
        foreach (string button in buttons)
        {
            Pad(pad).Press(button);
            StepFrames(2);
            Pad(pad).Release(button);
            StepFrames(2);
        }
    }

    public TestKeys Keys => field ??= new TestKeys(Input);

    public TestPointer Mouse => field ??= new TestPointer(Input, finger: 0);

    public TestPointer Finger(int number)
    {
        while (fingers.Count <= number) fingers.Add(new TestPointer(Input, fingers.Count + 1));
        return fingers[number];
    }

    InputService Input => session.Service<InputService>();
}
