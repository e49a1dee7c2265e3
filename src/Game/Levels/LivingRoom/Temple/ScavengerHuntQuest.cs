namespace Skeinvale;

/// <summary>Shows one of the three signs that tell the couch's code.</summary>
public interface IScavengerHuntHint
{
    /// <summary>1 at the piano, 2 in the aquarium, 3 on the fireplace.</summary>
    int HintStep { get; }
    Signal OnScavengerHuntHintVisible { get; }
    /// <summary>For somebody who found it at an earlier visit, and has to read it again.</summary>
    void ShowAsFound() { }
}

/// <summary>Three signs, a code and a temple, found in any order: the explorer hears of each, and is the first to walk in.</summary>
public sealed class ScavengerHuntQuest : Component
{
    public string questName = "LivingRoom/Temple", scavengerHuntHintsFoundVariableName = "LivingRoom.HintsFound";
    public Transform rudaraTempleTransform = null!;
    public SpecialCouch specialCouch = null!;
    public PlayerZone finishTrigger = null!;
    /// <summary>Seen over the couch while the temple is open and nobody has been there.</summary>
    public SceneObject mark = null!;

    const int Code = 4;     // the step after the signs

    NPC rudara = null!;

    bool IsOver => !SceneController.IsInStory || Quests.Get(questName) == QuestState.Success;

    protected override void FirstFrame()
    {
        rudara = DialogueActor.Find("Rudara")!.GetAbove<NPC>()!;
        foreach (var hint in Scenes.FindAll<IScavengerHuntHint>()) Listen(hint.OnScavengerHuntHintVisible, () => Find(hint.HintStep));
        Listen(specialCouch.OnCorrectCode, () =>
        {
            Find(Code);
            mark.IsActive = !IsOver;
        });
        Listen(finishTrigger.onEntered, Finish);
        Listen(LevelSavingController.Instance!.OnRestored, ShowAsLeft);
    }

    /// <summary>What was found once stays found, also by somebody who left before the end.</summary>
    void ShowAsLeft()
    {
        if (!SceneController.IsInStory) return;
        bool isDone = Quests.Get(questName) == QuestState.Success;
        if (isDone) rudara.Settle(rudaraTempleTransform.Position, rudaraTempleTransform.Rotation);
        foreach (var hint in Scenes.FindAll<IScavengerHuntHint>())
            if (Dialogue.Get<bool>($"LivingRoom.SawSign{hint.HintStep}")) hint.ShowAsFound();
        if (!isDone && Dialogue.Get<int>(scavengerHuntHintsFoundVariableName) != Code) return;
        specialCouch.Initialize(new() { puzzleSolved = true });
        mark.IsActive = !isDone;
    }

    void Find(int step)
    {
        if (IsOver) return;
        // Rudara knows which ones are missing.
        if (step < Code) Dialogue.Set($"LivingRoom.SawSign{step}", true);
        if (step > 1) Quests.Set(questName, QuestState.Active);
        // The mark over her returns only when she has news: once she named the signs, one is looked for after the other.
        bool hasNews = step == Code || !Dialogue.Get<bool>("Rudara.NamedSigns")
            || Enumerable.Range(1, Code - 1).All(static sign => Dialogue.Get<bool>($"LivingRoom.SawSign{sign}"));
        if (hasNews && Quests.Get(questName) == QuestState.Active) Quests.Set(questName, QuestState.Active, entry: 2);
        if (Dialogue.Get<int>(scavengerHuntHintsFoundVariableName) < step) Dialogue.Set(scavengerHuntHintsFoundVariableName, step);
    }

    void Finish()
    {
        if (IsOver) return;
        QuestController.Finish(questName);
        mark.IsActive = false;
        rudara.Settle(rudaraTempleTransform.Position, rudaraTempleTransform.Rotation);
    }
}
