namespace Skeinvale.Game.Tests;

/// <summary>What is done, paid and counted always agrees, whatever happens in between.</summary>
public class TaskTests
{
    static readonly LevelData room = LevelList.Office;
    static readonly TaskDataSo[] tasks = TaskList.Office.tasks;

    static void Enter(HeadlessGame game, LevelData level, bool asStory = true)
    {
        if (asStory) SceneController.Instance!.LoadSpecificStoryLevel(level.SceneName);
        else SceneController.Instance!.LoadCreativeModeLevel(level.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading, within: 12);
        Assert.Equal(level.SceneName, Scenes.Current);
    }

    static void Finish(HeadlessGame game, params ReadOnlySpan<TaskDataSo> done)
    {
        foreach (var task in done) Quests.Set(task.QuestName, QuestState.Success);
        game.StepFrames();
    }

    /// <summary>Quests done, quests counted, buttons in the purse.</summary>
    static (int Done, int Counted, int Coins) Standing() =>
        (TaskList.Of(room.Music).CountDone(), QuestController.Instance!.CompletedQuests, CoinController.Instance!.CurrentCoinAmount);

    [Fact]
    public void Whatever_is_tried_in_the_hobby_room_is_ticked_off_and_paid()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        Enter(game, LevelList.HobbyRoom);
        Scenes.Find<TableSwitcher>()!.StartTableStateCity();
        PaintableThings.Find(Scenes.FindNamed("pale guest 1")!)!.ApplyBrushColor(BrushColorSO.All[0]);
        foreach (var generator in Scenes.FindAll<CoreGenerator>())
        {
            generator.OnWebButtonPressed();
            var nest = Scenes.Find<RepairUFOHandler>()!.coresReciver.Find(it => it.coreGenerator == generator)!;
            generator.CurrentCore!.Object.Get<RigidBody>()!.Teleport(nest.Transform.Position + new Vector3(0, 5, 0), Quaternion.Identity);
        }
        game.Step(2);
        Assert.Equal(["HobbyRoom/Saucer", "HobbyRoom/Countries", "HobbyRoom/Paint"],
            LevelTasks.Instance!.Tasks.Where(static it => it.IsDone).Select(static it => it.Task.QuestName));
        Assert.Equal((0, 90), (QuestController.Instance!.CompletedQuests, CoinController.Instance!.CurrentCoinAmount));
    }

    [Fact]
    public void Tasks_done_together_are_told_from_the_top_and_paid_once()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        Enter(game, room);
        var told = new List<string>();
        LevelTasks.Instance!.OnTaskCompleted.Add(task => told.Add(task.QuestName));
        Finish(game, tasks[4], tasks[1]);
        Assert.Equal([tasks[1].QuestName, tasks[4].QuestName], told);
        Assert.Equal((2, 2, 60), Standing());
        Assert.True(CosmeticItemsController.Instance!.IsItemUnlocked(Catalogue.All[tasks[1].CosmeticItemSos[0]]));
        Enter(game, LevelList.Hub);
        Enter(game, room);
        Quests.Announce();
        game.StepFrames(2);
        Assert.Equal((2, 2, 60), Standing());
    }

    [Fact]
    public void The_seventh_task_opens_the_next_room_once_and_for_good()
    {
        using var saves = new SaveFolder();
        var opened = new List<LevelData>();
        using (var game = saves.Start())
        {
            ProfileController.Instance!.OnLevelUnlocked.Add(opened.Add);
            Enter(game, room);
            Finish(game, tasks[..6]);
            Assert.Empty(opened);
            Finish(game, tasks[6]);
            Finish(game, tasks[7]);
            Assert.Equal([LevelList.KidsRoom], opened);
        }
        using (var game = saves.Start())
        {
            ProfileController.Instance!.OnLevelUnlocked.Add(opened.Add);
            Enter(game, room);
            Assert.True(ProfileController.Instance.KidsRoomUnlocked);
            Assert.Single(opened);
        }
    }

    /// <summary>Whatever reached the disk is a moment in which everything agreed.</summary>
    [Fact]
    public void A_crash_at_any_time_after_a_task_leaves_all_of_it_or_nothing()
    {
        using var saves = new SaveFolder();
        var crashes = new List<SaveFolder>();
        using (var game = saves.Start())
        {
            Enter(game, room);
            for (int i = 0; i < 5; i++)
            {
                Finish(game, tasks[i]);
                game.StepFrames(i);
                game.FinishSaving();
                crashes.Add(new SaveFolder());
                saves.CopyTo(crashes[^1]);
            }
        }
        foreach (var crash in crashes)
        {
            using (var game = crash.Start())
            {
                Enter(game, room);
                var (done, counted, coins) = Standing();
                Assert.Equal((done, done * 30), (counted, coins));
                Assert.Equal(crashes.IndexOf(crash) + 1, done);
            }
            crash.Dispose();
        }
    }

    [Fact]
    public void Profiles_keep_apart_also_while_somebody_plays()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        Enter(game, room);
        Finish(game, tasks[..2]);
        CoinController.Instance!.AddCollectibleCoin(5, 1);
        ProfileController.Instance!.LoadProfile(2);
        game.StepFrames(2);
        Assert.Equal((0, 0, 0), Standing());
        Assert.False(CoinController.Instance.CoinAlreadyCollected(5));
        Finish(game, tasks[0]);
        Assert.Equal((1, 1, 30), Standing());

        ProfileController.Instance.LoadProfile(1);
        game.StepFrames(2);
        Assert.Equal((2, 2, 61), Standing());
        ProfileController.Instance.DeleteProfile(1);
        Finish(game, tasks[3]);
        Assert.Equal((1, 1, 30), Standing());
        ProfileController.Instance.LoadProfile(2);
        game.StepFrames(2);
        Assert.Equal((1, 1, 30), Standing());
    }

    [Fact]
    public void Free_play_pays_and_counts_nothing()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        Enter(game, room, asStory: false);
        Finish(game, tasks);
        CoinController.Instance!.AddCollectibleCoin(5, 1);
        Assert.Equal((tasks.Length, 0, 0), Standing());
        Assert.False(ProfileController.Instance!.KidsRoomUnlocked);
        Enter(game, LevelList.Hub);
        Assert.Equal((0, 0, 0), Standing());
    }

    [Fact]
    public void What_was_done_where_nobody_counted_is_paid_in_the_next_room()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        Enter(game, LevelList.Hub);
        Finish(game, tasks[..3]);
        Assert.Equal((3, 0, 0), Standing());
        Enter(game, room);
        Assert.Equal((3, 3, 90), Standing());
        Assert.True(CosmeticItemsController.Instance!.IsItemUnlocked(Catalogue.All[tasks[0].CosmeticItemSos[0]]));
        game.StepUntil(static () => MenuHands.Shows("A new hat"), within: 5);
    }
}
