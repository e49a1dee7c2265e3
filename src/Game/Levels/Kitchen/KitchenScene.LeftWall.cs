namespace Skeinvale;

public sealed partial class KitchenScene
{
    const float LeftDresserAt = 60.5f;

    /// <summary>Boards over the baking corner, steps up to it, and the dresser beside them.</summary>
    static void FurnishLeftWall(Stage room)
    {
        // x runs along the wall, away from the window.
        var wall = room.Part("left wall things", new(Left, 0, 0), RoomShell.OnLeftWall);
        var low = wall.Add(Shelves.Board(58, 9), "low board", new(-42, 80, 0));
        uint[] jars = [Palette.Honey, Palette.Cocoa, Palette.Cream, Palette.Leaf, Palette.Tomato];
        for (int i = 0; i < jars.Length; i++)
            wall.AddOn(low, Pantry.Jar(jars[i], 2.8f, 8.5f - i % 2 * 2), $"jar {i + 1}", x: -25 + i * 6.6f, z: 4.6f, turn: i * 40);
        wall.AddOn(low, Crockery.Teapot(Palette.Coral), "teapot", x: 13, z: 4.8f, turn: -15);
        wall.AddOn(low, Crockery.TeaCup(), "tea cup 1", x: 22, z: 4.6f, turn: 60);

        var high = wall.Add(Shelves.Board(50, 9), "high board", new(-44, 101, 0));
        high.Object.Add(Books.Row(22, 13, 8, 12), "cookbooks", new(-12.5f, 0, 4.6f));
        wall.AddOn(high, Kitchenware.Basket(Palette.Chestnut, 4.2f, 4), "small basket", x: 4, z: 4.7f);
        wall.AddOn(high, Flora.PottedPlant(Palette.Petal, 11, 0.8f), "ivy", x: 17, z: 4.8f);

        // The last tread ends where the worktop does.
        wall.Add(Steps.Ladder(Worktop), "steps", new(-8 + Steps.Tread * 4 + 1.2f, 0, 17), turn: 90);

        wall.Add(Decor.Picture(15, 18, Decor.Motif.Leaves, Palette.Chestnut), "leaves", new(5, 86, 0));
        wall.Add(Decor.PictureOnNail(10, 12), "star", new(21, 78, 0));
        wall.Add(Decor.Picture(12, 12, Decor.Motif.Heart, Palette.Brass), "heart", new(21, 95, 0));
        wall.Add(WallThings.MouseDoor(), "mouse door", new(20.5f, 0, 0.9f));
        FillDresser(wall);
    }

    /// <summary>Grandmother's best china, and what nobody has found another place for.</summary>
    static void FillDresser(Stage wall)
    {
        wall.Add(Cabinets.Cupboard(41, 34, 20, Palette.Mint, 1), "dresser", new(LeftDresserAt, 0, 10));
        wall.Add(Shelves.Bookcase(40, 52, 12, 3, Palette.Honey), "dresser top", new(LeftDresserAt, 34, 6));
        const float first = 35.4f, second = 52.3f, third = 69.1f, top = 86;
        var inside = wall.Part("dresser things", new(LeftDresserAt, 0, 0));

        uint[] preserves = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Raspberry];
        for (int i = 0; i < preserves.Length; i++)
            inside.Add(Pantry.Jar(preserves[i], 2.8f, 7, i % 2 == 0 ? Palette.Honey : Palette.Coral),
                $"preserve {i + 1}", new(-15 + i * 6.3f, first, 6 + i % 2), turn: i * 50);
        inside.Add(Crockery.Jug(Palette.Mustard), "jug", new(10, first, 7), turn: 200);
        inside.Add(Lamps.Candle(), "candle", new(16, first, 8.5f));

        inside.Add(Crockery.Bowl(Palette.Coral, Palette.Thread, 5), "bowl", new(-12.5f, second, 6.3f));
        inside.Add(Crockery.Teapot(Palette.Denim), "best teapot", new(0.5f, second, 6), turn: -8);
        var cup = inside.Add(Crockery.TeaCup(Palette.Thread, Palette.Coral), "best cup 1", new(13.2f, second, 6), turn: 100);
        inside.AddOn(cup, Crockery.TeaCup(Palette.Thread, Palette.Coral), "best cup 2", turn: 50);

        wall.Add(Books.Row(17, 13.5f, 8, 21), "old cookbooks", new(LeftDresserAt - 9.5f, third, 5.2f));
        inside.Add(Soft.Yarn(Palette.Coral, 3), "yarn", new(3.2f, third, 7));
        inside.Add(Sewing.PinCushion(), "pin cushion", new(9.6f, third, 6.5f));
        inside.Add(Sewing.Spool(Palette.Mustard), "spool", new(15, third, 4.6f));
        inside.Add(Decor.Button(Palette.Denim), "button", new(14.5f, third, 9));

        inside.Add(Kitchenware.Basket(), "picnic basket", new(-11, top, 7), turn: 15);
        inside.Add(Pantry.BiscuitTin(Palette.Coral), "secret biscuits", new(4, top, 6.5f), turn: 60);
        inside.Add(Flora.PottedPlant(Palette.Mint, 14, 0.9f), "spider plant", new(15, top, 6.5f));

        // On the ledge in front.
        inside.Add(Decor.Matchbox(Palette.Tomato), "matches", new(-15, 34, 16), turn: 15);
        inside.Add(Fruit.Pear(), "pear", new(16.4f, 34, 15.6f));
        // So high that those who walk along the ledge leave its slider alone.
        var books = inside.Add(Books.Pile(), "books below the radio", new(5.6f, 34, 15.3f));
        inside.AddOn(books, CoinDetectorTemplate.In(), "coin detector", turn: -2);
        inside.Add(Decor.Thimble(), "thimble", new(-6, 34, 16.5f));
    }
}
