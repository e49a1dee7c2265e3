namespace Skeinvale;

/// <summary>One thing to order.</summary>
/// <param name="Name">Saved under it once it is unlocked, so it is for ever.</param>
/// <param name="Price">In pretend dollars.</param>
/// <param name="MaxAmount">In one order.</param>
/// <param name="InStock">So many may lie about in the room. Not more than the room keeps, or it would never be sold out.</param>
/// <param name="SpawnInterval">Seconds after each piece.</param>
public sealed record TabletShopItemSo(string Name, SpawnableObjectType Kind, float Price, int MaxAmount = 5, int InStock = 6,
    float SpawnInterval = 1);

/// <summary>What the tablet sells: toys, supper and all for the fish from the start, and what one has brewed with.</summary>
public static class ToyShop
{
    public static readonly TabletShopItemSo[] FromTheStart =
    [
        new("RubberDuck", SpawnableObjectType.RubberDuck, 2.99f),
        new("FirewoodLog", SpawnableObjectType.FirewoodLogFull, 4.5f, InStock: 8),
        new("Pizza", SpawnableObjectType.PizzaWhole, 12.5f),
        new("Chips", SpawnableObjectType.BagOfChips, 1.99f),
        new("Chocolate", SpawnableObjectType.ChocolateBarFull, 2.49f),
        new("ToyCar", SpawnableObjectType.ToyCarSedan3d, 24.99f),
        new("Biscuit", SpawnableObjectType.ChocoCookie, 1.5f),
        new("Boomerang", SpawnableObjectType.Boomerang3d, 7.99f),
        new("Banana", SpawnableObjectType.Banana, 0.79f),
        new("Goldfish", SpawnableObjectType.Goldfish, 9.99f, MaxAmount: 2, InStock: 4),
        .. Enum.GetValues<FishFoodType>()
            .Select(static food => new TabletShopItemSo($"FishFood{food}",
                SpawnableObjectType.FishFoodDefault + (int)food,
                food == FishFoodType.Default ? 0.49f : 1.99f, InStock: 5, SpawnInterval: 0.4f)),
    ];

    /// <summary>For whoever has been weightless.</summary>
    public static readonly TabletShopItemSo Rocket = new("Rocket", SpawnableObjectType.Rocket3d, 49.99f);

    static readonly (CookingIngredientSO Ingredient, TabletShopItemSo Item)[] ofIngredient =
    [
        (Recipes.Moss, new("Moss", SpawnableObjectType.AncientPotionMoss, 0.99f)),
        (Recipes.Flower, new("Flower", SpawnableObjectType.AncientPotionFlower, 2.29f)),
        (Recipes.Charcoal, new("Charcoal", SpawnableObjectType.AncientPotionCharcoal, 1.29f)),
        (Recipes.Shell, new("Shell", SpawnableObjectType.AncientPotionShell, 5.49f)),
        (Recipes.DustBunny, new("DustBunny", SpawnableObjectType.AncientPotionDustBunny, 3.99f)),
    ];

    public static readonly TabletShopItemSo[] Unlockable = [.. ofIngredient.Select(static it => it.Item), Rocket];

    public static TabletShopItemSo? Of(CookingIngredientSO ingredient)
    {
        foreach (var (known, item) in ofIngredient)
            if (known == ingredient) return item;
        return null;
    }
}
