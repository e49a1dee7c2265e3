namespace Skeinvale.Game.Tests;

public class LeftoverTests
{
    [Fact]
    public void Of_what_a_machine_makes_without_end_the_oldest_go_when_nobody_sees_or_needs_them()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom());
        game.Pad(0);
        game.Step(1);
        var eye = PlayerManager.MainCameraRig!.MainCamera.Transform;
        var (ahead, behind) = (eye.Forward with { Y = 0 } * 12, eye.Forward with { Y = 0 } * -12);
        List<SceneObject> balls = [];
        for (int i = 0; i < 11; i++)
            balls.Add(
                SpawnableObjects.Spawn(SpawnableObjectType.CatapultPaperBall,
                    PlayerManager.MainPlayer!.Transform.Position + (i == 1 ? ahead : behind) + new Vector3(i % 3 * 2, 2, i / 3 * 2))!);
        balls[0].Get<MovableObject>()!.MainWebAttached(0);
        game.Step(3);
        Assert.Equal([0, 1, 3, 4, 5, 6, 7, 8, 9, 10], Enumerable.Range(0, balls.Count).Where(i => balls[i].IsAlive()));

        balls[0].Get<MovableObject>()!.MainWebReleased(0);
        game.Step(2);
        Assert.Equal([1, 3, 4, 5, 6, 7, 8, 9, 10], Enumerable.Range(0, balls.Count).Where(i => balls[i].IsAlive()));

        for (int i = 0; i < 25; i++)
            SpawnableObjects.Spawn(SpawnableObjectType.CatapultPaperBall,
                PlayerManager.MainPlayer!.Transform.Position + ahead + new Vector3(i % 5 * 2, 3, i / 5 * 2));
        game.Step(3);
        Assert.InRange(Scenes.FindAll<Leftover>().Count, 8, 24);
    }
}
