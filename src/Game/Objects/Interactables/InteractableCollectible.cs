namespace Skeinvale;

/// <summary>A find to take along, even if threads hang on it.</summary>
public sealed class InteractableCollectible : Interactable
{
    public SceneObject item = null!;

    /// <summary>The whole thing is the find.</summary>
    public static InteractableCollectible Add(SceneObject to, float signHeight, float reach = 1) => Add<InteractableCollectible>(to, reach, signHeight, it => it.item = to);

    public void CollectItem()
    {
        SetCanInteract(false);
        PlayerManager.ReleaseWebTargetingObject(item, playAnimation: true);
        if (item.Get<MovableObject>() is { } loose) loose.DestroySafely();
        else item.Destroy();
    }

    public static void ShowCollectNotification() => Sounds.Play("event:/game/general/quest_accepted");
}
