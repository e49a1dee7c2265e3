namespace Skeinvale;

/// <summary>What comes out of a small loudspeaker: a station where the knob finds one, and hiss between.</summary>
static class RadioStation
{
    /// <summary>How far the knob may miss a station.</summary>
    const float Sharp = 0.04f, Lost = 0.1f;
    static readonly float[] stations = [0.2f, 0.5f, 0.8f];

    static readonly SoundClip hiss = SoundClip.Loop(2.5f, static into =>
    {
        Synth.Noise(into, 21, 500, 3800, static t => 0.5f + 0.2f * MathF.Sin(t * 5) * MathF.Sin(t * 1.7f));
        Synth.Finish(into, 0.4f);
    });

    public static SoundEvent Make(Music music, float volume)
    {
        music.Follow("radio_frequency", Aspect.Volume, Tuned(heard: 1, lost: 0)).Follow("radio_frequency", Aspect.Cutoff, Tuned(heard: 5200, lost: 900));
        music.Follow("radio_volume", Aspect.Volume, (0, 0), (1, 1));
        var between = new SoundLayer(hiss) { Volume = 0.25f }.Follow("radio_frequency", Aspect.Volume, Tuned(heard: 0.03f, lost: 1)).Follow("radio_volume", Aspect.Volume, (0, 0), (1, 1));
        return new SoundEvent(between) { Music = music, Bus = "bus:/sounds/game", Volume = volume, MaxVoices = 2, FadeIn = 0.2f, FadeOut = 0.3f }
            .Parameter("radio_volume", start: 0.6f, seek: 4).Parameter("radio_frequency", start: stations[1], seek: 4);
    }

    static (float, float)[] Tuned(float heard, float lost)
    {
        var points = new List<(float, float)>();
        foreach (float station in stations) points.AddRange([(station - Lost, lost), (station - Sharp, heard), (station + Sharp, heard), (station + Lost, lost)]);
        return [.. points];
    }
}
