namespace Skeinvale.Game.Tests;

/// <summary>Spiders belong to what they stand on. One of the two may go at any time.</summary>
public class GroundLossTests : IDisposable
{
    sealed class BoxInRoom : SceneScript
    {
        public override void Build(Stage stage)
        {
            new ClimbingRoom().Build(stage);
            var box = stage.Root.Add("box", new(10, 1.5f, 0));
            box.SolidBox(new Vector3(5, 3, 5)).MakeLoose(mass: 2);
        }
    }

    static readonly Vector3 onTheBox = new(10, 4, 0);

    readonly HeadlessGame game = new(new SkeinvaleGame(), new BoxInRoom());

    public void Dispose() => game.Dispose();

    [Fact]
    public void Friends_who_come_and_go_leave_nothing_behind_and_their_box_can_be_pushed_again()
    {
        using var _ = game;
        game.PlayTogether(players: 2);
        var box = Scenes.FindNamed("box")!;
        int before = 0;
        for (int evening = 0; evening < 3; evening++)
        {
            PlayerManager.Instance!.GetContext(1)!.Player!.Respawn(onTheBox, Quaternion.Identity);
            game.Step(1);
            Assert.NotEqual(Layers.Find("Movable"), box.Layer);
            MultiplayerRegistry.LeaveSlot(1);
            game.StepFrames(2);
            Assert.Equal(Layers.Find("Movable"), box.Layer);
            if (evening == 0) before = Count(box.Transform.Parent!);
            Assert.Equal(before, Count(box.Transform.Parent!));
            MultiplayerRegistry.Join([Devices.Gamepads[1]], Scheme.Gamepad);
            game.Step(0.5f);
        }

        static int Count(Transform at) => 1 + Enumerable.Range(0, at.ChildCount).Sum(i => Count(at.Child(i)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_loses_the_ground_lands_on_eight_feet(bool isPlayer)
    {
        using var _ = game;
        game.Pad(0);
        game.Step(0.5f);
        var spider = isPlayer ? PlayerManager.MainPlayer! : SpiderTemplate.Resident(SpiderLook.Of()).Spawn(at: onTheBox);
        spider.Respawn(onTheBox, Quaternion.Identity);
        game.Step(1);
        var box = spider.TargetTransform.Parent!.Object;
        Assert.Equal("box", box.Name);
        box.Destroy();
        game.Step(1);
        Assert.True(spider.IsAlive());
        Assert.Equal((BodyMovement.MovementState.Walking, "floor"), (spider.State, spider.TargetTransform.Parent?.Object.Name));
        Assert.All(spider.LegController.Legs, static leg =>
            Assert.Equal("floor", leg.targetLocal.IsAlive() ? leg.targetLocal.Parent!.Object.Name : "gone"));
    }
}
