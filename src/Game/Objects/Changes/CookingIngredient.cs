namespace Skeinvale;

/// <summary>Something to cook with.</summary>
public sealed class CookingIngredient : Component
{
    public CookingIngredientSO ingredientSO = null!;

    public CookingIngredientSO IngredientSO => ingredientSO;

    /// <summary>A meal is being made of it.</summary>
    public bool IsInUse { get; private set; }

    public void SetIsInUse(bool isInUse) => IsInUse = isInUse;

    /// <summary>Still good to cook with.</summary>
    public bool IsNotBurnedOrMelted() =>
        Object.Get<BurnableObject>() is { } burnable ? !burnable.IsBurned : Object.Get<MeltableObject>() is { IsMelted: false };

    public MovableObject GetMovableObject() => Object.Get<MovableObject>()!;
}
