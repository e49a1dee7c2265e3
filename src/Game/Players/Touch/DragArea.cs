namespace Skeinvale;

/// <summary>Everywhere beside the buttons: a finger that wanders there looks around.</summary>
public sealed class DragArea : TouchWidget
{
    /// <summary>For a way across the whole screen.</summary>
    public float sensitivity = 240;

    Vector2 oldPosition, currentPosition;

    /// <summary>Pixels from the lower left.</summary>
    public Vector2 Position => currentPosition;

    /// <summary>Since the last time.</summary>
    public Vector2 TakeWay()
    {
        var way = (currentPosition - oldPosition) / Screen.Size.X * sensitivity;
        oldPosition = currentPosition;
        return way;
    }

    private protected override void PointerDown(Vector2 screen) => oldPosition = currentPosition = screen;
    private protected override void PointerMoved(Vector2 screen) => currentPosition = screen;
}
