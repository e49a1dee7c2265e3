namespace Skeinvale;

/// <summary>Holds the first scene until every sound is made, then goes on to the next.</summary>
public sealed class AudioReadyCheck : Component
{
    public LevelData? sceneToLoadWhenReady, sceneToLoadAndroid, sceneToLoadIos;

    protected override void FirstFrame() => Run(GoOnWhenReady());

    IEnumerator<Wait> GoOnWhenReady()
    {
        while (!Sounds.AreBanksReady) yield return Wait.Frame;
        if ((sceneToLoadAndroid ?? sceneToLoadWhenReady) is { } next) SceneController.Instance?.LoadScene(next.SceneName);
    }
}
