namespace Skeinvale;

/// <summary>A task of several parts, each a quest of its own: it is done when all of them are.</summary>
public sealed class JoinedQuest : Component
{
    public string questName = "";
    public string[] parts = [];

    protected override void FirstFrame()
    {
        Listen(Quests.OnChanged, Check);
        Check();
    }

    void Check()
    {
        if (Quests.Get(questName) != QuestState.Success && Array.TrueForAll(parts, static part => Quests.Get(part) == QuestState.Success)) Quests.Set(questName, QuestState.Success);
    }
}
