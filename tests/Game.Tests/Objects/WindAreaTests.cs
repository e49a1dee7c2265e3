namespace Skeinvale.Game.Tests;

public class WindAreaTests
{
    [Fact]
    public void A_bar_with_two_boxes_rises_until_the_lower_one_leaves_the_wind()
    {
        var room = new OverFan();
        using var game = new HeadlessGame(new SkeinvaleGame(), room);
        float highest = 0;
        for (int frame = 0; frame < 240; frame++)
        {
            game.StepFrames();
            highest = MathF.Max(highest, room.bar.Position.Y);
        }
        Assert.InRange(highest, 26, 60);
    }

    sealed class OverFan : SceneScript
    {
        public RigidBody bar = null!;

        public override void Build(Stage stage)
        {
            stage.Add(FloorFan.Template, "fan");
            var it = stage.Root.Add("bar", new(0, 5, 0));
            foreach (float height in (float[])[0, 16])
                it.Add($"box {height}", new(0, height, 0)).Add<BoxCollider>(static box => box.Size = new(2, 2, 2));
            bar = it.Add<RigidBody>();
        }
    }
}
