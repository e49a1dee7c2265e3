namespace Skeinvale;

/// <summary>Counts the flies that hang in webs. One that is set free is one less.</summary>
public sealed class CatchFliesQuest() : CountedQuest("LivingRoom/CatchFlies", needed: 5)
{
    protected override void FirstFrame()
    {
        foreach (var fly in Scenes.FindAll<Fly>())
        {
            Listen(fly.OnFlyCaught, Caught);
            Listen(fly.OnFlyReleased, () => TakeBack("event:/game/general/quest_progress_decrement"));
        }
    }

    /// <summary>Only when none is missing do players learn how to let them go.</summary>
    void Caught()
    {
        bool wasDone = QuestController.IsDone(questName);
        Count();
        if (!wasDone && QuestController.IsDone(questName)) WebTools.TellHowToPutDown();
    }
}
