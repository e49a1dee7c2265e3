namespace Skeinvale.Game.Tests;

public class AchievementTests
{
    static AchievementController Deeds => AchievementController.Instance!;
    static string Banner => Scenes.Find<AchievementUnlockPopup>()!.Text;

    static void Times(int count, Action deed)
    {
        for (int i = 0; i < count; i++) deed();
    }

    /// <summary>What has to happen, once less than often enough and then once more.</summary>
    static readonly Dictionary<string, (int Needed, Action Deed)> rules = new()
    {
        ["Web100"] = (100, static () => AchievementEvents.WebBuild(null)),
        ["TidySpider"] = (100, AchievementEvents.WebDeleted),
        ["WebWeaver"] = (100, static () => AchievementEvents.WebBuildDistance(1000)),
        ["WreckingCrew"] = (100, AchievementEvents.ItemBroken),
        ["Shopaholic"] = (4, static () => AchievementEvents.DollarsSpentInTablet(250)),
        ["VoidWalker"] = (1, AchievementEvents.JumpIntoVoid),
        ["Bullseye"] = (9, Next(static number => AchievementEvents.ToyCarHitTarget((ToyCarType)number))),
        ["Enchanted"] = (7, Next(static number => AchievementEvents.AncientPotionTried((AncientPotionEffectType)number))),
        ["MathematicallyImpossible"] = (5, Next(static number => AchievementEvents.ScreenSaverCornerHit(4 - number))),
        ["3DPrintingPro"] = (21, Next(static number => AchievementEvents.ModelPrinted3D(SpawnableObjectType.BalloonDog3d - 1 + number))),
        ["SocialSpider"] = (15, Next(AchievementEvents.MetNpc)),
        ["SpiderChef"] = (5,
            Next(static number => AchievementEvents.RecipeCooked(((CookingRecipeSO[])[.. Recipes.InOven, .. Recipes.InPan])[number]))),
        ["KillItWithFire"] = (1, static () => Settings.ArachnophobiaMode.Set(true)),
        ["PuzzleSpinner"] = (2, Next(static number => AchievementEvents.SlidingPuzzleFinished(number == 0))),
    };

    static Action Next(Action<int> deed)
    {
        int number = 0;
        return () => deed(number++);
    }

    [Fact]
    public void Each_deed_counts_across_restarts_until_it_was_done_often_enough()
    {
        using var saves = new SaveFolder();
        using (saves.Start())
            foreach (var (id, (needed, deed)) in rules)
            {
                Times(needed - 1, deed);
                Assert.False(Deeds.IsAchievementUnlocked(id), $"{id} came early");
            }
        using (saves.Start())
            foreach (var (id, (_, deed)) in rules)
            {
                deed();
                Assert.True(Deeds.IsAchievementUnlocked(id), $"{id} did not come");
            }
    }

    [Fact]
    public void Three_at_once_drop_one_after_the_other_while_the_world_stands_still_and_never_again()
    {
        using var saves = new SaveFolder();
        using (var game = saves.Start())
        {
            game.Step(0.5f);
            Time.Scale = 0;
            AchievementEvents.WebBuild(null);
            AchievementEvents.JumpIntoVoid();
            AchievementEvents.TryToOpenDoor();
            foreach (var title in (string[])["One Small Thread", "Nobody Looks Down There", "Locked"])
            {
                game.Step(0.5f);
                Assert.Equal(title, Banner);
                game.Step(2.8f);
                Assert.Equal(title, Banner);
                game.Step(0.55f);
            }
            Assert.Equal("", Banner);
            ProfileController.Instance!.LoadProfile(2);
            AchievementEvents.JumpIntoVoid();
            game.Step(0.5f);
            Assert.Equal("", Banner);
        }
        using (var game = saves.Start())
        {
            AchievementEvents.JumpIntoVoid();
            game.Step(0.5f);
            Assert.Equal("", Banner);

            SettingsController.ResetGame(resetSystemLanguage: false);
            AchievementEvents.JumpIntoVoid();
            game.Step(0.5f);
            Assert.Equal("Nobody Looks Down There", Banner);
        }
    }

