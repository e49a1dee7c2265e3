namespace Skeinvale.Engine;

/// <summary>What the layers of an event have in common, be they clips or parts of its music.</summary>
public abstract class Followed
{
    internal readonly List<ParameterLink> Links = [];

    public float Volume = 1;
    /// <summary>-1 left, 1 right; only for sounds without a place.</summary>
    public float Pan;
}

/// <summary>How an aspect follows a parameter.</summary>
internal readonly record struct ParameterLink(string Parameter, Aspect Aspect, Ramp Ramp) { public int Index { get; init; } }
