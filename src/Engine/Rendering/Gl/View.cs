namespace Skeinvale.Engine;

/// <summary>One camera's work in this frame.</summary>
internal struct View
{
    public Camera Camera;
    public Development Settings;
    /// <summary>Its place among the frame's view blocks.</summary>
    public int Block;
    public int ShadowBlock;
    public BatchRange Seen, Shadows;
    /// <summary>Left, bottom, width and height in pixels of the scene target.</summary>
    public (int X, int Y, int Width, int Height) Rect;
}
