namespace Skeinvale;

/// <summary>The way out of a room that is done: on to the next one of the story.</summary>
public sealed class TutorialDone : Component
{
    public LevelData nextLevelEarlyAccess = LevelList.Kitchen;

    public void LoadNextLevel() => SceneController.Instance?.LoadSpecificStoryLevel(nextLevelEarlyAccess.SceneName);
}
