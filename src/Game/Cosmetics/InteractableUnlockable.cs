namespace Skeinvale;

/// <summary>
/// Something to wear that waits inside another thing until somebody breaks that. To whoever has it already it is only a thing.
/// </summary>
public sealed class InteractableUnlockable : Interactable
{
    /// <summary>Its number in the catalogue.</summary>
    public int item;

    CosmeticItemSo Find => Catalogue.All[item];

    public override bool CanInteract => base.CanInteract && CosmeticItemsController.Instance?.IsItemUnlocked(Find) == false;

    /// <summary>The whole thing is what one can wear.</summary>
    public static InteractableUnlockable Add(SceneObject to, int item, float signHeight, float reach = 1) =>
        Add<InteractableUnlockable>(to, reach, signHeight, it => it.item = item);

    protected override void DrawPrompt(Area card) => DrawFind(card, Find.displayName);

    protected override void Used(SpiderInteraction spider)
    {
        CosmeticItemsController.Instance!.Unlock(Find);
        base.Used(spider);
        Object.GetAbove<MovableObject>()!.DestroySafely();
    }
}
