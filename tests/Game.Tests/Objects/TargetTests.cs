namespace Skeinvale.Game.Tests;

public class TargetTests
{
    [Fact]
    public void A_target_shrinks_away_when_something_thrown_hits_it_and_pops_up_whole_when_asked()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Playpen());
        game.Pad(0);
        game.Step(seconds: 0.6f);
        var (target, beside) = (Scenes.FindAll<CatapultTarget>()[0], Scenes.FindAll<CatapultTarget>()[1]);
        int hits = 0;
        target.OnTargetHit.Add(_ => hits++);
        for (int round = 1; round <= 2; round++)
        {
            var ball = Stationery.PaperBall().Spawn(at: target.Transform.Position + target.Transform.Forward * 12);
            ball.Object.Add<FoamGunBullet>();
            ball.Velocity = target.Transform.Forward * -60 + new Vector3(0, 4, 0);
            game.StepUntil(() => hits == round, within: 1);
            game.StepUntil(() => target.Transform.LocalScale.X < 1, within: target.maxShrinkDuration);
            game.StepUntil(() => !target.Object.IsActive, within: target.maxShrinkDuration);
            target.Activate();
            Assert.Equal((target.startSize, beside.startSize), (target.Transform.LocalScale.X, beside.Transform.LocalScale.X));
        }
    }
}
