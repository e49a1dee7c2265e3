namespace Skeinvale.Game.Tests;

public class GazeTests : ClimbingRoomTests
{
    [Fact]
    public void Left_alone_it_turns_round_to_its_player_and_goes_where_it_is_told_at_once()
    {
        var face = Scenes.Find<SpiderGaze>()!.Transform;
        var player = PlayerManager.MainCameraRig!.MainCamera.Transform;
        Assert.True(Ahead() > 0.9f);
        game.StepUntil(() => Vector3.Dot(face.Forward, Turn.Unit((player.Position - face.Position).OnPlane(face.Up))) > 0.8f, within: 30);
        Assert.True(Ahead() < 0);
        game.Pad(0).Stick(0, 1);
        game.Step(0.5f);
        Assert.True(Ahead() > 0.9f);

        float Ahead() => Vector3.Dot(face.Forward, spider.Transform.Forward);
    }
}
