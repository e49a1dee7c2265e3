namespace Skeinvale;

/// <summary>What a find is.</summary>
/// <param name="displayName">The key of its name.</param>
public sealed record CollectibleSO(string displayName);

/// <summary>A find to take along, even if threads hang on it.</summary>
public sealed class InteractableCollectible : Interactable
{
    public SceneObject item = null!;
    /// <summary>Its sign tells what it is, if it has a name.</summary>
    public CollectibleSO? collectibleSO;

    /// <summary>The whole thing is the find.</summary>
    public static InteractableCollectible Add(SceneObject to, float signHeight, float reach = 1) =>
        Add<InteractableCollectible>(to, reach, signHeight, it => it.item = to);

    protected override void DrawPrompt(Area card)
    {
        if (collectibleSO is { } find) DrawFind(card, find.displayName);
        else base.DrawPrompt(card);
    }

    public void CollectItem()
    {
        SetCanInteract(false);
        WebTools.ReleaseWebTargetingObject(item, playAnimation: true);
        if (item.Get<MovableObject>() is { } loose) loose.DestroySafely();
        else item.Destroy();
    }

    public static void ShowCollectNotification() => Sounds.Play("event:/game/general/quest_accepted");
}
