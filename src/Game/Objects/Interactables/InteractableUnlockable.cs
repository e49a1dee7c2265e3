namespace Skeinvale;

/// <summary>Something to wear that waits inside another thing, until somebody opens that.</summary>
public sealed class InteractableUnlockable : Interactable
{
    public static InteractableUnlockable Add(SceneObject to, float signHeight, float reach = 1) => Add<InteractableUnlockable>(to, reach, signHeight);
}
