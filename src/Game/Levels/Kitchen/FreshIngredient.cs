namespace Skeinvale;

/// <summary>Eggs break and bacon burns: until its meal is made, another one then lies where the first one lay.</summary>
public sealed class FreshIngredient : Component
{
    const float Look = 3;           // seconds between two looks

    public Template<RigidBody> template = null!;
    public string first = "";       // the first one's name
    public string quest = "";

    protected override void FirstFrame()
    {
        if (SceneController.ShowsStory) Run(Watch(Scenes.FindNamed(first)!.Get<CookingIngredient>()!));
    }

    IEnumerator<Wait> Watch(CookingIngredient it)
    {
        var place = it.Transform.Position;
        while (true)
        {
            yield return Wait.Seconds(Look);
            if (Quests.Get(quest) == QuestState.Success) yield break;
            if (!it.IsAlive() || !it.IsNotBurnedOrMelted()) it = template.Spawn(at: place).Object.Get<CookingIngredient>()!;
        }
    }
}
