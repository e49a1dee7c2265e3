namespace Skeinvale;

/// <summary>All that a creative room remembers of its things. A feature adds its kind in one line, under its key in <see cref="SavedKinds"/>.</summary>
static class RoomMemory
{
    public static readonly SavedKind[] Kinds =
    [
        new SavedKind<MovableObject, MovableObjectSaveData>("MovableObjectSaveData"),
    ];

    /// <summary>What can come into being while playing, and so must be made again.</summary>
    public static void RegisterSpawnables()
    {
        SpawnableObjects.Register(SpawnableObjectType.Banana, Fruit.Banana());
        SpawnableObjects.Register(SpawnableObjectType.FriedEgg, Food.FriedEgg());
        SpawnableObjects.Register(SpawnableObjectType.RubberDuck, Tubs.RubberDuck());
    }
}
