namespace Skeinvale.Engine.Tests;

public class GlyphTests
{
    [Fact]
    public void Each_player_sees_the_control_that_is_bound_on_the_device_in_hand()
    {
        using var game = new HeadlessGame(new EmptyGame());
        game.Pad(0);
        game.StepFrames();
        var shared = new TryActions();
        int changes = 0;
        Glyphs.Actions = shared;
        Glyphs.OnChanged.Add(() => changes++);
        Glyphs.Assign(1, Devices.Gamepads[0]);
        Assert.Equal(("<sprite name=\"key/space\">", "<sprite name=\"pad/a\">"),
            (Glyphs.For("Play/jump"), Glyphs.For("Play/jump", player: 1)));
        Assert.Equal("<sprite name=\"key/w\"><sprite name=\"key/a\"><sprite name=\"key/s\"><sprite name=\"key/d\">",
            Glyphs.For("Play/move"));
        Assert.Equal(("<style=Play/move/up>", "<sprite name=\"key/w\">"),
            (Glyphs.Style(shared.move, ActionPart.Up), Glyphs.For("Play/move/up")));

        shared.jump.Find(Scheme.KeyboardAndMouse)!.Replace("<Mouse>/right");
        shared.submit.Find(Scheme.Gamepad)!.Replace("");
        Assert.Equal(("<sprite name=\"mouse/right\">", "", ""),
            (Glyphs.For("Play/jump"), Glyphs.For("Menu/submit", player: 1), Glyphs.For("Play/nothing")));
        Assert.Equal(" or ", RichText.NameControls("<style=Menu/submit> or <style=Menu/submit>", player: 1));
        Assert.Equal(3, changes);

        Glyphs.SaveBindings();
        Glyphs.Actions = new TryActions();
        Assert.Equal("<sprite name=\"mouse/right\">", Glyphs.For("Play/jump"));
    }
}
