namespace Skeinvale;

/// <summary>Whoever lays things on the hearth, and nothing comes of it, reads how one brews. It lies where all of the hearth is.</summary>
public sealed class BrewingTip : Component
{
    const float Together = 2, Alone = 12, Again = 20;       // seconds for which several wait, or one, and until it is told again
    const float Near = 60;                                  // units: from there one sees the fire, and the book

    public CookingArea fire = null!;

    BodiesInside hearth = null!;

    protected override void Created()
    {
        hearth = BodiesInside.Of(this);
        var patience = Object.Add<Patience>(it => (it.seconds, it.pause, it.counts, it.tell) =
            (() => CountWaiting() > 1 ? Together : Alone, Again, IsAnybodyWaiting,
                () => Tips.Show("LivingRoom_HowToBrew", () => fire.HasMealBegun, place: Transform)));
        Listen(fire.OnCookingFinished, _ => patience.Restart());
    }

    bool IsAnybodyWaiting() => !fire.HasMealBegun && CountWaiting() > 0
        && PlayerManager.Instance?.ClosestPlayer(Transform.Position) is { } player
        && Vector3.Distance(player.Transform.Position, Transform.Position) < Near;

    /// <summary>What one could brew with, and nobody holds.</summary>
    int CountWaiting()
    {
        int count = 0;
        foreach (var body in hearth.Bodies)
            if (body.Object.Get<CookingIngredient>() is { } it && it.IsNotBurnedOrMelted() && !it.GetMovableObject().IsUnderPlayerControl
                && Array.Exists(fire.cookingRecipes, recipe => recipe.ingredientsList.Contains(it.IngredientSO)))
                count++;
        return count;
    }
}
