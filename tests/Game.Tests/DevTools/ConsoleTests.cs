namespace Skeinvale.Game.Tests;

/// <summary>Everything here is typed, as players do it.</summary>
public class ConsoleTests
{
    static HeadlessGame Start(SceneScript? scene = null)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), scene ?? new ClimbingRoom());
        game.Hit("n");      // somebody sits at the keyboard
        game.Step(seconds: 0.5f);
        return game;
    }

    static BodyMovement Spider => PlayerManager.MainPlayer!;
    static int Shmoops => Scenes.FindAll<Shmoop>().Count;

    [Fact]
    public void A_few_letters_and_a_number_let_it_rain_shmoops_and_the_spider_sits_still()
    {
        using var game = Start();
        var place = Spider.Transform.Position;
        game.Hit("f1");
        game.Keys.Press("w");
        game.Keys.Type("sh");
        game.Step(seconds: 0.5f);
        game.Keys.Release("w");
        Assert.Equal(["Shmoops [value]", "Shmoop"], DebugController.Instance!.Console!.Offers);
        game.Hit("tab");
        game.Keys.Type("3");
        game.Hit("enter");
        game.Step(seconds: 1);
        Assert.Equal(3, Shmoops);
        Assert.True(Vector3.Distance(place, Spider.Transform.Position) < 0.1f);
        game.Hit("escape");
        Assert.Null(DebugController.Instance.Console);
        Assert.Equal(GameController.GameState.Playing, GameController.CurrentState);
        game.Keys.Press("w");
        game.Step(seconds: 0.5f);
        Assert.True(Vector3.Distance(place, Spider.Transform.Position) > 2);
    }

    [Fact]
    public void Each_command_takes_the_least_the_most_and_nonsense()
    {
        using var game = Start(new KitchenScene());
        var zoom = PlayerManager.MainCameraRig!.cameraZoom;
        (string Line, Func<float> Reads, float Is)[] table =
        [
            ("SetWebDistance -3", static () => PlayerManager.MainBuilder!.WebDistance, 0),
            ("SetWebDistance 1e30", static () => PlayerManager.MainBuilder!.WebDistance, 10000),
            ("SetGravityY 5", static () => Physics.Gravity.Y, 5),
            ("SetGravityY lots", static () => Physics.Gravity.Y, 5),
            ("SetGravityY NaN", static () => Physics.Gravity.Y, 5),
            ("SetGravity 0 -1e9 0", static () => Physics.Gravity.Y, -400),
            ("SetGravity 1 2", static () => Physics.Gravity.Y, -400),
            ("setgravity 0 -40,5 0", static () => Physics.Gravity.Y, -40.5f),
            ("SetZoom 20", () => zoom.zoom, 20),
            ("SetMinZoom 1", () => zoom.minZoom, 1),
            ("SetMaxZoom 80", () => zoom.maxZoom, 80),
            ("SetFollowCameraFOV 0", static () => PlayerManager.MainCameraRig!.MainCamera.FieldOfView, 1),
            ("SetFollowCameraFOV 200", static () => PlayerManager.MainCameraRig!.MainCamera.FieldOfView, 179),
            ("SetFreeLookCameraFOV 200", static () => PlayerManager.MainCameraRig!.driver.freeLookFieldOfView!.Value, 179),
            ("Shmoop", static () => Shmoops, 1),
            ("Shmoops 0", static () => Shmoops, 2),
            ("Shmoops 1.5", static () => Shmoops, 2),
            ("SpawnGooglyEye", static () => Largest<LooseEye>(), 1),
            ("SpawnGooglyEye 1000", static () => Largest<LooseEye>(), 3),
            ("ClearSpawned", static () => Shmoops + Scenes.FindAll<LooseEye>().Count, 0),
            ("SetWaterLevel 3", static () => Scenes.Find<WaterKitchen>()!.WaterLevel, 3),
            ("StartHalloween", static () => KitchenHalloweenController.Instance!.HalloweenEventIsActive ? 1 : 0, 1),
            ("StopHalloween", static () => KitchenHalloweenController.Instance!.HalloweenEventIsActive ? 1 : 0, 0),
            ("StartChristmas", static () => KitchenChristmasController.Instance!.ChristmasEventIsActive ? 1 : 0, 1),
            ("ResetSnow", static () => 0, 0),
        ];
        foreach (var (line, reads, expected) in table)
        {
            game.Say(line);
            Assert.True(MathF.Abs(reads() - expected) < 0.01f, $"{line}: {reads()} in place of {expected}");
        }
        Assert.Equal(19, game.Say("help").Length);
    }

    static float Largest<T>() where T : Component => Scenes.FindAll<T>().Max(static it => it.Transform.WorldScale.X);

    [Fact]
    public void What_works_only_in_the_kitchen_is_not_suggested_elsewhere_and_says_why_it_does_nothing()
    {
        using var game = Start();
        game.Hit("f1");
        game.Keys.Type("start");
        game.StepFrames(2);
        Assert.Equal(["StartQuest [name]"], DebugController.Instance!.Console!.Offers);
        for (int i = 0; i < 5; i++) game.Hit("backspace");
        Assert.Equal(["This command is only supported in the Kitchen level!"], game.Say("StartChristmas"));
    }

    [Fact]
    public void Who_types_on_a_thread_hangs_there_still_afterwards_and_among_friends_nobody_types()
    {
        using var game = Start();
        game.Mouse.Press();
        game.StepUntil(static () => PlayerManager.MainBuilder!.WebActive, within: 3);
        game.Hit("f1");
        game.Mouse.Release();
        game.Step(seconds: 0.5f);
        game.Hit("f1");
        game.Step(seconds: 0.5f);
        Assert.True(PlayerManager.MainBuilder!.WebActive);
        game.PlayTogether(2);
        game.Hit("f1");
        Assert.Null(DebugController.Instance!.Console);
    }

    [Fact]
    public void What_was_changed_ends_with_the_room()
    {
        using var game = Start();
        foreach (string line in (string[])["SetGravityY 5", "SetWebDistance 3", "SetMaxZoom 500", "SetZoom 300"]) game.Say(line);
        Scenes.Switch("ClimbingRoom");
        game.Step(seconds: 0.5f);
        Assert.Equal(SettingsController.DefaultGravity, Physics.Gravity);
        Assert.Equal(WebConfigSo.Instance.DefaultWebDistance, PlayerManager.MainBuilder!.WebDistance);
        Assert.Equal(10, PlayerManager.MainCameraRig!.cameraZoom.zoom);
        Assert.False(Devices.Keyboard!.TakesText);
    }

    [Fact]
    public void A_task_finished_by_a_word_is_paid_once_and_the_camera_flies_alone_and_comes_back()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        SceneController.Instance!.LoadSpecificStoryLevel(LevelList.Office.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading, within: 12);
        int coins = CoinController.Instance!.CurrentCoinAmount;
        game.Say("FinishQuest");
        game.Keys.Type("printer");
        game.Hit("enter");
        Assert.Equal(QuestState.Success, Quests.Get("Office/Printer"));
        Assert.Equal(coins + 30, CoinController.Instance.CurrentCoinAmount);
        game.Say("FinishQuest Office/Printer");
        Assert.Equal((coins + 30, 1), (CoinController.Instance.CurrentCoinAmount, QuestController.Instance!.CompletedQuests));

        game.Say("FreeLook");
        var spider = Spider.Transform.Position;
        var camera = PlayerManager.MainCameraRig!.MainCamera.Transform;
        var from = camera.Position;
        game.Keys.Press("w");
        game.Step(seconds: 1);
        game.Keys.Release("w");
        Assert.True(Vector3.Distance(from, camera.Position) > 8);
        game.Say("FreeLook");
        game.Step(seconds: 0.5f);
        Assert.Equal(GameController.GameState.Playing, GameController.CurrentState);
        Assert.True(Vector3.Distance(spider, Spider.Transform.Position) < 1);
        Assert.True(Vector3.Distance(spider, camera.Position) < 30);
    }
}

static class Typist
{
    public static void Hit(this HeadlessGame game, string key)
    {
        game.Keys.Press(key);
        game.StepFrames(2);
        game.Keys.Release(key);
        game.StepFrames(2);
    }

    /// <summary>Opens the console if need be, and types a line.</summary>
    /// <returns>What it answered.</returns>
    public static string[] Say(this HeadlessGame game, string line)
    {
        if (DebugController.Instance!.Console == null) game.Hit("f1");
        var console = DebugController.Instance.Console!;
        int before = console.Log.Count() + 1;
        game.Keys.Type(line);
        game.Hit("enter");
        return [.. console.Log.Skip(before)];
    }
}
