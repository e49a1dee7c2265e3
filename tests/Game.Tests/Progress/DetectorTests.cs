using static Skeinvale.CoinDetector.CoinDetectorState;

namespace Skeinvale.Game.Tests;

public class DetectorTests
{
    /// <summary>Two buttons left, one near and one far off.</summary>
    sealed class QuietRoom : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(400, 400), "floor");
            stage.Add(CoinDetectorTemplate.In(), "detector", new(0, 0, 12), turn: 180);
            Coins.Add(stage, 98, new Vector3(0, 0, -48), new Vector3(0, 0, -190));
            Level.AddEssentials(stage, LevelMusic.Kitchen, (new(0, 0.2f, 0), 0));
        }
    }

    static CoinDetector Detector => CoinDetector.Instance!;

    static void Find(int from, int to)
    {
        for (int i = from; i < to; i++) CoinController.Instance!.AddCollectibleCoin(i, 1);
    }

    /// <summary>By a thread, from the side to which it shall go.</summary>
    static void Slide(HeadlessGame game, bool on)
    {
        PlayerManager.MainPlayer!.Respawn(new Vector3(on ? 9 : -9, 0, 5), Quaternion.Identity);
        game.StepFrames(4);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Step(0.5f);
        game.AimAt(Detector.slider.Transform.Position);
        game.Pad(0).Press("rightTrigger");
        game.Step(1.5f);
        game.Pad(0).Release("rightTrigger");
        game.Step(0.2f);
    }

    [Fact]
    public void The_radio_sleeps_till_the_90th_button_then_tells_how_near_the_next_is_and_rests_at_the_100th()
    {
        using var saves = new SaveFolder();
        using (var game = new HeadlessGame(new SkeinvaleGame(), new QuietRoom(), userFolder: saves.Path))
        {
            SceneController.Instance!.OverwriteIsStoryLevel(true);
            game.Pad(0);
            game.Step(0.3f);
            int woke = 0, refused = 0;
            float way = 0;
            Detector.OnCoinDetectorUnlocked.Add(() => woke++);
            Detector.OnDeclined.Add(() => refused++);
            Detector.OnMinDistanceUpdated.Add(distance => way = distance);
            Find(0, 89);
            Slide(game, on: true);
            game.Step(1);
            Assert.Equal((Disabled, 0, 1), (Detector.State, woke, refused));
            Assert.InRange(Detector.slider.Transform.LocalPosition.X, -0.1f, 0.5f);

            Find(89, 90);
            Assert.Equal((Inactive, 1), (Detector.State, woke));
            Slide(game, on: true);
            Assert.Equal(Active, Detector.State);
            Assert.InRange(way, 0.5f, 0.6f);
            Assert.True(Detector.coinDetectorSound.IsPlaying);
            Settings.CoinDetectorMode.Set(CoinDetectorModeEnum.Visual);
            Assert.False(Detector.coinDetectorSound.IsPlaying);
            Slide(game, on: false);
            Assert.Equal(Inactive, Detector.State);
        }
        using (var game = new HeadlessGame(new SkeinvaleGame(), new QuietRoom(), userFolder: saves.Path))
        {
            SceneController.Instance!.OverwriteIsStoryLevel(true);
            game.Pad(0);
            game.Step(0.3f);
            Assert.Equal(Inactive, Detector.State);
            Slide(game, on: true);
            Assert.Equal(Active, Detector.State);
            Find(90, 100);
            Slide(game, on: false);
            Slide(game, on: true);
            Assert.Equal(Completed, Detector.State);
        }
    }
}
