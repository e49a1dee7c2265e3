namespace Skeinvale;

/// <summary>The way out of a room that is done: on to the next one of the story.</summary>
public sealed class TutorialDone : Component
{
    public LevelData nextLevelEarlyAccess = LevelList.Kitchen;

    const float Soon = 2.5f;        // seconds

    public void LoadSoon() => Run(LoadLater());

    IEnumerator<Wait> LoadLater()
    {
        yield return Wait.Seconds(Soon);
        LoadNextLevel();
    }

    public void LoadNextLevel() => SceneController.Instance?.LoadSpecificStoryLevel(nextLevelEarlyAccess.SceneName);
}
