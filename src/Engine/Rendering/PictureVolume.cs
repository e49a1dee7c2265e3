namespace Skeinvale.Engine;

/// <summary>Picture settings for all cameras whose mask has this object's layer. Higher priorities come later and win.</summary>
public sealed class PictureVolume : Component
{
    public int Priority { get; set; }
    public float Weight { get; set; } = 1;
    /// <summary>Brighter, or with more colour, than what lies below, instead of as bright and colourful as it says.</summary>
    public bool Adds { get; set; }
    public PictureSettings Settings { get; set; } = new();

    protected override void Enabled() => Picture.Current.Stock.Volumes.Add(this);
    protected override void Disabled() => Picture.Current.Stock.Volumes.Remove(this);
}
