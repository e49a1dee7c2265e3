namespace Skeinvale;

public sealed partial class AtticScene
{
    const float TrunkAt = 44;

    /// <summary>The big trunk. Its slats are rungs, and from its lid one sees the way.</summary>
    static void BuildClimb(Stage room)
    {
        var stage = room.Part("climb");
        stage.Add(Trunks.Steamer(), "big trunk", new(36, 0, TrunkAt));
        // Beside it lies what never fitted in: a hurdle, low enough for the sun and for a look at the window.
        stage.Add(Storage.Suitcase(Palette.Mustard, 22, 7, 15), "mustard suitcase", new(-2, 0, TrunkAt), turn: 5);
        stage.Add(Storage.Carton(20, 12, 16), "carton of letters", new(-27, 0, TrunkAt + 2), turn: -7);
        stage.Add(Books.Book(Palette.Denim, 9, 2, 7), "atlas", new(-27, 12, TrunkAt + 2), turn: 30);
        stage.Add(Keepsakes.HatBox(), "petal hat box", new(-47, 0, TrunkAt + 3));
        stage.Add(Keepsakes.HatBox(Palette.Sage, Palette.Cream, 6, 7), "sage hat box", new(-47.6f, 8, TrunkAt + 3.4f), turn: 50);
        stage.Add(Pantry.Jar(Palette.Marigold, 2.6f, 7), "jar of buttons", new(-14.4f, 0, 53), turn: 30);
        stage.Add(Toys.Block(Palette.Iris, 3), "iris block", new(-33, 0, 58.6f), turn: 33);
        stage.Add(Linen.Sock(Palette.Coral), "coral sock", new(9, 0, 60), turn: 40);
    }
}
