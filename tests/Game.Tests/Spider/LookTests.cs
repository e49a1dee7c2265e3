namespace Skeinvale.Game.Tests;

public class LookTests
{
    [Fact]
    public void Friends_look_different_and_each_the_same_after_a_restart()
    {
        using var saves = new SaveFolder();
        Outfit[] before;
        using (Play())
        {
            before = Looks();
            Assert.NotEqual(before[0].bodyColor, before[1].bodyColor);
            var first = PlayerManager.MainPlayer!.spiderCustomization;
            first.SetBodyColor(Color.Hex(Palette.Petal));
            first.SetBodyFluffiness(0.5f);
            first.ChangeHat(1, reset: true);
            first.SetHatColor(1, Color.Hex(Palette.Iris));
            first.SaveWornOutfit();
            Assert.NotEqual(before[0], Looks()[0]);
            before = Looks();
        }
        using var again = Play();
        Assert.Equal(before, Looks());

        HeadlessGame Play()
        {
            var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path);
            game.PlayTogether(2);
            return game;
        }

        static Outfit[] Looks() => [.. PlayerManager.Instance!.Contexts.Select(static player => player.Player!.spiderCustomization.GenerateOutfit())];
    }
}
