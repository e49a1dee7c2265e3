namespace Skeinvale.Game.Tests;

public class LegTests : ClimbingRoomTests
{
    [Fact]
    public void Neighbours_never_step_together_and_standing_feet_stay_where_they_are()
    {
        var legs = spider.LegController.Legs;
        var feet = new Vector3[legs.Count];
        var standing = new int[legs.Count];
        int steps = 0;
        game.Pad(0).Stick(0, 1);
        for (int frame = 0; frame < 180; frame++)
        {
            game.StepFrames();
            foreach (var leg in legs)
                Assert.False(
                    leg.IsAnimating
                    && legs.Exists(other => other.IsAnimating && other.Side == leg.Side && other.GaitIndex == leg.GaitIndex + 1),
                    $"frame {frame}");
            for (int i = 0; i < feet.Length; i++)
            {
                var now = legs[i].target.Position;
                if (legs[i].IsAnimating && standing[i] > 0) steps++;
                standing[i] = legs[i].IsAnimating ? 0 : standing[i] + 1;
                if (standing[i] > 2) Assert.InRange(Vector3.Distance(now, feet[i]), 0, 0.01f);
                feet[i] = now;
            }
        }
        Assert.InRange(steps, 50, 200);
    }

    [Fact]
    public void No_leg_is_drawn_out_behind_on_a_table_leg_thinner_than_the_spider()
    {
        spider.Respawn(new Vector3(25, 2, 4.2f), Turn.Look(Vector3.UnitY, -Vector3.UnitZ));
        game.Step(0.5f);
        game.Pad(0).Stick(0, 1);
        for (int frame = 0; frame < 120; frame++)
        {
            game.StepFrames();
            foreach (var leg in spider.LegController.Legs)
                Assert.InRange(Vector3.Distance(leg.target.Position, leg.center.Position), 0, 3.2f);
        }
        Assert.True(spider.Transform.Position.Y > 8, $"{spider.Transform.Position}");
    }
}
