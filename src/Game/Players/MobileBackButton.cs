namespace Skeinvale;

/// <summary>A phone's "back", button or gesture: told once, to whoever takes it first in that frame.</summary>
public sealed class MobileBackButton : Singleton<MobileBackButton>, IFrame
{
    bool wasPressed;

    /// <summary>Raised for every press, also when somebody else then acts on it.</summary>
    public readonly Signal OnBackPressed = new();

    /// <summary>In this frame, and nobody has taken it yet.</summary>
    public static bool BackPressedThisFrame => Instance is { wasPressed: true };

    protected override int Order => FrameOrder.BackButton;

    public void Frame()
    {
        wasPressed = App.Phone.TakeBackPress();
        if (wasPressed) OnBackPressed.Raise();
    }

    /// <summary>True for the first who asks.</summary>
    public static bool ConsumeBackPress()
    {
        if (Instance is not { wasPressed: true } button) return false;
        button.wasPressed = false;
        return true;
    }
}
