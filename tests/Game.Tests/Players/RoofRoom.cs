namespace Skeinvale.Game.Tests;

/// <summary>Low walls under a steep roof: no side of it but the floor is as large as in other rooms.</summary>
sealed class RoofRoom : SceneScript
{
    const float Half = 30, Length = 50, Knee = 9, Ridge = 36;

    public override void Build(Stage stage)
    {
        Level.AddEssentials(stage, LevelMusic.Tutorial, (new(0, 0.2f, 0), 0), (new(3, 0.2f, 0), 0), (new(-3, 0.2f, 0), 0),
            (new(6, 0.2f, 0), 0));
        stage.Add(Shell.Floor(2 * Half, Length), "floor");
        float rise = Ridge - Knee, slope = MathF.Sqrt(Half * Half + rise * rise), tilt = float.RadiansToDegrees(MathF.Atan2(rise, Half));
        foreach (int side in (int[])[-1, 1])
        {
            stage.Add(Shell.Wall(Length, Knee), $"knee wall {side}", new(side * Half, 0, 0), turn: side * -90);
            stage.Root.Add(Shell.Ceiling(slope, Length), $"roof {side}", new(side * Half / 2, (Knee + Ridge) / 2, 0),
                new(0, 0, side * -tilt));
            stage.Add(Shell.Wall(2 * Half, Ridge), $"gable {side}", new(0, 0, side * Length / 2), turn: side > 0 ? 180 : 0);
        }
    }

    public static bool Contains(Vector3 place) =>
        MathF.Abs(place.X) < Half && MathF.Abs(place.Z) < Length / 2 && place.Y > 0
        && place.Y < Ridge - MathF.Abs(place.X) * (Ridge - Knee) / Half;
}
