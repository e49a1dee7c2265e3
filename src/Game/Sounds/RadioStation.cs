namespace Skeinvale;

/// <summary>What comes out of a small loudspeaker: the room's own station, two that are heard everywhere, and hiss between them.</summary>
static class RadioStation
{
    /// <summary>How far the knob may miss a station.</summary>
    public const float Sharp = 0.04f;
    const float Lost = 0.1f;
    /// <summary>Places on the dial. The first plays the game's own tune.</summary>
    public const float Game = 0.2f;
    const float Home = 0.5f, Night = 0.8f;
    /// <summary>The knob clicks on before it turns up: whoever brushes it hears a soft radio instead of nothing.</summary>
    static readonly (float, float)[] turnedUp = [(0.09f, 0), (0.11f, 0.3f), (1, 0.9f)];
    const string Dial = "radio_frequency", Knob = "radio_volume";

    static readonly SoundClip hiss = SoundClip.Loop(2.5f, static into =>
    {
        Synth.Noise(into, 21, 500, 3800, static t => 0.5f + 0.2f * MathF.Sin(t * 5) * MathF.Sin(t * 1.7f));
        Synth.Finish(into, -14, attack: 0, tail: 0);
    });

    public static SoundEvent Make(Music home, float volume)
    {
        var air = Music.Together(On(Game, HubTune.Compose(), 0.72f), On(Home, home, 1), On(Night, RecordTunes.Piano(), 0.7f))
            .Follow(Knob, Aspect.Volume, turnedUp);
        var between = new SoundLayer(hiss) { Volume = 0.25f }.Follow(Knob, Aspect.Volume, turnedUp);
        foreach (float station in (ReadOnlySpan<float>)[Game, Home, Night])
            between.Follow(Dial, Aspect.Volume, Around(station, at: 0.03f, beside: 1));
        return new SoundEvent(between)
        {
            Music = air, Bus = "bus:/sounds/game", Volume = volume, MaxVoices = 2, FadeIn = 0.2f, FadeOut = 0.3f
        }
            .Parameter(Knob, start: 0.6f, seek: 4).Parameter(Dial, start: Home, seek: 4);
    }

    /// <summary>A station gets dull before it is lost.</summary>
    static Music On(float place, Music music, float volume) => music
        .Follow(Dial, Aspect.Volume, Around(place, at: volume, beside: 0))
        .Follow(Dial, Aspect.Cutoff, Around(place, at: 5200, beside: 900));

    static (float, float)[] Around(float station, float at, float beside) =>
        [(station - Lost, beside), (station - Sharp, at), (station + Sharp, at), (station + Lost, beside)];
}
