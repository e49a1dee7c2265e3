namespace Skeinvale;

/// <summary>
/// A wheel of all colours: a press takes hold of it, the stick or a finger turns it, "back" gives the old colour back. How rich and how
/// bright is set below.
/// </summary>
public sealed class ColorPicker : Component, IFrame
{
    const float Size = 236, Ring = 34, Marker = 40, StickFrom = 0.316f;

    /// <summary>Copied from one part to another, in whichever wardrobe.</summary>
    static readonly PerRun<Color> copied = new(static () => Color.White);
    static readonly PerRun<Texture?> wheelPicture = new(static () => null);

    public Action<Color> changed = static _ => { };
    /// <summary>Somebody takes hold of the wheel, and may want back what was before.</summary>
    public Action begun = static () => { }, givenBack = static () => { };

    Area wheel = null!, marker = null!;
    Image colorTest = null!, border = null!, pasteColorSwatch = null!;
    Slider saturationSlider = null!, valueSlider = null!;
    float hue, saturation = 1, value = 1;
    (float Hue, float Saturation, float Value) cached;
    bool isPointing;
    int pointedIn = -1;

    public bool IsEditing { get; private set; }
    public Selectable Button { get; private set; } = null!;

    protected override void Created()
    {
        var theme = Theme.Current;
        var column = Object.Get<Area>()!;
        column.Object.Add<Layout>(static layout => (layout.FitsContent, layout.Gap) = (true, 10));
        var face = column.AddArea("wheel");
        face.Size = new Vector2(0, Size + 24);
        wheel = face.AddArea("round").Place(Corner.Middle, 0, 0, Size, Size);
        border = wheel.AddArea("border").Stretch(-9, -9, -9, -9).Object.Add<Image>(image => image.Radius = Size / 2 + 9);
        wheel.AddArea("colours").Object.Add<Image>(static image => image.Picture = wheelPicture.Value ??= Texture.Paint(256, 256, Paint));
        colorTest = WardrobePage.AddSwatch(wheel, Color.White, Size - 2 * Ring - 22).Object.GetAllBelow<Image>()[^1];
        marker = wheel.AddArea("marker").Place(Corner.Middle, 0, 0, Marker, Marker);
        marker.Object.Add<Image>(image => (image.Radius, image.Tint) = (Marker / 2, theme.Ink));
        marker.AddArea("light").Stretch(5, 5, 5, 5).Object.Add<Image>(image => (image.Radius, image.Tint) = (Marker / 2 - 5, theme.Light));
        Button = wheel.Object.Add<Selectable>();
        Button.OnSubmitted.Add(Submitted);
        Button.OnSelected.Add(() => border.Tint = theme.Selected);
        Button.OnDeselected.Add(() =>
        {
            ExitEditMode();
            border.Tint = theme.Track;
        });
        Button.OnPointerDown.Add(Press);
        Button.OnDragged.Add(finger => { if (isPointing) TakeHue(wheel.ToLocal(finger.Position)); });
        Button.OnPointerUp.Add(_ => Release());
        border.Tint = theme.Track;
        saturationSlider = column.AddSlider("Wardrobe_Rich", 0, 1, 1,
            now => Emit(saturation = now),
            whole: false,
            write: static now => $"{now:0%}");
        valueSlider = column.AddSlider("Wardrobe_Bright", 0, 1, 1,
            now => Emit(value = now),
            whole: false,
            write: static now => $"{now:0%}");
        var hands = column.AddRow("copy and paste", 10);
        hands.AddButton("Wardrobe_Copy", null, CopyCurrentColor).Area.Grows = 1;
        var paste = hands.AddButton("Wardrobe_Paste", null, PasteCopiedColor);
        paste.Area.Grows = 1;
        pasteColorSwatch = WardrobePage.AddSwatch(paste.Area, copied.Value, 46).Place(Corner.Right, 20, 0, 46, 46).Object
            .GetAllBelow<Image>()[^1];
    }

    /// <summary>Shows a colour without changing anything.</summary>
    public void Load(Color color)
    {
        Take(color);
        Show();
    }

    /// <summary>For a narrow page.</summary>
    public void LeaveOutNumbers()
    {
        saturationSlider.LeaveOutNumber();
        valueSlider.LeaveOutNumber();
    }

    void Take(Color color)
    {
        var hsv = color.ToHsv();
        (hue, saturation, value) = (hsv.X * 360, hsv.Y, hsv.Z);
    }

    // A press with a button, which a click also counts as when it is let go.
    void Submitted()
    {
        if (pointedIn == Time.FrameNumber) return;
        if (IsEditing) ExitEditMode();
        else EnterEditMode();
    }

    void EnterEditMode()
    {
        if (IsEditing) return;
        cached = (hue, saturation, value);
        begun();
        IsEditing = Button.KeepsSteps = true;
        border.Tint = Theme.Current.Ink;
    }

    /// <summary>The colour stays.</summary>
    public void ExitEditMode()
    {
        if (!IsEditing) return;
        IsEditing = Button.KeepsSteps = isPointing = false;
        border.Tint = Theme.Current.Selected;
    }

    public void RevertEdit()
    {
        if (!IsEditing) return;
        (hue, saturation, value) = cached;
        Show();
        givenBack();
        ExitEditMode();
    }

    void Press(Finger finger)
    {
        EnterEditMode();
        isPointing = true;
        TakeHue(wheel.ToLocal(finger.Position));
    }

    void Release()
    {
        pointedIn = Time.FrameNumber;
        ExitEditMode();
    }

    public void Frame()
    {
        if (!IsEditing || isPointing) return;
        var stick = MenuEventSystems.ActionsFor(this).navigate.Stick;
        if (stick.Length() > StickFrom) TakeHue(stick);
    }

    void TakeHue(Vector2 way)
    {
        float now = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        hue = now < 0 ? now + 360 : now;
        Emit(0);
    }

    void Emit(float _)
    {
        Show();
        changed(HueToColor(hue, saturation, value));
    }

    void Show()
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(hue));
        marker.Position = new Vector2(cosine, sine) * (Size - Ring) / 2;
        colorTest.Tint = HueToColor(hue, saturation, value);
        saturationSlider.SetQuietly(saturation);
        valueSlider.SetQuietly(value);
    }

    void CopyCurrentColor() => pasteColorSwatch.Tint = copied.Value = HueToColor(hue, saturation, value);

    void PasteCopiedColor()
    {
        Take(copied.Value);
        Emit(0);
    }

    static Color HueToColor(float hue, float saturation, float value) => Color.FromHsv(hue / 360, saturation, value);

    /// <summary>A ring of all hues, with soft edges.</summary>
    static Color Paint(float x, float y)
    {
        var way = new Vector2(x, y) * 2 - Vector2.One;
        float away = way.Length(), inner = 1 - 2 * Ring / Size;
        float cover = Math.Clamp(MathF.Min(1 - away, away - inner) * Size / 2, 0, 1),
            hue = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return HueToColor((hue + 360) % 360, 0.82f, 0.95f) with { A = cover };
    }
}
