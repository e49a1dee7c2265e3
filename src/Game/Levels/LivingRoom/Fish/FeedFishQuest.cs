namespace Skeinvale;

/// <summary>Counts what fish were fed, whichever and with whatever. Shroomps would eat all day.</summary>
public sealed class FeedFishQuest() : CountedQuest("LivingRoom/FeedFish", needed: 5)
{
    readonly List<Fish> fishList = [];

    protected override void FirstFrame()
    {
        foreach (var fish in Scenes.FindAll<Fish>()) AddFishToList(fish);
    }

    /// <summary>For one that came later.</summary>
    public void AddFishToList(Fish fish)
    {
        if (fishList.Contains(fish)) return;
        fishList.Add(fish);
        Listen(fish.OnFishFed, () => Count());
    }
}
