namespace Skeinvale;

// What was said and done in the story: the conversations keep all of it as one text.
public static partial class SaveController
{
    const string StoryState = "DialogueSystemSaveData";

    static readonly PerRun<Signal> onDialogueSystemSaveDataLoaded = new(static () => new Signal());

    public static Signal OnDialogueSystemSaveDataLoaded => onDialogueSystemSaveDataLoaded.Value;

    public static void SaveDialogueSystemData() => Save(StoryState, Dialogue.State, SaveData.Game);

    public static void LoadDialogueSystemData()
    {
        Dialogue.State = Load(StoryState, "", SaveData.Game);
        OnDialogueSystemSaveDataLoaded.Raise();
    }

    public static void ResetDialogueSystemData() => Dialogue.Reset();
}
