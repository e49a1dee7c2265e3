namespace Skeinvale.Game.Tests;

public class RoomMemoryTests
{
    static void Enter(HeadlessGame game, LevelSaveData? slot)
    {
        if (slot == null) LevelSavingController.GenerateNewLevelSaveData(LevelList.Kitchen);
        else LevelSavingController.LoadLevelSaveData(slot);
        SceneController.Instance!.LoadCreativeModeLevel(LevelList.Kitchen.SceneName);
        game.StepUntil(() => !SceneController.IsLoading, within: 20);
    }

    static void Leave(HeadlessGame game)
    {
        SceneController.Instance!.ExitLevel();
        game.StepUntil(() => !SceneController.IsLoading && Scenes.Current == LevelList.MainMenu.SceneName, within: 20);
    }

    static List<MovableObject> Loose() => Scenes.FindAll<MovableObject>().FindAll(static it => it.Object.Get<Joint>() == null);

    [Fact]
    public void A_creative_room_comes_back_as_it_was_left_also_the_second_time()
    {
        using var saves = new SaveFolder();
        string moved, gone, duck;
        Vector3 place = new(20, 0.2f, -30), duckPlace;
        using (var game = saves.Start())
        {
            Enter(game, slot: null);
            var things = Loose();
            var (mug, other) = (things.Find(static it => it.Object.Name.Contains("mug"))!, things.Find(static it => it.Object.Name.Contains("spoon"))!);
            (moved, gone) = (mug.Object.SavedPath, other.Object.SavedPath);
            mug.GetRigidbody()!.Teleport(place, Quaternion.Identity);
            other.DestroySafely();
            var made = SpawnableObjects.Spawn(SpawnableObjectType.RubberDuck, place + new Vector3(8, 0, 0))!;
            duck = made.Get<UniqueID>()!.ID;
            game.Step(seconds: 3);
            (place, duckPlace) = (mug.Transform.Position, made.Transform.Position);
            Leave(game);
        }
        for (int visit = 0; visit < 2; visit++)
        {
            using var game = saves.Start();
            Enter(game, Assert.Single(SaveController.GetAllLevelSaveDataForLevel(LevelList.Kitchen.SceneName)));
            var mug = Assert.Single(Loose(), it => it.Object.SavedPath == moved);
            Assert.InRange(Vector3.Distance(mug.Transform.Position, place), 0, 1);
            Assert.DoesNotContain(Loose(), it => it.Object.SavedPath == gone);
            var back = Assert.Single(Scenes.FindAll<SpawnableObject>());
            Assert.Equal(duck, back.Object.Get<UniqueID>()!.ID);
            Assert.InRange(Vector3.Distance(back.Transform.Position, duckPlace), 0, 1);
            Leave(game);
        }
    }
}
