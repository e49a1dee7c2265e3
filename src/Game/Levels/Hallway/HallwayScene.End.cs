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
        stage.Add(Decor.Thimble(), "doorkeeper's stool", new(QuiltAt + 12, 0, End - 12));
        stage.Add(Flora.PottedPlant(Palette.Mustard, 3, 1.2f, 26), "plant", new(Left - 8, 0, End - 9));
    }
}
