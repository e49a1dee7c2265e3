namespace Skeinvale.Engine;

/// <summary>All mice of the machine together.</summary>
public sealed class Mouse : Device
{
    Vector2 moved;
    Vector2 wheeled;

    internal Mouse(int id) : base(id, "Mouse", Controls.Count(DeviceKind.Mouse)) { }

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public Vector2 Position => Raw(Controls.MousePosition);

    internal override DeviceKind Kind => DeviceKind.Mouse;

    internal void Press(int button, bool down)
    {
        Report();
        Write(button, new Vector2(down ? 1 : 0, 0));
    }

    internal void MoveTo(Vector2 position, Vector2 by)
    {
        Report();
        Write(Controls.MousePosition, position);
        moved += by;
    }

    internal void Wheel(Vector2 steps)
    {
        Report();
        wheeled += steps;
    }

    /// <summary>A frame's movements count as one; returns whether that is more than a knock at the table.</summary>
    internal bool Sum()
    {
        bool isMeant = moved.LengthSquared() > 9 || wheeled != default;
        Write(Controls.MouseDelta, moved);
        Write(Controls.MouseWheel, wheeled);
        Write(Controls.MouseWheel + 1, new Vector2(Math.Max(0, wheeled.Y), 0));
        Write(Controls.MouseWheel + 2, new Vector2(Math.Max(0, -wheeled.Y), 0));
        moved = wheeled = default;
        return isMeant;
    }

    internal override void Rest()
    {
        var position = Position;
        base.Rest();
        Write(Controls.MousePosition, position);
        moved = wheeled = default;
    }
}
