namespace Skeinvale;

// Questions to the web tools of all players.
public sealed partial class PlayerManager
{
    public static void ReleaseWebTargetingObject(SceneObject thing, bool playAnimation)
    {
        if (Instance is not { } players) return;
        foreach (var context in players.contexts) context.Builder?.ReleaseWebTargetingObject(thing, playAnimation);
    }

    public static void ResetModeAnchoredToObject(SceneObject thing)
    {
        if (Instance is not { } players) return;
        foreach (var context in players.contexts) context.Builder?.ResetModeAnchoredToObject(thing);
    }
}
