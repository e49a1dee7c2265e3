namespace Skeinvale;

/// <summary>
/// All that lives and moves by itself, each in a line or two to copy: shmoops, balloons, targets, and what goes its round.
/// </summary>
public sealed class Playpen : SceneScript
{
    public static readonly Vector3 Size = new(130, 46, 90);

    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>();
        stage.Add(Shell.Floor(Size.X, Size.Z), "floor");
        stage.Add(Shell.Ceiling(Size.X, Size.Z), "ceiling", new(0, Size.Y, 0));
        foreach (int s in (int[])[-1, 1])
        {
            stage.Add(Shell.Wall(Size.X, Size.Y, Palette.Mint), $"wall {s}", new(0, 0, s * Size.Z / 2), turn: s > 0 ? 180 : 0);
            stage.Add(Shell.Wall(Size.Z, Size.Y, Palette.Mint), $"side {s}", new(s * Size.X / 2, 0, 0), turn: -90 * s);
        }
        stage.Add(Soft.Rug(26, 18), "rug", new(-30, 0, 4));
        Level.AddEssentials(stage, LevelMusic.KidsRoom, (new(0, 0.2f, -24), 0), (new(6, 0.2f, -24), 0), (new(-6, 0.2f, -24), 0),
            (new(12, 0.2f, -24), 0));

        // In any colour and size. Whatever is round and stands on its origin can run about as they do.
        uint[] wool = [Palette.Cream, Palette.Petal, Palette.Mint, Palette.Apricot];
        for (int i = 0; i < 4; i++) stage.Add(Shmoops.Shmoop(wool[i]), $"shmoop {i + 1}", new(-40 + i * 7, 0, 8), turn: i * 77);
        stage.Add(Shmoops.Shmoop(Palette.Iris, size: 1.8f), "big shmoop", new(-44, 0, 20), turn: 140);
        stage.Add(bauble, "bauble", new(-26, 0, 18), turn: 200);

        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon, Palette.Raspberry];
        for (int i = 0; i < 4; i++) stage.Add(Balloon.Of(colors[i]), $"balloon {i + 1}", new(i * 10, 12, 14));

        for (int i = 0; i < 3; i++) stage.Add(CatapultTarget.Rings(), $"target {i + 1}", new(44 + i * 7, 8, 40), turn: 180);

        // What pushes and carries rides the way itself; what flies by its own strength follows a point on it.
        var rails = Round(new(44, 0.1f, 4), 14, 0);
        string[] train = ["engine", "first wagon", "second wagon"];
        var ramp = stage.Root.Add("ramp")
            .Add<TrainSpeedTest>(it =>
                it.splineFollowers =
                [
                    .. train.Select((name, i) => stage.Add(i == 0 ? Toys.Engine() : Toys.Wagon(colors[i]), name).RunsOn(rails, i * 0.16))
                ]);
        // Faster and faster, until nothing can be seen of it. Step off first.
        var button = stage.Add(Knobs.PushButton(radius: 1.8f), "faster", new(22, 0, 4));
        button.OnActivate.Add(ramp.StartTrainSpeedRamp);
        button.OnDeactivate.Add(ramp.ResetTrainSpeed);
        var fly = stage.Add(Toys.Marble(Palette.Plum), "fly");
        fly.UseGravity = false;
        RoundFlight.Add(fly.Object, Round(new(0, 26, 10), 34, 8));

        Viewpoint.Mark(stage, "shmoops", new(-32, 9, -8), new(-34, 2, 12), 56);
        Viewpoint.Mark(stage, "all", new(-20, 34, -42), new(8, 10, 12), 84);
    }

    internal static Spline Round(Vector3 middle, float radius, float waves)
    {
        var points = new SplinePoint[10];
        for (int i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points.Length);
            points[i] = middle + new Vector3(cos * radius, waves * MathF.Sin(i * 2.2f), sin * radius);
        }
        return new Spline(true, points);
    }

    static readonly Template<Shmoop> bauble = new("bauble on legs", static it =>
        it.Look("bauble on legs", static kit => new Mesh()
                .Add(kit.Finer(1.3f).Ball(1.7f).Paint(Palette.Tomato, Finish.Gloss), new(0, 2.3f, 0))
                .Add(kit.Turned((0.6f, 3.8f), (0.6f, 4.4f), (0, 4.4f)).Paint(Palette.Brass, Finish.Metal)))
            .MadeOf(EnvironmentMaterial.EnvironmentMat.Glass).RunsAbout(1.8f, Palette.Brass, pairs: 1));
}
