namespace Skeinvale;

public sealed partial class HallwayScene
{
    const float QuiltAt = 31, QuiltRod = 62;      // so low that one sees the quilt from where one arrives

    /// <summary>Beside the kitchen door sits whoever knows which door opens when. Above, a rod waits for the family's quilt.</summary>
    static void FurnishEnd(Stage room)
    {
        var stage = room.Part("far end");
        stage.Add(WallThings.Rail(50, 0, Palette.Brass), "quilt rod", new(QuiltAt, QuiltRod, End), RoomShell.OnBackWall);
        stage.Add(Keys.Lodge(), "lodge", new(QuiltAt, 0, End - 10), RoomShell.OnBackWall);
        var board = stage.Add(Keys.Board(), "key board", new(QuiltAt + 3, 24, End - 1.6f), RoomShell.OnBackWall).Object;
        uint[] ribbons = [Palette.Mint, Palette.Denim, Palette.Tomato, Palette.Coral, Palette.Mustard];
        for (int i = 0; i < ribbons.Length; i++)
            WallThings.Hang(board,
                Keys.Key(i % 2 == 0 ? Palette.Brass : Palette.Pewter, ribbons[i], 2 + i % 2),
                $"key {i + 1}", Keys.Hook(i), default);
        var shelf = stage.Add(Shelves.Board(34, 8), "high shelf", new(QuiltAt, 84, End), RoomShell.OnBackWall);
        stage.AddOn(shelf, Crockery.Jug(Palette.Mint), "jug for rain that never came", x: -11, z: 4);
        stage.AddOn(shelf, Outdoors.SeaShell(), "shell to listen to", x: -1, z: 4.4f, turn: 0);
        stage.AddOn(shelf, Decor.Matchbox(Palette.Coral), "bed with a view", x: 10, z: 4, turn: 90);
        stage.Add(Decor.Picture(16, 20, Decor.Motif.Spider, Palette.Cocoa),
            "picture great-uncle", new(QuiltAt - 9, 108, End), RoomShell.OnBackWall);
        stage.Add(Decor.Picture(14, 17, Decor.Motif.Leaves), "picture family tree", new(QuiltAt + 10, 109, End), RoomShell.OnBackWall);
        stage.Add(Decor.Picture(12, 14, Decor.Motif.Heart, Palette.Brass),
            "picture first love", new(KitchenAt, 114, End), RoomShell.OnBackWall);
        stage.Add(Decor.Thimble(), "doorkeeper's stool", new(QuiltAt + 12, 0, End - 12));
        stage.Add(Flora.PottedPlant(Palette.Mustard, 3, 1.2f, 26), "plant", new(Left - 8, 0, End - 9));
    }
}
