namespace Skeinvale.Engine.Tests;

public class BuildTests
{
    static readonly Template<RigidBody> cup = new("cup", it => it.Add<RigidBody>()),
        hidden = new("hidden cup", it => it.Add("handle").Add<RigidBody>());

    /// <summary>What is wrong, and how a room goes wrong.</summary>
    static readonly (string Named, Action<Stage> Build)[] faults =
    [
        ("no layer named Gruond", stage => stage.Root.Layer = Layers.Find("Gruond")),
        ("no layer named Spidre", _ => LayerMask.Of("Default", "Spidre")),
        ("template hidden cup", stage => stage.Add(hidden, "cup")),
        ("shelf/cup", stage =>
        {
            var shelf = stage.Part("shelf");
            shelf.Add(cup, "cup");
            shelf.Add(cup, "cup");
        }),
    ];

    [Fact]
    public void A_room_that_cannot_be_right_is_not_built_and_says_why()
    {
        foreach (var (named, build) in faults)
            Assert.Contains(named,
                Assert.ThrowsAny<Exception>(() => new HeadlessGame(new EmptyGame(), new ScriptedScene(build)).Dispose()).Message);
    }

    [Fact]
    public void A_thing_keeps_the_id_of_the_place_it_was_built_in()
    {
        using var game = new HeadlessGame(new EmptyGame(), new ScriptedScene(stage =>
        {
            var cups = stage.Part("shelf").Add(cup, "cup");
            cups.Transform.Parent = stage.Part("table").Root.Transform;
        }));
        var it = Scenes.Find<RigidBody>()!.Object;
        Assert.Equal("ScriptedScene/shelf/cup", it.SavedPath);
    }
}
