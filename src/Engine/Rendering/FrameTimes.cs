namespace Skeinvale.Engine;

/// <summary>Milliseconds of the last frame: all of it, handing over the picture, drawing it, and the physics.</summary>
public readonly record struct FrameTimes(float Main, float Draw, float Gpu, float Physics);
