namespace Skeinvale.Game.Tests;

public class RatingTests
{
    [Theory]
    [InlineData("Review_Yes", 1)]
    [InlineData("Review_No", 5)]
    public void A_phone_asks_once_and_again_only_whoever_said_not_now(string answer, int times)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(BuildInfo.PhoneEdition), new TestRoom());
        game.Pad(0);
        game.Step(seconds: 0.5f);
        int asked = 0;
        for (int i = 0; i < 7; i++)
        {
            LevelTasks.Instance!.onShowMobileReviewPopup.Raise();
            game.Step(seconds: 4.5f);
            Assert.Equal(1, Time.Scale);
            game.Step(seconds: 1);
            if (Time.Scale == 1) continue;
            asked++;
            if (answer == "Review_No") game.Press(0, "dpad/down");
            game.Press(0, "south");
            Assert.Equal(1, Time.Scale);
        }
        Assert.Equal(times, asked);
    }

    [Fact]
    public void A_computer_never_asks()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Step(seconds: 0.5f);
        LevelTasks.Instance!.onShowMobileReviewPopup.Raise();
        game.Step(seconds: 6);
        Assert.Equal(1, Time.Scale);
    }
}
