namespace Skeinvale.Game.Tests;

public class AirTests
{
    [Fact]
    public void A_balloon_sleeps_at_the_ceiling_and_one_slows_a_spiders_fall_and_three_carry_it_up()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Playpen());
        var pad = game.Pad(0);
        game.Step(seconds: 1);
        RigidBody[] balloons = [.. Scenes.FindAll<Balloon>().Select(static it => it.Object.Get<RigidBody>()!)];
        game.StepUntil(() => balloons.All(static it => it.IsAsleep));
        Assert.All(balloons, static it => Assert.InRange(it.Position.Y, Playpen.Size.Y - 12, Playpen.Size.Y));

        var spider = PlayerManager.MainPlayer!;
        float alone = Jump();
        Hold(balloons[0]);
        Assert.InRange(Jump(), 1.3f * alone, 3 * alone);
        Hold(balloons[1]);
        Hold(balloons[2]);
        Jump();
        Assert.InRange(spider.Rb.Position.Y, 20, Playpen.Size.Y);

        // Seconds in the air, or until it is high up.
        float Jump()
        {
            game.Tap(0, "south");
            game.StepUntil(() => spider.State == BodyMovement.MovementState.Jumping);
            float from = Time.Now;
            game.StepUntil(() => spider.State != BodyMovement.MovementState.Jumping || spider.Rb.Position.Y > 20);
            return Time.Now - from;
        }

        // Tied to the spider it stays when the hand lets go.
        void Hold(RigidBody balloon)
        {
            balloon.Teleport(balloon.Position with { X = spider.Rb.Position.X, Z = spider.Rb.Position.Z + 24 }, Quaternion.Identity);
            game.AimAt(balloon.WorldCenterOfMass);
            pad.Press("rightTrigger");
            game.Step(seconds: 3);
            game.Tap(0, "leftShoulder");
            pad.Release("rightTrigger");
            game.Step(seconds: 0.5f);
        }
    }

    [Fact]
    public void A_flys_point_waits_for_it_and_what_is_held_up_gets_home_to_its_round()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Playpen());
        game.Pad(0);
        game.Step(seconds: 2);
        var fly = Scenes.Find<RoundFlight>()!;
        var body = fly.Object.Get<RigidBody>()!;
        double flown = 0, last = fly.followTarget.Share;
        for (int i = 0; i < 600; i++)
        {
            game.StepFrames();
            Assert.InRange(
                Vector3.Distance(body.Position, fly.followTarget.Path.PositionAt(fly.followTarget.Path.Nearest(body.Position))),
                0, 1.5f);
            flown += (fly.followTarget.Share - last + 1) % 1;
            last = fly.followTarget.Share;
        }
        Assert.InRange(flown, 1, 2);

        body.Teleport(new(-40, 3, -30), Quaternion.Identity);
        game.StepUntil(() => Vector3.Distance(body.Position, fly.followTarget.Transform.Position) < 2 * fly.patience);
    }
}
