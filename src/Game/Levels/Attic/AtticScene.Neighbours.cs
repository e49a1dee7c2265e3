namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Grandmother in her chair, and somebody small who is glad that one wakes up at last.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        stage.Add(Neighbours.Twine(), "Twine", new(14, RugTop + 5.5f, 82), turn: -32);
        stage.AddFlyer(Flyers.Pip(), 6, new(-3, 7, 84), new(4, 8.6f, 78), new(8, 7.4f, 88), new(2, 9, 95), new(-7, 7.6f, 92));
    }
}
