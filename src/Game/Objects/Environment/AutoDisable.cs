namespace Skeinvale;

/// <summary>Switches distant scenery off while every player is far away.</summary>
public sealed class AutoDisable : Component, IFrame
{
    public float disableDistanceMobile = 100;
    public List<SceneObject> objectsToDisable = [];
    public List<Component> componentsToDisable = [];
    public bool isEnabled;

    protected override void FirstFrame() => EnableComponents();

    public void Frame()
    {
        if (PlayerManager.Instance?.ClosestPlayer(Transform.Position) is not { } player) return;
        float square = Vector3.DistanceSquared(player.Transform.Position, Transform.Position);
        float limit = disableDistanceMobile * disableDistanceMobile;
        if (isEnabled ? square <= limit : square >= limit) return;
        isEnabled = !isEnabled;
        EnableComponents();
    }

    void EnableComponents()
    {
        foreach (var component in componentsToDisable) component.IsEnabled = isEnabled;
        foreach (var it in objectsToDisable) it.IsActive = isEnabled;
    }
}
