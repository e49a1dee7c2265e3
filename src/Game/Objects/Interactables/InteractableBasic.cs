namespace Skeinvale;

/// <summary>A thing to use: a bell to ring, a flask to drink from.</summary>
public sealed class InteractableBasic : Interactable
{
    /// <summary>Who used it last.</summary>
    public SpiderInteraction? Interactor { get; private set; }

    /// <param name="signHeight">Units above the thing's origin.</param>
    public static InteractableBasic Add(SceneObject to, float signHeight, float reach = 1) => Add<InteractableBasic>(to, reach, signHeight);

    protected override void Used(SpiderInteraction spider)
    {
        Interactor = spider;
        base.Used(spider);
    }
}
