namespace Skeinvale.Engine.Tests;

public class DeviceTests
{
    [Fact]
    public void Four_pads_and_the_keyboard_are_told_apart()
    {
        using var game = new HeadlessGame(new EmptyGame());
        for (int i = 0; i < 4; i++) game.Pad(i);
        game.StepFrames();
        var players = new TryActions[5];
        for (int i = 0; i < 5; i++)
        {
            players[i] = new TryActions { Devices = i < 4 ? [Devices.Gamepads[i]] : [Devices.Keyboard!, Devices.Mouse!] };
            players[i].play.IsOn = true;
        }

        game.Pad(2).Press("south");
        game.Keys.Press("w");
        game.StepFrames();

        Assert.Equal([false, false, true, false, false], players.Select(player => player.jump.IsHeld));
        Assert.Equal(new Vector2(0, 1), players[4].move.Stick);
        Assert.Same(Devices.Gamepads[2], players[2].jump.Device);
    }

    [Fact]
    public void A_pad_plugged_in_again_is_the_same_device_and_let_go_of_everything()
    {
        using var game = new HeadlessGame(new EmptyGame());
        game.Pad(0);
        game.Pad(1).Stick(1, 0).Press("south");
        game.StepFrames();
        var pad = Devices.Gamepads[1];
        var player = new TryActions { Devices = [pad] };
        player.play.IsOn = true;
        game.StepFrames();
        Assert.Equal(1, player.move.Value);

        game.Pad(1).Unplug();
        game.StepFrames();
        Assert.False(pad.IsConnected);
        Assert.Equal(0, player.move.Value);

        game.Pad(1).PlugIn();
        game.Pad(1).Press("south");
        game.StepFrames();
        Assert.Same(pad, Devices.Gamepads[1]);
        Assert.True(player.jump.WasPressed);
    }
}
