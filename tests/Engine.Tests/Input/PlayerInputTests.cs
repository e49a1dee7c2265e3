namespace Skeinvale.Engine.Tests;

public class PlayerInputTests
{
    static (HeadlessGame, PlayerInput, TryActions) Start()
    {
        PlayerInput player = null!;
        var game = new HeadlessGame(new EmptyGame(), new ScriptedScene(stage => player = stage.Root.Add("player").Add<PlayerInput>()));
        var actions = new TryActions();
        player.Actions = actions;
        player.Map = "Play";
        return (game, player, actions);
    }

    [Fact]
    public void A_lone_player_takes_up_whatever_is_used_and_that_press_counts()
    {
        var (game, player, actions) = Start();
        using var _ = game;
        var schemes = new List<string>();
        player.OnControlsChanged.Add(() => schemes.Add(player.Scheme));

        game.Pad(0).Press("south");
        game.StepFrames();
        Assert.True(actions.jump.WasPressed);
        game.Mouse.Move(1, 1);   // a knock at the table
        game.StepFrames();
        game.Keys.Press("d");
        game.StepFrames();
        Assert.Equal(1, actions.move.Value);
        game.Finger(0).Press();
        game.StepFrames();
        Assert.Equal([Scheme.Gamepad, Scheme.KeyboardAndMouse, Scheme.Touch], schemes);
    }

    [Fact]
    public void A_player_among_others_keeps_to_the_given_devices()
    {
        var (game, player, actions) = Start();
        using var _ = game;
        game.Pad(1);
        game.StepFrames();
        player.SwitchesDevices = false;
        player.Use(Scheme.KeyboardAndMouse, Devices.Keyboard!);
        game.Pad(1).Press("south");   // the press by which a player asks for this pad
        game.StepFrames();
        player.Use(Scheme.Gamepad, Devices.Gamepads[1]);
        game.StepFrames();
        Assert.False(actions.jump.IsHeld);
        game.Pad(1).Release("south");
        game.StepFrames();
        game.Pad(1).Press("south");
        game.StepFrames();
        Assert.True(actions.jump.IsHeld);
        game.Pad(1).Release("south");

        game.Pad(0).Press("south");
        game.Keys.Press("space");
        game.StepFrames();
        Assert.False(actions.jump.IsHeld);

        player.SwitchesDevices = true;
        game.Pad(0).Release("south").Press("south");
        game.StepFrames();
        Assert.True(actions.jump.IsHeld);
    }

    [Fact]
    public void Nothing_stays_held_when_the_window_loses_the_focus_or_the_player_is_gone()
    {
        var (game, player, actions) = Start();
        using var _ = game;
        game.Keys.Press("w");
        game.StepFrames();
        game.SetFocus(false);
        Assert.Equal(0, actions.move.Stick.Y);
        game.SetFocus(true);
        game.Keys.Press("w");
        game.StepFrames();
        Assert.Equal(1, actions.move.Stick.Y);
        player.Object.Destroy();
        game.StepFrames();
        Assert.False(actions.play.IsOn || actions.move.IsHeld);
    }
}
