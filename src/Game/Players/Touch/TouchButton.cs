namespace Skeinvale;

/// <summary>A sewn button for a fingertip. Who slides off it still holds it.</summary>
public sealed class TouchButton : TouchWidget
{
    const float IconShare = 0.52f;

    public float pressedOpacity = 0.5f, pressedScale = 0.92f;

    BoxStyle idle = null!, lit = null!;
    Image face = null!, icon = null!;
    Group group = null!;

    public override bool IsLit { set => face.Box = value ? lit : idle; }
    public string Icon { set => icon.Icon = value; }

    public static TouchButton Add(Area on, TouchSpot spot)
    {
        var area = TouchLayout.AddSpot(on, spot);
        var button = area.Object.Add<TouchButton>();
        button.idle = Cloth(spot.Size, Theme.Current.Card);
        button.lit = Cloth(spot.Size, Theme.Current.Selected);
        var cloth = area.AddArea("cloth");
        button.group = cloth.Object.Add<Group>();
        button.face = cloth.Object.Add<Image>(image => image.Box = button.idle);
        button.icon = cloth.AddIcon(spot.Icon, spot.Size * IconShare);
        return button;
    }

    /// <summary>Round, with a seam in the player's colour.</summary>
    public static BoxStyle Cloth(float size, Color color) =>
        new(color) { Radius = size / 2, Stitch = Color.Hex(Palette.OfPlayer(0)), Shadow = 0.3f };

    private protected override void PointerDown(Vector2 screen) => ApplyFeedback();
    private protected override void PointerUp() => ApplyFeedback();

    void ApplyFeedback()
    {
        group.Alpha = IsHeld ? pressedOpacity : 1;
        group.Transform.LocalScale = new Vector3(IsHeld ? pressedScale : 1);
    }
}
