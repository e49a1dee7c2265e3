namespace Skeinvale.Engine;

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
    /// <summary>So many starts a second for as long as the event lasts: drips, crackles, footfalls, birds. 0: one.</summary>
    public float Rate;
    /// <summary>Each pause between them differs by up to this share: 0 is clockwork, 1 is chance.</summary>
    public float Unevenness = 1;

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
