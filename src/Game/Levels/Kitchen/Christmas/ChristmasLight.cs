namespace Skeinvale;

/// <summary>Lights and a tree, in other colours as soon as ghosts are about.</summary>
public sealed class ChristmasLight : Component
{
    public Model halloween = null!;

    protected override void FirstFrame()
    {
        if (KitchenHalloweenController.Instance is not { } night) return;
        Listen(night.OnActivateHalloweenEffects, Haunt);
        if (night.HalloweenObjectsAreActive) Haunt();
    }

    void Haunt() => Object.Get<MeshRenderer>()!.Model = halloween;
}