    [Fact]
    public void The_task_of_a_race_that_was_won_is_ticked_before_a_banner_covers_it()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        SceneController.Instance!.LoadSpecificStoryLevel(LevelList.Kitchen.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading, within: 20);
        game.Step(0.5f);
        Scenes.Find<KitchenRaceController>()!.StartMinigame();
        QuestController.Finish("Kitchen/Race");
        game.StepUntil(static () => PopUpController.Instance!.IsTelling);
        AchievementEvents.JumpIntoVoid();
        game.Step(2);
        Assert.Equal("", Banner);
        game.StepUntil(static () => Banner != "");
        Assert.Null(Scenes.Find<TaskCompleteNotification>());
    }

    [Fact]
    public void Streaks_are_each_player_s_own_and_end_where_they_should()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom());
        game.PlayTogether(players: 2);
        var (one, two) = (PlayerManager.Instance!.GetContext(0), PlayerManager.Instance.GetContext(1));

        Times(15, () => AchievementEvents.WebBuild(one));
        Times(15, () => AchievementEvents.WebBuild(two));
        Assert.False(Deeds.IsAchievementUnlocked("SpeedySpinner"));
        game.Step(10.2f);
        Times(29, () => AchievementEvents.WebBuild(one));
        Assert.False(Deeds.IsAchievementUnlocked("SpeedySpinner"));
        AchievementEvents.WebBuild(one);
        Assert.True(Deeds.IsAchievementUnlocked("SpeedySpinner"));

        foreach (int fan in (int[])[1, 2, 1]) AchievementEvents.FanUsedByPlayer(one, fan);
        AchievementEvents.FanUsedByPlayer(two, 3);
        AchievementEvents.PlayerLanded(one);
        AchievementEvents.FanUsedByPlayer(one, 3);
        Assert.False(Deeds.IsAchievementUnlocked("TheBiggestFan"));
        foreach (int fan in (int[])[1, 2]) AchievementEvents.FanUsedByPlayer(one, fan);
        Assert.True(Deeds.IsAchievementUnlocked("TheBiggestFan"));

        Times(9, () => AchievementEvents.TalkToNpc(one, 7));
        AchievementEvents.TalkToNpc(one, 8);
        Times(9, () => AchievementEvents.TalkToNpc(one, 7));
        Assert.False(Deeds.IsAchievementUnlocked("WhatDidHeSay"));
        AchievementEvents.TalkToNpc(one, 7);
        Assert.True(Deeds.IsAchievementUnlocked("WhatDidHeSay"));
    }

    [Fact]
    public void Behind_the_kitchen_door_a_board_is_missing_for_those_who_look()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new KitchenScene());
        game.Pad(0);
        game.Step(0.5f);
        PlayerManager.MainPlayer!.Respawn(new Vector3(62, 0.3f, 126), Quaternion.Identity);
        game.StepFrames(4);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Step(0.6f);
        game.Pad(0).Stick(0, 1);
        game.StepUntil(static () => Deeds.IsAchievementUnlocked("VoidWalker"), within: 20);
        Assert.True(Deeds.IsAchievementUnlocked("EscapeTheMatrix"));
    }

    /// <summary>A store that learns of its player late.</summary>
    sealed class Store : IAchievementBackend
    {
        public readonly List<string> Known = ["Oops"];
        public bool IsReady { get; set; }
        public Signal ReadyStateChanged { get; } = new();
        public void Unlock(AchievementSo achievement) => Known.Add(achievement.Id);

        public bool TryGetRemoteUnlockState(AchievementSo achievement, out bool isUnlocked)
        {
            isUnlocked = Known.Contains(achievement.Id);
            return achievement.Id != "Locked";
        }
    }

    [Fact]
    public void A_store_and_the_game_tell_each_other_what_they_know_once_it_is_ready()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        AchievementEvents.JumpIntoVoid();
        AchievementEvents.TryToOpenDoor();
        game.Step(9);
        var store = new Store();
        Deeds.AddBackend(store);
        Assert.Single(store.Known);
        store.ReadyStateChanged.Raise();
        Assert.Equal(["Oops", "VoidWalker"], store.Known);
        Assert.True(Deeds.IsAchievementUnlocked("Oops"));
        game.Step(0.5f);
        Assert.Equal("", Banner);
        store.ReadyStateChanged.Raise();
        AchievementEvents.OutsideRoom();
        Assert.Equal(["Oops", "VoidWalker", "EscapeTheMatrix"], store.Known);
    }
}
