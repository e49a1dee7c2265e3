namespace Skeinvale.Engine;

/// <summary>
/// Draws over the finished views at the window's full resolution. The window is bound, viewport and scissor cover it,
/// depth and culling are off, and colours already multiplied by their alpha blend over what is there.
/// </summary>
internal interface IOverlay
{
    void Draw(Painter painter, int width, int height);

    /// <summary>Renews pictures that things in the room show, before the room is drawn. Depth, culling and colours are as above.</summary>
    void DrawForRoom(Painter painter) { }
}
