namespace Skeinvale;

/// <summary>Gets hot, then burns, and can be washed clean of it: from 0, untouched, to 1, charred.</summary>
public interface IBurnable
{
    float BurnAmount { get; }
    bool IsBurned { get; }
    Signal<float> BurnAmountChanged { get; }
    void AddBurnAmount(float heat);
    void RemoveBurnAmount(float cooling);
    void SetBurnAmount(float amount);
}

/// <summary>Does something when a drop of water bursts on it.</summary>
public interface IAffectedByWater
{
    void TouchedByWater() { }
}

/// <summary>Waits for water and shows when it got some.</summary>
public interface IThirsty
{
    /// <summary>False: it needs none, or not yet.</summary>
    bool WaterPlant(bool wateredByKitchenWater);
}

/// <summary>Stands fast until something explodes beside it.</summary>
public interface IExplosionReactable
{
    void ReactToExplosion(Vector3 center, float force, float radius);
}

/// <summary>A neighbour who may come along with the player.</summary>
public interface INPC
{
    bool IsFollowing { get; }
    void StartFollowing();
    void StopFollowing();
}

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
}

/// <summary>Can break into pieces that go on without it.</summary>
public interface IHasPieces
{
    Signal OnBreak { get; }
    /// <summary>The pieces leave it, without a sound or a push.</summary>
    void FreeBrokenPieces();
}
