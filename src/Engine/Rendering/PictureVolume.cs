namespace Skeinvale.Engine;

/// <summary>Picture settings for all cameras whose mask has this object's layer. Higher priorities come later and win.</summary>
public sealed class PictureVolume : Component
{
    public int Priority { get; set; }
    public float Weight { get; set; } = 1;
    public PictureSettings Settings { get; set; } = new();

    protected override void Enabled() => Picture.Current.Stock.Volumes.Add(this);
    protected override void Disabled() => Picture.Current.Stock.Volumes.Remove(this);
}
