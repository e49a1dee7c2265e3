namespace Skeinvale.Engine;

/// <summary>What happens when a path is played: clips, music or a change of the mixing desk.</summary>
public sealed class SoundEvent(params SoundLayer[] layers)
{
    /// <summary>Empty: chosen by the path.</summary>
    public string Bus = "";
    public float Volume = 1;
    /// <summary>Within this distance a placed sound is at its loudest; a player hears his spider from a camera behind it.</summary>
    public float Near = 12;
    /// <summary>From this distance on it is silent. 0: the place does not matter.</summary>
    public float Far = 80;
    /// <summary>So many at once; another one ends the oldest.</summary>
    public int MaxVoices = 6;
    /// <summary>When full, refuse instead of ending the oldest.</summary>
    public bool Refuses;
    /// <summary>Seconds.</summary>
    public float FadeIn;
    public float FadeOut = 0.1f;
    public Music? Music;
    /// <summary>How the desk stands while it plays. An event of nothing else is a snapshot.</summary>
    public BusChange[] Changes = [];

    internal readonly SoundLayer[] Layers = layers;
    internal readonly List<SoundParameter> Parameters = [];
    internal Bus Output = null!;
    internal (Bus Bus, BusChange Change)[] Turned = [];
    internal string Path = "";

    /// <summary>Only needed for a start value, a speed or labels: parameters that a layer follows are known by themselves.</summary>
    public SoundEvent Parameter(string name, float start = 0, float seek = 0, params string[] labels)
    {
        Parameters.Add(new SoundParameter(name, start, seek, labels));
        return this;
    }

    /// <summary>A changed speed changes only the tempo, not the notes.</summary>
    public bool KeepsPitch;

    /// <summary>Lets the music's tempo and pitch follow a parameter: 1 is as written.</summary>
    public SoundEvent Speed(string parameter, params (float At, float Value)[] points)
    {
        SpeedLink = new ParameterLink(parameter, Aspect.Pitch, new Ramp(points));
        return this;
    }

    internal ParameterLink? SpeedLink { get; private set; }
    internal int ChannelCount => Layers.Length + (Music?.Parts.Length ?? 0);
    internal Followed Channel(int index) => index < Layers.Length ? Layers[index] : Music!.Parts[index - Layers.Length];

    internal bool IsSnapshot => Changes.Length > 0 && ChannelCount == 0;

    /// <summary>It lasts until it is stopped.</summary>
    internal bool IsEndless =>
        Changes.Length > 0 || Music is { Loops: true } || Array.Exists(Layers, static layer => layer.Clips[0].Loops || layer.Rate > 0);

    internal int IndexOf(string parameter)
    {
        for (int i = 0; i < Parameters.Count; i++)
            if (Parameters[i].Name == parameter) return i;
        return -1;
    }

    /// <summary>Names become places in arrays, so that nothing is looked up while it sounds.</summary>
    internal void Wire()
    {
        if (ChannelCount > Performance.MostChannels)
            throw new InvalidOperationException($"{Path} has more than {Performance.MostChannels} layers.");
        for (int channel = 0; channel < ChannelCount; channel++)
        {
            var links = Channel(channel).Links;
            for (int i = 0; i < links.Count; i++) links[i] = Wire(links[i]);
        }
        if (SpeedLink is { } speed) SpeedLink = Wire(speed);
        if (Parameters.Count > Performance.MostParameters)
            throw new InvalidOperationException($"{Path} has more than {Performance.MostParameters} parameters.");
    }

    ParameterLink Wire(ParameterLink link)
    {
        if (IndexOf(link.Parameter) < 0) Parameter(link.Parameter);
        return link with { Index = IndexOf(link.Parameter) };
    }

    /// <summary>Everything it may play.</summary>
    internal void Gather(HashSet<SoundClip> clips)
    {
        foreach (var layer in Layers) clips.UnionWith(layer.Clips);
        if (Music == null) return;
        foreach (var part in Music.Parts)
            foreach (var note in part.Notes) clips.Add(note.Clip);
    }
}
