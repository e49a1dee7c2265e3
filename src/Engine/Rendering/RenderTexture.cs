namespace Skeinvale.Engine;

/// <summary>A picture that a camera draws: a screen in the room, a preview.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, null);
