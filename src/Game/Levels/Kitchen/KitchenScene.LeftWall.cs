namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>Boards over the baking corner, and the dresser beside it.</summary>
    static void FurnishLeftWall(Stage room)
    {
        // x runs along the wall, away from the window.
        var wall = room.Part("left wall things", new(Left, 0, 0), RoomShell.OnLeftWall);
        var low = wall.Add(Shelves.Board(58, 9), "low board", new(-42, 80, 0));
        uint[] jars = [Palette.Honey, Palette.Cocoa, Palette.Cream, Palette.Leaf, Palette.Tomato];
        for (int i = 0; i < jars.Length; i++) wall.AddOn(low, Pantry.Jar(jars[i], 2.8f, 8.5f - i % 2 * 2), $"jar {i + 1}", x: -25 + i * 6.6f, z: 4.6f, turn: i * 40);
        wall.AddOn(low, Crockery.Teapot(Palette.Coral), "teapot", x: 13, z: 4.8f, turn: -15);
        wall.AddOn(low, Crockery.TeaCup(), "tea cup 1", x: 22, z: 4.6f, turn: 60);

        var high = wall.Add(Shelves.Board(50, 9), "high board", new(-44, 101, 0));
        high.Object.Add(Books.Row(22, 13, 8, 12), "cookbooks", new(-12.5f, 0, 4.6f));
        wall.AddOn(high, Kitchenware.Basket(Palette.Chestnut, 4.2f, 4), "small basket", x: 4, z: 4.7f);
        wall.AddOn(high, Flora.PottedPlant(Palette.Petal, 11, 0.8f), "ivy", x: 17, z: 4.8f);

        var dresser = wall.Add(Cabinets.Cupboard(48, 34, 20, Palette.Mint, 1), "dresser", new(32, 0, 10));
        var top = wall.Add(Shelves.Bookcase(46, 52, 12, 3, Palette.Honey), "dresser top", new(32, 34, 6));
    }
}
