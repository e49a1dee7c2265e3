namespace Skeinvale.Game.Tests;

/// <summary>What is found in the living room, and stays found.</summary>
public sealed class LivingRoomVisitTests : IDisposable
{
    readonly SaveFolder saves = new();

    static BodyMovement Spider => PlayerManager.MainPlayer!;
    static SpecialCouch Couch => Scenes.Find<SpecialCouch>()!;
    static Vector3 Of(string actor) => DialogueActor.Find(actor)!.Transform.Position;

    public void Dispose() => saves.Dispose();

    void Visit(bool story, Action<HeadlessGame> play) => saves.Visit(LevelList.LivingRoom, story, play);

    [Theory, InlineData(true), InlineData(false)]
    public void The_right_cushions_open_the_temple_for_good_and_wrong_ones_are_forgotten(bool story)
    {
        int[] code = CouchCode.Cushions;
        Visit(story, game =>
        {
            game.Pad(0);
            Put(game, new(30, 20.5f, -64));
            Shoot(game, [.. code[..^2], code[^1], code[^2]]);
            game.Step(1);
            // Two signs were right: only the third has to be entered again.
            Assert.All(Couch.gridCells, cell => Assert.Equal(code[..10].Contains(cell.index) ? Couch.correctCodeMaterial
                : Couch.defaultGridCellMaterial, cell.GetMaterial()));
            Shoot(game, code[10..]);
            Assert.True(Couch.PuzzleSolved);
            Assert.Equal(story, PointsBehindCouch());
            game.Step(Couch.ancientTempleMoveDuration);
        });
        Visit(story, game =>
        {
            game.Pad(0);
            Assert.True(Couch.PuzzleSolved);
            game.Step(1.2f);
            Assert.Equal(story, PointsBehindCouch());
            Put(game, new(20, 4, -113.6f));
            game.AimAt(new(46, 7, -113.6f));
            game.Pad(0).Stick(0, 1);
            game.StepUntil(static () => Spider.Transform.Position.X > 36, within: 6);
            game.Pad(0).Stick(0, 0);
            Assert.Equal(story, Quests.Get("LivingRoom/Temple") == QuestState.Success);
            Assert.Equal(story, Vector3.Distance(Of("Rudara"), Spider.Transform.Position) < 10);
            Assert.False(PointsBehindCouch());
        });
        if (story) Visit(story, static _ => Assert.InRange(Of("Rudara").X, 36, 46));

        static bool PointsBehindCouch() => Scenes.Find<ScavengerHuntQuest>()!.mark.IsActive;
    }

    [Fact]
    public void Signs_that_were_found_can_still_be_read_at_the_next_visit()
    {
        Visit(story: true, static _ =>
        {
            for (int i = 1; i <= 3; i++) Dialogue.Set($"LivingRoom.SawSign{i}", true);
        });
        Visit(story: true, static game =>
        {
            game.Step(1.5f);
            Assert.Equal((true, true, false), (Scenes.Find<Aquarium>()!.scavengerHuntHint.IsActive,
                Scenes.Find<FirePlace>()!.GetSaveData().hintIsVisible, Scenes.Find<PianoDust>() != null));
        });
    }

    [Fact]
    public void The_sideboards_doors_wait_for_who_runs_inside_and_shut_nobody_in()
    {
        Visit(story: true, static game =>
        {
            game.Pad(0);
            var sideboard = Scenes.Find<FallingShut>()!;
            var door = sideboard.Object.GetBelow<BreakableDoor>()!.Object.Get<HingeJoint>()!;
            Put(game, sideboard.Transform.ToWorld(new(0, 1, 20)));
            game.AimAt(sideboard.Transform.ToWorld(new(-6, 8, 11)));
            game.Pad(0).Press("rightTrigger").Stick(0, -1);
            game.StepUntil(() => MathF.Abs(door.Angle) > 40, within: 8);
            game.Pad(0).Release("rightTrigger").Stick(0, 0);
            game.Step(5);
            Assert.InRange(MathF.Abs(door.Angle), 30, 115);
            game.Step(20);
            Assert.InRange(MathF.Abs(door.Angle), 0, 3);

            Put(game, sideboard.Transform.ToWorld(new(-10, 2, 0)));
            game.Step(3);
            Assert.InRange(MathF.Abs(door.Angle), 5, 20);
        });
    }

