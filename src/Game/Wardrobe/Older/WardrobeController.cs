namespace Skeinvale;

/// <summary>
/// The dressing room as it once was, behind an old mirror: everything on one sheet, and nothing is kept when the room is left.
/// </summary>
public sealed class WardrobeController : SharedScreen, IFrame
{
    public float mouseRotateFactor = 40, controllerRotateFactor = 130;      // degrees a second, for each pixel and for a full stick

    public readonly Signal OnWardrobeClosed = new();

    readonly List<SpiderCustomization> spiderCustomizations = [];
    readonly List<Tab> tabs = [];
    readonly List<SceneObject> sheets = [];
    WardrobeSelector[] wardrobeSelectors = [];
    ColorSelector colorSelector = null!;
    FluffSelector fluffSelector = null!;
    Area card = null!;
    CameraController? rig;
    float mouseAt;
    int shown;

    public SceneObject Panel => card.Object.Transform.Parent!.Object;
    public IReadOnlyList<SpiderCustomization> SpiderCustomizations => spiderCustomizations;

    protected override SceneObject FirstPanel => Panel;

    public static WardrobeController Add(SceneObject room) => Add<WardrobeController>(room, "older wardrobe");

    protected override void Opening()
    {
        rig = Opener?.CameraRig.OrNull();
        rig?.SetPendingIslandOutfit(Opener?.Player.OrNull()?.spiderCustomization.GenerateOutfit());
        rig?.EnableWardrobeCamera();
        spiderCustomizations.Clear();
        if (Opener?.Player.OrNull() is { } spider) spiderCustomizations.Add(spider.spiderCustomization);
        if (rig?.ResolveIsland() is { } island) spiderCustomizations.Add(island.Customization);
        WardrobeControllerV3.TakeLesson();
    }

    protected override void Opened() => ShowSheet(0);

    protected override void Closing()
    {
        rig?.DisableWardrobeCamera();
        rig = null;
        OnWardrobeClosed.Raise();
    }

    protected override void Build(Area canvas)
    {
        card = canvas.AddPanel("sheet").AddCard("card", 800, 900).Place(Corner.Right, 40, 0, 800, 900);
        card.AddText("OldMirror_Title", 42, FontWeight.Heavy).Area.Place(Corner.TopLeft, 44, 26, 600, 60);
        var row = card.AddRow("tabs", 8, fitsContent: true);
        row.Place(Corner.TopLeft, 40, 96, 720, 56);
        row.Transform.LocalScale = new Vector3(0.68f);      // all six fit, whatever the language
        wardrobeSelectors =
        [
            .. new[] { CosmeticItemType.Hat, CosmeticItemType.Accessory, CosmeticItemType.Shoe, CosmeticItemType.Eye }.Select(
                type => Sheet<WardrobeSelector>(
                    $"Wardrobe_Part {(type == CosmeticItemType.Shoe ? "Shoes" : type == CosmeticItemType.Eye ? "Eyes" : type)}",
                    sheet => sheet.cosmetic = type))
        ];
        colorSelector = Sheet<ColorSelector>("OldMirror_Colors", static _ => { });
        fluffSelector = Sheet<FluffSelector>("OldMirror_Fluff", static _ => { });
        var hands = card.AddRow("hands", 12);
        hands.Place(Corner.Bottom, 0, 30, 730, 78);
        hands.AddButton("Wardrobe_Surprise Me", null, RandomOutfit).Area.Grows = 1;
        hands.AddButton("Wardrobe_Default Outfit", null, DefaultOutfit).Area.Grows = 1;

        T Sheet<T>(string key, Action<T> set) where T : OldSheet, new()
        {
            int number = sheets.Count;
            tabs.Add(row.AddTab(key, () => ShowSheet(number)));
            T? sheet = null;
            sheets.Add(card.AddPanel<T>(it =>
            {
                (sheet, it.wardrobeController) = (it, this);
                set(it);
            }));
            sheets[^1].Get<Area>()!.Stretch(34, 168, 34, 128);
            return sheet!;
        }
    }

