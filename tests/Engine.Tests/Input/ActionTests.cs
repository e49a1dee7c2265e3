namespace Skeinvale.Engine.Tests;

public class ActionTests
{
    [Fact]
    public void What_is_held_while_a_map_goes_on_stays_silent_until_released_but_walking_goes_on()
    {
        using var game = new HeadlessGame(new EmptyGame());
        var player = new TryActions();
        player.play.IsOn = true;
        game.Keys.Press("space");
        game.Keys.Press("w");
        game.StepFrames();
        Assert.True(player.jump.WasPressed);

        // The press that closes the game's map opens no menu entry, and the other way round.
        player.play.IsOn = false;
        player.menu.IsOn = true;
        game.StepFrames(3);
        Assert.False(player.submit.IsHeld);
        player.play.IsOn = true;
        game.StepFrames();
        Assert.False(player.jump.IsHeld);
        Assert.Equal(1, player.move.Stick.Y);

        game.Keys.Release("space");
        game.StepFrames();
        game.Keys.Press("space");
        game.StepFrames();
        Assert.True(player.submit.WasPressed && player.jump.WasPressed);
    }

    [Fact]
    public void A_tap_within_one_frame_is_pressed_and_released_and_rest_arrives_as_zero()
    {
        using var game = new HeadlessGame(new EmptyGame());
        var player = new TryActions();
        player.play.IsOn = true;
        var seen = new List<float>();
        player.jump.OnChanged.Add(jump => seen.Add(jump.Value));

        game.Keys.Press("space");
        game.Keys.Release("space");
        game.StepFrames();
        Assert.True(player.jump.WasPressed && player.jump.WasReleased && !player.jump.IsHeld);
        Assert.Equal([1, 0], seen);

        game.StepFrames();
        Assert.False(player.jump.WasPressed || player.jump.WasReleased);
    }

    [Fact]
    public void A_frames_mouse_movements_are_summed_and_each_frame_is_told_once()
    {
        using var game = new HeadlessGame(new EmptyGame());
        var player = new TryActions();
        player.play.IsOn = true;
        var seen = new List<Vector2>();
        player.look.OnChanged.Add(look => seen.Add(look.Stick));

        for (int frame = 1; frame <= 2; frame++)
        {
            game.Mouse.Move(frame * 10 - 5, 0);
            game.Mouse.Press();
            game.Mouse.Move(frame * 10, 0);
            game.Mouse.Release();
            game.StepFrames();
        }
        game.StepFrames(2);
        Assert.Equal([new(10, 0), new(10, 0), new(0, 0)], seen);
    }

    [Fact]
    public void A_pointer_counts_until_a_stick_is_used_and_again_when_it_moves()
    {
        using var game = new HeadlessGame(new EmptyGame());
        var player = new TryActions();
        game.Mouse.Move(500, 300);
        game.StepFrames();
        player.menu.IsOn = true;
        game.StepFrames();
        Assert.Equal(new Vector2(500, 300), player.point.Stick);

        game.Pad(0).Look(1, 0);
        game.StepFrames();
        Assert.Equal(new Vector2(1, 0), player.point.Stick);
        game.Pad(0).Look(0, 0);
        game.StepFrames();
        Assert.Equal(Vector2.Zero, player.point.Stick);

        game.Mouse.Move(10, 0);
        game.StepFrames();
        Assert.Equal(new Vector2(10, 0), player.point.Stick);
    }

    [Fact]
    public void Each_turn_of_the_wheel_presses_once_and_only_its_own_way()
    {
        using var game = new HeadlessGame(new EmptyGame());
        var player = new TryActions();
        player.menu.IsOn = true;
        int presses = 0;
        player.next.OnPressed.Add(() => presses++);
        foreach (float steps in (float[])[1, 1, -1, 0, 1])
        {
            if (steps != 0) game.Mouse.Wheel(steps);
            game.StepFrames();
        }
        Assert.Equal(3, presses);
    }
}
