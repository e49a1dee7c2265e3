namespace Skeinvale;

/// <summary>A thing to use: a bell to ring, a flask to drink from.</summary>
public sealed class InteractableBasic : Interactable
{
    /// <summary>Who used it last.</summary>
    public SpiderInteraction? Interactor { get; private set; }

    string? says;

    /// <param name="signHeight">Units above the thing's origin.</param>
    /// <param name="says">The key of what its sign says beside the button; nothing where the thing itself tells it.</param>
    public static InteractableBasic Add(SceneObject to, float signHeight, float reach = 1, string? says = null) =>
        Add<InteractableBasic>(to, reach, signHeight, it => it.says = says);

    protected override void DrawPrompt(Area card)
    {
        if (says != null) DrawFind(card, says);
        else base.DrawPrompt(card);
    }

    protected override void Used(SpiderInteraction spider)
    {
        Interactor = spider;
        base.Used(spider);
    }
}