    void ShowSheet(int number)
    {
        shown = number;
        for (int i = 0; i < sheets.Count; i++) (tabs[i].IsOpen, sheets[i].IsActive) = (i == number, i == number);
    }

    public void Frame()
    {
        var actions = MenuEventSystems.ActionsFor(this);
        int turn = (actions.tabRight.WasPressed ? 1 : 0) - (actions.tabLeft.WasPressed ? 1 : 0);
        if (turn != 0) ShowSheet((shown + turn + sheets.Count) % sheets.Count);
        if (actions.closeInput.WasPressed)
        {
            Close();
            return;
        }
        if (rig?.ResolveIsland() is not { } island) return;
        if (actions.controllerRotate.Value is var stick and not 0) island.Rotate(-stick * controllerRotateFactor);
        float mouse = Devices.Mouse?.Position.X ?? 0;
        if (actions.pointerClick.IsHeld && mouse != mouseAt && MenuEventSystems.For(this)?.IsOverInterface(Devices.Mouse!.Position) != true)
            island.Rotate((mouseAt - mouse) * mouseRotateFactor);
        mouseAt = mouse;
    }

    public void RandomOutfit()
    {
        foreach (var selector in wardrobeSelectors) selector.SetRandomItem();
        colorSelector.RandomizeAllColor();
    }

    public void DefaultOutfit()
    {
        foreach (var selector in wardrobeSelectors) selector.SetDefaultItem();
        colorSelector.DefaultColor();
        fluffSelector.ResetFluffinessAndAbdomen();
    }
}

/// <summary>One sheet of the older wardrobe, filled anew whenever it is shown.</summary>
public abstract class OldSheet : Component
{
    public WardrobeController wardrobeController = null!;

    protected Area Rows { get; private set; } = null!;
    /// <summary>Where it begins, if not at its top.</summary>
    protected Selectable? Chosen { get; set; }
    protected abstract void Fill();

    Area? mark;

    protected override void Created() => Rows = Object.Get<Area>()!.AddScroll("rows", gap: 10);

    protected override void Enabled() => Refill();

    protected void Refill()
    {
        for (int i = Rows.Transform.ChildCount - 1; i >= 0; i--) Rows.Transform.Child(i).Object.Destroy();
        Chosen = null;
        Fill();
        if ((Chosen ?? Rows.Object.GetBelow<Selectable>()) is not { } first) return;
        SelectionManager.Of(wardrobeController.Panel).UpdateLastSelection(first);
        MenuEventSystems.Select(first);
    }

    protected void Change(Action<SpiderCustomization> how)
    {
        foreach (var spider in wardrobeController.SpiderCustomizations) how(spider);
    }

    /// <summary>What was chosen last keeps its mark while one looks at others.</summary>
    protected void Mark(Selectable? tile)
    {
        if (mark.IsAlive()) mark.Object.Destroy();
        mark = tile == null ? null : WardrobePage.AddMark(tile.Area);
    }

    protected Area AddGrid(float cell)
    {
        var grid = Rows.AddArea("grid");
        grid.Object.Add<Layout>(layout =>
            (layout.Kind, layout.Cell, layout.Gap, layout.FitsContent) = (Flow.Grid, new Vector2(cell), 10, true));
        return grid;
    }

    protected static Selectable AddTile(Area grid, string name, Action tried, Action taken)
    {
        var face = grid.AddArea(name);
        face.Object.Add<Image>(static image => image.Box = Theme.Current.RowStyle with { Radius = 24 });
        var tile = face.Object.Add<Selectable>();
        tile.OnSelected.Add(tried);
        tile.OnSubmitted.Add(taken);
        return tile;
    }
}

/// <summary>All that is owned of one kind. What is moved onto is put on, and stays on.</summary>
public sealed class WardrobeSelector : OldSheet
{
    public CosmeticItemType cosmetic;

    readonly List<(CosmeticItemSo Item, Selectable Tile)> tiles = [];

