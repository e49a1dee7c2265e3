namespace Skeinvale;

/// <summary>A stick that comes to where the thumb lands, and goes home when it is lifted.</summary>
public sealed class TouchJoystick : TouchWidget
{
    const float Ring = 240, Knob = 124;

    /// <summary>Units of the canvas from the middle to a full push.</summary>
    public float maxRange = 84;

    readonly BoxStyle idle = TouchButton.Cloth(Knob, Theme.Current.Card), lit = TouchButton.Cloth(Knob, Theme.Current.Selected);
    Area ring = null!, knob = null!;
    Image icon = null!;
    Vector2 neutralPosition;

    /// <summary>At most 1 long.</summary>
    public Vector2 Value { get; private set; }
    public string Icon { set => icon.Icon = value; }
    public override bool IsLit { set => knob.Object.Get<Image>()!.Box = value ? lit : idle; }

    public static TouchJoystick Add(Area on, TouchSpot spot)
    {
        var area = TouchLayout.AddSpot(on, spot);
        var stick = area.Object.Add<TouchJoystick>();
        stick.ring = Disc("ring", Ring,
            new BoxStyle(Theme.Current.Card with { A = 0.3f }) { Radius = Ring / 2, Rim = Color.Hex(Palette.Honey), RimWidth = 9 });
        stick.knob = Disc("knob", Knob, stick.idle);
        stick.icon = stick.knob.AddIcon(spot.Icon, Knob * 0.5f);
        return stick;

        Area Disc(string name, float size, BoxStyle cloth)
        {
            var disc = area.AddArea(name).Place(Corner.Middle, 0, 0, size, size);
            disc.Object.Add<Image>(image => image.Box = cloth);
            return disc;
        }
    }

    private protected override void PointerDown(Vector2 screen) => ring.Position = knob.Position = neutralPosition = Area.ToLocal(screen);

    private protected override void PointerMoved(Vector2 screen)
    {
        var way = Area.ToLocal(screen) - neutralPosition;
        if (way.Length() > maxRange) way *= maxRange / way.Length();
        Value = way / maxRange;
        knob.Position = neutralPosition + way;
    }

    private protected override void PointerUp() => Value = ring.Position = knob.Position = default;

    /// <summary>Nothing up to the dead zone's edge, and from there evenly up to 1.</summary>
    public Vector2 Beyond(float deadZone)
    {
        float length = Value.Length();
        return length <= deadZone ? default : Value / length * MathF.Min(1, (length - deadZone) / (1 - deadZone));
    }
}
