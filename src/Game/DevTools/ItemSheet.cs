namespace Skeinvale;

/// <summary>
/// Everything in the catalogue by itself, in its order, for pictures of it. Seen before light and before dark it can be cut out, glass and
/// all: the view "dark" is the latter.
/// </summary>
public sealed class ItemSheet : SceneScript
{
    public static readonly int Columns = (int)MathF.Ceiling(MathF.Sqrt(Catalogue.All.Length));      // as many rows, too
    const float Cell = 12, Largest = 10.2f;   // units

    static readonly RoomLight studio = RoomLight.Noon with
    {
        Sun = new(2.3f, 2.05f, 1.7f), TowardsSun = new(-0.42f, 0.62f, -0.66f), TowardsWindow = new(-0.6f, 0.4f, -0.7f), FogMost = 0,
        Bloom = 0,
    };

    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(static mood => mood.light = studio);
        stage.Root.Add("camera", new(0, 0, -200)).Add<Camera>(static camera => camera.OrthographicSize = Columns * Cell / 2);
        bool isDark = App.View == "dark";
        stage.Root.Add("backdrop", new(0, 0, 60))
            .Look($"backdrop {isDark}", kit => new Mesh().Add(kit.Box(2000, 2000, 1, 0).Glow(0xffffff, isDark ? 0.004f : 0.3f)));
        for (int i = 0; i < Catalogue.All.Length; i++)
        {
            var at = new Vector3(i % Columns - (Columns - 1) / 2f, (Columns - 1) / 2f - i / Columns, 0) * Cell;
            Show(stage.Root.Add($"{Catalogue.All[i]}", at, new(-14, 0, 0)), Catalogue.All[i]);
        }
    }

    static void Show(SceneObject place, CosmeticItemSo item)
    {
        var scaled = place.Add("scaled",
            turn: new(0,
                item switch
                {
                    CosmeticItemEyeSo => 172,
                    CosmeticItemAccessorySo { accessorySo.accessory.isOnBody: true } => 38,
                    { displayName: "Item_KeyboardKey" } => -16,
                    _ => 154
                },
                0));
        // It can be read from above, by whoever walks behind.
        if (item.displayName == "Item_KeyboardKey") place.Transform.LocalAngles = new(-52, 0, 0);
        Put(scaled, item);
        foreach (var motion in place.GetAllBelow<WornMotion>()) motion.IsEnabled = false;       // both pictures must show the same
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var renderer in place.GetAllBelow<MeshRenderer>())
            foreach (var corner in renderer.Model!.At(1).Vertices)
            {
                var seen = renderer.Transform.ToWorld(corner.Position);
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
        var box = Box.Between(low, high);
        float scale = Largest / MathF.Max(box.Size.Y, box.Size.X);
        scaled.Transform.LocalScale = new Vector3(scale);
        scaled.Transform.Position += (place.Transform.Position - box.Center) * scale;
        foreach (var body in place.GetAllBelow<RigidBody>()) body.IsKinematic = true;
    }

    static void Put(SceneObject on, CosmeticItemSo item)
    {
        int number = Array.IndexOf(Catalogue.All, item);
        if (item is CosmeticItemWebSo web) AddThread(on, web.webSo);
        else if (number == CosmeticItemsController.GetDefaultShoeIndex()) AddFoot(on);
        else if (number == CosmeticItemsController.GetDefaultHatIndex() || number == CosmeticItemsController.GetDefaultAccessoryIndex())
            AddHead(on);
        else if (item is CosmeticItemShoeSo shoe)
            for (int i = 0; i < 2; i++) on.Add(shoe.shoeSo.Reference, $"shoe {i}", new(i * 0.36f, 0, i * 0.14f), new(0, i * 14, 0));
        else if (item is CosmeticItemHatSo hat) on.Add(hat.hatSo.Reference, "hat").Fit(onBall: false);
        else if (item is CosmeticItemAccessorySo accessory) on.Add(accessory.accessorySo.Reference, "accessory").Fit(onBall: false);
        else if (item is CosmeticItemEyeSo eye) on.Add(eye.eyeSo.Reference, "eyes").Fit(onBall: false);
    }

    static void AddThread(SceneObject on, WebSo web)
    {
        on.Add(web.yarn == Yarn.Wool ? Soft.Yarn(Hex(web.webColor)) : Sewing.Spool(Hex(web.webColor)), "thread");
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris, Palette.Raspberry];
        if (web.yarn == Yarn.Ribbon)
            on.Look("rainbow on a spool", kit => colors.Select((color, i) => kit.Finer(1.2f).Turned((1.2f, 0.7f + i * 0.4f),
                    (1.46f, 0.75f + i * 0.4f), (1.46f, 1.07f + i * 0.4f), (1.2f, 1.1f + i * 0.4f))
                    .Paint(color, Finish.Cloth))
                .Aggregate(new Mesh(), static (all, ring) => all.Add(ring)));
        if (web.yarn == Yarn.Lamps)
            on.Look("lamps on a spool", kit => Enumerable.Range(0, 15)
                .Aggregate(new Mesh(), (all, i) => all.Add(kit.Ball(0.26f).Glow(colors[i % 6]),
                    new(MathF.Sin(i * 2.4f) * 1.45f, 0.9f + i * 0.145f, MathF.Cos(i * 2.4f) * 1.45f))));
    }

    static uint Hex(Color color) =>
        (uint)MathF.Round(color.R * 255) << 16 | (uint)MathF.Round(color.G * 255) << 8 | (uint)MathF.Round(color.B * 255);

    /// <summary>As it was born.</summary>
    static void AddHead(SceneObject on)
    {
        var fur = on.Add("head").AddCoat(SpiderModel.Head);
        fur.Dye(0, CosmeticItemsController.DefaultBodyColor);
        fur.Dye(1, Color.Hex(Palette.Coral));
        fur.Dye(2, CosmeticItemsController.DefaultJointColor);
        on.Add(RoundEyes.Template(), "eyes").Fit(onBall: false);
    }

    static void AddFoot(SceneObject on)
    {
        var leg = on.Add("slant", default, new(0, 0, 38)).Add("leg", default, new(90, 0, 0));
        var shin = leg.Add("shin").AddCoat(SpiderModel.ShinPart);
        for (int dye = 0; dye < 3; dye++) shin.Dye(dye, CosmeticItemsController.DefaultLegColor);
        leg.Add("sock").AddCoat(SpiderModel.SockPart).Dye(0, CosmeticItemsController.DefaultJointColor);
    }
}
