namespace Skeinvale.Game.Tests;

public class SolidityTests
{
    public static TheoryData<string> Rooms => [.. LevelList.All.Select(static it => it.SceneName)];

    /// <summary>Fringes and leaves may give way, but nobody sinks into a cat.</summary>
    [Theory]
    [MemberData(nameof(Rooms))]
    public void Whoever_climbs_large_things_stands_on_what_is_seen_of_them(string scene)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        Scenes.Switch(scene);
        game.Step(0.6f);
        Assert.Equal(scene, Scenes.Current);
        Assert.Empty(SeenAndSolid.Compare().Where(static it => it is { Area: > 40, Share: > 0.08f } or { Area: > 100 })
            .Select(static it =>
                $"{it.Thing.Object.Name}: a spider sinks into {it.Area:0} square units, as at {it.Places[0]:0.0} and {it.Places[^1]:0.0}"));
    }
}
