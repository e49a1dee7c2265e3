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

    [Fact]
    public void Whoever_falls_onto_a_thin_book_stands_on_it_and_not_in_it()
    {
        using var _ = game;
        var book = Books.OpenBook().Spawn(at: new(-10, 0.1f, 0));
        game.Step(1);
        var spider = PlayerManager.MainPlayer!;
        for (int fall = 0; fall < 12; fall++)       // in each it is another way into the book when it lands
        {
            book.Teleport(new(-10, 0.1f, 0), Quaternion.Identity);
            spider.Respawn(new(-12, 30 + 0.07f * fall, 0), Quaternion.Identity);
            game.Step(2);
            Assert.Equal((fall, book.Object.Name), (fall, spider.TargetTransform.Parent?.Object.Name));
        }
    }
}
