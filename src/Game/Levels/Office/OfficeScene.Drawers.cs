namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>Whoever pulls one open finds what somebody wanted to keep.</summary>
    static void FillDrawers(Stage room)
    {
        const float board = 0.65f;
        var stage = room.Part("in the drawers");
        Stage Desk(string name, float side, int row) => stage.Part(name, new(side * 62, 1.3f + board + row * 11.13f, -58));
        Desk("winter store", -1, 0).AddRow("conker", 8, new(-10.5f, 0, 4), new(3, 0, 0), static _ => Outdoors.Conker());
        var pencils = Desk("sleeping pencils", -1, 1);
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris];
        pencils.AddRow("left pencil", 5, new(-6, 0, 6), new(0, 0, -1.6f), i => Decor.Pencil(colors[i]));
        pencils.AddRow("right pencil", 5, new(6, 0, 6), new(0, 0, -1.6f), i => Decor.Pencil(colors[4 - i]));
        var sewing = Desk("for loose threads", -1, 2);
        sewing.AddRow("spool", 4, new(-9, 0, 3), new(4, 0, 0), i => Sewing.Spool(colors[i]));
        sewing.AddRow("thimble", 3, new(8, 0, 5), new(0, 0, -2.6f), static _ => Decor.Thimble());
        sewing.AddRow("spare button", 6, new(-9, 0, 7.6f), new(3, 0, 0), i => Decor.Button(colors[i % 5]));

        Desk("single socks", 1, 0).AddRow("sock", 2, new(-7, 0, 2), new(12, 0, 0), static i =>
            Linen.Sock(i == 0 ? Palette.Mint : Palette.Iris));
        var rations = Desk("emergency rations", 1, 1);
        rations.AddRow("chocolate", 4, new(-9, 0, 5), new(5, 0, 0), static _ => Ingredients.ChocolatePiece());
        rations.AddRow("heart biscuit", 4, new(-8, 0, 1), new(4.4f, 0, 0), static i =>
            Food.HeartBiscuit(i % 2 == 0 ? Palette.Coral : Palette.Petal));
        var letters = Desk("never sent", 1, 2);
        letters.AddRow("letter", 5, new(-6, 0, 2), new(0, 0.46f, 0),
            static i => Post.Letter(i % 2 == 0 ? Palette.Cream : Palette.Petal, isSealed: true),
            turnEach: 3);
        letters.AddRow("postcard", 3, new(6, 0, 2), new(0, 0.41f, 0),
            static i => Post.Postcard(i == 1 ? Palette.Apricot : 0x9fd0dc),
            turn: 20);

        // Somebody took filing by the alphabet seriously.
        Stage File(string letter, int row) => stage.Part($"filed under {letter}", new(96, 1.3f + board + row * 15.2f, CabinetAt));
        File("A", 3).AddRow("apple", 5, new(-6, 0, -9), new(0, 0, 4.5f), static i =>
            Fruit.Apple(i % 2 == 0 ? Palette.Tomato : Palette.Leaf));
        File("B", 2).AddRow("ball", 5, new(-5, 0, -9), new(0, 0, 4.5f), i => Toys.Ball(1.7f, colors[i]));
        File("C", 1).AddRow("clamp", 5, new(-5, 0, -9), new(0, 0, 4.5f), i => Stationery.Clamp(colors[i]), turn: -90);
        File("D", 0).AddRow("duck", 5, new(-5, 0, -9), new(0, 0, 4.5f), static _ => Tubs.RubberDuck(), turn: -90);
    }
}
