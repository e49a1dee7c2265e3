namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Grandmother in her chair, and somebody small who is glad that one wakes up at last.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        AwaitDressedUp(stage.Add(Neighbours.Twine(), "Twine", new(14, RugTop + 5.5f, 82), turn: -32).Object);
        // Beside the way that one first walks, not across it: there it flew into the view.
        stage.AddFlyer(Flyers.Pip(), 6, new(5.5f, 5.6f, 78), new(5, 4.4f, 85), new(3.4f, 3.4f, 92), new(8.5f, 4.8f, 85));
    }

    /// <summary>Whoever comes out of the wardrobe near her is admired at once.</summary>
    static void AwaitDressedUp(SceneObject twine)
    {
        const string lesson = "Demo0.3/Tutorial/Customization";
        const float earshot = 30;
        var eyes = twine.Add("eyes");
        eyes.Add<DialogueTrigger>(it => (it.conversation, it.partner, it.condition) = ("Twine", twine, () =>
            Quests.Get(lesson, 1) == QuestState.Success && Quests.Get(lesson) != QuestState.Success
            && PlayerManager.MainPlayer is { } player && Vector3.Distance(player.Transform.Position, twine.Transform.Position) < earshot));
        eyes.Add<TriggerOnGameContinue>();
    }
}
