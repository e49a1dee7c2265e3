namespace Skeinvale.Engine;

/// <summary>One camera's work in this frame.</summary>
internal struct View
{
    public Camera Camera;
    public Development Settings;
    /// <summary>Its place among the frame's view blocks, and that of its sharp piece of shadow; -1 = none.</summary>
    public int Block, ShadowBlock;
    public BatchRange Seen, Shadows;
    public Frustum Frustum;
    public (int First, int Count) Particles;
    /// <summary>Left, bottom, width and height, in pixels of the target.</summary>
    public (int X, int Y, int Width, int Height) Rect;
}

/// <summary>The views of one picture: the window's, or a texture's.</summary>
internal readonly record struct Sheet(SceneTarget Target, RenderTexture? Texture, int First, int Count);
