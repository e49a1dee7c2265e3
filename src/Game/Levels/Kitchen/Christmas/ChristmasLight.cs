namespace Skeinvale;

/// <summary>Lights and a tree, in other colours as soon as ghosts are about.</summary>
public sealed class ChristmasLight : Component
{
    /// <summary>Waits hidden: made only when it is needed, it would be late.</summary>
    public SceneObject halloween = null!;

    protected override void FirstFrame()
    {
        if (KitchenHalloweenController.Instance is not { } night) return;
        Listen(night.OnActivateHalloweenEffects, Haunt);
        if (night.HalloweenObjectsAreActive) Haunt();
    }

    void Haunt() => (Object.Get<MeshRenderer>()!.IsEnabled, halloween.IsActive) = (false, true);
}
