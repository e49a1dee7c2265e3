namespace Skeinvale;

/// <summary>Something a player can use: it shows a sign with the button, and then does what its scene wired to it.</summary>
public abstract class Interactable : Component, IInteractable
{
    public bool canInteract = true;
    public RoomSign interactionPrompt = null!;

    public readonly Signal onInteractEvent = new();
    /// <summary>Somebody sees its sign: they may use it in a moment.</summary>
    public readonly Signal onOfferEvent = new();

    public virtual bool CanInteract => canInteract;
    public bool IsWaiting { get; set; }
    /// <summary>Who used it last.</summary>
    public PlayerContext? UsedBy { get; private set; }

    /// <summary>Whatever can't be used shows no sign, also when it was just being shown.</summary>
    public void SetCanInteract(bool can)
    {
        canInteract = can;
        if (!can) HideInteractionPrompt();
    }

    /// <summary>Who saw its sign last.</summary>
    protected SpiderInteraction? LastOffered { get; private set; }

    public void ShowInteractionPrompt(SpiderInteraction spider, bool show)
    {
        bool shows = show && CanInteract;
        if (shows) LastOffered = spider;
        interactionPrompt.Show(shows, spider.Movement.OwnerContext);
        if (shows) onOfferEvent.Raise();
    }

    public void HideInteractionPrompt() => interactionPrompt.Show(false);

    public void OnInteract(SpiderInteraction spider)
    {
        if (!CanInteract) return;
        HideInteractionPrompt();
        UsedBy = spider.Movement.OwnerContext;
        Used(spider);
    }

    public virtual void OnAskedInVain() { }

    protected virtual void Used(SpiderInteraction spider) => onInteractEvent.Raise();

    /// <summary>Puts it on an object, within reach of players who come this near.</summary>
    /// <param name="signHeight">Units above the object's middle.</param>
    protected static T Add<T>(SceneObject to, float reach, float signHeight, Action<T>? set = null) where T : Interactable, new()
    {
        var place = to.Add("interaction");
        place.Layer = GameLayers.Interaction;
        place.Add<SphereCollider>(sphere => (sphere.IsTrigger, sphere.Radius) = (true, reach));
        return place.Add<T>(it =>
        {
            set?.Invoke(it);
            it.interactionPrompt = RoomSign.Add(place, signHeight, it.DrawPrompt);
        });
    }

    /// <summary>The button of the device in the player's hands.</summary>
    protected virtual void DrawPrompt(Area card) => DrawButton(card);

    /// <summary>What one would have, and the button.</summary>
    protected static void DrawFind(Area card, string name)
    {
        var (plate, label) = card.AddPlate(height: 60, margin: 28, letters: 34);
        (plate.Box, label.Key, label.Color) = (Theme.Current.RowStyle with { Radius = 30 }, name, Theme.Current.Ink);
        DrawButton(card);
    }

    protected static void DrawButton(Area card) => DrawButton(card, PlayerActions.Shared.interact);

    internal static void DrawButton(Area card, InputAction action)
    {
        var button = card.AddText(Glyphs.Style(action), 52, FontWeight.Heavy);
        (button.Area.Size, button.FitsText, button.Outline) = (new Vector2(10, 64), true, 7);
    }
}
