namespace Skeinvale;

/// <summary>With what the main player plays. Touch, until somebody plays with something else.</summary>
public static class InputMode
{
    public static string? MainScheme => PlayerManager.Instance?.MainContext?.Input?.Scheme;
    public static bool IsTouch => MainScheme is null or "" or Scheme.Touch;
    public static bool IsKeyboardMouse => MainScheme == Scheme.KeyboardAndMouse;
    public static bool IsGamepad => MainScheme == Scheme.Gamepad;
}
