namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>Where one lands when something goes wrong: quilts, and the toys of three childhoods.</summary>
    static void FillValley(Stage room)
    {
        var stage = room.Part("valley");
        stage.Add(Bedding.Quilt(44, 6, 34), "large quilt", new(-8, 0, 12), turn: 8);
        stage.Add(Bedding.Quilt(34, 5, 20, 4), "small quilt", new(-8, 0, -66), turn: -6);
        stage.Add(OldToys.RockingHorse(isWedged: true), "rocking horse", new(-44, 0, -2), turn: 50);
        stage.Add(OldToys.Drum(), "drum", new(-20, 0, -10), turn: 10);
        stage.Add(OldToys.SpinningTop(), "spinning top", new(-9, 0, -12.6f), turn: 120);
        stage.Add(Toys.Ball(5), "ball", new(-34, 0, -60));

        var track = stage.Add(Toys.Track(36), "track", new(-21, 0, -38));
        track.Object.Add(Toys.Engine(), "old engine", new(2, 1.1f, -15), new Vector3(0, 4, 0));
        track.Object.Add(Toys.Wagon(Palette.Mustard), "old wagon", new(-17.4f, 1.1f, 1), new Vector3(0, 92, 0));
        stage.Add(Toys.Block(Palette.Lagoon), "lagoon block", new(-23, 0, -37), turn: 15);
        stage.Add(Toys.Block(Palette.Tomato, 1), "tomato block", new(-17, 0, -39), turn: -20);
        stage.Add(Toys.Block(Palette.Marigold, 2), "marigold block", new(-20.2f, 4.5f, -38), turn: 40);
        // Somebody was building a castle.
        uint[] colors = [Palette.Denim, Palette.Coral, Palette.Leaf, Palette.Mustard, Palette.Raspberry, Palette.Sage];
        for (int i = 0; i < colors.Length; i++)
        {
            int row = i < 3 ? 0 : i < 5 ? 1 : 2, place = i - (row == 0 ? 0 : row == 1 ? 3 : 5);
            stage.Add(Toys.Block(colors[i], i), $"castle block {i + 1}",
                new(-39.5f + place * 4.8f + row * 2.4f, row * 4.5f, -70),
                turn: i * 3 - 6);
        }
        stage.Add(Tubs.RubberDuck(), "duck of the castle", new(-29, 0, -75.4f), turn: 150);
        stage.Add(Decor.Pencil(Palette.Tomato), "tomato pencil", new(-2, 0, -12), turn: 40);
        stage.Add(Decor.Pencil(Palette.Leaf), "leaf pencil", new(-4, 0, -17), turn: 95);
        stage.Add(Toys.Marble(), "marble", new(-13, 0, -33));
        stage.Add(Toys.Marble(Palette.Raspberry), "raspberry marble", new(-26, 0, -44));
    }
}
