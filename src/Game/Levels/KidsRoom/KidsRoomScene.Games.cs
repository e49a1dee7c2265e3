namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>All were left in the middle, when somebody called from the kitchen.</summary>
    static void SetOutGames(Stage room)
    {
        var stage = room.Part("games");
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon, Palette.Leaf, Palette.Iris];

        // Ten pins, between the slide and the crayons.
        var alley = stage.Part("bowling", new(90, 0, 52));
        for (int row = 0, pin = 0; row < 4; row++)
            for (int i = 0; i <= row; i++)
                alley.Add(Sewing.Spool(colors[row], Palette.Thread), $"pin {++pin}", new(i * 3.8f - row * 1.9f, 0, -row * 3.3f));
        alley.Add(Toys.Ball(2.4f, Palette.Iris, Palette.Raspberry, Palette.Marigold), "bowling ball", new(3, 0, 12));

        stage.Part("castle", new(-18, 0, -50)).AddPyramid("block", 4, new(4.7f, 0, 0), 4.5f, i => Toys.Block(colors[i % 5], i));
        stage.AddRow("left tower", 3, new(-33, 0, -50), new(0, 4.5f, 0), i => Toys.Block(colors[i], i + 2), turnEach: 9);
        stage.AddRow("right tower", 3, new(-7.5f, 0, -42), new(0, 4.5f, 0), i => Toys.Block(colors[4 - i], i), turnEach: -9);
        stage.AddRow("tower brick", 9, new(33, 0, -76), new(0, 3.31f, 0), i => Toybox.Brick(colors[i * 2 % 5], 2), turnEach: 7);

        var marbles = stage.Part("marbles", new(-98, 0, -48));
        marbles.AddRing("marble", 8, default, 4.4f, i => Toys.Marble(colors[i % 5]));
        marbles.Add(Toys.Ball(1.7f), "king of marbles", default);

        // Mother knows when the road is clear.
        stage.AddRow("duckling", 5, new(-104, 0, 37), new(5.4f, 0, 0), static _ => Tubs.RubberDuck(), turn: 90);

        // Ends at the slippers.
        for (int i = 0; i < 15; i++)
            stage.Add(Toybox.Domino(1 + i % 6, i % 2 == 0 ? Palette.Marigold : Palette.Thread),
                $"second record {i + 1}",
                new(66 + 2 * MathF.Sin(i * 0.5f), 0, 8 - i * 3.7f),
                turn: 15 * MathF.Cos(i * 0.5f));
        stage.AddRow("chalk", 4, new(66.6f, 0, 14), new(0, 0, 4),
            i => Toybox.Crayon(i % 2 == 0 ? Palette.Thread : Palette.Petal),
            turn: -8, turnEach: 6);
        for (int i = 0; i < 2; i++)
            stage.Add(Stationery.PaperPlane(colors[i]), $"crashed plane {i + 1}", new(-84 + i * 7, 0, 22 - i * 15), turn: i * 100);
    }
}
