namespace Skeinvale.Engine;

/// <summary>Where every quest and each of its entries stands.</summary>
internal sealed class QuestLog
{
    readonly Dictionary<string, List<QuestState>> states = [];
    readonly List<string> names = [];
    bool isToTell;

    public readonly Signal OnChanged = new();
    /// <summary>Since the change was last told of.</summary>
    public bool IsChanged { get; set; }
    public IReadOnlyList<string> Names => names;
    public IReadOnlyList<QuestState> StatesOf(string quest) => states[quest];

    public QuestState Get(string quest, int entry) =>
        states.TryGetValue(quest, out var all) && entry >= 0 && entry < all.Count ? all[entry] : QuestState.Unassigned;

    public void Set(string quest, QuestState state, int entry)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(entry);
        var all = Add(quest, entry);
        if (all[entry] == state) return;
        all[entry] = state;
        IsChanged = true;
        Announce();
    }

    /// <summary>Makes a quest known, with this many entries.</summary>
    public List<QuestState> Add(string quest, int entries)
    {
        if (!states.TryGetValue(quest, out var all))
        {
            states[quest] = all = [];
            names.Add(quest);
        }
        while (all.Count <= entries) all.Add(QuestState.Unassigned);
        return all;
    }

    public void Clear()
    {
        foreach (var all in states.Values) all.Clear();
    }

    public void Announce() => isToTell = true;

    public void Tell()
    {
        if (!isToTell) return;
        isToTell = false;
        OnChanged.Raise();
    }
}
