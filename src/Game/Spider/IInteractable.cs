namespace Skeinvale;

/// <summary>
/// Can be used or talked to by a player who comes near. Its object has a trigger on the layer <see cref="GameLayers.Interaction"/>;
/// <see cref="SpiderInteraction"/> finds it there and tells it who is near and whose choice it is.
/// </summary>
public interface IInteractable
{
    SceneObject Object { get; }
    /// <summary>From here on it counts how near a player is.</summary>
    Vector3 Position => Object.Transform.Position;
    bool CanInteract { get; }
    /// <summary>It has been waiting for a player: of two about as near, it comes first.</summary>
    bool IsWaiting => false;
    /// <summary>Whether the touch screen offers a button for it.</summary>
    bool ShowInteractButton => true;

    void OnPlayerEnter(SpiderInteraction spider) { }
    void ShowInteractionPrompt(SpiderInteraction spider, bool show) { }
    void HideInteractionPrompt() { }
    void OnInteract(SpiderInteraction spider);
    /// <summary>A player pressed for it, though it can't be used now.</summary>
    void OnAskedInVain() { }
}
