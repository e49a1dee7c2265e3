namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>Who works here.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        stage.Add(Neighbours.Inkwell(), "Inkwell", new(-97, Board + RowHeight, -26.6f), turn: 90);        // beside his safe's door
        stage.AddWalker(Neighbours.Clip(), 3, new(-49, Desktop, -48), new(-39, Desktop, -47.4f), new(-29, Desktop, -48),
            new(-39, Desktop, -48.4f));
    }
}
