namespace Skeinvale;

/// <summary>The furnished corner in which everything is tried first: one of each kind of thing, and room to swing.</summary>
public sealed partial class TestRoom : SceneScript
{
    public const float Width = 80, Depth = 60, Height = 50;
    const float TableTop = 20;

    // Late morning: the sun comes through the window and lands on the table.
    static readonly RoomLight light = new(
        Sun: new(4.4f, 3.5f, 2.2f), Above: new(0.56f, 0.56f, 0.58f), Below: new(0.56f, 0.43f, 0.34f), Window: new(0.85f, 0.80f, 0.70f),
        Fog: new(0.96f, 0.80f, 0.60f), FogPerUnit: 0.0013f, TowardsSun: new(0.36f, 0.56f, -0.75f));

    EnvironmentMaterial table = null!, bookcase = null!, shelf = null!;

    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(mood => mood.light = light);
        // What the sunny table throws back into the room.
        stage.Root.Add("bounce", new(-4, 24, 12))
            .Add<Light>(static bounce => (bounce.Color, bounce.Intensity, bounce.Range) = (Color.Hex(0xffd6a0), 1.6f, 60));
        BuildShell(stage);
        BuildFurniture(stage);
        PlaceLooseThings(stage);
        BuildMechanisms(stage);
        BuildWorkshop(stage);
        PlaceRadio(stage);
        Level.AddEssentials(stage, LevelMusic.Tutorial, (new(-6, 0.2f, 14), 180), (new(0, 0.2f, 16), 180), (new(-12, 0.2f, 16), 180),
            (new(6, 0.2f, 14), 180));

        OldMirror.Add(stage.Add(Mirrors.Standing(), "old mirror", new(21.5f, 0, 5), turn: -68).Object, WardrobeController.Add(stage.Root));

