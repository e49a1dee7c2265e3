namespace Skeinvale;

/// <summary>Leads the story on to another room.</summary>
public sealed class TutorialDone : Component
{
    public LevelData nextLevelEarlyAccess = LevelList.Hub;

    public void LoadNextLevel() => SceneController.Instance?.LoadSpecificStoryLevel(nextLevelEarlyAccess.SceneName);
}
