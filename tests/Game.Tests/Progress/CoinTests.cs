namespace Skeinvale.Game.Tests;

public class CoinTests
{
    [Fact]
    public void A_button_near_the_spider_flies_to_it_and_is_found_once_for_all()
    {
        using var saves = new SaveFolder();
        using (var game = new HeadlessGame(new SkeinvaleGame(), new RoomWithButtons(), userFolder: saves.Path))
        {
            SceneController.Instance!.OverwriteIsStoryLevel(true);
            Assert.Equal(["coin 3", "coin 4"], Shown());
            game.Step(seconds: 2);
            Assert.Equal(["coin 4"], Shown());
            Assert.Equal(1, CoinController.Instance!.CurrentCoinAmount);
            Assert.Equal(1, CoinController.Instance.GetCollectedCoinAmountInCurrentLevel());
        }
        using (var game = new HeadlessGame(new SkeinvaleGame(), new RoomWithButtons(), userFolder: saves.Path))
        {
            game.StepFrames(2);
            Assert.Equal(["coin 4"], Shown());
            Assert.Equal(1, CoinController.Instance!.CurrentCoinAmount);
        }
    }

    /// <summary>A list from an older game, or one that was cut, and a button that cannot be.</summary>
    [Fact]
    public void A_short_list_of_found_buttons_and_a_button_with_an_impossible_number_cost_a_line_in_the_log()
    {
        using var saves = new SaveFolder();
        using (saves.Start()) SaveController.Save("RoomWithButtons_CollectedCoinsArray", new[] { false, false, false, false, true },
            SaveData.Game);
        using var game = new HeadlessGame(new SkeinvaleGame(), new RoomWithButtons(), userFolder: saves.Path);
        SceneController.Instance!.OverwriteIsStoryLevel(true);
        var coins = CoinController.Instance!;
        Assert.Equal((1, true, false),
            (coins.GetCollectedCoinAmountInCurrentLevel(), coins.CoinAlreadyCollected(4), coins.CoinAlreadyCollected(99)));
        game.Expect("There is no button number 100");
        coins.AddCollectibleCoin(100, 1);
        coins.AddCollectibleCoin(99, 1);
        Assert.Equal((2, 1), (coins.GetCollectedCoinAmountInCurrentLevel(), coins.CurrentCoinAmount));
    }

    [Fact]
    public void Free_play_shows_none()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        SceneController.Instance!.LoadCreativeModeLevel(LevelList.Kitchen.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading, within: 12);
        Assert.Empty(Shown());
        Assert.Equal(CoinController.TotalCoinsPerLevel, Scenes.FindAll<InteractableCoin>(inactive: true).Count);
    }

    static string[] Shown() => [.. Scenes.FindAll<InteractableCoin>().Select(static coin => coin.Object.Name).Order()];

    sealed class RoomWithButtons : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(60, 60), "floor");
            Coins.Add(stage, 3, new Vector3(1, 0, 1), new Vector3(20, 0, 0));
            Level.AddEssentials(stage, LevelMusic.Kitchen, (new(0, 0.2f, 0), 0));
        }
    }
}
