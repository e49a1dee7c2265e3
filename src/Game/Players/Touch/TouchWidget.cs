namespace Skeinvale;

/// <summary>Something on the screen that one finger holds at a time.</summary>
public abstract class TouchWidget : Component
{
    public readonly Signal onPointerDown = new(), onPointerUp = new();

    long pointerId;

    public Area Area { get; private set; } = null!;
    /// <summary>Marigold while it is chosen, or while what it began goes on.</summary>
    public virtual bool IsLit { set { } }
    public bool IsHeld { get; private set; }

    protected override void Created() => Area = Object.Get<Area>()!;

    /// <summary>What is hidden under a thumb is let go of.</summary>
    protected override void Disabled() => Release();

    /// <summary>
    /// How far from the middle a place of the screen is, 1 at the edge. Of two that lie over each other the nearer one is meant.
    /// </summary>
    public float DistanceTo(Vector2 screen) => Area.ToLocal(screen).Length() / (Area.Extent.X / 2);

    public void Press(in Finger finger)
    {
        if (IsHeld) return;
        (IsHeld, pointerId) = (true, finger.Id);
        PointerDown(finger.Position);
        onPointerDown.Raise();
    }

    public void Drag(in Finger finger)
    {
        if (IsHeld && finger.Id == pointerId) PointerMoved(finger.Position);
    }

    public void Release(long finger)
    {
        if (finger == pointerId) Release();
    }

    public void Release()
    {
        if (!IsHeld) return;
        IsHeld = false;
        PointerUp();
        onPointerUp.Raise();
    }

    private protected abstract void PointerDown(Vector2 screen);
    private protected virtual void PointerMoved(Vector2 screen) { }
    private protected virtual void PointerUp() { }
}