    protected override void Fill()
    {
        tiles.Clear();
        var grid = AddGrid(104);
        foreach (var item in CosmeticItemsController.Instance!.GetUnlockedItems(cosmetic))
        {
            var tile = AddTile(grid, item.displayName, () => PutOn(item), () =>
            {
                Take(item);
                item.PlaySound();
                AchievementEvents.CosmeticItemChanged();
            });
            tile.Area.AddArea("picture").Stretch(8, 8, 8, 8).Object
                .Add<Image>(image => (image.Picture, image.KeepsShape) = (item.Picture, true));
            tiles.Add((item, tile));
        }
        Chosen = TileOf(wardrobeController.SpiderCustomizations[0].Worn(cosmetic));
        Mark(Chosen);
    }

    Selectable? TileOf(CosmeticItemSo item) => tiles.Find(it => it.Item == item).Tile;

    /// <summary>What is worn keeps its colours.</summary>
    void PutOn(CosmeticItemSo item)
    {
        if (wardrobeController.SpiderCustomizations[0].Worn(cosmetic) != item) Change(spider => spider.Wear(item));
    }

    void Take(CosmeticItemSo item)
    {
        PutOn(item);
        if (Object.IsActiveInScene) Mark(TileOf(item));
    }

    public void SetDefaultItem() => Take(CosmeticItemsController.GetDefault(cosmetic));

    /// <summary>But for the eyes: nobody would know it again.</summary>
    public void SetRandomItem()
    {
        var owned = CosmeticItemsController.Instance!.GetUnlockedItems(cosmetic);
        if (cosmetic == CosmeticItemType.Eye || owned.Count == 0) SetDefaultItem();
        else Take(owned[Chance.Index(owned.Count)]);
    }
}

/// <summary>One colour for each part: all of a leg alike, and two for a thing that is worn.</summary>
public sealed class ColorSelector : OldSheet
{
    const int Clothes = 4, Eyes = 10;    // where they begin

    static readonly Color black = new(0, 0, 0);

    /// <summary>With the colour it has in the plain look. Things to wear become black there, as they always did here.</summary>
    static readonly (Colorable Part, Color Plain)[] parts =
    [
        (Colorable.Body, CosmeticItemsController.DefaultBodyColor), (Colorable.Abdomen, CosmeticItemsController.DefaultAbdomenColor),
        (Whole("Wardrobe_Part Legs", Colorable.Leg), CosmeticItemsController.DefaultLegColor),
        (Whole("Wardrobe_Part Joints", Colorable.Joint), CosmeticItemsController.DefaultJointColor),
        (Of(CosmeticItemType.Hat, 0), black),
        (Of(CosmeticItemType.Hat, 1), black),
        (Of(CosmeticItemType.Accessory, 0), black),
        (Of(CosmeticItemType.Accessory, 1), black),
        (Of(CosmeticItemType.Shoe, 0), black), (Of(CosmeticItemType.Shoe, 1), black),
        (Colorable.Item(CosmeticItemType.Eye, Eye.Base), CosmeticItemsController.DefaultEyeColorBase),
        (Colorable.Item(CosmeticItemType.Eye, Eye.Left), CosmeticItemsController.DefaultEyeColorLeft),
        (Colorable.Item(CosmeticItemType.Eye, Eye.Right), CosmeticItemsController.DefaultEyeColorRight),
    ];

    readonly List<Selectable> tiles = [];
    int partToColor;

    static Colorable Whole(string name, Func<int, Colorable> segment) =>
        new(name, spider => segment(0).Load(spider), (spider, color) => { for (int i = 0; i < 3; i++) segment(i).Set(spider, color); });

    static Colorable Of(CosmeticItemType type, int slot) => Colorable.Item(type, slot) with { Name = $"OldMirror_{type} {slot + 1}" };

