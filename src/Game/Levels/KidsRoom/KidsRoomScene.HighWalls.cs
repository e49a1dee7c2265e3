namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>Above everything that people reach: shelves for what was thrown up there, and ways on.</summary>
    static void FurnishHighWalls(Stage room)
    {
        var stage = room.Part("high walls");
        stage.Add(KidsFurniture.ClimbingHolds(118), "climbing wall", new(Left, 4, 92), RoomShell.OnLeftWall);
        stage.Add(KidsFurniture.ClimbingHolds(66, 14, 4), "climbing wall to the sky", new(Left, 58, 14), RoomShell.OnLeftWall);
        stage.Add(Lamps.Bunting(new(129.6f, 114, 108), new(2, 122, 109), 9, isStrong: true), "bunting 3");
        stage.Add(Lamps.Bunting(new(2, 122, 109), new(-129.6f, 114, 108), 9, isStrong: true), "bunting 4");

        HangShelf("harbour", new(Left, 96, 54), RoomShell.OnLeftWall, 40, shelf =>
        {
            for (int i = 0; i < 3; i++)
                shelf.Add(Toybox.PaperBoat(i == 1 ? Palette.Petal : Palette.Thread),
                    $"boat in the sky {i + 1}", new(i * 12 - 13, 0, 5), turn: i * 20 - 10);
        });
        HangShelf("lost and found", new(Right, 102, -70), RoomShell.OnRightWall, 40, shelf =>
        {
            shelf.Add(Toys.Ball(3.6f, Palette.Iris), "ball that never came down", new(-14, 0, 5));
            shelf.Add(Toybox.Slipper(Palette.Raspberry), "third slipper", new(-3, 0, 6), turn: 70);
            shelf.Add(Stationery.PaperPlane(Palette.Marigold), "plane that never came down", new(12, 0, 5), turn: 200);
        });
        HangShelf("balcony", new(Right, 100, 78), RoomShell.OnRightWall, 36, shelf =>
        {
            shelf.Add(Flora.Cactus(Palette.Petal), "balcony cactus", new(-12, 0, 5));
            shelf.Add(Sewing.Spool(Palette.Coral), "balcony table", new(0, 0, 5));
            shelf.Add(Decor.Thimble(), "balcony seat", new(4, 0, 6));
        });
        HangShelf("theatre box", new(100, 88, Back), RoomShell.OnBackWall, 36, shelf =>
        {
            for (int i = 0; i < 4; i++)
                shelf.Add(Toys.Block(i % 2 == 0 ? Palette.Coral : Palette.Lagoon, i),
                    $"box seat {i + 1}", new(i * 8 - 12, 0, 5), turn: i * 7);
        });
        HangShelf("lookout", new(-98, 96, Window), 0, 34, shelf =>
        {
            shelf.Add(Keepsakes.Globe(4), "small world", new(-9, 0, 5));
            shelf.Add(Soft.Teddy(size: 0.4f), "smallest bear", new(6, 0, 5));
        });

        (string Name, float Wide, float High, Decor.Motif Motif, uint Frame, Vector3 At, float Turn)[] pictures =
        [
            ("picture of a leaf", 14, 18, Decor.Motif.Leaves, Palette.Honey, new(Right, 108, -16), RoomShell.OnRightWall),
            ("picture of a star", 12, 12, Decor.Motif.Star, Palette.Lagoon, new(Right, 104, 36), RoomShell.OnRightWall),
            ("picture of the sea", 18, 14, Decor.Motif.Sunset, Palette.Tomato, new(96, 106, Window), 0),
            ("picture of a branch", 14, 18, Decor.Motif.Leaves, Palette.Coral, new(-74, 88, Back), RoomShell.OnBackWall),
            ("picture of another star", 12, 12, Decor.Motif.Star, Palette.Marigold, new(104, 62, Back), RoomShell.OnBackWall),
            ("picture behind the tent", 16, 12, Decor.Motif.Heart, Palette.Leaf, new(-112, 60, Back), RoomShell.OnBackWall),
            ("picture of an evening", 16, 12, Decor.Motif.Sunset, Palette.Honey, new(Right, 62, 92), RoomShell.OnRightWall)
        ];
        foreach (var (name, wide, high, motif, frame, at, turn) in pictures)
            stage.Add(Decor.Picture(wide, high, motif, frame), name, at, turn);

        // A gallery for those who find pictures too large.
        Decor.Motif[] motifs = [Decor.Motif.Heart, Decor.Motif.Leaves, Decor.Motif.Sunset, Decor.Motif.Star, Decor.Motif.Spider];
        for (int i = 0; i < motifs.Length; i++)
            stage.Add(Decor.Stamp(motifs[i], i % 2 == 0 ? Palette.Petal : Palette.Mint), $"smallest picture {i + 1}",
                new(Right, 76 + i * 10, -101 + i % 2 * 5), RoomShell.OnRightWall);
        stage.Add(Decor.Hoop(7, Decor.Motif.Star, Palette.Petal), "embroidered star", new(Left, 68, 42), RoomShell.OnLeftWall);

        stage.Root.Add(Cobwebs.Corner(16), "first web", new(Right + 0.4f, Size.Y - 0.4f, Window + 0.5f), new(180, 0, 0));

        void HangShelf(string name, Vector3 at, float turn, float wide, Action<Stage> fill)
        {
            var shelf = stage.Part(name, at, turn);
            shelf.Add(Shelves.Board(wide, wood: Palette.Birch), "board");
            fill(shelf);
        }
    }
}
