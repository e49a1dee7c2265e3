namespace Skeinvale;

/// <summary>Odd toys and first tries, each of which still does what it was made for.</summary>
public sealed class CuriosityRoom : SceneScript
{
    const float Width = 110, Depth = 70, Height = 40;       // units

    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>();
        stage.Add(Shell.Floor(Width, Depth, Palette.Birch), "floor");
        stage.Add(Shell.Ceiling(Width, Depth), "ceiling", new(0, Height, 0));
        foreach (int s in (int[])[-1, 1])
        {
            stage.Add(Shell.Wall(Width, Height, Palette.Petal), $"wall {s}", new(0, 0, s * Depth / 2), turn: s > 0 ? 180 : 0);
            stage.Add(Shell.Wall(Depth, Height, Palette.Petal), $"side {s}", new(s * Width / 2, 0, 0), turn: -90 * s);
        }
        Level.AddEssentials(stage, LevelMusic.HobbyRoom, (new(0, 0.2f, -24), 0), (new(6, 0.2f, -24), 0), (new(-6, 0.2f, -24), 0),
            (new(12, 0.2f, -24), 0));
        AddMovers(stage);
        AddDoll(stage);
        AddBeads(stage);
        AddBoard(stage);
        for (int i = 0; i < 8; i++) stage.Add(LooseEye.Template, $"eye {i + 1}", new(-14 + i * 4.5f, 0, -12 + i % 2 * 4));
        Viewpoint.Mark(stage, "all", new(0, 26, -33), new(0, 4, 8), 80);
        Viewpoint.Mark(stage, "head", new(-30, 14, -2), new(-34, 13, 16), 50);
        Viewpoint.Mark(stage, "eyes", new(2, 12, -24), new(2, 0, -10), 50);
    }

    static void AddMovers(Stage stage)
    {
        var deeds = PlayerActions.Shared;
        var beetle = stage.Root.Add("beetle", new(-12, 1, -18));
        beetle.Look("copying beetle", static kit => kit.Ball(1.3f).Stretch(1, 0.7f, 1.3f).Paint(Palette.Tomato, Finish.Gloss)
                .Add(kit.Ball(0.7f).Paint(Palette.Plum, Finish.Gloss), new(0, 0, 1.6f)))
            .SolidBox(new(2.4f, 1.6f, 3.6f));
        beetle.MakeMovable(1);
        beetle.Add<DynamicMovement>(it => (it.moveInputAction, it.jumpInputAction) = (deeds.move, deeds.jump));

        // Whoever wants it back has to fetch it.
        stage.Add(Tubs.RubberDuck(), "stubborn duck", new(-46, 0, 0), turn: 90).Object
            .Add<ConstantVelocity>(static it => it.constantVelocity = new(1.5f, 0, 0));
        stage.Root.Add("wheel", new(44, 12, 30))
            .Look("tumbling wheel", static kit => kit.Box(3, 12, 1.4f, 0.6f).Paint(Palette.Marigold, Finish.Wood)
                .Add(kit.Box(3, 1.4f, 12, 0.6f).Paint(Palette.Lagoon, Finish.Wood)))
            .Add<RotationTest>();
        var engine = stage.Add(Toys.Engine(), "engine").RunsOn(Playpen.Round(new(34, 0.1f, 6), 12, 0), 0);
        engine.Speed = -12;
        engine.Object.Add<TrainSpeed>();

        // Pull it and let go.
        var head = stage.Root.Add("bouncing head", new(-34, 14, 16), new(0, 180, 0));
        head.Look("bouncing head", static kit => kit.Ball(4).Paint(Palette.Mint, Finish.Cloth)).SolidBall(4);
        head.MakeMovable(2);
        head.Add<SpringJoint>(static cord =>
            (cord.ConnectedAnchor, cord.Spring, cord.Damper, cord.MaxDistance) = (new(-34, Height, 16), 18, 0.6f, 22));
        foreach (int s in (int[])[-1, 1])
        {
            var eye = head.Add($"eye {s}", new(s * 1.6f, 1, 3.6f));
            eye.Transform.LocalScale = new(2.6f);
            eye.Add("white", default, new(90, 0, 0))
                .Look("plain eye", static kit =>
                    kit.Finer(2).Turned((0, 0), (0.55f, 0), (0.5f, 0.1f), (0, 0.12f)).Paint(Palette.Thread, Finish.Gloss));
            var pupil = eye.Add("pupil");
            pupil.Add("black", default, new(90, 0, 0))
                .Look("plain pupil", static kit =>
                    kit.Finer(3).Turned((0, 0.1f), (0.24f, 0.1f), (0.22f, 0.16f), (0, 0.18f)).Paint(0x17131a, Finish.Gloss));
            eye.Add<GooglyBody>(it => it.body = pupil.Transform);
        }
    }

    /// <summary>Its second ear is made by a button, and its hat goes wherever one sends it.</summary>
    static void AddDoll(Stage stage)
    {
        var doll = stage.Root.Add("doll", new(-8, 0, 26), new(0, 180, 0));
        doll.Layer = GameLayers.Ground;
        doll.Look("plain doll", static kit => kit.Turned((0, 0), (3.6f, 0), (4, 2), (3.4f, 8), (2.6f, 12), (0, 13))
            .Paint(Palette.Apricot, Finish.Wood)
            .Add(kit.Ball(3.4f).Paint(Palette.Cream, Finish.Wood), new(0, 15.6f, 0))
            .Add(kit.Rod(0.9f, new(3, 10, 0), new(8, 8, 3)).Paint(Palette.Apricot, Finish.Wood))).SolidBarrel(4, 18);
        var (left, right) = (Ear("left ear", 1), Ear("right ear", 0.2f));
        left.Add<RotationTest>(static it => it.rotationSpeed = 20);
        var mirror = doll.Add<MirrorTransforms>(it => (it.original, it.mirrored) = (left.Transform, right.Transform));
        stage.Add(Knobs.PushButton(radius: 1.8f), "ear button", new(-18, 0, 18)).OnActivate.Add(mirror.MirrorEar);

        var hat = stage.Root.Add("hat", new(-1, 0, 20))
            .Look("doll's hat", static kit =>
                kit.Turned((0, 0), (3.4f, 0), (3.4f, 0.3f), (2, 0.6f), (1.8f, 3.6f), (0, 4)).Paint(Palette.Raspberry, Finish.Cloth));
        Transform[] places =
        [
            stage.Root.Add("hat's place", new(-1, 0, 20)).Transform,
            doll.Add("hand", new(8.4f, 8.6f, 3.2f)).Transform,
            doll.Add("back", new(0, 9, -4), new(-90, 0, 0)).Transform
        ];
        hat.Add<MultiParent>(it => (it.sources, it.weights) = (places, new float[places.Length]));
        var sender = hat.Add<mParent>(it => it.mParentCon = hat);
        stage.Add(Knobs.PushButton(Palette.Lagoon, 1.8f), "hand button", new(-12, 0, 16)).OnActivate.Add(sender.hand);
        stage.Add(Knobs.PushButton(Palette.Marigold, 1.8f), "back button", new(-6, 0, 16)).OnActivate.Add(sender.back);

        SceneObject Ear(string name, float aside) => doll.Add(name, new(aside * 3.4f, 17.6f, 0), new(0, 0, -30 * aside))
            .Look("doll's ear", static kit => kit.Ball(1.5f).Stretch(0.5f, 1.5f, 1).Paint(Palette.Coral, Finish.Wood));
    }

    /// <summary>In a heap until somebody steps on the button.</summary>
    static void AddBeads(Stage stage)
    {
        var row = stage.Root.Add("beads", new(12, 1.2f, 24));
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris, Palette.Raspberry];
        for (int i = 0; i < colors.Length; i++)
        {
            uint color = colors[i];
            row.Add($"bead {i + 1}", new(MathF.Sin(i * 2.4f) * 2, i * 0.9f, MathF.Cos(i * 2.4f) * 2))
                .Look($"bead {color:x6}", kit => kit.Ball(1.2f).Paint(color, Finish.Gloss));
        }
        var order = row.Add<SpaceChildObjectsEvenly>(static it => (it.spacing, it.isCentered) = (3, true));
        stage.Add(Knobs.PushButton(Palette.Leaf, 1.8f), "bead button", new(12, 0, 16)).OnActivate.Add(order.PositionChildObjects);
    }

    /// <summary>The time, a number nobody can foresee, and the way out. Shoot at its keys.</summary>
    static void AddBoard(Stage stage)
    {
        var board = stage.Add(TelevisionTemplate.In(new(600, 340), 24, 14), "board", new(30, 0, 30), turn: 180);
        var screen = board.Object.GetBelow<DeviceScreen>()!;
        screen.Area.AddArea("ground").Object.Add<Image>(static it => it.Tint = Theme.Current.Card);
        var time = screen.Area.AddText("", 60, FontWeight.Heavy);
        time.Area.Place(Corner.Top, 0, 20, 500, 90);
        time.Across = Align.Middle;
        time.Object.Add<TestTimer>();
        var quit = screen.Area.AddArea("number").Place(Corner.Middle, 0, -30, 120, 120).Object.Add<QuitButton>();
        quit.Object.Get<Area>()!.AddText("?", 90, FontWeight.Heavy).Across = Align.Middle;
        var notes = board.Object.Add<DebugLogMessage>();
        screen.AddKey("star", () =>
        {
            quit.RandomNumber();
            notes.Write("Somebody drew a number.");
        }).Place(Corner.Left, 40, -30, 130, 130);
        screen.AddKey("door", quit.QuitGame).Place(Corner.Right, 40, -30, 130, 130);
        board.Object.Add<TestScript>();
        board.Object.Add<InputDeviceTest>();
    }
}
