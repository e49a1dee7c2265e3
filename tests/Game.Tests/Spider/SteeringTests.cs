namespace Skeinvale.Game.Tests;

public class SteeringTests : ClimbingRoomTests
{
    [Theory]
    [InlineData(MovementInputMappingVersion.V1, CameraModeType.Default)]
    [InlineData(MovementInputMappingVersion.V2, CameraModeType.Default)]
    [InlineData(MovementInputMappingVersion.V1, CameraModeType.Spider)]
    public void Stick_up_leads_away_from_the_camera_and_a_diagonal_is_no_faster(MovementInputMappingVersion mapping, CameraModeType camera)
    {
        Settings.MovementInputMapping.Set(mapping);
        Settings.CameraMode.Set(camera);
        Settings.DirectMovement.Set(true);
        var view = PlayerManager.MainCameraRig!.MainCamera.Transform;

        Vector3 Walk(float x, float y)
        {
            game.Pad(0).Stick(x, y);
            game.Step(0.3f);
            var from = spider.Transform.Position;
            game.Step(0.5f);
            return (spider.Transform.Position - from) / 0.5f;
        }
        var ahead = Walk(0, 1);
        Assert.True(Vector3.Dot(Turn.Unit(ahead), Turn.Unit(view.Forward with { Y = 0 })) > 0.9f, $"{ahead}");
        var aside = Walk(1, 0);
        Assert.True(Vector3.Dot(Turn.Unit(aside), view.Right) > 0.8f, $"{aside}");
        Assert.InRange(Walk(1, 1).Length(), 8, 10.5f);
    }

    [Fact]
    public void Up_leads_up_a_wall_that_one_looks_down_at()
    {
        spider.Respawn(new Vector3(0, 0, 25), Quaternion.Identity);
        game.Step(0.1f);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Pad(0).Stick(0, 1);
        game.Step(3);
        game.Pad(0).Stick(0, 0).Look(0, -0.8f);
        var view = PlayerManager.MainCameraRig.MainCamera.Transform;
        game.StepUntil(() => view.Forward.Y < -0.92f);
        game.Pad(0).Look(0, 0);
        game.Step(0.2f);
        var from = spider.Transform.Position;
        Assert.True(MathF.Abs(spider.Up.Y) < 0.1f, $"{spider.Up} is no wall");
        game.Pad(0).Stick(0, 1);
        game.Step(0.3f);
        Assert.True(spider.Transform.Position.Y > from.Y + 1, $"{from} {spider.Transform.Position}");
    }

    [Fact]
    public void A_gamepad_press_toggles_sprinting_and_a_held_key_holds_it()
    {
        game.Pad(0).Stick(0, 1);
        game.Step(0.5f);
        game.Pad(0).Press("leftStickPress");
        game.Step(0.1f);
        game.Pad(0).Release("leftStickPress");
        game.Step(0.1f);
        Assert.True(spider.IsSprinting);
        game.Pad(0).Press("leftStickPress");
        game.Step(0.1f);
        Assert.False(spider.IsSprinting);
        game.Pad(0).Release("leftStickPress");

        game.Keys.Press("w");
        game.Step(0.1f);
        game.Keys.Press("leftShift");
        game.Step(0.1f);
        Assert.True(spider.IsSprinting);
        game.Keys.Release("leftShift");
        game.Step(0.1f);
        Assert.False(spider.IsSprinting);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.8f)]
    [InlineData(1.4f)]
    public void Who_holds_the_stick_and_leaps_up_below_a_board_and_down_again_goes_on_ahead(float looksRound)
    {
        var board = Scenes.FindNamed("room")!.Add("low board", new(0, 6, 0));
        board.Layer = GameLayers.Ground;
        board.SolidBox(new(60, 1, 60));
        spider.Respawn(new(0, 0.5f, 0), Quaternion.Identity);
        game.Step(0.5f);
        game.Pad(0).Look(1, 0);
        game.Step(looksRound);
        game.Pad(0).Look(0, 0).Stick(0, 1);
        game.Step(0.2f);
        foreach (int up in (int[])[-1, 1])
        {
            game.Pad(0).Press("south");
            game.Step(0.4f);
            game.Pad(0).Release("south");
            game.StepUntil(() => spider.State == BodyMovement.MovementState.Walking && spider.Up.Y * up > 0.9f);
            game.Step(0.6f);        // it turns on its legs
            var from = spider.Transform.Position;
            game.Step(0.2f);
            var ahead = Turn.Unit(PlayerManager.MainCameraRig!.MainCamera.Transform.Forward with { Y = 0 });
            Assert.True(Vector3.Dot(Turn.Unit(spider.Transform.Position - from), ahead) > 0.9f, $"{up}");
        }
    }

    [Fact]
    public void Who_comes_down_a_wall_ahead_and_holds_the_stick_on_the_floor_soon_goes_where_the_screen_says()
    {
        var room = Scenes.FindNamed("room")!;
        var board = room.Add("low board", new(0, 4.5f, 0));
        board.SolidBox(new(60, 1, 60));
        var wall = room.Add("low wall", new(0, 2, 10));
        wall.SolidBox(new(60, 4, 1));
        board.Layer = wall.Layer = GameLayers.Ground;
        spider.Respawn(new(0, 0.5f, 0), Quaternion.Identity);
        game.Step(0.5f);
        game.Pad(0).Press("south");
        game.Step(0.4f);
        game.Pad(0).Release("south");
        game.StepUntil(() => spider.State == BodyMovement.MovementState.Walking && spider.Up.Y < -0.9f);
        game.Pad(0).Stick(0, 1);
        game.StepUntil(() => spider.Up.Y > 0.95f);
        game.Step(1.8f);
        var from = spider.Transform.Position;
        game.Step(0.1f);
        var ahead = Turn.Unit(PlayerManager.MainCameraRig!.MainCamera.Transform.Forward with { Y = 0 });
        Assert.True(Vector3.Dot(Turn.Unit(spider.Transform.Position - from), ahead) > 0.7f, $"{from} {spider.Transform.Position}");
    }

    [Theory]
    [InlineData(-0.6f, 0.1f)]
    [InlineData(0, 0.2f)]
    [InlineData(0.6f, 0)]
    [InlineData(0.6f, -0.2f)]
    public void Who_pushes_on_at_a_tables_leg_climbs_straight_up_and_does_not_wind_round_it(float beside, float askew)
    {
        spider.Respawn(new Vector3(25 + beside, 0.1f, 0), Quaternion.Identity);
        game.Step(0.1f);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Pad(0).Stick(askew, 1);
        game.StepUntil(() => spider.Transform.Position.Y > 1.5f);
        var side = spider.Up;
        game.StepUntil(() => spider.Transform.Position.Y > 7);
        Assert.True(Vector3.Dot(side, spider.Up) > 0.9f, $"From {side} to {spider.Up}");
    }
}
