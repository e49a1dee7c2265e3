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

    [Fact]
    public void Feet_beyond_an_edge_stand_down_its_flank_and_not_in_a_knot_below_the_body()
    {
        var block = spider.Object.Home!.Object.Add("block", new(-20, 0, -25)).SolidBlock(10, 4, 10);
        block.Layer = GameLayers.Ground;
        spider.Respawn(new Vector3(-15.3f, 4, -25), Quaternion.Identity);
        game.Step(1);
        var beyond = spider.LegController.Legs.FindAll(static leg => leg.target.Position.X > -15.1f);
        Assert.InRange(beyond.Count, 2, 4);
        Assert.All(beyond, static leg => Assert.InRange(leg.target.Position.Y, 2.5f, 3.4f));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(200)]
    public void No_leg_becomes_a_stilt_where_something_lower_stands_beside_the_edge(float heading)
    {
        foreach (var (x, high) in ((float, float)[])[(-20, 4), (-10, 2)])
        {
            var block = spider.Object.Home!.Object.Add($"block {high}", new(x, 0, -25)).SolidBlock(10, high, 10);
            block.Layer = GameLayers.Ground;
        }
        spider.Respawn(new Vector3(-15.4f, 4, -25), Turn.Angles(0, heading, 0));
        game.Step(2);
        Assert.InRange(spider.Transform.Position.Y, 3.5f, 4.3f);
        Assert.All(spider.LegController.Legs, static leg => Assert.InRange(leg.target.Position.Y, 2.6f, 4.6f));
    }
}
