namespace Skeinvale.Game.Tests;

static class MenuHands
{
    /// <summary>Presses one button after the other, and lets the page turn in between.</summary>
    public static void Press(this HeadlessGame game, int pad, params ReadOnlySpan<string> buttons)
    {
        foreach (var button in buttons)
        {
            game.Tap(pad, button);
            game.Step(seconds: 0.4f);
        }
    }

    public static bool Shows(string text) => Scenes.FindAll<Label>().Exists(label => label.Text == text);
}
