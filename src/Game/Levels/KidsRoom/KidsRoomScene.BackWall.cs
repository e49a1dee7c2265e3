namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>A piano for feet, a tent, and works of art.</summary>
    static Stage BuildBackWall(Stage room)
    {
        var stage = room.Part("back wall things");
        stage.Add(Shell.Skirting(154), "back skirting 1", new(-53, 0, Back), RoomShell.OnBackWall);
        stage.Add(Shell.Skirting(54), "back skirting 2", new(103, 0, Back), RoomShell.OnBackWall);
        stage.Add(KidsFurniture.Tent(), "tent", new(-90, 0, 82), turn: 126);
        var tent = stage.Part("tent things", new(-90, 0, 82), 126);
        tent.Add(Soft.RoundRug(15, Palette.Coral, Palette.Cream, Palette.Petal), "tent rug", default);
        tent.Add(Soft.Cushion(Palette.Petal, size: 12), "tent cushion 1", new(-7, 0.7f, -5), turn: 20);
        tent.Add(Soft.Cushion(Palette.Mustard, size: 12), "tent cushion 2", new(7.6f, 0.7f, -4), turn: -30);
        tent.Add(Keepsakes.Lantern(), "tent lantern", new(9, 0.7f, 7));
        tent.AddRing("picnic biscuit", 4, new(1.6f, 0.7f, 0.6f), 2.6f, static i => i % 2 == 0 ? Food.StarBiscuit() : Food.HeartBiscuit());
        tent.Add(Books.Book(Palette.Lagoon, 8, 1.4f, 10), "adventure book", new(-4, 0.7f, 8), turn: 30);

        var chest = stage.Add(KidsFurniture.ToyChest(), "toy chest", new(106, 0, Back - 12), turn: 180);
        chest.Object.Add(Toys.Ball(4.4f, Palette.Iris, Palette.Mustard, Palette.Petal), "ball in the chest", new(-10, 1.5f, 0));
        chest.Object.Add(Books.Book(Palette.Raspberry, 9, 1.6f, 12), "book in the chest", new(6, 1.5f, -2), new Vector3(0, 30, 0));
        for (int i = 0; i < 2; i++)
            chest.Object.Add(Toys.Ball(1.7f, Palette.Coral, Palette.Lagoon, Palette.Leaf),
                $"small ball in the chest {i + 1}", new(i * 6 - 4, 1.5f, i * 12.4f - 6));
        for (int i = 0; i < 2; i++)
            chest.Object.Add(Toys.Block(i == 0 ? Palette.Leaf : Palette.Marigold, i),
                $"block in the chest {i + 1}", new(15.6f, 1.5f, i * 6 - 4));
        stage.Add(Toybox.Drawing(), "drawing 1", new(68, 0, 48), turn: 30);
        stage.Add(Toybox.Drawing(2), "drawing 2", new(80, 0, 58), turn: -50);
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Iris, Palette.Raspberry];
        for (int i = 0; i < colors.Length; i++)
            stage.Add(Toybox.Crayon(colors[i]), $"crayon {i + 1}", new(60.6f + i * 5.4f + i / 3 * 4, 0, 38 + i % 2 * 2), turn: 78 + i * 8);
        stage.Add(Toybox.Abacus(), "abacus", new(80, 0, 76), turn: 200);
        stage.Add(Toybox.GrowthChart(), "growth chart", new(81, 0, Back), RoomShell.OnBackWall);
        stage.Add(Decor.Picture(16, 20, Decor.Motif.Heart, Palette.Marigold),
            "picture of a heart", new(-14, 60, Back), RoomShell.OnBackWall);
        stage.Add(Decor.Picture(20, 16, Decor.Motif.Spider, Palette.Lagoon),
            "picture of a friend", new(-38, 58, Back), RoomShell.OnBackWall);
        stage.Add(Decor.PaperSky(110, 26, 3), "paper sky 1", new(-66, 100, Back), RoomShell.OnBackWall);
        stage.Add(Decor.PaperSky(190, 24, 5), "paper sky 2", new(Right, 108, 0), RoomShell.OnRightWall);
        stage.Add(Decor.PaperSky(70, 40, 8), "paper sky 3", new(Left, 92, 66), RoomShell.OnLeftWall);
        stage.Add(Decor.PaperSky(66, 36, 9), "paper sky 4", new(-88, 100, Window));
        stage.Add(OldToys.Kite(), "kite", new(10, 76, Back - 1), RoomShell.OnBackWall);
        stage.Add(OldToys.RockingHorse(), "rocking horse", new(-92, 0, -14));
        return stage;
    }

    /// <summary>One can cross the room on flags.</summary>
    static void FillHeights(Stage room)
    {
        var stage = room.Part("heights");
        Vector3 bed = new(84, 84, -3), tent = new(-88, 76, 80), shelf = new(-114, ShelfHigh + 1, -20);
        stage.Add(Lamps.Bunting(bed, tent, 16, isStrong: true), "bunting 1");
        stage.Add(Lamps.Bunting(tent, shelf, 1, isStrong: true), "bunting 2");      // taut: below it stands the dolls' house
        stage.Add(Planets.In(), "planets", new(64, Size.Y, 40));
        stage.Add(Contraptions.Mobile(26), "mobile", new(-22, Size.Y, -8), turn: 20);      // within the rocket's round
        uint[] shades = [Palette.Marigold, Palette.Coral, Palette.Lagoon];
        for (int i = 0; i < 3; i++)
            stage.Add(Lamps.OnChain(26, shades[i], 1.1f, 0.2f), $"lamp {i + 1}", new(-66 + i * 46, Size.Y, 22 + i % 2 * 26));
    }
}
