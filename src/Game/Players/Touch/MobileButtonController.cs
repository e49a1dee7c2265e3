namespace Skeinvale;

/// <summary>Keeps the touch controls under the thumbs: where their player put them, on a screen of any size and shape.</summary>
public sealed class MobileButtonController : Component
{
    const float SmallestSize = 0.5f, LargestSize = 2;       // of what was designed

    /// <summary>One control, where it belongs, and how many times larger than designed it is.</summary>
    public sealed class Button(TouchWidget widget, TouchSpot spot)
    {
        internal readonly Area area = widget.Object.Get<Area>()!;
        internal Vector2 place = spot.Place;
        internal float size = 1;

        public TouchWidget Widget { get; } = widget;
        public TouchSpot Spot { get; } = spot;
        /// <summary>Of its middle, from the lower left.</summary>
        public Vector2 Point => area.Position;
        public float Size => area.Transform.LocalScale.X;
        public float Radius => Spot.Size * Size / 2;
    }

    readonly List<Button> buttons = [];
    Canvas canvas = null!;
    Vector2 room;       // width and height in units

    public IReadOnlyList<Button> Buttons => buttons;

    protected override void Created() => canvas = Object.Get<Canvas>()!;

    protected override void Enabled()
    {
        Listen(MobileCustomizationController.OnButtonCustomizationSaved, UpdateButtonPositions);
        UpdateButtonPositions();
    }

    public void Add(TouchWidget widget, TouchSpot spot) => buttons.Add(new Button(widget, spot));

    /// <summary>Reads where they belong. The first time, what was designed is kept.</summary>
    public void UpdateButtonPositions()
    {
        foreach (var it in buttons)
        {
            if (it.Spot.IsFixed) continue;
            string name = it.Spot.Name;
            if (MobileCustomizationController.ButtonExists(name) && MobileCustomizationController.GetButtonPosition(name) is var place
                && place.LengthSquared() is > 0 and < float.PositiveInfinity)
                (it.place, it.size) = (place, MobileCustomizationController.GetButtonSize(name));
            else Save(it);
        }
        room = default;     // the next frame puts them there
    }

    /// <summary>Every frame; nothing happens while the screen stays as it is.</summary>
    public void FitScreen()
    {
        canvas.Area.LayOutNow();
        var pixels = canvas.Area.Extent * canvas.Scale;
        pixels = new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y));
        canvas.Reference = pixels / TouchLayout.ScaleFor(pixels, Screen.Fingertip);
        canvas.Area.LayOutNow();
        if (room == canvas.Area.Extent) return;
        room = canvas.Area.Extent;
        foreach (var it in buttons) Arrange(it);
        canvas.Area.LayOutNow();
    }

    void Arrange(Button it)
    {
        float size = Math.Clamp(it.size, SmallestFor(it), LargestSize);
        var at = TouchLayout.ToPoint(it.place, room);
        if (!it.Spot.IsFixed) at = TouchLayout.Limit(at, it.Spot.Size * size, room);
        it.area.Transform.LocalScale = new Vector3(size, size, 1);
        it.area.Position = at;
    }

    /// <summary>As many times smaller than designed as a fingertip can still hit.</summary>
    public float SmallestFor(Button it) => Math.Clamp(Screen.Fingertip / canvas.Scale / it.Spot.Size, SmallestSize, 1);

    /// <summary>Until it reaches the nearest side.</summary>
    public float LargestFor(Button it)
    {
        var beside = Vector2.Min(it.Point, room - it.Point);
        return MathF.Max(SmallestFor(it), MathF.Min(LargestSize, 2 * MathF.Min(beside.X, beside.Y) / it.Spot.Size));
    }

    // For whoever arranges them. Nothing is kept before it is saved.

    public void Move(Button it, Vector2 point)
    {
        it.place = TouchLayout.ToPlace(TouchLayout.Limit(point, 2 * it.Radius, room), room);
        Arrange(it);
    }

    public void Resize(Button it, float size)
    {
        it.size = MathF.Min(size, LargestFor(it));
        Arrange(it);
    }

    public void ResetToDefault()
    {
        foreach (var it in buttons)
        {
            (it.place, it.size) = (it.Spot.Place, 1);
            Arrange(it);
        }
    }

    public void Save()
    {
        buttons.ForEach(Save);
        MobileCustomizationController.OnButtonCustomizationSaved.Raise();
    }

    static void Save(Button it)
    {
        MobileCustomizationController.SaveButtonPosition(it.Spot.Name, it.place);
        MobileCustomizationController.SaveButtonSize(it.Spot.Name, it.size);
    }
}
