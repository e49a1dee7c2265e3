namespace Skeinvale;

/// <summary>Tells whoever comes home to new clothes where they are: nobody tall has ever noticed the stall.</summary>
public sealed class TailorNews : Component
{
    public InteractableDialogue tailor = null!;
    public float patience = 4;          // seconds in the hallway

    protected override void FirstFrame()
    {
        if (!SceneController.IsInStory || CosmeticItemsController.Instance is not { HasNews: true } chest) return;
        if (Scenes.Find<QuestMarks>()?.Over(tailor) is { } mark)
        {
            mark.hasNews = () => chest.HasNews;
            Listen(chest.OnNewsSeen, mark.ShowWhileWanted);
        }
        // Once: from then on the mark over the stall is enough.
        Object.Add<Patience>(it => (it.seconds, it.pause, it.counts, it.tell) =
            (() => patience, float.PositiveInfinity, () => chest.HasNews, () => Tips.Show("Hallway_Tailor", () => !chest.HasNews)));
    }
}
