namespace Skeinvale;

/// <summary>For whoever tests the game: pressed often enough, it opens the rooms of the story in this profile.</summary>
public sealed class DevButton : Component
{
    const int PressesToUnlock = 12;

    int counter;

    protected override void Enabled() => counter = 0;

    public void IncreaseCounter()
    {
        Log.Info($"DevButton: {++counter}");
        if (counter != PressesToUnlock || ProfileController.Instance is not { } profile) return;
        profile.UnlockKitchen();
        profile.UnlockOffice();
        profile.UnlockKidsRoom();
        profile.UnlockLivingRoom();
        SceneController.Instance?.SetStoryLevelName(LevelList.Hub.SceneName);
    }
}
