namespace Skeinvale.Engine;

/// <summary>The quest log. A quest stands at a state, and so does each of its entries, numbered from 1.</summary>
public static class Quests
{
    static QuestLog Log => DialogueService.Current.Quests;

    /// <param name="entry">0 = the quest itself.</param>
    public static QuestState Get(string quest, int entry = 0) => Log.Get(quest, entry);
    public static void Set(string quest, QuestState state, int entry = 0) => Log.Set(quest, state, entry);

    /// <summary>All quests in the order of the log.</summary>
    public static IReadOnlyList<string> Names => Log.Names;

    /// <summary>Raised at most once a frame, after its changes.</summary>
    public static Signal OnChanged => Log.OnChanged;
    /// <summary>Raises it this frame also when nothing changed.</summary>
    public static void Announce() => Log.Announce();
}
