using System.Globalization;

namespace Skeinvale;

/// <summary>Counts real seconds on the sign it belongs to.</summary>
public sealed class TestTimer : Component, IFrame
{
    Label timerText = null!;
    float timer;
    int shown = -1;     // tenths

    protected override void FirstFrame() => timerText = Object.Get<Label>()!;

    public void Frame()
    {
        timer += Time.RealDelta;
        int tenths = (int)MathF.Round(timer * 10);
        if (tenths == shown) return;
        shown = tenths;
        timerText.Text = timer.ToString("0.0", CultureInfo.InvariantCulture);
    }
}

/// <summary>Says in which order things begin.</summary>
public sealed class TestScript : Component
{
    protected override void Created() => Log.Info($"{Object.Name} {nameof(Created)}");
    protected override void Enabled() => Log.Info($"{Object.Name} {nameof(Enabled)}");
    protected override void FirstFrame() => Log.Info($"{Object.Name} {nameof(FirstFrame)}");
}

/// <summary>Says what one can play with.</summary>
public sealed class InputDeviceTest : Component
{
    protected override void FirstFrame()
    {
        foreach (var device in Devices.All) Log.Info($"Device: {device.Name}, interface: {Scheme.Of(device)}, product: {device.Name}");
    }
}

/// <summary>Writes down what a button has to say.</summary>
public sealed class DebugLogMessage : Component
{
    public void Write(string message) => Log.Info(message);
    public void Write(float value) => Log.Info(value.ToString(CultureInfo.InvariantCulture));
}

/// <summary>Ends the game, or shows a number that nobody can foresee.</summary>
public sealed class QuitButton : Component
{
    public void QuitGame() => App.Quit();
    public void RandomNumber() => Object.GetBelow<Label>()!.Text = Chance.Index(10).ToString(CultureInfo.InvariantCulture);
}
