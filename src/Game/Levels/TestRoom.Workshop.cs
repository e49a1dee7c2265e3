namespace Skeinvale;

// The workshop behind the back wall: one of everything that answers a player, each wired in a line or two.
public sealed partial class TestRoom
{
    const float WorkshopDepth = 46, WorkshopHeight = 40, WorkshopDoorWidth = 26;
    /// <summary>Where along the wall it is, and how high.</summary>
    static readonly Vector2 WorkshopDoor = new(-3, 28);

    static void BuildWorkshop(Stage stage)
    {
        const float front = Depth / 2 + 6, back = front + WorkshopDepth, middle = front + WorkshopDepth / 2;
        stage.Add(Shell.Floor(Width, WorkshopDepth + 6, Palette.Birch), "workshop floor", new(0, 0, middle - 3));
        stage.Add(Shell.Ceiling(Width, WorkshopDepth), "workshop ceiling", new(0, WorkshopHeight, middle));
        stage.Add(Shell.Wall(Width, WorkshopHeight, Palette.Mint), "workshop back", new(0, 0, back), turn: 180);
        stage.Add(
            Shell.WallWithHole(Width, WorkshopHeight, new(WorkshopDoor.X, WorkshopDoor.Y / 2),
                new(WorkshopDoorWidth + 0.4f, WorkshopDoor.Y), Palette.Mint),
            "workshop front", new(0, 0, front));
        stage.Add(Shell.Wall(WorkshopDepth, WorkshopHeight, Palette.Mint), "workshop right", new(-Width / 2, 0, middle), turn: 90);
        stage.Add(Shell.Wall(WorkshopDepth, WorkshopHeight, Palette.Mint), "workshop left", new(Width / 2, 0, middle), turn: -90);
        stage.Add(Doors.Frame(WorkshopDoorWidth, WorkshopDoor.Y), "workshop doorway", new(WorkshopDoor.X, 0, front));
        stage.Root.Add("workshop light", new(0, 30, middle))
            .Add<Light>(static lamp => (lamp.Color, lamp.Intensity, lamp.Range) = (Color.Hex(0xffe2b8), 1.5f, 75));

        // Each of these opens the door behind it.
        var lever = stage.Add(Levers.Throw(), "lever", new(-28, 0, back - 14), turn: 180);
        stage.Add(Gates.Sliding(7, 9), "lever door", new(-24, 0, back - 5), turn: 180).OpensWith(lever);
        var slide = stage.Add(Levers.Slide(), "slide", new(-8, 0, back - 14), turn: 180);
        stage.Add(Gates.Sliding(7, 9, Palette.Denim), "slide door", new(-4, 0, back - 5), turn: 180).OpensWith(slide);
        var hoop = stage.Add(Levers.Hoop(), "hoop", new(12, 0, back - 14), turn: 180);
        stage.Add(Gates.Sliding(7, 9, Palette.Petal), "hoop door", new(16, 0, back - 5), turn: 180).OpensWith(hoop);

        // This one wants two at once, and then stays open.
        var switches = (
            stage.Add(Levers.Throw(Palette.Marigold), "lever of two", new(-31, 0, front + 8), turn: 90),
            stage.Add(Knobs.PushButton(Palette.Marigold, 1.8f), "button of two", new(-31, 0, front + 18)));
        stage.Add(Gates.Sliding(7, 9, Palette.Mustard), "door for two", new(-36, 0, front + 10), turn: 90)
            .OpensWith(switches.Item1, switches.Item2).stayOpen = true;

        AddRun(stage, new(20, 0, middle));

        stage.Add(Gates.OnRope(), "rope gate", new(34, 0, front + 35), turn: -90);
        var duct = stage.Add(Gates.Duct(), "duct", new(Width / 2, 16, front + 13), turn: -90);
        stage.Add(Knobs.PushButton(Palette.Lagoon, 1.8f), "duct button", new(27, 0, front + 19)).OnActivate.Add(duct.OpenGate);
        stage.Add(ClockTemplate.In(Palette.Coral), "clock", new(-22, 26, back), turn: 180);
        stage.Add(Contraptions.Cannon(), "cannon", new(3, 0, middle - 6), turn: 180);
        // It also plays when somebody before it presses "use", and when its plug goes in.
        var theatre = stage.Add(Contraptions.Theatre(), "theatre", new(21, 0, front + 5));
        theatre.customizationCutsceneInputAction = PlayerActions.Shared.interact;
        // Shoot at its keys.
        var screen = stage.Add(TelevisionTemplate.In(new(600, 340), 24, 14), "screen", new(-34, 0, front + 30), turn: 90).Object
            .GetBelow<DeviceScreen>()!;
        screen.Area.AddArea("ground").Object.Add<Image>(static it => it.Tint = Theme.Current.Accent);
        screen.AddKey("play", theatre.Play).Place(Corner.Left, 60, 0, 200, 200);
        screen.AddKey("house", duct.OpenGate).Place(Corner.Right, 60, 0, 200, 200);
        stage.Add(WallThings.Socket(), "socket", new(35.5f, 5, front));
        PowerCords.LayLoose(stage, "theatre cord", theatre, new(9.4f, 0.8f, -1), Palette.Raspberry, new(35.4f, 0, front + 4), 0,
            new(32.2f, 0, front + 5), new(32.6f, 0, front + 9), new(35, 0, front + 9.6f)).OnMagenticLockActivated
            .Add(theatre.Play);
        stage.Add(Lamps.OnChain(length: 9, Palette.Coral, size: 0.8f), "workshop lamp", new(-29, WorkshopHeight, front + 25));
        stage.Add(Contraptions.Mobile(), "mobile", new(-8, WorkshopHeight, middle + 6), turn: 20);
        stage.Add(Pantry.Shaker(), "salt", new(-20, 0, front + 6));
        foreach (float x in (float[])[-24, -4, 16]) stage.Add(Food.HeartBiscuit(), $"biscuit {x}", new(x, 0, back - 2.4f));
        stage.Add(Contraptions.RocketJar(), "rocket jar", new(-34, 0, back - 5));
    }
}
