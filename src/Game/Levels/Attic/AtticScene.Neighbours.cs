namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Grandmother in her chair, and somebody small who is glad that one wakes up at last.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        stage.Add(Neighbours.Twine(), "Twine", new(14, RugTop + 5.5f, 82), turn: -32);
        stage.AddFlyer(Flyers.Pip(), 6, new(-3, 4.6f, 84), new(4, 5.6f, 78), new(8, 4.8f, 88), new(2, 6.4f, 96), new(-7, 5, 92));
    }
}