    [Fact]
    public void Who_climbs_one_door_of_the_sideboard_leaves_the_other_shut()
    {
        Visit(story: true, static game =>
        {
            var sideboard = Scenes.FindNamed("sideboard")!;
            var doors = sideboard.GetAllBelow<HingeJoint>().Take(2).ToArray();
            foreach (float side in (float[])[-16, 16])
            {
                Put(game, sideboard.Transform.ToWorld(new(side, 1, 15)));
                game.AimAt(sideboard.Transform.ToWorld(new(side, 8, 11)));
                game.Pad(0).Stick(0, 1);
                game.Step(1.8f);
                game.Pad(0).Stick(0, 0);
                Assert.InRange(sideboard.Transform.ToLocal(PlayerManager.MainPlayer!.Transform.Position).Y, 4, 24);
                Assert.All(doors, static door => Assert.InRange(MathF.Abs(door.Angle), 0, 4));
            }
        });
    }

    [Fact]
    public void What_a_thread_on_its_key_switched_on_is_still_on_at_the_next_visits()
    {
        Visit(story: false, static game =>
        {
            Tie(Scenes.Find<AirCleaner>()!.Object.GetBelow<ButtonWebAndPlayer>()!);
            Tie(Scenes.Find<RemoteControl>()!.Object.GetAllBelow<ButtonWebAndPlayer>().Find(static key => key.Object.Name == "power")!);
            game.Step(1);
            AssertOn();
        });
        for (int visit = 0; visit < 2; visit++) Visit(story: false, static _ => AssertOn());

        static void Tie(ButtonWebAndPlayer key)
        {
            var webs = WebGraphManager.Instance!;
            var at = key.Transform.ToWorld(new(0, 0.6f, 0));
            webs.ConnectWebJoints(webs.CreateWebJoint(Scenes.FindNamed("floor"), at + new Vector3(0, 12, 0)),
                webs.CreateWebJoint(key.cap.Object, at), playAnimation: false, CosmeticItemsController.GetDefaultWebIndex(),
                new(Color.White, 0.5f, WebStyles.Silk.webThread));
        }

        static void AssertOn()
        {
            Assert.All(Scenes.FindAll<ButtonWebAndPlayer>().FindAll(static key => key.Object.Name is "pedal"),
                static key => Assert.True(key.Activated));
            Assert.True(Scenes.Find<AirCleaner>()!.isOn);
            Assert.True(Scenes.Find<TvLivingRoom>()!.IsOn);
        }
    }

    [Fact]
    public void Ruruv_is_at_Diros_before_whoever_went_ahead_and_stays()
    {
        Visit(story: true, static game =>
        {
            game.Pad(0);
            Put(game, Of("Diro") + new Vector3(4, 0.5f, -6));
            Assert.True(Of("Ruruv").Y < 40);       // nobody has asked for him yet
            Put(game, Of("Ruruv") + new Vector3(4, 0.5f, 3));
            Talk("Ruruv");
            Put(game, Of("Diro") + new Vector3(4, 0.5f, -6));
            Assert.InRange(Vector3.Distance(Of("Ruruv"), Of("Diro")), 2, 8);
        });
        Visit(story: true, static game =>
        {
            game.Pad(0);
            Assert.InRange(Vector3.Distance(Of("Ruruv"), Of("Diro")), 2, 8);
            Put(game, Of("Diro") + new Vector3(4, 0.5f, -6));
            Talk("Diro");
            Assert.Equal(QuestState.Success, Quests.Get("LivingRoom/OldFriends"));
        });

        static void Talk(string to)
        {
            Dialogue.Start(to, DialogueActor.Find(to));
            while (Dialogue.IsRunning) Dialogue.Next();
        }
    }

    [Fact]
    public void Two_dust_bunnies_today_and_three_tomorrow_clean_the_floor()
    {
        Visit(story: true, static game =>
        {
            Feed(game, 2);
            Assert.Equal(QuestState.Unassigned, Quests.Get("LivingRoom/VacuumFloor"));
        });
        Visit(story: true, static game =>
        {
            Feed(game, 3);
            Assert.Equal(QuestState.Success, Quests.Get("LivingRoom/VacuumFloor"));
        });

        static void Feed(HeadlessGame game, int bunnies)
        {
            var mouth = Scenes.Find<RobotVacuumCleaner>()!.mouth;
            foreach (var bunny in Scenes.FindAll<DustBunny>().Take(bunnies))
            {
                bunny.Object.Get<RigidBody>()!.Teleport(mouth.ToWorld(new(0, -1, 2)), Quaternion.Identity);
                game.StepUntil(() => !bunny.IsAlive(), within: 2);
            }
        }
    }

    static void Put(HeadlessGame game, Vector3 at)
    {
        Spider.Respawn(at, Quaternion.Identity);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Step(1);
    }

    static void Shoot(HeadlessGame game, int[] cushions)
    {
        foreach (int i in cushions)
        {
            game.AimAt(Couch.gridCells[i].Transform.Position + new Vector3(0, 0, 2.4f));
            game.Tap(0, "rightTrigger");
            game.StepFrames(12);
        }
    }
}
