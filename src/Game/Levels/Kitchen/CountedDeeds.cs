namespace Skeinvale;

/// <summary>The stains that are wiped off the floor.</summary>
public sealed class CleanFloorQuest() : CountedQuest("Kitchen/CleanFloor", needed: 5)
{
    protected override void FirstFrame()
    {
        foreach (var splat in Scenes.FindAll<Splat>(inactive: true))
            Listen(splat.OnSplatCleanedEvent, byFlood => Count(byFlood ? null : Done));
    }
}

/// <summary>The plants that get water.</summary>
public sealed class WaterPlants() : CountedQuest("Kitchen/WaterPlants", needed: 3)
{
    protected override void FirstFrame()
    {
        foreach (var plant in Scenes.FindAll<KitchenPlant>(inactive: true))
            Listen(plant.OnPlantWateredEvent, byFlood => Count(byFlood ? null : Done));
    }
}

/// <summary>The plates that are dirty when one comes. Some may break on the way.</summary>
public sealed class DishesQuest() : CountedQuest("Kitchen/Dishes", needed: 3)
{
    protected override void FirstFrame()
    {
        foreach (var dish in Scenes.FindAll<CleanableObject>())
            if (!dish.IsCleaned) Listen(dish.onCleaningFinishedEvent, () => Count());
    }
}
