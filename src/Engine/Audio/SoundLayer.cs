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
}

/// <summary>How an aspect follows a parameter.</summary>
internal readonly record struct ParameterLink(string Parameter, Aspect Aspect, Ramp Ramp) { public int Index { get; init; } }

/// <summary>What the layers of an event have in common, be they clips or parts of its music.</summary>
public abstract class Followed
{
    internal readonly List<ParameterLink> Links = [];

    public float Volume = 1;
    /// <summary>-1 left, 1 right; only for sounds without a place.</summary>
    public float Pan;
}

/// <summary>One layer of an event: a clip, or one of several that take turns at random.</summary>
public sealed class SoundLayer(params SoundClip[] clips) : Followed
{
    internal readonly SoundClip[] Clips = clips;

    /// <summary>Semitones.</summary>
    public float Pitch;
    /// <summary>Each start differs by up to so many semitones, up or down.</summary>
    public float PitchSpread;
    /// <summary>Each start is softer by up to this share.</summary>
    public float VolumeSpread;
    /// <summary>Seconds after the event's start.</summary>
    public float Delay;

    int last = -1;

    /// <summary>Any of its clips but the one heard before.</summary>
    internal SoundClip Next(Random chance)
    {
        if (Clips.Length == 1) return Clips[0];
        int next = chance.Next(last < 0 ? Clips.Length : Clips.Length - 1);
        if (last >= 0 && next >= last) next++;
        return Clips[last = next];
    }
}

public static class Following
{
    /// <summary>Lets an aspect follow a parameter of the event.</summary>
    public static T Follow<T>(this T layer, string parameter, Aspect aspect, params (float At, float Value)[] points) where T : Followed
    {
        layer.Links.Add(new ParameterLink(parameter, aspect, new Ramp(points)));
        return layer;
    }

    /// <summary>Heard only while the parameter has this value; between two values both are heard.</summary>
    public static T When<T>(this T layer, string parameter, float value) where T : Followed =>
        layer.Follow(parameter, Aspect.Volume, (value - 1, 0), (value, 1), (value + 1, 0));
}
