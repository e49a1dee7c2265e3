namespace Skeinvale.Game.Tests;

public class PictureTests
{
    /// <summary>Physics steps are fewer than frames: whatever is not drawn in between shows as a jerk.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_jump_out_of_a_turn_looks_smooth_until_it_has_landed(bool isBall, bool flips)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom(), framesPerSecond: 144);
        Settings.ArachnophobiaMode.Set(isBall);
        Settings.AerialAcrobatics.Set(flips);
        game.Pad(0).Stick(0, 1);
        game.Step(1);
        game.Pad(0).Stick(1, 0);
        game.Step(0.06f);
        game.Pad(0).Press("south");
        var spider = PlayerManager.MainPlayer!;
        var seen = isBall ? spider.Ball! : spider.VisualRoot!;
        float pace = 0;
        var before = seen.Rotation;
        for (int frame = 0; frame < 200; frame++)
        {
            game.StepFrames();
            float now = Turn.Between(before, seen.Rotation);
            Assert.True(frame == 0 || MathF.Abs(now - pace) < 6, $"frame {frame}, {spider.State}: {pace:0} to {now:0} degrees");
            (before, pace) = (seen.Rotation, now);
        }
        Assert.Equal(BodyMovement.MovementState.Walking, spider.State);
    }

    /// <summary>The solid ball takes a stair's edge in one or two steps.</summary>
    [Fact]
    public void Up_the_stairs_the_body_seen_never_leaps()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom());
        game.Pad(0);
        game.Step(0.5f);
        var spider = PlayerManager.MainPlayer!;
        spider.Respawn(new Vector3(-20, 0, 4), Quaternion.Identity);
        game.Step(0.5f);
        game.Pad(0).Stick(0, 1);
        var (before, pace, turned) = (spider.VisualRoot!.Rotation, 0f, 0f);
        for (int frame = 0; frame < 200; frame++)
        {
            game.StepFrames();
            float now = Turn.Between(before, spider.VisualRoot.Rotation);
            Assert.True(MathF.Abs(now - pace) < 6, $"frame {frame}: {pace:0} to {now:0} degrees");
            (before, pace, turned) = (spider.VisualRoot.Rotation, now, turned + now);
        }
        Assert.True(turned > 360, $"{turned}");   // up and over several stairs
    }
}
