namespace Skeinvale;

/// <summary>Takes away what belongs only to the story from a room to play in, and the other way round.</summary>
public sealed class StorySandboxSwitcher : Component
{
    public List<SceneObject> storyModeObjects = [], sandboxModeObjects = [];

    protected override void FirstFrame()
    {
        foreach (var it in SceneController.ShowsStory ? sandboxModeObjects : storyModeObjects) it.Destroy();
    }
}
