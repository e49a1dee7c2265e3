namespace Skeinvale;

/// <summary>Questions to the web tools of all players, and what all of them do at once.</summary>
public static class WebTools
{
    public static void ReleaseWebTargetingObject(SceneObject thing, bool playAnimation)
    {
        if (PlayerManager.Instance is not { } players) return;
        foreach (var context in players.Contexts) context.Builder?.ReleaseWebTargetingObject(thing, playAnimation);
    }

    public static void ResetModeAnchoredToObject(SceneObject thing)
    {
        if (PlayerManager.Instance is not { } players) return;
        foreach (var context in players.Contexts) context.Builder?.ResetModeAnchoredToObject(thing);
    }

    public static void KeepHold(WebThread line, WebThread half)
    {
        if (PlayerManager.Instance is not { } players) return;
        foreach (var context in players.Contexts) context.Builder?.KeepHold(line, half);
    }

    /// <summary>Whoever fetches this keeps it on the thread. False when nobody does.</summary>
    public static bool TieWhoFetches(MovableObject thing)
    {
        if (PlayerManager.Instance is not { } players) return false;
        bool isTied = false;
        foreach (var context in players.Contexts)
        {
            if (context.Builder is not { } web || web.Fetched != thing) continue;
            web.TieLine();
            isTied = true;
        }
        return isTied;
    }

    /// <summary>The joint that this is, or that of the player whose spider it is.</summary>
    public static WebJoint? WebJointOn(SceneObject it) =>
        it.GetAbove<WebJoint>()
        ?? (it.Get<BodyMovement>() is { IsPlayer: true } spider ? PlayerManager.Instance?.GetContext(spider)?.Builder?.PlayerWebJoint : null);

    public static bool IsAnyPlayerWebJoint(WebJoint joint)
    {
        if (PlayerManager.Instance is not { } players) return false;
        foreach (var context in players.Contexts)
            if (context.Builder?.PlayerWebJoint == joint) return true;
        return false;
    }

    public static bool IsAnyReticleJoint(WebJoint joint)
    {
        if (PlayerManager.Instance is not { } players) return false;
        foreach (var context in players.Contexts)
            if (context.Builder?.IsReticleJoint(joint) == true) return true;
        return false;
    }

    public static bool IsAnyPlayerHangingFrom(WebThread thread) =>
        IsAnyPlayerWebJoint(thread.WebJoints[0]) || IsAnyPlayerWebJoint(thread.WebJoints[1]);

    /// <summary>This player hangs from it and nobody else does.</summary>
    public static bool IsOnlyPlayerHangingFrom(WebThread thread, int playerId)
    {
        if (PlayerManager.Instance is not { } players) return false;
        bool does = false;
        foreach (var context in players.Contexts)
        {
            if (context.Builder?.PlayerWebJoint is not { } own || !thread.EndsAt(own)) continue;
            if (context.PlayerId != playerId) return false;
            does = true;
        }
        return does;
    }
}
