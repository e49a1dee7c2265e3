namespace Skeinvale.Game.Tests;

public class ToysMemoryTests
{
    static void Enter(HeadlessGame game)
    {
        if (SaveController.GetAllLevelSaveDataForLevel(LevelList.KidsRoom.SceneName) is [var slot])
            LevelSavingController.LoadLevelSaveData(slot);
        else LevelSavingController.GenerateNewLevelSaveData(LevelList.KidsRoom);
        SceneController.Instance!.LoadCreativeModeLevel(LevelList.KidsRoom.SceneName);
        game.StepUntil(() => !SceneController.IsLoading, within: 20);
        game.Step(1.5f);
    }

    [Fact]
    public void Half_a_jigsaw_half_a_friend_the_raised_flag_and_the_open_den_are_there_again()
    {
        using var saves = new SaveFolder();
        using (var game = saves.Start())
        {
            Enter(game);
            var puzzle = Scenes.Find<JigsawPuzzle>()!;
            for (int i = 0; i < 2; i++) Bring(game, $"jigsaw piece {i + 1}", puzzle.MagneticLocks[i]);
            var body = Scenes.FindNamed("Bunny body")!.Get<PlushieBody>()!;
            Bring(game, "Bear head", body.magneticLockHead);
            Bring(game, "Bunny ear 2", Scenes.FindNamed("Bear head")!.Get<PlushieHead>()!.earMagneticLocks[1]);
            Bring(game, "Horse leg 3", body.legMagneticLocks[2]);
            Bring(game, "battery 2", Scenes.Find<BatteryBox>()!.places[1]);
            Scenes.Find<InvestigationKidsRoom>()!.OpenDoor();
            Scenes.FindNamed("flag")!.Get<RigidBody>()!.Teleport(Scenes.FindNamed("flag's place")!.Transform.Position, Quaternion.Identity);
            Scenes.Find<FlagTrigger>()!.onFlagInPositionEvent.Raise();
            game.Step(2);
            Check();
            game.SetFocus(false);       // and then the battery is empty
            game.FinishSaving();
        }
        for (int visit = 0; visit < 2; visit++)
        {
            using var game = saves.Start();
            Enter(game);
            Check();
            game.Step(4);
            Check();
            game.SetFocus(false);
            game.FinishSaving();
        }

        static void Check()
        {
            var body = Scenes.FindNamed("Bunny body")!.Get<PlushieBody>()!;
            var ears = Scenes.FindNamed("Bear head")!.Get<PlushieHead>()!.earMagneticLocks;
            Assert.Equal((2, true),
                (Scenes.Find<JigsawPuzzle>()!.PieceCounter, Scenes.Find<JigsawPuzzle>()!.MagneticLocks[6].IsSwitchedOn));
            Assert.Equal("Bear head", body.magneticLockHead.ConnectedObject?.Object.Name);
            Assert.Equal((true, true, false),
                (PlushieBody.IsPartConnected(body.legMagneticLocks[2]), PlushieBody.IsPartConnected(ears[1]), body.HasCompleted));
            Assert.Equal(2, Scenes.Find<BatteryBox>()!.NumberOfBatteries);
            Assert.False(Scenes.Find<InvestigationKidsRoom>()!.SecretDoorActive);
            Assert.True(Scenes.FindNamed("flag")!.Get<Waving>()!.flies);
            Assert.Equal(QuestState.Unassigned, Quests.Get("KidsRoom/Flag"));
        }
    }

    static void Bring(HeadlessGame game, string name, MagneticLock place)
    {
        var thing = Scenes.FindNamed(name)!;
        thing.Get<MovableObject>()!.Wake();
        thing.Get<RigidBody>()!.Teleport(place.Transform.ToWorld(new(0.6f, 1, 0.8f)), Turn.Angles(20, 50, 10));
        game.Step(0.6f);
    }
}
