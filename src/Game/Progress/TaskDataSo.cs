namespace Skeinvale;

/// <summary>One thing that the house wants done: the quest that ends it, and what it pays.</summary>
/// <param name="QuestName">Saved, and spoken of in conversations.</param>
/// <param name="CosmeticItemSos">Numbers of the clothes that come with it.</param>
public sealed record TaskDataSo(string QuestName, params int[] CosmeticItemSos)
{
    /// <summary>The key of what the list says.</summary>
    public string Text { get; } = $"Task_{QuestName[(QuestName.LastIndexOf('/') + 1)..]}";
    public int CoinAmount { get; init; } = 30;
    /// <summary>Counts on the profile's card.</summary>
    public bool PartOfTotalQuests { get; init; } = true;
    /// <summary>Nothing in the house can end it yet; the list says so.</summary>
    public bool ComesLater { get; init; }

    public bool IsDone => Quests.Get(QuestName) == QuestState.Success;
}
