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

    /// <summary>Cloth may give way a little, but not so far that shoes vanish in it.</summary>
    [Fact]
    public void Who_sits_on_an_armchair_is_seen_with_their_shoes()
    {
        const float shoe = 0.4f, about = 8;     // units
        using var game = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene());
        game.Step(seconds: 0.5f);
        var chair = Scenes.FindNamed("armchair")!.Get<MeshRenderer>()!;
        var seat = chair.Object.GetAllBelow<MeshCollider>().First(static it => it.Object.Name == "seat").Transform;
        var mesh = chair.Model!.At(0);
        var corners = mesh.Triangles.Select(it => chair.Transform.ToWorld(mesh.Vertices[it].Position)).Chunk(3).ToList();
        for (float x = -about; x <= about; x += about / 2)
        {
            var above = seat.ToWorld(new(x, 8, about / 2));
            Assert.True(Physics.CastRay(above, -Vector3.UnitY, 10, GameLayers.Solid, out var solid));
            float seen = corners.Select(it => new Triangle(it[0], it[1], it[2]).Meet(above, -Vector3.UnitY, out _))
                .Where(static it => it > 0).Min();
            Assert.InRange(solid.Distance - seen, -shoe, shoe);
        }
    }
}
