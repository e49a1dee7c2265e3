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
        for (int i = 0; i < players.Contexts.Count; i++)
        {
            var rig = players.Contexts[i].CameraRig;
            if (DistanceOf(rig, position) is not { } distance || distance >= nearest) continue;
            nearest = distance;
            candidate = rig;
        }
        if (candidate == null) return current;
        if (current != candidate && DistanceOf(current, position) is { } now && nearest >= now - handoverMargin) return current;
        return current = candidate;
    }

    static float? DistanceOf(CameraController? rig, Vector3 position) =>
        rig.IsAlive() && rig.MainCamera.IsAlive() ? Vector3.Distance(rig.MainCamera.Transform.Position, position) : null;
}
