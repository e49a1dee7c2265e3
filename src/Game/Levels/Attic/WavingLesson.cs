namespace Skeinvale;

/// <summary>
/// Whoever promised Pip a wave reads how to wave, and is thanked as soon as it is done near him. Whoever promised nothing reads after
/// each talk where the way leads on: grandmother says it once, and they may have skipped that.
/// </summary>
public sealed class WavingLesson : Component
{
    const string Task = UnaskedDeeds.Waved;

    public DialogueTrigger thanks = null!;

    static bool HasWaved => Quests.Get(Task, 1) == QuestState.Success;

    protected override void FirstFrame()
    {
        Listen(Quests.OnChanged, () =>
        {
            if (HasWaved && Quests.Get(Task) == QuestState.Active) Run(Thank());
        });
        if (GameController.Instance is not { } game) return;
        Listen(game.OnGameStateChanged, state =>
        {
            if (state != GameController.GameState.Playing || game.LastState != GameController.GameState.Dialogue) return;
            if (Quests.Get(Task) == QuestState.Active && !HasWaved) Tips.Show("Attic_Wave", static () => HasWaved);
            else if (Quests.Get(UnaskedDeeds.Dressed) != QuestState.Active) Tips.Show("Attic_Yarn");
        });
    }

    IEnumerator<Wait> Thank()
    {
        while (PlayerManager.MainPlayer is { emotes.IsPerforming: true }) yield return Wait.Frame;
        thanks.Use();
    }
}
