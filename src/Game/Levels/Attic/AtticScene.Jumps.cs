namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Suitcases, a jump apart: 6 to 7 units where a spider reaches 10.</summary>
    static void BuildJumps(Stage room)
    {
        var stage = room.Part("jumps");
        stage.Add(Storage.Suitcases(36, 18, (Palette.Coral, 14), (Palette.Sage, 11)), "first suitcases", new(34, 0, 16));
        stage.Add(Storage.Suitcases(34, 18, (Palette.Mustard, 14), (Palette.Coral, 10)), "second suitcases", new(32, 0, -9));
        stage.Add(Bedding.Quilt(30, 2.4f, 6, 2), "quilt below the first jump", new(33, 0, 27.8f));
        stage.Add(Bedding.Quilt(30, 2.4f, 6, 1), "quilt below the second jump", new(33, 0, 3.4f));
    }
}
