namespace Skeinvale;

/// <summary>Whoever left on the way begins where they had got to, with all they had learned: for a small child it is a long one.</summary>
public sealed class WayBegun : Component
{
    /// <summary>Each task's end, from the beginning of the way on.</summary>
    public (string Task, Transform Place)[] reached = [];

    const string LastTask = "Tutorial/WayOut";

    protected override void FirstFrame() => Listen(SceneController.OnSceneLoaded, GoOn);

    void GoOn()
    {
        if (QuestController.IsDone(LastTask)) return;
        var place = Array.FindLast(reached, static it => QuestController.IsDone(it.Task)).Place;
        if (place == null) return;
        foreach (var station in Scenes.FindAll<Station>())
            if (station.Transform.Position.Z > place.Position.Z) station.Grant();
        foreach (var player in PlayerManager.Instance!.Contexts)
        {
            player.Player?.Respawn(place);
            player.CameraRig?.OnRespawn();
        }
    }
}
