namespace Skeinvale;

/// <summary>Counts deeds of one kind, also from one visit to the next, until enough are done.</summary>
public abstract class CountedQuest(string questName, int needed) : Component
{
    public string questName = questName;

    protected void Count(bool isHeard)
    {
        if (SceneController.Instance is not { IsStoryLevel: true } || Quests.Get(questName) == QuestState.Success) return;
        if (isHeard) Sounds.Play("event:/game/general/cleaning_finished");
        int done = 1;
        while (Quests.Get(questName, done) == QuestState.Success) done++;
        Quests.Set(questName, QuestState.Success, done);
        if (done >= needed) Quests.Set(questName, QuestState.Success);
    }
}

/// <summary>The stains that are wiped off the floor.</summary>
public sealed class CleanFloorQuest() : CountedQuest("Kitchen/CleanFloor", needed: 5)
{
    protected override void FirstFrame()
    {
        foreach (var splat in Scenes.FindAll<Splat>(inactive: true)) Listen(splat.OnSplatCleanedEvent, byFlood => Count(!byFlood));
    }
}

/// <summary>The plants that get water.</summary>
public sealed class WaterPlants() : CountedQuest("Kitchen/WaterPlants", needed: 3)
{
    protected override void FirstFrame()
    {
        foreach (var plant in Scenes.FindAll<KitchenPlant>(inactive: true)) Listen(plant.OnPlantWateredEvent, byFlood => Count(!byFlood));
    }
}

/// <summary>The plates that are dirty when one comes. Some may break on the way.</summary>
public sealed class DishesQuest() : CountedQuest("Kitchen/Dishes", needed: 3)
{
    protected override void FirstFrame()
    {
        foreach (var dish in Scenes.FindAll<CleanableObject>())
            if (!dish.IsCleaned) Listen(dish.onCleaningFinishedEvent, () => Count(isHeard: true));
    }
}
