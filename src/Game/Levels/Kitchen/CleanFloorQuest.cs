namespace Skeinvale;

/// <summary>Counts the stains that are wiped off the floor, also from one visit to the next, until enough are.</summary>
public sealed class CleanFloorQuest : Component
{
    public string questName = "Kitchen/CleanFloor";
    public int splatsToClean = 5;

    protected override void FirstFrame()
    {
        foreach (var splat in Scenes.FindAll<Splat>(inactive: true)) Listen(splat.OnSplatCleanedEvent, Count);
    }

    void Count(bool cleanedByKitchenWater)
    {
        if (SceneController.Instance is not { IsStoryLevel: true } || Quests.Get(questName) == QuestState.Success) return;
        if (!cleanedByKitchenWater) Sounds.Play("event:/game/general/cleaning_finished");
        int cleaned = 1;
        while (Quests.Get(questName, cleaned) == QuestState.Success) cleaned++;
        Quests.Set(questName, QuestState.Success, cleaned);
        if (cleaned >= splatsToClean) Quests.Set(questName, QuestState.Success);
    }
}
