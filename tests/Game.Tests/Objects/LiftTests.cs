namespace Skeinvale.Game.Tests;

public class LiftTests
{
    [Fact]
    public void A_lift_turns_back_from_what_stands_under_it_and_carries_what_stands_on_it()
    {
        var shaft = new Shaft();
        using var game = new HeadlessGame(new SkeinvaleGame(), shaft);
        float lowest = float.MaxValue, highest = 0, apart = 0;
        for (int frame = 0; frame < 900; frame++)
        {
            game.StepFrames();
            float tray = shaft.tray.Transform.Position.Y;
            (lowest, highest) = (MathF.Min(lowest, tray), MathF.Max(highest, tray));
            apart = MathF.Max(apart, MathF.Abs(shaft.passenger.Transform.Position.Y - tray - 0.5f));
        }
        Assert.InRange(lowest, 3, 8);
        Assert.InRange(highest, 19.9f, 20.1f);
        Assert.InRange(apart, 0, 1);
        Assert.InRange(Vector3.Distance(shaft.mug.Transform.Position, default), 0, 0.5f);
    }

    sealed class Shaft : SceneScript
    {
        public RigidBody tray = null!, mug = null!, passenger = null!;

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(60, 60), "floor");
            mug = stage.Add(Crockery.Mug(), "mug");
            var it = stage.Root.Add("tray", new(0, 20, 0));
            it.Layer = GameLayers.Ground;
            it.SolidBox(new(10, 1, 10));
            tray = it.Add<RigidBody>(static body => body.IsKinematic = true);
            it.Add<Lift>(static lift => (lift.way, lift.seconds, lift.rest) = (new(0, -19, 0), 4, 1));
            passenger = stage.Add(Crockery.Plate(), "plate", new(0, 20.5f, 0));
        }
    }
}
