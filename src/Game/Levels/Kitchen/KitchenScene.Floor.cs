namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>Down here everything ends up sooner or later.</summary>
    static void BuildFloor(Stage room)
    {
        var stage = room.Part("floor things");
        stage.Add(Soft.Rug(124, 96), "rug", new(-6, 0, 18));
        PlaceCatThings(stage);
        PlaceToys(stage);
        PlaceLostThings(stage);
        Viewpoint.Mark(stage, "floor", new(58, 4, 62), new(0, 12, 10), 64);
        Viewpoint.Mark(stage, "toys", new(52, 8, 2), new(84, 4, 34), 66);
        Viewpoint.Mark(stage, "valley", new(-86, 5, -66), new(-122, 14, -70), 70);
    }

    static void PlaceCatThings(Stage stage)
    {
        var bed = stage.Add(Pets.CatBed(), "cat bed", new(-84, 0, 87), turn: 140);
        stage.AddOn(bed, Pets.ToyMouse(), "toy mouse", x: 2, z: 1, turn: 50);
        stage.Add(Pets.CatBowl(), "cat bowl", new(-80, 0, 40), turn: 110);
        stage.Add(Pets.CatBowl(Palette.Mint, isFed: false), "water bowl", new(-81, 0, 54), turn: 80);
        stage.Add(Flora.PottedPlant(Palette.Mustard, 4, 2.2f, 34), "big plant", new(-114, 0, 96));
    }

    static void PlaceToys(Stage stage)
    {
        var track = stage.Add(Toys.Track(), "track", new(81, 0, 32));
        track.Object.Add(Toys.Engine(), "toy engine", new(2, 1.1f, -15), new Vector3(0, 4, 0));
        track.Object.Add(Toys.Wagon(), "toy wagon", new(-21.4f, 1.1f, 1), new Vector3(0, 92, 0));
        stage.Add(Toys.Block(), "block 1", new(78, 0, 30), turn: 15);
        stage.Add(Toys.Block(Palette.Tomato, 1), "block 2", new(85, 0, 32), turn: -20);
        stage.Add(Toys.Block(Palette.Marigold, 2), "block 3", new(81.6f, 4.5f, 31), turn: 40);
        stage.Add(Toys.Ball(5), "ball", new(70, 0, -52));
    }

    static void PlaceLostThings(Stage stage)
    {
        stage.Add(Cutlery.Spoon(), "dropped spoon", new(-30, RugTop, 56), turn: 130);
        stage.Add(Linen.Sock(), "sock", new(-48, RugTop, -16), turn: 60);
        stage.Add(Kitchenware.Bin(), "bin", new(112, 0, 67), turn: -80);
        stage.Add(Storage.Crate(), "vegetable crate", new(108, 0, 92), turn: 180);
        stage.Add(Pets.ToyMouse(Palette.Coral), "lost mouse", new(-112, 0, -70), turn: 100);
        stage.Add(Toys.Marble(), "marble", new(-104, 0, -67));
    }
}
