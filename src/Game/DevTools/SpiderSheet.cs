namespace Skeinvale;

/// <summary>Spiders in a row, to look at what they wear: from before, from behind, and as balls of wool.</summary>
public sealed class SpiderSheet : SceneScript
{
    static Outfit[] Tried =>
    [
        Dressed(0, 0.5f, scarf),
        Dressed(0.5f, 0, rucksack),
        Dressed(1, 1, scarf),
        Dressed(1, 0.4f, rucksack),
        SpiderLook.Ant(Palette.Cocoa, trim: Palette.Mustard),
        SpiderLook.Ant(Palette.Tomato)
    ];

    sealed class Afraid : Component
    {
        protected override void FirstFrame() => Settings.ArachnophobiaMode.Set(true);
        protected override void Destroyed() => Settings.ArachnophobiaMode.Set(false);
    }

    /// <summary>All four stages at once, as the screen shows them to players who join.</summary>
    static void ShowIslands(Stage stage)
    {
        PreviewIslands.Add(stage);
        var cameras = new Camera[MultiplayerRegistry.MaxPlayers];
        for (int i = 0; i < cameras.Length; i++)
        {
            var part = new Vector4(i % 2 / 2f, i < 2 ? 0.5f : 0, 0.5f, 0.5f);
            cameras[i] = stage.Root.Add($"camera {i + 1}").Add<Camera>(camera => (camera.FieldOfView, camera.Viewport) = (40, part));
        }
        stage.Root.Add("hands").Add<Hands>(hands => hands.cameras = cameras);
    }

    /// <summary>Turns the second and the fourth while the world stands still.</summary>
    sealed class Hands : Component, IFrame
    {
        public Camera[] cameras = [];

        protected override void FirstFrame()
        {
            Time.Scale = 0;
            for (int i = 0; i < cameras.Length; i++)
            {
                var island = WardrobeIsland.For(i)!;
                island.Show(i == 2 ? Tried[2] : SpiderLook.OfPlayer(i));
                CameraController.PositionIslandCamera(cameras[i], island, 16 / 9f, 2.5f);
            }
        }

        public void Frame()
        {
            for (int i = 1; i < cameras.Length; i += 2) WardrobeIsland.For(i)!.Rotate(60 * i);
        }
    }

    const int scarf = 34, rucksack = 36;

    static Outfit Dressed(float fur, float legs, int accessory)
    {
        var look = SpiderLook.Of(Palette.Raspberry, Palette.Denim);
        (look.bodyFluffiness, look.abdomenFluffiness) = (fur, fur);
        look.legSegmentFluffiness = look.jointSegmentFluffiness = [legs, legs, legs];
        look.jointColors = [Color.Hex(Palette.Marigold), Color.Hex(Palette.Denim), Color.Hex(Palette.Plum)];
        look.legColors = [Color.Hex(Palette.Petal), Color.Hex(Palette.Iris), Color.Hex(Palette.Mint)];
        (look.hatIndex, look.accessoryIndex, look.shoeIndex) = (accessory == scarf ? 1 : 2, accessory, accessory == scarf ? 38 : 0);
        return look;
    }

    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(static mood => mood.light = RoomLight.Noon);
        stage.Add(Shell.Floor(240, 120), "floor");
        stage.Add(Shell.Wall(240, 60), "wall", new(0, 0, 20));
        for (int player = 0; player < 4; player++)
        {
            stage.Add(SpiderTemplate.Resident(SpiderLook.OfPlayer(player)),
                $"spider {player + 1}", new(player * 5 - 7.5f, 0, 0), turn: 180);
            stage.Add(SpiderTemplate.Resident(SpiderLook.OfPlayer(player)), $"back {player + 1}", new(player * 5 - 7.5f, 0, -40), turn: 0);
        }
        for (int i = 0; i < Tried.Length; i++)
        {
            stage.Add(SpiderTemplate.Resident(Tried[i]), $"tried {i + 1}", new(i * 4 - 10, 0, 40), turn: 180);
            stage.Add(SpiderTemplate.Resident(Tried[i]), $"tried back {i + 1}", new(i * 4 - 10, 0, 56));
        }
        stage.Add(Shell.Ceiling(24, 16), "ceiling", new(80, 14, 0));
        for (int i = 0; i < 3; i++)
            stage.Root.Add(SpiderTemplate.Resident(Tried[i]), $"hanging {i + 1}", new(76 + i * 4, 14, 0), new(0, 180 - i * 70, 180));
        Viewpoint.Mark(stage, "hanging", new(80, 11.5f, -8), new(80, 13, 0), 50);
        float[] charred = [0.3f, 0.6f, 1];
        for (int i = 0; i < charred.Length; i++)
            stage.Add(SpiderTemplate.Resident(Tried[i]), $"charred {i + 1}", new(-84 + i * 4, 0, 0), turn: 200).Object
                .Get<SpiderBurnable>()!.initialBurnAmount = charred[i];
        Viewpoint.Mark(stage, "charred", new(-80, 3.5f, -9), new(-80, 1, 0), 46);
        if (App.View == "islands") ShowIslands(stage);
        if (App.View.StartsWith("balls")) stage.Root.Add("afraid").Add<Afraid>();
        Viewpoint.Mark(stage, "tried", new(0, 3.5f, 28), new(0, 1, 40), 46);
        Viewpoint.Mark(stage, "tried back", new(0, 6, 44), new(0, 1, 56), 46);
        Viewpoint.Mark(stage, "balls", new(0, 3, 34), new(0, 1, 40), 46);
        Viewpoint.Mark(stage, "balls' backs", new(0, 5, 46), new(0, 1, 56), 46);
        Viewpoint.Mark(stage, "far", new(0, 5, 112), new(0, 1, 56), 40);     // from here a spider is 40 lines high
        Viewpoint.Mark(stage, "front", new(0, 4, -13), new(0, 1, 0), 40);
        Viewpoint.Mark(stage, "back", new(0, 5, -53), new(0, 1, -40), 40);
        Viewpoint.Mark(stage, "near", new(-7.5f, 2.6f, -4.6f), new(-7.5f, 1, 0), 45);
        Viewpoint.Mark(stage, "near back", new(-7.5f, 3.6f, -45), new(-7.5f, 1, -40), 45);
    }
}
