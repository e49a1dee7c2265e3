namespace Skeinvale;

public sealed partial class HobbyRoomScene
{
    /// <summary>Where people only see wallpaper, others come by every day.</summary>
    static void FurnishWalls(Stage room)
    {
        var stage = room.Part("high on the walls");

        // The herbs over the pizzeria are for Basil. He sends a bill for the pencils.
        var ladder = room.Part("herb ladder", new(Right, 0, 0), RoomShell.OnRightWall);
        for (int i = 0; i < 11; i++)
            ladder.Add(Decor.Pencil(paints[i % 8]), $"rung {i + 1}", new(30 + i * 2.2f, 54 + i * 6.3f, 0.5f), i % 2 * 6 - 3).Fasten();

        // Too good to be used.
        var kits = stage.Add(Shelves.Board(84, 9, Palette.Chestnut), "shelf of good things", new(-62, 107, Window));
        stage.AddOn(kits, Tools.ToolBox(Palette.Lagoon), "good tool box", x: -28, z: 5);
        stage.AddOn(kits, Books.Row(22, 11, 7), "all about finishing", x: -2, z: 4.4f);
        stage.AddOn(kits, Toys.Present(), "birthday kit", x: 17, z: 4.6f, turn: 8);
        stage.AddOn(kits, Tools.Glue(), "good glue", x: 25, z: 4);
        stage.AddOn(kits, Toys.Wagon(Palette.Sage), "good wagon", x: 34.6f, z: 4.4f);

        // Here stands all that is finished. It is dusted every Sunday.
        var done = stage.Add(Shelves.Board(40, 8, Palette.Honey), "shelf of finished things", new(-74, 106, Back), RoomShell.OnBackWall);
        stage.AddOn(done, Toybox.PaperBoat(Palette.Cream), "the finished thing", z: 4, turn: 14);
        stage.Add(Lamps.Bunting(new(20, 122, Back - 1.4f), new(-50, 122, Back - 1.4f), 7, isStrong: true), "flags 1");
        stage.Add(Lamps.Bunting(new(-50, 122, Back - 1.4f), new(-118, 122, Back - 1.4f), 7, isStrong: true), "flags 2");

        stage.Add(Toybox.GrowthChart(), "how tall we are", new(Left, 34, -80), RoomShell.OnLeftWall);
        var prizes = stage.Add(Shelves.Board(26, 8, Palette.Honey), "shelf of prizes", new(Left, 100, 78), RoomShell.OnLeftWall);
        stage.AddOn(prizes, DeskToys.Trophy(), "prize for the best excuse", x: -6, z: 4);
        stage.AddOn(prizes, Toybox.YoYo(Palette.Birch), "second prize", x: 6, z: 4);
        stage.Add(Decor.Picture(14, 17, Decor.Motif.Sunset, Palette.Lagoon), "holiday picture", new(Left, 70, 80), RoomShell.OnLeftWall);
        stage.Add(Decor.Picture(18, 14, Decor.Motif.Leaves, Palette.Coral), "portrait of basil", new(Right, 84, -80), RoomShell.OnRightWall);
        stage.Add(Decor.Hoop(5.6f, Decor.Motif.Star, Palette.Denim, Palette.Birch), "hoop that fell behind", new(106, 88, Window));
        stage.Root.Add(OldToys.Kite(), "kite that flew indoors", new(Right + 0.4f, 112, 84), new(0, RoomShell.OnRightWall, 16));
    }
}
