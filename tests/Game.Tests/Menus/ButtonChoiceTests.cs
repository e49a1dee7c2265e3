namespace Skeinvale.Game.Tests;

/// <summary>Other buttons for what a spider does, chosen in a break.</summary>
public class ButtonChoiceTests
{
    static void Key(HeadlessGame game, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
        {
            game.Keys.Press(key);
            game.StepFrames(2);
            game.Keys.Release(key);
            game.Step(seconds: 0.4f);
        }
    }

    static string Shown(string deed) => Glyphs.For($"Spider/{deed}");

    [Fact]
    public void A_key_moves_from_one_deed_to_another_and_a_reset_brings_the_old_one_back()
    {
        using var saves = new SaveFolder();
        using (var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path))
        {
            game.Step(seconds: 0.5f);
            Key(game, "escape", "s", "s", "s", "s", "enter", "e", "e");
            Key(game, "s", "s", "s", "s", "enter", "r");   // jump: the key that cuts threads
            Assert.Contains("key/r", Shown("jump"), StringComparison.OrdinalIgnoreCase);
            Assert.Equal("", Shown("deleteWeb"));
            Key(game, "enter", "escape");
            Assert.Contains("key/r", Shown("jump"), StringComparison.OrdinalIgnoreCase);
            Key(game, "enter", "space");    // now that other deed waits for a key
            Assert.Contains("key/space", Shown("deleteWeb"), StringComparison.OrdinalIgnoreCase);

            Key(game, "m");
            Assert.False(PlayerManager.Instance!.MainContext!.IsInMenu);
            var spider = PlayerManager.MainPlayer!;
            foreach (var (key, jumps) in new[] { ("space", false), ("r", true) })
            {
                game.Keys.Press(key);
                game.StepFrames(6);
                game.Keys.Release(key);
                Assert.Equal(jumps, spider.State == BodyMovement.MovementState.Jumping);
            }
        }
        using (var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path))
        {
            game.Step(seconds: 0.5f);
            Assert.Contains("key/r", Shown("jump"), StringComparison.OrdinalIgnoreCase);
            Key(game, "escape", "s", "s", "s", "s", "enter", "e", "e", "s", "s", "s", "s", "delete");
            Assert.Contains("key/space", Shown("jump"), StringComparison.OrdinalIgnoreCase);
        }
    }

    [Fact]
    public void An_arrow_that_a_player_gave_another_deed_before_it_walked_does_only_that()
    {
        using var saves = new SaveFolder();
        using (saves.Start())
            SaveFile.Open("Bindings.save").Set("PlayerActions", "Spider/jump/Whole/<Keyboard>/space=<Keyboard>/upArrow\n");
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path);
        game.Step(seconds: 0.5f);
        var actions = PlayerManager.Instance!.MainContext!.Actions!;
        foreach (var (key, jumps, walks) in new[] { ("upArrow", true, false), ("downArrow", false, true) })
        {
            game.Keys.Press(key);
            game.StepFrames(2);
            Assert.Equal((jumps, walks), (actions.jump.IsHeld, actions.move.IsHeld));
            game.Keys.Release(key);
        }
        PlayerActions.Shared.jump.Restore();
        PlayerActions.Shared.MakeRoomForChosen();
        game.Keys.Press("upArrow");
        game.StepFrames(2);
        Assert.Equal((false, true), (actions.jump.IsHeld, actions.move.IsHeld));
    }

    [Fact]
    public void While_one_chooses_a_friends_presses_are_only_play()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.PlayTogether(players: 2);
        game.Press(1, "start", "dpad/down", "dpad/down", "dpad/down", "dpad/down", "south", "rightShoulder", "rightShoulder", "dpad/down",
            "dpad/down", "south");
        game.Press(0, "west");
        game.Press(1, "north");
        var jump = PlayerActions.Shared.jump.Find(Scheme.Gamepad)!;
        Assert.Equal("<Gamepad>/north", jump.Path);
        Assert.All(PlayerManager.Instance!.Contexts, player =>
            Assert.Equal("<Gamepad>/north", player.Actions!.jump.Find(Scheme.Gamepad)!.Path));
    }

    [Fact]
    public void The_rows_are_those_of_what_is_in_hand_and_name_all_that_a_button_does()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Press(0, "south", "start", "dpad/down", "dpad/down", "dpad/down", "dpad/down", "south", "rightShoulder", "rightShoulder");
        Assert.Equal((true, false, false), Rows());
        Key(game, "downArrow");
        Assert.Equal((false, true, true), Rows());
        game.Press(0, "dpad/down");
        Assert.Equal((true, false, false), Rows());
        // Taking pictures stays where it was.
        PlayerActions.Shared.toggleNameplates.Find(Scheme.Gamepad)!.Replace("<Gamepad>/rightStickPress");
        game.Step(seconds: 0.2f);
        Assert.Equal((false, true, false), Rows());

        static (bool PhotoAndNames, bool Names, bool Forwards) Rows() => (Shows("Photo And Names"), Shows("Names"), Shows("Forwards"));
        static bool Shows(string deed) => MenuHands.Shows(Texts.Get($"Setting_Does_{deed}"));
    }

    [Fact]
    public void A_row_that_means_nothing_yet_appears_with_the_setting_it_belongs_to()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.PlayTogether(players: 2);
        game.Press(1, "start", "dpad/down", "dpad/down", "dpad/down", "dpad/down", "south", "leftShoulder");
        for (int page = 0; page < 9; page++) game.Press(1, "rightShoulder");
        Assert.False(MenuHands.Shows(Texts.Get("Setting_Row_CentipedeSegments")));
        game.Press(1, "dpad/right", "dpad/right", "dpad/down");   // a centipede
        Assert.True(MenuHands.Shows(Texts.Get("Setting_Row_CentipedeSegments")));
        game.Press(1, "dpad/left");
        var (first, second) = (PlayerManager.Instance!.GetContext(0)!, PlayerManager.Instance.GetContext(1)!);
        Assert.NotEqual(first.Settings.CentipedeSegments, second.Settings.CentipedeSegments);
    }
}
