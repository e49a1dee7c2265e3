namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Where one lands when something goes wrong: quilts, and the toys of three childhoods.</summary>
    static void FillValley(Stage room)
    {
        var stage = room.Part("valley");
        stage.Add(Bedding.Quilt(44, 6, 34), "large quilt", new(-8, 0, 12), turn: 8);
        stage.Add(Bedding.Quilt(34, 5, 20, 4), "small quilt", new(-8, 0, -66), turn: -6);
        stage.Add(OldToys.RockingHorse(), "rocking horse", new(-44, 0, -2), turn: 50);
        stage.Add(OldToys.Drum(), "drum", new(-20, 0, -10), turn: 10);
        stage.Add(OldToys.SpinningTop(), "spinning top", new(-9, 0, -12.6f), turn: 120);
        stage.Add(Toys.Ball(5), "ball", new(-33, 0, -64));

        var track = stage.Add(Toys.Track(36), "track", new(-21, 0, -38));
        track.Object.Add(Toys.Engine(), "old engine", new(2, 1.1f, -15), new Vector3(0, 4, 0));
        track.Object.Add(Toys.Wagon(Palette.Mustard), "old wagon", new(-17.4f, 1.1f, 1), new Vector3(0, 92, 0));
        stage.Add(Toys.Block(Palette.Lagoon), "lagoon block", new(-23, 0, -37), turn: 15);
        stage.Add(Toys.Block(Palette.Tomato, 1), "tomato block", new(-17, 0, -39), turn: -20);
        stage.Add(Toys.Block(Palette.Marigold, 2), "marigold block", new(-20.2f, 4.5f, -38), turn: 40);
        stage.Add(Toys.Marble(), "marble", new(-13, 0, -33));
        stage.Add(Toys.Marble(Palette.Raspberry), "raspberry marble", new(-26, 0, -44));
    }
}
