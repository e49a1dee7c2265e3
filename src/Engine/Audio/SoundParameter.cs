namespace Skeinvale.Engine;

/// <summary>A number that steers an event. Seek: units a second at which it is approached, 0 = at once.</summary>
internal sealed class SoundParameter(string name, float start, float seek, string[] labels)
{
    public readonly string Name = name;
    public readonly float Start = start, Seek = seek;
    public readonly string[] Labels = labels;
    /// <summary>Set for every sound at once; NaN: each has its own.</summary>
    public volatile float Everywhere = float.NaN;
}
