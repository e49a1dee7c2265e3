namespace Skeinvale.Engine;

/// <summary>Lights the room from where its object is, along its forward axis.</summary>
public sealed class Light : Component
{
    public LightKind Kind { get; set; } = LightKind.Point;
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;

    /// <summary>How far it reaches, in units. The sun reaches everywhere.</summary>
    public float Range { get; set; } = 30;

    /// <summary>A spot's full opening, in degrees.</summary>
    public float Angle { get; set; } = 90;

    /// <summary>One light of a room throws shadows: its sun, or in the evening its main lamp.</summary>
    public bool HasShadows { get; set; }

    protected override void Enabled() => Picture.Current.Stock.Lights.Add(this);
    protected override void Disabled() => Picture.Current.Stock.Lights.Remove(this);
}
