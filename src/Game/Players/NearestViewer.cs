namespace Skeinvale;

/// <summary>Picks the player's camera nearest to a place, and does not flicker between two that are as near.</summary>
public sealed class NearestViewer(float handoverMargin)
{
    CameraController? current;

    public CameraController? Resolve(Vector3 position)
    {
        if (PlayerManager.Instance is not { } players) return null;
        CameraController? candidate = null;
        float nearest = float.MaxValue;
        foreach (var context in players.Contexts)
        {
            if (DistanceOf(context.CameraRig, position) is not { } distance || distance >= nearest) continue;
            nearest = distance;
            candidate = context.CameraRig;
        }
        if (candidate == null) return current;
        if (current != candidate && DistanceOf(current, position) is { } now && nearest >= now - handoverMargin) return current;
        return current = candidate;
    }

    static float? DistanceOf(CameraController? rig, Vector3 position) =>
        rig.IsAlive() && rig.MainCamera.IsAlive() ? Vector3.Distance(rig.MainCamera.Transform.Position, position) : null;
}
