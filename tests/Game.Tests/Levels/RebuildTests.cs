namespace Skeinvale.Game.Tests;

public class RebuildTests
{
    /// <summary>Who furnishes a room sees each change from where they stand.</summary>
    [Fact]
    public void A_room_is_built_anew_around_its_players()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        var pad = game.Pad(0);
        game.Step(0.5f);
        pad.Stick(0, 1);
        game.Step(1);
        pad.Stick(0, 0);
        pad.Look(1, 0);
        game.Step(0.3f);
        pad.Look(0, 0);
        game.Step(1);
        var before = PlayerManager.Instance!.Contexts[0].Player!;
        var place = before.Transform.Position;
        var view = View();
        Scenes.Rebuild();
        game.Step(1);
        var after = PlayerManager.Instance.Contexts[0].Player!;
        Assert.NotSame(before, after);
        Assert.InRange(Vector3.Distance(place, after.Transform.Position), 0, 0.2f);
        Assert.InRange(Vector3.Dot(view, View()), 0.99f, 1.01f);
        Assert.True(Vector3.Distance(place, Scenes.Find<PlayerSpawner>()!.spawnPoints[0].Position) > 2);

        static Vector3 View() => PlayerManager.Instance!.Contexts[0].CameraRig!.MainCamera.Transform.Forward;
    }
}