    protected override void Fill()
    {
        // A hat without a second colour offers none.
        int[] offered = [.. Enumerable.Range(0, parts.Length).Where(IsThere)];
        if (!offered.Contains(partToColor)) partToColor = 0;
        Rows.AddChoice("OldMirror_Part",
            [.. offered.Select(static part => parts[part].Part.Name)],
            Array.IndexOf(offered, partToColor),
            place =>
            {
                partToColor = offered[place];
                MarkWorn();
            });
        var grid = AddGrid(72);
        tiles.Clear();
        foreach (var color in ColorPalette.Colors)
        {
            var tile = AddTile(grid, "colour", () => Dye(partToColor, color), () =>
            {
                Dye(partToColor, color);
                MarkWorn();
            });
            WardrobePage.AddSwatch(tile.Area, color, 54);
            tiles.Add(tile);
        }
        MarkWorn();
    }

    bool IsThere(int part)
    {
        if (part is < Clothes or >= Eyes) return true;
        var (kind, slot) = Math.DivRem(part - Clothes, 2);
        var type = kind == 0 ? CosmeticItemType.Hat : kind == 1 ? CosmeticItemType.Accessory : CosmeticItemType.Shoe;
        return slot < wardrobeController.SpiderCustomizations[0].Worn(type).Model!.NumberOfColors;
    }

    void MarkWorn() =>
        Mark(ColorPalette.IndexOf(parts[partToColor].Part.Load(wardrobeController.SpiderCustomizations[0])) is >= 0 and var worn
            ? tiles[worn]
            : null);

    void Dye(int part, Color color) => Change(spider => parts[part].Part.Set(spider, color));

    public void RandomizeAllColor()
    {
        for (int i = 0; i < parts.Length; i++)
            Dye(i, i >= Eyes ? parts[i].Plain : ColorPalette.Colors[Chance.Index(ColorPalette.Colors.Length)]);
    }

    public void DefaultColor()
    {
        for (int i = 0; i < parts.Length; i++) Dye(i, parts[i].Plain);
    }
}

/// <summary>Four measures of fluff, and whether there is a tail.</summary>
public sealed class FluffSelector : OldSheet
{
    protected override void Fill()
    {
        var look = wardrobeController.SpiderCustomizations[0].Look;
        Add("Wardrobe_Body Fluff", look.bodyFluffiness, ChangeBodyFluff);
        Add("Wardrobe_Part Legs", look.legSegmentFluffiness[0], ChangeLegFluff);
        Add("Wardrobe_Part Joints", look.jointSegmentFluffiness[0], ChangeJointFluff);
        Rows.AddToggle("Wardrobe_Abdomen Shown", look.abdomenEnabled, isOn =>
        {
            EnableAbdomen(isOn);
            Refill();
        });
        if (look.abdomenEnabled) Add("Wardrobe_Abdomen Fluff", look.abdomenFluffiness, ChangeAbdomenFluff);

        void Add(string key, float value, Action<float> change) =>
            Rows.AddSlider(key, 0, 1, value, change, whole: false, write: static now => $"{now:0%}");
    }

    void ChangeBodyFluff(float amount) => Fluff(spider => spider.SetBodyFluffiness(amount));
    void ChangeAbdomenFluff(float amount) => Fluff(spider => spider.SetAbdomenFluffiness(amount));
    void ChangeLegFluff(float amount) => Fluff(spider => { for (int i = 0; i < 3; i++) spider.SetLegFluffiness(i, amount); });
    void ChangeJointFluff(float amount) => Fluff(spider => { for (int i = 0; i < 3; i++) spider.SetJointFluffiness(i, amount); });
    void EnableAbdomen(bool isOn) => Change(spider => spider.SetAbdomenEnabled(isOn));

    void Fluff(Action<SpiderCustomization> how)
    {
        Change(how);
        AchievementEvents.FluffinessChanged();
    }

    public void ResetFluffinessAndAbdomen()
    {
        ChangeBodyFluff(CosmeticItemsController.DefaultBodyFluffiness);
        ChangeAbdomenFluff(CosmeticItemsController.DefaultAbdomenFluffiness);
        ChangeLegFluff(CosmeticItemsController.DefaultLegFluffiness);
        ChangeJointFluff(CosmeticItemsController.DefaultJointFluffiness);
        EnableAbdomen(false);
        if (Object.IsActiveInScene) Refill();
    }
}
