namespace Skeinvale.Game.Tests;

public class LivingRoomTests
{
    [Fact]
    public void Its_fire_singes_a_spider_and_its_aquarium_washes_it()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene());
        game.Pad(0);
        game.Step(seconds: 0.5f);
        var spider = PlayerManager.MainPlayer!;
        var soot = spider.Object.Get<SpiderBurnable>()!;
        Sit("fireplace", above: 4, ahead: 18);
        game.Step(seconds: 5);
        Assert.InRange(soot.BurnAmount, 0.15f, 0.5f);

        Sit("aquarium", above: 15, ahead: 0);
        game.Step(seconds: 15);
        Assert.Equal((true, 0f), (spider.IsUnderwater, soot.BurnAmount));

        void Sit(string inside, float above, float ahead) =>
            spider.Respawn(Scenes.FindNamed(inside)!.Transform.ToWorld(new(0, above, ahead)), Quaternion.Identity);
    }
}
