namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>Somebody with eight legs works late, too, and has moved in where nobody tidies up.</summary>
    static void FurnishCeiling(Stage room)
    {
        var flat = room.Part("night flat", new(-70, Size.Y, -66), new Vector3(0, 0, 180));
        flat.Add(Soft.RoundRug(11, Palette.Coral, Palette.Cream, Palette.Petal), "rug");
        flat.Add(Sewing.Spool(Palette.Mustard), "table", new(0, 0.7f, 0)).Fasten();
        flat.Add(Decor.Thimble(), "stool 1", new(4.6f, 0.7f, 1)).Fasten();
        flat.Add(Decor.Matchbox(Palette.Lagoon), "bed", new(-6, 0.7f, -3), turn: 30).Fasten();
        flat.Add(Books.Book(Palette.Raspberry, 9, 1.6f, 12), "bedside table", new(12, 0, -6), turn: 20).Fasten();
        flat.Add(Decor.Stamp(Decor.Motif.Spider), "poster", new(0, 0, 0));
    }
}
