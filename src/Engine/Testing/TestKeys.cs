namespace Skeinvale.Engine;

/// <summary>A keyboard in a test's hands.</summary>
public sealed class TestKeys
{
    readonly InputService input;

    internal TestKeys(InputService input) => this.input = input;

    public void Press(string key) => input.Post(DeviceEvent.Key(Keyboard.Find(key), true));
    public void Release(string key) => input.Post(DeviceEvent.Key(Keyboard.Find(key), false));

    /// <summary>Writes into the text field that is being edited.</summary>
    public void Type(string text) => input.Post(DeviceEvent.Typed(text));
}
