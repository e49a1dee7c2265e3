namespace Skeinvale;

/// <summary>Keeps the touch controls under the thumbs: where their player put them, on a screen of any size and shape.</summary>
public sealed class MobileButtonController : Component
{
    const float SmallestSize = 0.5f, LargestSize = 2;       // of what was designed

    /// <summary>One control, where it belongs, and how many times larger than designed it is.</summary>
    sealed class Button(Area area, TouchSpot spot)
    {
        public readonly Area area = area;
        public readonly TouchSpot spot = spot;
        public Vector2 place = spot.Place;
        public float size = 1;
    }

    readonly List<Button> buttons = [];
    Canvas canvas = null!;

    /// <summary>Width and height in units.</summary>
    public Vector2 Room { get; private set; }

    protected override void Created() => canvas = Object.Get<Canvas>()!;

    protected override void Enabled()
    {
        Listen(MobileCustomizationController.OnButtonCustomizationSaved, UpdateButtonPositions);
        UpdateButtonPositions();
    }

    public void Add(Area area, TouchSpot spot) => buttons.Add(new Button(area, spot));

    /// <summary>Reads where they belong. The first time, what was designed is kept.</summary>
    public void UpdateButtonPositions()
    {
        foreach (var it in buttons)
        {
            if (it.spot.IsFixed) continue;
            string name = it.spot.Name;
            if (MobileCustomizationController.ButtonExists(name) && MobileCustomizationController.GetButtonPosition(name) is var place && place.LengthSquared() is > 0 and < float.PositiveInfinity)
                (it.place, it.size) = (place, MobileCustomizationController.GetButtonSize(name));
            else Save(it);
        }
        Room = default;     // the next frame puts them there
    }

    /// <summary>Every frame; nothing happens while the screen stays as it is.</summary>
    public void FitScreen()
    {
        canvas.Area.LayOutNow();
        var pixels = canvas.Area.Extent * canvas.Scale;
        pixels = new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y));
        canvas.Reference = pixels / TouchLayout.ScaleFor(pixels, Screen.Fingertip);
        canvas.Area.LayOutNow();
        if (Room == canvas.Area.Extent) return;
        Room = canvas.Area.Extent;
        foreach (var it in buttons) Arrange(it);
        canvas.Area.LayOutNow();
    }

    void Arrange(Button it)
    {
        float size = Math.Clamp(it.size, SmallestFor(it.spot), LargestSize);
        var at = TouchLayout.ToPoint(it.place, Room);
        if (!it.spot.IsFixed) at = TouchLayout.Limit(at, it.spot.Size * size, Room);
        it.area.Transform.LocalScale = new Vector3(size, size, 1);
        it.area.Position = at;
    }

    /// <summary>As many times smaller than designed as a fingertip can still hit.</summary>
    float SmallestFor(TouchSpot spot) => Math.Clamp(Screen.Fingertip / canvas.Scale / spot.Size, SmallestSize, 1);

    static void Save(Button it)
    {
        MobileCustomizationController.SaveButtonPosition(it.spot.Name, it.place);
        MobileCustomizationController.SaveButtonSize(it.spot.Name, it.size);
    }
}
