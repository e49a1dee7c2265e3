namespace Skeinvale.Engine;

/// <summary>A touch screen. The first finger down is the one that actions follow.</summary>
public sealed class TouchScreen : Device
{
    readonly List<Finger> fingers = [];
    Vector2 moved;

    internal TouchScreen(int id) : base(id, "Touch Screen", Controls.Count(DeviceKind.Touch)) { }

    /// <summary>Those on the screen, in the order they came; one just lifted stays for a frame with IsDown false.</summary>
    public IReadOnlyList<Finger> Fingers => fingers;

    internal override DeviceKind Kind => DeviceKind.Touch;

    internal void BeginFrame()
    {
        for (int i = fingers.Count - 1; i >= 0; i--)
            if (!fingers[i].IsDown) fingers.RemoveAt(i);
    }

    /// <summary>Returns whether a finger came down or went up.</summary>
    internal bool Set(long id, Vector2 position, bool isDown)
    {
        Report();
        int at = fingers.FindIndex(finger => finger.Id == id && finger.IsDown);
        if (at < 0 && !isDown) return false;
        bool isFirst = at == 0 || at < 0 && !fingers.Exists(static finger => finger.IsDown);
        if (isFirst)
        {
            if (at == 0) moved += position - fingers[0].Position;
            Write(Controls.TouchPosition, position);
            Write(Controls.TouchPress, new Vector2(isDown ? 1 : 0, 0));
        }
        var now = new Finger(id, position, isDown);
        if (at < 0) fingers.Add(now);
        else fingers[at] = now;
        return at < 0 || !isDown;
    }

    internal void Sum()
    {
        Write(Controls.TouchDelta, moved);
        moved = default;
    }

    internal override void Rest()
    {
        base.Rest();
        fingers.Clear();
        moved = default;
    }
}
