namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Grandmother in her chair, and somebody small who is glad that one wakes up at last.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        stage.Add(Neighbours.Twine(), "Twine", new(14, RugTop + 5.5f, 82), turn: -32);
        // Beside the way that one first walks, not across it: there it flew into the view.
        stage.AddFlyer(Flyers.Pip(), 6, new(5.5f, 5.6f, 78), new(5, 4.4f, 85), new(3.4f, 3.4f, 92), new(8.5f, 4.8f, 85));
    }
}
