namespace Skeinvale;

// What is being made of the ingredients that lie in it together.
public sealed partial class CookingArea
{
    sealed class CookingOperation(CookingRecipeSO recipe, List<CookingIngredient> ingredients)
    {
        public readonly CookingRecipeSO CookingRecipe = recipe;
        public readonly List<CookingIngredient> Ingredients = ingredients;
        public float cookingTime;

        public void Release()
        {
            foreach (var ingredient in Ingredients) ingredient.SetIsInUse(false);
        }
    }

    readonly List<CookingOperation> cookingOperations = [];

    /// <summary>Every recipe that finds all its kinds among the free ingredients takes those.</summary>
    void BeginRecipes()
    {
        foreach (var recipe in cookingRecipes)
        {
            var kinds = recipe.ingredientsList;
            var taken = cookingIngredients.FindAll(it => it.IsAlive() && !it.IsInUse && kinds.Contains(it.IngredientSO));
            if (kinds.Count == 0 || !kinds.TrueForAll(kind => taken.Exists(it => it.IngredientSO == kind))) continue;
            foreach (var ingredient in taken) ingredient.SetIsInUse(true);
            cookingOperations.Add(new CookingOperation(recipe, taken));
        }
    }

    void Remove(CookingIngredient ingredient)
    {
        for (int i = cookingOperations.Count - 1; i >= 0; i--)
            if (cookingOperations[i].Ingredients.Contains(ingredient)) GiveUp(i);
        ingredient.SetIsInUse(false);
        if (cookingIngredients.Remove(ingredient)) OnCookingIngredientRemoved.Raise(cookingIngredients.Count);
        BeginRecipes();     // its partners may do for something else
    }

    void GiveUp(int operation)
    {
        cookingOperations[operation].Release();
        cookingOperations.RemoveAt(operation);
    }

    void Cook(float seconds)
    {
        for (int i = cookingOperations.Count - 1; i >= 0; i--)
        {
            var operation = cookingOperations[i];
            if (operation.Ingredients.Exists(static it => !it.IsAlive()))
            {
                GiveUp(i);
                cookingIngredients.RemoveAll(static it => !it.IsAlive());
            }
            else if ((operation.cookingTime += seconds) >= operation.CookingRecipe.cookingDuration)
            {
                cookingOperations.RemoveAt(i);
                Finish(operation);
            }
        }
    }

    void Finish(CookingOperation operation)
    {
        var recipe = operation.CookingRecipe;
        var place = operation.Ingredients[^1].Transform.Position;
        if (recipe.spawnAmount > 0 || recipe.destroyIngredientAfterCooking)
        {
            foreach (var ingredient in operation.Ingredients)
            {
                cookingIngredients.Remove(ingredient);
                ingredient.GetMovableObject().DestroySafely();
            }
            for (int i = 0; i < recipe.spawnAmount; i++) Serve(recipe, place);
            if (recipe.cookingFinishedSound.Path is { } sound) Sounds.Play(sound, place);
        }
        recipe.cookingFinishedEffect?.Fly(place);
        if (recipe.questToFinish != "" && SceneController.Instance is { IsStoryLevel: true }) Quests.Set(recipe.questToFinish, QuestState.Success);
        OnCookingFinished.Raise(recipe);
        AchievementEvents.RecipeCooked(recipe);
    }

    static void Serve(CookingRecipeSO recipe, Vector3 place)
    {
        if (recipe.cookingResult.Length == 0) return;
        var result = recipe.cookingResult[Chance.Index(recipe.cookingResult.Length)];
        if (SpawnableObjects.Spawn(result, place)?.Get<RigidBody>() is not { } meal) return;
        var up = Vector3.Normalize(new Vector3(Chance.Range(-1, 1), 1, Chance.Range(-1, 1)));
        meal.Push(up * recipe.popForce, PushKind.VelocityChange);
        meal.Twist(up * recipe.popTorque, PushKind.VelocityChange);
    }
}
