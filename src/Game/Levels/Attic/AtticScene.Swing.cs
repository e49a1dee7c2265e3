namespace Skeinvale;

public sealed partial class AtticScene
{
    const float Deck = 24;          // how high the way runs from here on
    const float HookAt = -61;

    /// <summary>Too far to jump: 34 units, and a hook in the middle.</summary>
    static void BuildSwing(Stage room)
    {
        var stage = room.Part("swing");
        var chest = stage.Add(Cabinets.Cupboard(40, Deck, 18, Palette.Sage), "linen chest", new(30, 0, -35));
        stage.Add(RoofTimber.Hook(), "hook", new(28, Tie, HookAt));
        // For whoever fell: "forward" leads up the board, over the carton and back onto the way.
        stage.Add(Storage.Carton(9.4f, Deck, 17), "carton of linen", new(5.1f, 0, -35)).IsKinematic = true;
        stage.Add(Shell.Ramp(20, Deck, 8), "ramp", new(5.1f, 0, -6.4f));
        // The lowest of the old drawers behind it needs room to open.
        stage.Add(Bedding.Mattress(depth: 24), "mattress", new(30, 0, HookAt + 2));
        stage.Add(Soft.Cushion(Palette.Coral), "coral cushion", new(14, 6.5f, HookAt + 4), turn: 20);
        stage.AddOn(chest, Lamps.Candle(), "candle", x: -16, z: 4);
        stage.AddOn(chest, Sewing.Spool(), "raspberry spool", x: -12, z: 5.4f);
        stage.AddOn(chest, Pantry.Jar(Palette.Raspberry, 2.2f, 5), "jar of ribbons", x: 17, z: -5);
        stage.AddOn(chest, Books.Book(Palette.Tomato, 9, 1.6f, 7), "diary", x: 14, z: 2, turn: 24);
    }
}
