namespace Skeinvale.Engine;

/// <summary>
/// Milliseconds of the last frame: all of it, handing over the picture, drawing it (0 where the graphics card cannot tell), and the
/// physics.
/// </summary>
public readonly record struct FrameTimes(float Main, float Draw, float Gpu, float Physics);
