namespace Skeinvale.Engine.Tests;

/// <summary>What cameras and renderers answer in a game without a picture.</summary>
public class SeeingTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_cameras_line_of_sight_leads_back_to_the_same_place_of_its_picture(float orthographicSize)
    {
        using var game = new HeadlessGame(new EmptyGame(), new ScriptedScene(stage =>
            stage.Root.Add("camera", new(3, 5, -2), new(20, 70, 10))
                .Add<Camera>(c => (c.OrthographicSize, c.Viewport) = (orthographicSize, new(0.5f, 0, 0.5f, 1)))));
        var camera = Scenes.Find<Camera>()!;
        foreach (var place in new Vector2[] { new(0.5f, 0.5f), new(0, 0), new(0.9f, 0.2f) })
        {
            var (from, direction) = camera.ToRay(place);
            var seen = camera.ToViewport(from + direction * 7);
            Assert.InRange(Vector2.Distance(place, new(seen.X, seen.Y)), 0, 1e-3f);
            Assert.True(seen.Z > 0);
        }
        Assert.True(camera.ToViewport(camera.Transform.Position - camera.Transform.Forward).Z < 0);
    }

    /// <summary>Materials find a place's track along the room's axes: x to the right, z downwards.</summary>
    [Fact]
    public void Tracks_lie_where_feet_were_however_the_ground_is_turned()
    {
        using var game = new HeadlessGame(new EmptyGame(), new ScriptedScene(stage =>
            stage.Root.Add("ground", new(3, 0, 5), new(0, 90, 0)).Add<Tracks>(static it => it.Size = 20)));
        game.StepFrames();
        var seen = Scenes.Find<Tracks>()!.Camera.ToViewport(new(3 + 5, 0, 5 - 2));
        Assert.InRange(Vector2.Distance(new(0.75f, 0.6f), new(seen.X, seen.Y)), 0, 1e-3f);
    }

    [Fact]
    public void Values_belong_to_one_renderer_and_slot_and_outlast_a_change_of_material()
    {
        using var game = new HeadlessGame(new EmptyGame(), new ScriptedScene(stage =>
        {
            stage.Root.Add("a").Add<MeshRenderer>(r => r.Materials = [Material.Lit, Material.Lit]);
            stage.Root.Add("b").Add<MeshRenderer>();
        }));
        ShaderValue burnt = new("_BurnAmount");
        var a = Scenes.FindNamed("a")!.Get<Renderer>()!;
        var b = Scenes.FindNamed("b")!.Get<Renderer>()!;
        float Burnt(Renderer of, int slot) => of.TryGet(burnt, out var now, slot) ? now.X : -1;

        a.Set(burnt, 0.5f, slot: 1);
        Assert.Equal((0, 0.5f, 0), (Burnt(a, 0), Burnt(a, 1), Burnt(b, 0)));
        a.Set(burnt, 0.1f, slot: 0);
        a.Set(burnt, 0.6f, slot: 1);
        a.Materials = [Material.Lit, Material.Lit.With(burnt, 1)];
        Assert.Equal((0.1f, 0.6f), (Burnt(a, 0), Burnt(a, 1)));
        a.Set(burnt, 0.25f);
        Assert.Equal((0.25f, 0.25f), (Burnt(a, 0), Burnt(a, 1)));
        a.Materials = [Material.Flat, Material.Lit.With(burnt, 1)];
        Assert.Equal((-1, 0.25f), (Burnt(a, 0), Burnt(a, 1)));
        Assert.False(a.TryGet(new("_Nonsense"), out _));
    }

    [Fact]
    public void No_lamp_goes_on_or_off_at_a_blow_while_one_walks_through_a_room_full_of_them()
    {
        using var game = new HeadlessGame(new EmptyGame(), new ScriptedScene(static stage =>
        {
            stage.Root.Add("camera").Add<Camera>();
            for (int i = 0; i < 16; i++)
                stage.Root.Add($"lamp {i}", new(i * 9, 6, i % 3 * 8))
                    .Add<Light>(lamp => (lamp.Intensity, lamp.Range) = (1 + i % 4 * 0.3f, 40));
        }));
        var camera = Scenes.Find<Camera>()!;
        var before = new Dictionary<Vector4, float>();
        for (float x = -20; x < 160; x += 0.1f)
        {
            (camera.Transform.Position, camera.Transform.Rotation) = (new(x, 5, -12), Turn.About(Vector3.UnitY, x * 2));
            var view = new ViewBlock();
            var frustum = new Frustum(camera.View * camera.Projection);
            RoomLights.Choose(Picture.Current.Stock.Lights, camera, frustum, ref view);
            var now = new Dictionary<Vector4, float>();
            for (int i = 1; i < view.Texel.W; i++) now.Add(view.PointPlaces[i], view.PointColors[i].X);
            // One whose light hardly reaches into the view isn't seen to go on.
            foreach (var lamp in now.Keys.Union(before.Keys).Where(lamp => x > -20 && frustum.Touches(new(lamp.X, lamp.Y, lamp.Z), 36)))
                Assert.InRange(MathF.Abs(now.GetValueOrDefault(lamp) - before.GetValueOrDefault(lamp)), 0, 0.2f);
            before = now;
        }
    }
}
