namespace Skeinvale.Engine.Tests;

public class RebindingTests
{
    static (HeadlessGame, TryActions) Start()
    {
        var game = new HeadlessGame(new EmptyGame());
        var actions = new TryActions();
        actions.play.IsOn = actions.menu.IsOn = true;
        return (game, actions);
    }

    static Rebinding Wait(Binding binding) => new(binding, "<Keyboard>/escape", "<Mouse>/left", "<Gamepad>/Start");

    [Fact]
    public void The_chosen_control_takes_the_place_of_the_old_one_and_does_nothing_else_meanwhile()
    {
        var (game, actions) = Start();
        using var _ = game;
        game.Pad(0);
        var waiting = Wait(actions.jump.Find(Scheme.KeyboardAndMouse)!);
        game.Pad(0).Press("south");   // another scheme
        game.Mouse.Press();           // excluded
        game.StepFrames();
        game.Keys.Press("enter");     // which also means "submit"
        game.Step(seconds: 0.2f);
        Assert.True(waiting is { IsDone: true, Changed: true });
        Assert.False(actions.submit.Control == "<Keyboard>/enter" || actions.jump.IsHeld);

        game.Keys.Release("enter");
        game.Pad(0).Release("south");
        game.StepFrames();
        game.Keys.Press("enter");
        game.StepFrames();
        Assert.True(actions.jump.WasPressed && actions.submit.WasPressed);
    }

    [Fact]
    public void A_second_rebinding_ends_the_first_and_escape_ends_any_without_a_change()
    {
        var (game, actions) = Start();
        using var _ = game;
        var first = Wait(actions.jump.Find(Scheme.KeyboardAndMouse)!);
        var second = Wait(actions.move.Find(Scheme.KeyboardAndMouse, ActionPart.Up)!);
        Assert.True(first.IsDone && actions.jump.IsOn && !actions.move.IsOn);
        game.Keys.Press("escape");
        game.StepFrames();
        Assert.True(second is { IsDone: true, Changed: false } && actions.move.IsOn);
        Assert.Equal("", actions.Overrides);
    }

    [Fact]
    public void Of_a_brushed_stick_and_a_pressed_button_the_stronger_is_meant()
    {
        var (game, actions) = Start();
        using var _ = game;
        game.Pad(0);
        game.StepFrames();
        Wait(actions.jump.Find(Scheme.Gamepad)!);
        game.Pad(0).Look(0.6f, 0);
        game.StepFrames();
        game.Pad(0).Press("west");
        game.Step(seconds: 0.2f);
        Assert.Equal("<Gamepad>/west", actions.jump.Find(Scheme.Gamepad)!.Path);
    }

    [Fact]
    public void Overrides_go_over_to_another_players_set_and_what_fits_nothing_is_passed_over()
    {
        var (game, actions) = Start();
        using var _ = game;
        actions.jump.Bindings[0].Replace("<Keyboard>/k");
        actions.submit.Bindings[1].Replace("");
        var other = new TryActions
        {
            Overrides = "Gone/jump/Whole/<Keyboard>/a=<Keyboard>/b\nPlay/grab/Whole/<Mouse>/left=<Mouse>/tail\n" + actions.Overrides
        };
        Assert.Equal(("<Keyboard>/k", "", "<Mouse>/left"),
            (other.jump.Bindings[0].Path, other.submit.Bindings[1].Path, other.grab.Bindings[0].Path));
        Assert.Equal(actions.Overrides, other.Overrides);
        other.Overrides = "";
        Assert.Equal("<Keyboard>/space", other.jump.Bindings[0].Path);
    }
}
