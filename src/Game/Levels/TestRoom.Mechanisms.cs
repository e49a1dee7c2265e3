namespace Skeinvale;

public sealed partial class TestRoom
{
    /// <summary>One of each thing that moves against another.</summary>
    static void BuildMechanisms(Stage stage)
    {
        stage.Add(Cabinets.Cupboard(16, 18, 11), "cupboard", new(-6, 0, -24));
        stage.Add(Cabinets.Drawers(16, 13, 11, Palette.Petal), "drawers", new(12, 0, -24));
    }
}
