namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>The road goes round the free floor, over a bridge, and home.</summary>
    static readonly Vector3[] road =
    [
        new(18, 0, 64), new(-24, 0, 64), new(-50, 0, 59), new(-61, 0, 44), new(-62, 0, 20), new(-60, 0, -4), new(-46, 0.6f, -18),
        new(-26, 9, -20), new(-6, 12, -20), new(14, 9, -20),
        new(34, 0.6f, -18), new(48, 0, -6), new(50, 0, 20), new(49, 0, 46), new(38, 0, 60),
    ];

    static Stage BuildRoad(Stage room)
    {
        var stage = room.Part("road");
        stage.Add(Soft.RoundRug(24, Palette.Mustard, Palette.Cream, Palette.Mustard), "mustard rug", new(-8, 0, 28));
        stage.Add(RaceTrack.Loop(road), "race track");
        stage.Add(CoinDetectorTemplate.In(Palette.Iris), "coin detector", new(26, 0, 8), turn: -30);
        // Nearly a record, until somebody sneezes.
        for (int i = 0; i < 20; i++)
            stage.Add(Toybox.Domino(1 + i % 6, i % 3 == 0 ? Palette.Petal : i % 3 == 1 ? Palette.Thread : Palette.Mint),
                $"domino {i + 1}",
                new(-50 + i * 3.7f, 0, 77 + 1.6f * MathF.Sin(i * 0.5f)),
                turn: 90 - 14 * MathF.Cos(i * 0.5f));
        return stage;
    }
}
