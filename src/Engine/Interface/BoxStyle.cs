namespace Skeinvale.Engine;

/// <summary>A patch of cloth: its colour, corners, seam and shadow, all in units of the canvas.</summary>
public sealed record BoxStyle(Color Fill)
{
    /// <summary>Of the corners; never more than half the smaller side.</summary>
    public float Radius { get; init; } = 32;
    /// <summary>Colour of the running stitch inside the edge.</summary>
    public Color? Stitch { get; init; }
    /// <summary>A line around the edge, inside it.</summary>
    public Color? Rim { get; init; }
    public float RimWidth { get; init; } = 4;
    /// <summary>How dark the soft shadow is, 0 to 1.</summary>
    public float Shadow { get; init; }
    /// <summary>Hangs on two threads.</summary>
    public bool Hangs { get; init; }
    /// <summary>How far up the threads go; without a word, out of the screen.</summary>
    public float ThreadLength { get; init; } = 2000;
}