        Viewpoint.Mark(stage, "table", new(0.5f, 27, 4), new(3.5f, 21.5f, -14), 54);
        Viewpoint.Mark(stage, "corner", new(34, 45, 27), new(-16, 8, -16), 58);
        Viewpoint.Mark(stage, "other corner", new(-34, 38, 26), new(14, 8, -12), 66);
        Viewpoint.Mark(stage, "window", new(14, 30, -26), new(-16, 3, 16), 66);
        Viewpoint.Mark(stage, "workshop", new(-3, 37, 38), new(-3, 2, 68), 84);
        Viewpoint.Mark(stage, "workshop right", new(-16, 26, 78), new(-36, 2, 46), 74);
        Viewpoint.Mark(stage, "workshop left", new(14, 17, 66), new(34, 2, 38), 66);
        Viewpoint.Mark(stage, "floor", new(12, 4, 25), new(-8, 7, -14), 62);
    }

    static void BuildShell(Stage stage)
    {
        // The floor leaves a hole in one corner, over the cellar.
        stage.Add(Shell.Floor(Width, Depth - 10), "floor", new(0, 0, -5));
        stage.Add(Shell.Floor(Width - 12, 10), "floor by the hole", new(-6, 0, 25));
        stage.Add(Shell.Ceiling(Width, Depth), "ceiling", new(0, Height, 0));
        stage.Add(Shell.WallWithHole(Width, Height, new(10, 30), new(28, 24)), "window wall", new(0, 0, -Depth / 2));
        stage.Add(
            Shell.WallWithHole(Width, Height, new(-WorkshopDoor.X, WorkshopDoor.Y / 2), new(WorkshopDoorWidth + 0.4f, WorkshopDoor.Y)),
            "back wall", new(0, 0, Depth / 2), turn: 180);
        stage.Add(Shell.Wall(Depth, Height), "right wall", new(-Width / 2, 0, 0), turn: 90);
        stage.Add(Shell.Wall(Depth, Height), "left wall", new(Width / 2, 0, 0), turn: -90);
        stage.Add(Shell.Skirting(Width), "skirting 1", new(0, 0, -Depth / 2));
        stage.Add(Shell.Skirting(Depth), "skirting 2", new(-Width / 2, 0, 0), turn: 90);
        stage.Add(Shell.Skirting(Depth), "skirting 3", new(Width / 2, 0, 0), turn: -90);
        float right = WorkshopDoor.X - WorkshopDoorWidth / 2 + Width / 2, left = Width - right - WorkshopDoorWidth;
        stage.Add(Shell.Skirting(right), "skirting 4", new((right - Width) / 2, 0, Depth / 2), turn: 180);
        stage.Add(Shell.Skirting(left), "skirting 5", new((Width - left) / 2, 0, Depth / 2), turn: 180);
        stage.Add(Shell.Window(28, 24), "window", new(10, 30, -Depth / 2));
        stage.Add(Shell.Garden(new(260, 160, 130 - Depth / 2)), "garden", new(40, 45, -130));

        var home = stage.Root.Add("way back", new(0, 1, 10)).Transform;
        var cellar = stage.Root.Add("cellar", new(0, -40, 0));
        cellar.Layer = GameLayers.Ground;
        cellar.SolidBox(new(400, 4, 400)).Look("cellar", kit =>
        {
            var cellar = new Mesh().Add(kit.Box(90, 2, 70, 0).Paint(Palette.Cocoa, Finish.Planks), new(0, 2, 0));
            foreach (int s in (int[])[-1, 1])
                cellar.Add(kit.Box(90, 38, 2, 0).Paint(Palette.Dusk), new(0, 19, s * 33))
                    .Add(kit.Box(2, 38, 70, 0).Paint(Palette.Dusk), new(s * 42, 19, 0));
            return cellar;
        }).Add<InstantKillSurface>(floor => floor.respawnPosition = home);
        // A shaft leads down to it, and nobody climbs about behind the walls.
        foreach (var (name, x, z, wide, deep, top) in ((string, float, float, float, float, float)[])
            [("shaft 1", 27, 25, 2, 12, -2), ("shaft 2", 41, 25, 2, 14, 0), ("shaft 3", 34, 19, 16, 2, -2), ("shaft 4", 34, 31, 16, 2, 0)])
        {
            var shaft = stage.Root.Add(name, new(x, top - 18, z));
            shaft.Layer = GameLayers.Ground;
            shaft.SolidBox(new(wide, 36, deep))
                .Look($"shaft {wide} {deep}", kit => kit.Box(wide, 36, deep, 0).Paint(Palette.Cocoa, Finish.Wood))
                .Add<InstantKillSurface>(wall => wall.respawnPosition = home);
        }
    }

    void BuildFurniture(Stage stage)
    {
        stage.Add(Soft.Rug(46, 30), "rug", new(-6, 0, 8), turn: 4);
        table = stage.Add(Tables.Table(42, 24, TableTop), "table", new(2, 0, -14));
        bookcase = stage.Add(Shelves.Bookcase(30, 34, 11, 2), "bookcase", new(34, 0, 2), turn: -90);
        shelf = stage.Add(Shelves.Board(26, 8, thickness: 0.4f), "thin shelf", new(-24, 31, -Depth / 2));
        stage.Add(Soft.Curtain(11, 34), "curtain 1", new(-7, 45.5f, -27));
        stage.Add(Soft.Curtain(11, 34), "curtain 2", new(27, 45.5f, -27));
        stage.Add(Shell.Stairs(7, 10, 2.3f, 3), "stairs", new(-34, 0, 6));
        stage.Add(Shell.Ramp(20, 12, 8), "ramp", new(26, 0, 27), turn: 0);
        stage.Add(Decor.Picture(11, 13), "picture heart", new(-Width / 2, 32, 14), turn: 90);
        stage.Add(Decor.Picture(13, 15, Decor.Motif.Spider, Palette.Cocoa), "picture grandmother", new(-Width / 2, 32, -2), turn: 90);
    }
}
