namespace Skeinvale;

/// <summary>One of the touch controls as it was designed. What players change is saved under its name.</summary>
/// <param name="Place">
/// Of its middle, in units, measured from the nearest sides: above 0 from the left or from below, below 0 from the right or from above.
/// So it stays under the thumb on a screen of any shape.
/// </param>
/// <param name="IsFixed">No player can move it.</param>
public sealed record TouchSpot(string Name, string Icon, Vector2 Place, float Size, bool IsFixed = false);

/// <summary>
/// Where the touch controls lie: webs in an arc round the thumb that aims, jump nearest; the rest along the top, the break alone in the
/// left corner.
/// </summary>
public static class TouchLayout
{
    /// <summary>Where the left thumb steers. It can be moved, but stays as large as it is.</summary>
    public const string MoveArea = "JoystickMoveArea";
    public const string Aim = "AimStick";
    public const float Smallest = 112;
    /// <summary>The square in the upper left that belongs to the button for a break.</summary>
    public const float BreakCorner = 120;

    const float ArcRadius = 242;
    static readonly Vector2 aimAt = new(-192, 206);
    /// <summary>Rooms in which everything fits, in units: a high one, and a flat one in which the row on top ends before the arc.</summary>
    static readonly Vector2 high = new(930, 640), flat = new(1210, 520);

    public static readonly TouchSpot Break = new("PauseButton", "touch-pause", new(62, -62), Smallest, IsFixed: true);
    public static readonly TouchSpot NextWheel = new("NextWheelButton", "ahead", new(-96, 96), 136, IsFixed: true);

    /// <summary>What the editor can move.</summary>
    public static readonly TouchSpot[] All =
    [
        new(MoveArea, "touch-move", new(270, 270), 520),
        new(Aim, "touch-shootWeb", aimAt, 240),
        new("JumpButton", "touch-jump", OnArc(212), 128),
        new("ToggleWebButton", "touch-toggleWeb", OnArc(179), Smallest),
        new("QuickBuildButton", "touch-quickBuild", OnArc(149), Smallest),
        new("DeleteWebButton", "touch-deleteWeb", OnArc(119), Smallest),
        new("MovingAnchorButton", "touch-attachMovingAnchor", OnArc(89), Smallest),
        new("FixedAnchorButton", "touch-attachFixedAnchor", OnArc(59), Smallest),
        new("InteractButton", "touch-interact", new(-552, 78), 128),
        new("TaskListButton", "touch-toggleToDoList", new(250, -62), Smallest),
        new("EmoteButton", "touch-emoteWheel1", new(376, -62), Smallest),
        new("WebColorButton", "touch-emoteWheel4", new(502, -62), Smallest),
        new("ZoomButton", "touch-zoom", new(628, -62), Smallest),
    ];

    public static TouchSpot Of(string name) => Array.Find(All, spot => spot.Name == name)!;

    /// <summary>Pixels a unit, so that no button is smaller than a fingertip as long as all of them fit.</summary>
    public static float ScaleFor(Vector2 pixels, float fingertip)
    {
        float asMenus = MathF.Sqrt(pixels.X / 1920 * pixels.Y / 1080);      // a half of the screen is for the same thumbs
        float most = MathF.Max(Fit(high), Fit(flat));
        return MathF.Min(most, MathF.Max(asMenus, fingertip / Smallest));

        float Fit(Vector2 room) => MathF.Min(pixels.X / room.X, pixels.Y / room.Y);
    }

    /// <summary>From a place measured from the nearest sides to one counted from the lower left.</summary>
    public static Vector2 ToPoint(Vector2 place, Vector2 room) =>
        new(place.X < 0 ? place.X + room.X : place.X, place.Y < 0 ? place.Y + room.Y : place.Y);
    public static Vector2 ToPlace(Vector2 point, Vector2 room) =>
        new(point.X > room.X / 2 ? point.X - room.X : point.X, point.Y > room.Y / 2 ? point.Y - room.Y : point.Y);

    /// <summary>The nearest point at which something of this size is all on the screen and leaves the break's corner free.</summary>
    public static Vector2 Limit(Vector2 point, float size, Vector2 room)
    {
        float half = size / 2, top = room.Y - BreakCorner;
        var at = Vector2.Max(new(half), Vector2.Min(point, room - new Vector2(half)));
        if (at.X - half >= BreakCorner || at.Y + half <= top) return at;
        return MathF.Abs(at.X - BreakCorner) > MathF.Abs(at.Y - top) ? at with { Y = top - half } : at with { X = BreakCorner + half };
    }

    /// <summary>Its position counts from the lower left to its middle.</summary>
    public static Area AddSpot(Area on, TouchSpot spot)
    {
        var area = on.AddArea(spot.Name).Place(Corner.BottomLeft, 0, 0, spot.Size, spot.Size);
        area.Pivot = new Vector2(0.5f);
        return area;
    }

    static Vector2 OnArc(float degrees)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        return aimAt + new Vector2(cosine, sine) * ArcRadius;
    }
}
