namespace Skeinvale;

/// <summary>A bare room with every shape a spider can meet: for tests of its feet.</summary>
public sealed class ClimbingRoom : SceneScript
{
    public static readonly Vector3 Size = new(80, 40, 80);

    public override void Build(Stage stage)
    {
        Level.AddEssentials(stage, LevelMusic.Tutorial, (new Vector3(0, 0, -12), 0), (new Vector3(4, 0, -12), 0),
            (new Vector3(-4, 0, -12), 0), (new Vector3(8, 0, -12), 0));
        var room = stage.Root.Add("room");
        Side(room, "floor", new(0, -1, 0), new(Size.X + 4, 2, Size.Z + 4), Palette.Honey, Finish.Planks);
        Side(room, "ceiling", new(0, Size.Y + 1, 0), new(Size.X + 4, 2, Size.Z + 4), Palette.Cream);
        foreach (int side in (int[])[-1, 1])
        {
            Side(room, $"wall x{side}", new(side * (Size.X / 2 + 1), Size.Y / 2, 0), new(2, Size.Y + 2, Size.Z + 4), Palette.Apricot);
            Side(room, $"wall z{side}", new(0, Size.Y / 2, side * (Size.Z / 2 + 1)), new(Size.X + 2, Size.Y + 2, 2), Palette.Mint);
        }
        Block(room, "table", new(15, 10, 10), new(24, 1.2f, 14), Palette.Chestnut, Finish.Wood);
        foreach (var (x, z) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            Block(room, $"leg {x} {z}", new(15 + x * 10, 4.7f, 10 + z * 5), new(1.6f, 9.4f, 1.6f), Palette.Chestnut, Finish.Wood);
        Block(room, "shelf", new(-36, 18, 0), new(8, 0.5f, 30), Palette.Birch, Finish.Wood);
        for (int i = 0; i < 6; i++)
            Block(room, $"stair {i}", new(-20, 0.75f + i * 1.5f, 10 + i * 3), new(10, 1.5f, 3), Palette.Sage, Finish.Cloth);
        Ball(room, "big ball", new(-15, 5, -20), 5, Palette.Coral);
        Ball(room, "small ball", new(10, 2.5f, -22), 2.5f, Palette.Lagoon);
        stage.Add(FloorFan.Template, "floor fan", new(24, 0, -10));
        room.Add("lamp", new(12, 37, 0), new(85, 20, 0)).Add<Light>(l =>
        {
            l.Kind = LightKind.Spot;
            l.Angle = 120;
            l.Range = 90;
            l.HasShadows = true;
            l.Intensity = 3;
        });
    }

    static void Side(SceneObject room, string name, Vector3 at, Vector3 size, uint color, Finish finish = Finish.Plain) =>
        Block(room, name, at, size, color, finish).Add<RoomSide>();

    static SceneObject Block(SceneObject room, string name, Vector3 at, Vector3 size, uint color, Finish finish = Finish.Plain)
    {
        var it = room.Add(name, at);
        it.Layer = GameLayers.Ground;
        return it.Look($"block {size} {color:X6} {finish}", kit => kit.Box(size.X, size.Y, size.Z, 0.2f).Paint(color, finish))
            .MadeOf(EnvironmentMaterial.EnvironmentMat.Wood).SolidBox(size);
    }

    static void Ball(SceneObject room, string name, Vector3 at, float radius, uint color)
    {
        var it = room.Add(name, at);
        it.Layer = GameLayers.Ground;
        it.Look($"ball {radius} {color:X6}", kit => kit.Ball(radius).Paint(color, Finish.Gloss))
            .MadeOf(EnvironmentMaterial.EnvironmentMat.Plastic).SolidBall(radius);
    }
}
