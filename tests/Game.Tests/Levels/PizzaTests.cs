namespace Skeinvale.Game.Tests;

public class PizzaTests
{
    /// <summary>Somebody has stepped into the ring of light, and the clock runs.</summary>
    static PizzaDeliveryMinigame Begin(HeadlessGame game)
    {
        game.Pad(0);
        game.Step(0.5f);
        var run = Scenes.Find<PizzaDeliveryMinigame>()!;
        Stand(run.Transform.Position);
        game.StepUntil(() => run.IsOn, within: 5);
        return run;
    }

    static void Enter(HeadlessGame game, LevelData room)
    {
        SceneController.Instance!.LoadSpecificStoryLevel(room.SceneName);
        game.StepUntil(() => !SceneController.IsLoading, within: 20);
        game.Step(1);
    }

    static void Stand(Vector3 at) => PlayerManager.MainPlayer!.Respawn(at + Vector3.UnitY, Quaternion.Identity);

    static List<PizzaDeliveryPoint> Hungry() => Scenes.FindAll<PizzaDeliveryPoint>().FindAll(static it => it.IsHungry);

    static void DeliverAll(HeadlessGame game, PizzaDeliveryMinigame run)
    {
        int round = run.Score;
        var pizzas = Scenes.FindAll<PizzaObject>();
        var points = Hungry();
        Assert.Equal(points.Count, pizzas.Count);
        for (int i = 0; i < points.Count; i++)
            pizzas[i].Object.Get<RigidBody>()!.Teleport(points[i].Object.Transform.ToWorld(new(0, -6.4f, 0)), Quaternion.Identity);
        game.StepUntil(() => run.Score > round, within: 3);
        game.Step(2);
    }

    [Fact]
    public void Every_round_has_one_pizza_more_the_fifth_a_giant_and_the_best_run_is_known_tomorrow_whether_or_not_it_ended()
    {
        using var saves = new SaveFolder();
        using (var game = saves.Start())
        {
            Enter(game, LevelList.HobbyRoom);
            var run = Begin(game);
            foreach (int pizzas in (int[])[1, 2, 3, 4, 1, 5])
            {
                Assert.Equal((pizzas, run.Score == 4), (Scenes.FindAll<PizzaObject>().Count, Hungry()[0].isSpecial));
                DeliverAll(game, run);
            }
            Enter(game, LevelList.Hub);
            game.FinishSaving();
        }
        using (var game = saves.Start())
        {
            Enter(game, LevelList.HobbyRoom);
            Assert.Equal((6, false), (Dialogue.Get<int>("PizzaDelivery.Highscore"), Dialogue.Get<bool>("PizzaDelivery.Active")));
        }
    }

    [Fact]
    public void Whoever_ends_the_game_in_mid_run_finds_a_tidy_yard_and_can_begin_again()
    {
        using var saves = new SaveFolder();
        for (int visit = 0; visit < 2; visit++)
        {
            using var game = saves.Start();
            if (visit == 0) LevelSavingController.GenerateNewLevelSaveData(LevelList.HobbyRoom);
            else
                LevelSavingController.LoadLevelSaveData(SaveController.GetAllLevelSaveDataForLevel(LevelList.HobbyRoom.SceneName).Single());
            SceneController.Instance!.LoadCreativeModeLevel(LevelList.HobbyRoom.SceneName);
            game.StepUntil(() => !SceneController.IsLoading, within: 20);
            game.Step(1);
            Assert.Empty(Scenes.FindAll<PizzaObject>());
            Begin(game);
            Assert.Single(Scenes.FindAll<PizzaObject>());
            game.SetFocus(false);
            game.FinishSaving();
        }
    }

