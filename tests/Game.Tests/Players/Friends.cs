namespace Skeinvale.Game.Tests;

static class Friends
{
    /// <summary>Lets several play, each with a gamepad of their own.</summary>
    public static void PlayTogether(this HeadlessGame game, int players)
    {
        for (int i = 0; i < players; i++) game.Pad(i);
        game.StepFrames();
        MultiplayerRegistry.ReassignDevices(MultiplayerRegistry.Get(0), [Devices.Gamepads[0]], Scheme.Gamepad);
        for (int i = 1; i < players; i++) MultiplayerRegistry.Join([Devices.Gamepads[i]], Scheme.Gamepad);
        game.Step(seconds: 0.5f);
    }
}
