namespace Skeinvale.Engine;

/// <summary>A sound that comes from this object.</summary>
public sealed class SoundEmitter : Component
{
    /// <summary>The event, such as "event:/game/kitchen/toaster_pop".</summary>
    public string Path = "";
    /// <summary>Starts with its first frame, and again whenever it is switched on.</summary>
    public bool PlaysAtOnce;

    /// <summary>Parameters it starts with.</summary>
    public (string Name, float Value)[] Presets = [];

    SoundInstance? sound;

    public bool IsPlaying => sound is { IsPlaying: true };

    public void Play() => Sound.Start();
    public void Stop() => sound?.Stop();
    public void Set(string parameter, float value) => Sound.Set(parameter, value);
    public float Get(string parameter) => Sound.Get(parameter);

    protected override void Enabled()
    {
        if (PlaysAtOnce && HadFirstFrame) Play();
    }

    protected override void FirstFrame()
    {
        if (PlaysAtOnce) Play();
    }

    protected override void Disabled() => sound?.Stop();

    protected override void Destroyed() => sound?.Release();

    SoundInstance Sound
    {
        get
        {
            if (sound != null) return sound;
            sound = Sounds.Create(Path);
            sound.Follows = Transform;
            foreach (var (name, value) in Presets) sound.Set(name, value);
            return sound;
        }
    }
}