    [Fact]
    public void Who_begins_by_the_ring_still_hears_what_Basil_wants_and_is_hurried_only_later()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        Begin(game);
        var said = new List<string>();
        Dialogue.OnLine.Add(line => said.Add(line.TextKey));
        for (int visit = 0; visit < 2; visit++)
        {
            Dialogue.Start("Basil");
            while (Dialogue.IsRunning) Dialogue.Next();
        }
        Assert.Equal(["Basil_Hello", "Basil_Ask", "Basil_Hurry"], said);
        Assert.Equal(QuestState.Active, Quests.Get("HobbyRoom/Pizza"));
    }

    [Fact]
    public void News_of_another_task_leaves_the_clock_to_be_read()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        Enter(game, LevelList.HobbyRoom);
        Begin(game);
        Quests.Set("HobbyRoom/Saucer", QuestState.Success, 1);
        game.Step(0.5f);
        var news = Scenes.Find<TaskStepCard>()!.Object.GetAllBelow<Area>().First(static it => it.Object.Name == "card");
        var clock = Scenes.Find<MinigameHud>()!.Object.GetAllBelow<Area>().First(static it => it.Object.Name == "board");
        var middle = clock.ToScreen(new(0, -clock.Extent.Y / 2));      // it hangs from its upper edge
        Assert.Equal((1, true, false), (news.Object.Get<Group>()!.Alpha, clock.Contains(middle), news.Contains(middle)));
    }

    [Fact]
    public void A_pizza_that_is_charred_or_dropped_is_baked_anew_and_an_old_box_feeds_nobody()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        var run = Begin(game);
        var pizza = Scenes.Find<PizzaObject>()!;
        pizza.Object.Get<BurnableObject>()!.SetBurnAmount(1);
        game.Step(0.5f);
        Assert.NotSame(pizza, pizza = Scenes.FindAll<PizzaObject>().Single());
        pizza.Object.Get<RigidBody>()!.Teleport(new(-60, 1, -26), Quaternion.Identity);
        game.StepUntil(() => !pizza.IsAlive(), within: 5);
        game.Step(0.5f);
        Assert.InRange(
            Vector3.Distance(Scenes.FindAll<PizzaObject>().Single().Transform.Position, run.pizzaSpawnPoint.Transform.Position),
            0, 10);

        Scenes.FindNamed("pizza 9")!.Get<RigidBody>()!
            .Teleport(Hungry()[0].Object.Transform.ToWorld(new(0, -6.4f, 0)), Quaternion.Identity);
        game.Step(2);
        Assert.Equal((0, 1), (run.Score, Hungry().Count));
    }

    [Fact]
    public void Hearts_show_the_way_to_a_hungry_window_from_wherever_its_pizza_has_got_to()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        Begin(game);
        game.Step(0.5f);     // the first heart is on its way
        var pizza = Scenes.Find<PizzaObject>()!.Object.Get<RigidBody>()!;
        var wrongWindow = Scenes.FindAll<PizzaDeliveryPoint>().First(static it => it.isSpecial);
        pizza.Teleport(wrongWindow.Object.Transform.ToWorld(new(0, -6.4f, 0)), Quaternion.Identity);
        var heart = Hungry()[0].Object.FindChildrenByName("wish")[0].Transform;
        game.StepUntil(() => Vector3.Distance(heart.Position, pizza.Position) < 6, within: 4);
        game.StepUntil(() => Vector3.Distance(heart.Position, Hungry()[0].Transform.Position) < 13, within: 4);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_clock_and_the_heart_wait_at_the_first_pizza_but_not_for_who_goes_without_one(bool takesIt)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        var run = Begin(game);
        game.Step(4);
        var pizza = Scenes.Find<PizzaObject>()!.Object.Get<RigidBody>()!;
        var heart = Hungry()[0].Object.FindChildrenByName("wish")[0].Transform;
        Assert.Equal(run.seconds, run.Left);
        Assert.InRange(Vector3.Distance(heart.Position, pizza.Position), 2, 6);
        if (takesIt) pizza.Teleport(run.Transform.Position + Vector3.UnitY, Quaternion.Identity);
        else Stand(new(60, 1, 60));
        game.Step(20);
        Assert.Equal(takesIt, run.IsOn);
        if (takesIt) Assert.InRange(run.seconds - run.Left, 19, 21);
    }

    [Fact]
    public void No_heart_fills_the_picture_of_who_climbs_about_a_hungry_window()
    {
        const float most = 0.3f;        // of its height
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        Begin(game);
        Scenes.Find<PizzaObject>()!.Object.Get<RigidBody>()!.Teleport(new(-60, 30, -26), Quaternion.Identity);
        var window = Hungry()[0].Transform.Parent!;
        var lens = PlayerManager.MainCameraRig!.MainCamera;
        for (float height = 13; height < 26; height += 3)
        {
            PlayerManager.MainPlayer!.Respawn(window.ToWorld(new(0, height, 0.1f)), Turn.FromTo(Vector3.UnitY, window.Forward));
            for (int i = 0; i < 30; i++)
            {
                game.Step(0.1f);
                foreach (var heart in window.Object.GetAllBelow<MeshRenderer>().Where(static it => it.Object.Name is "heart" or "wish"))
                {
                    float away = MathF.Max(0.1f, Vector3.Distance(heart.Transform.Position, lens.Transform.Position));
                    float large = heart.Bounds.Size.Y / away;
                    Assert.True(large < most * 2 * MathF.Tan(float.DegreesToRadians(lens.FieldOfView / 2)), $"{heart.Object.Name} {large}");
                }
            }
        }
    }

    [Fact]
    public void A_pizza_stays_on_the_back_of_who_rests_on_the_floor_with_it()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        Begin(game);
        var pizza = Scenes.Find<PizzaObject>()!.Object.Get<RigidBody>()!;
        game.AimAt(pizza.WorldCenterOfMass);
        game.Pad(0).Press("rightTrigger");
        game.Step(0.3f);
        game.Tap(0, "leftShoulder");
        game.Pad(0).Release("rightTrigger");
        Stand(new(-60, 1, -26));
        game.Step(6);
        Assert.True(pizza.IsAlive());
        Assert.InRange(Vector3.Distance(pizza.Position, PlayerManager.MainPlayer!.Transform.Position), 0, 8);
    }

    [Fact]
    public void Time_ends_a_run_also_between_two_rounds_and_stepping_in_again_begins_the_next()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new HobbyRoomScene());
        game.Pad(0);
        var run = Scenes.Find<PizzaDeliveryMinigame>()!;
        (run.seconds, run.startBonusTime, run.minBonusTime, run.batchTransitionDelay) = (4, 0, 0, 9);
        Begin(game);
        int round = run.Score;
        Scenes.Find<PizzaObject>()!.Object.Get<RigidBody>()!
            .Teleport(Hungry()[0].Object.Transform.ToWorld(new(0, -6.4f, 0)), Quaternion.Identity);
        game.StepUntil(() => !run.IsOn, within: 6);
        game.Step(10);
        Assert.Equal((round + 1, 0, 0, false), (run.Score, Scenes.FindAll<PizzaObject>().Count, Hungry().Count, run.IsMinigameActive));

        Stand(run.Transform.ToWorld(new(-9, 0, 0)));
        game.Step(0.5f);
        Stand(run.Transform.Position);
        game.Step(0.5f);
        Assert.True(run.IsCountingDown);
        Stand(run.Transform.ToWorld(new(-9, 0, 0)));
        game.Step(0.5f);
        Assert.False(run.IsMinigameActive);
    }
}
