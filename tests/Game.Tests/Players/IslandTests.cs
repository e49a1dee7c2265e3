namespace Skeinvale.Game.Tests;

public class IslandTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new TestRoom());

    public IslandTests()
    {
        game.PlayTogether(2);
        game.Step(0.2f);
    }

    static CameraController Rig(int player) => PlayerManager.Instance!.Contexts[player].CameraRig!;
    static (bool Room, bool Wardrobe) Seen(int player) => (Rig(player).MainCamera.IsEnabled, Rig(player).WardrobeCameraActive);

    [Fact]
    public void Each_player_is_dressed_on_a_stage_of_their_own_and_turned_while_the_world_stands_still()
    {
        Time.Scale = 0;
        var outfit = SpiderLook.Ant(Palette.Tomato);
        Rig(1).SetPendingIslandOutfit(outfit);
        Rig(1).EnableWardrobeCamera();
        Rig(0).EnableWardrobeCamera();
        var (first, second) = (WardrobeIsland.For(0)!, WardrobeIsland.For(1)!);
        Assert.Equal((false, true), Seen(1));
        Assert.Equal(Rig(1).MainCamera.Viewport, Rig(1).WardrobeCamera.Viewport);
        Assert.Equal(outfit.bodyColor, second.Customization.Look.bodyColor);
        Assert.Equal(PlayerManager.MainPlayer!.spiderCustomization.Look.bodyColor, first.Customization.Look.bodyColor);
        Assert.Equal(PlayerManager.Instance!.Contexts[1], PlayerManager.OwnerContextOrNull(second.Customization));

        var (before, eyes) = (second.Customization.Transform.Forward, second.Customization.gaze.eyes[0].LocalRotation);
        for (int frame = 0; frame < 30; frame++)
        {
            second.Rotate(90);
            game.StepFrames();
        }
        Assert.InRange(Turn.Between(before, second.Customization.Transform.Forward, Vector3.UnitY), 40, 50);    // half a second
        Assert.NotEqual(eyes, second.Customization.gaze.eyes[0].LocalRotation);

        MultiplayerRegistry.LeaveSlot(0);       // whoever stays moves up
        game.StepFrames(3);
        Assert.Equal((true, false), (first.Customization.Object.IsActiveInScene, second.Customization.Object.IsActiveInScene));
        Assert.Equal(outfit.bodyColor, first.Customization.Look.bodyColor);
        Rig(0).DisableWardrobeCamera();
        Assert.Equal((true, false), Seen(0));
        Assert.False(first.island.IsActive);
    }

    [Fact]
    public void A_screen_for_everybody_covers_rooms_and_wardrobes_and_gives_back_what_was_there()
    {
        Rig(1).EnableWardrobeCamera();
        for (int i = 0; i < 2; i++)     // asked twice, done once
            foreach (int player in (int[])[0, 1]) Rig(player).SuspendForSharedScreen();
        PlayerManager.SetAllMainCamerasActive(true);
        Assert.Equal(((false, false), (false, false)), (Seen(0), Seen(1)));

        PlayerManager.Instance!.Contexts[1].Player!.spiderCustomization.SetBodyColor(Color.Hex(Palette.Petal));
        foreach (int player in (int[])[0, 1]) Rig(player).RestoreAfterSharedScreen();
        Assert.Equal(((true, false), (false, true)), (Seen(0), Seen(1)));
        Assert.Equal(Color.Hex(Palette.Petal), WardrobeIsland.For(1)!.Customization.Look.bodyColor);
    }

    /// <summary>In half a screen the whole spider is still seen, but from no further than makes sense.</summary>
    [Theory]
    [InlineData(1, 0.5f, 1)]
    [InlineData(0.5f, 1, 2)]
    [InlineData(0.2f, 1, 2.5f)]
    public void A_narrow_view_steps_back_from_the_stage(float width, float height, float times)
    {
        var (island, camera) = (WardrobeIsland.For(2)!, Rig(0).WardrobeCamera);
        camera.Viewport = new Vector4(0, 0, width, height);
        CameraController.PositionIslandCamera(camera, island, Screen.Size.X / Screen.Size.Y, 2.5f);
        float Ahead(Transform from) => Vector3.Dot(from.Forward, island.rotationPoint.Position - from.Position);
        Assert.Equal(times, Ahead(camera.Transform) / Ahead(island.wardrobeCameraPosition), 0.01f);
    }

    public void Dispose() => game.Dispose();
}
