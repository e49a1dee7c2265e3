using System.Globalization;

namespace Skeinvale;

/// <summary>One thing that the house wants done: the quest that ends it, and what it pays.</summary>
/// <param name="QuestName">Saved, and spoken of in conversations.</param>
/// <param name="CosmeticItemSos">Numbers of the clothes that come with it.</param>
public sealed record TaskDataSo(string QuestName, params int[] CosmeticItemSos)
{
    /// <summary>The key of what the list says.</summary>
    public string Text { get; } = $"Task_{QuestName[(QuestName.LastIndexOf('/') + 1)..]}";
    /// <summary>The actor who wishes for it, and wears a mark until that is said. Nobody: the room itself shows it.</summary>
    public string AskedBy { get; init; } = "";
    /// <summary>The quest that must be done before the actor speaks of this one. Empty: the next talk may bring it.</summary>
    public string AskedAfter { get; init; } = "";
    public int CoinAmount { get; init; } = 30;
    /// <summary>Counts on the profile's card.</summary>
    public bool PartOfTotalQuests { get; init; } = true;
    /// <summary>Entries of its quest that are done one by one; the list counts them.</summary>
    public int Steps { get; init; }

    public int StepsDone
    {
        get
        {
            int done = 0;
            for (int i = 1; i <= Steps; i++)
                if (Quests.Get(QuestName, i) == QuestState.Success) done++;
            return done;
        }
    }

    /// <summary>As "1/5".</summary>
    public string Count => string.Create(CultureInfo.InvariantCulture, $"{(IsDone ? Steps : StepsDone)}/{Steps}");

    public bool IsDone => Quests.Get(QuestName) == QuestState.Success;
}
