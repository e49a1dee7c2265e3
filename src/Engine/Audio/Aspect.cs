namespace Skeinvale.Engine;

/// <summary>What a parameter may change about a layer.</summary>
public enum Aspect
{
    /// <summary>Times the layer's own volume.</summary>
    Volume,
    /// <summary>Semitones up or down.</summary>
    Pitch,
    /// <summary>Hertz above which the sound is dulled.</summary>
    Cutoff,
    /// <summary>Times the layer's own rate.</summary>
    Rate,
}
