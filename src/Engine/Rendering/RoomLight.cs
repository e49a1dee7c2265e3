namespace Skeinvale.Engine;

/// <summary>The mood of a room in one line: its sun, the soft light from above, below and the window, and its fog. Colours are linear.</summary>
public sealed record RoomLight(
    Vector3 Sun, Vector3 Above, Vector3 Below, Vector3 Window, Vector3 Fog, float FogPerUnit, Vector3 TowardsSun)
{
    /// <summary>Where the window's soft light comes from; without it, from the sun's side.</summary>
    public Vector3? TowardsWindow { get; init; }
    /// <summary>Units from the eye at which fog begins, and the most it covers.</summary>
    public float FogStart { get; init; } = 40;
    public float FogMost { get; init; } = 0.45f;
    /// <summary>How soft shadows grow: the width of the sun seen from a unit away.</summary>
    public float SunWidth { get; init; } = 0.015f;
    /// <summary>Units within which things darken what they touch, and corners each other.</summary>
    public float Contact { get; init; } = 0.7f;
    public float Corners { get; init; } = 6;
    public float Exposure { get; init; } = 1;
    public float Contrast { get; init; } = 1.12f;
    public float Bloom { get; init; } = 0.10f;

    /// <summary>A friendly noon, for rooms that say nothing.</summary>
    public static readonly RoomLight Noon = new(
        new(3.9f, 3.25f, 2.2f), new(0.54f, 0.56f, 0.58f), new(0.50f, 0.41f, 0.35f), new(0.85f, 0.85f, 0.80f),
        new(0.90f, 0.78f, 0.62f), 0.0014f, new(0.58f, 0.72f, -0.38f));
}
