namespace Skeinvale;

/// <summary>The usual kinds of sounds.</summary>
static class Effect
{
    /// <summary>Something that happens now and then, never twice the same.</summary>
    public static SoundEvent Once(float seconds, float loudness, Action<Span<float>, int> paint, int takes = 4) =>
        new(new SoundLayer(Paint.Takes(takes, seconds, loudness, paint)) { PitchSpread = 0.8f, VolumeSpread = 0.2f });

    /// <summary>A few notes, in the key of the room's music.</summary>
    public static SoundEvent Notes(Instrument instrument, float seconds, float loudness,
        params (float At, int Note, float Volume)[] notes) =>
        new(new SoundLayer(Paint.Notes(instrument, seconds, loudness, notes)).InKey());

    /// <summary>Written in C, played in the key of the room's music.</summary>
    public static SoundLayer InKey(this SoundLayer layer) => layer.Follow("key", Aspect.Pitch, (-12, -12), (12, 12));

    /// <summary>Something that goes on until it is stopped.</summary>
    public static SoundEvent Running(params SoundLayer[] layers) => new(layers) { FadeIn = 0.15f, FadeOut = 0.25f, Far = 50 };

    /// <summary>A machine one only hears when one stands before it.</summary>
    public static SoundEvent Humming(params SoundLayer[] layers) => new(layers) { FadeIn = 0.4f, FadeOut = 0.4f, Far = 25 };

    /// <summary>Even noise. What has a shape of its own would be heard coming round again: it starts by chance instead.</summary>
    public static SoundLayer Bed(float loudness, Action<Span<float>> paint) => new(Paint.Loop(8, loudness, paint));

    /// <summary>A motor: noise that hums, without a steady tone that one could get tired of.</summary>
    public static SoundLayer Motor(float loudness, float hertz, float air, float high = 1400) => Bed(loudness, into =>
    {
        for (int k = 1; k <= 4 && hertz * k < 300; k++)
        {
            float tone = hertz * k, loud = 1f / k;
            Synth.Swish(into, k, _ => tone, 0.03f, _ => loud);
        }
        Synth.Noise(into, 7, 150, high, _ => air);
    });

    /// <summary>Many small sounds a second that together are this loud.</summary>
    public static SoundLayer Stream(float loudness, float perSecond, float seconds, Action<Span<float>, int> paint)
    {
        const float spread = 0.95f, softer = 4.5f;   // dB that the spread takes away on average
        float each = loudness + softer - 10 * MathF.Log10(0.4f * perSecond);   // loudness is that of 400 ms
        return new SoundLayer(Paint.Takes(8, seconds, each, paint)) { Rate = perSecond, VolumeSpread = spread, PitchSpread = 2 };
    }

    /// <summary>Crumbs of noise: sizzling, crackling, rain.</summary>
    public static SoundLayer Crumbs(float loudness, float perSecond, float low, float high, float fade = 0.002f) =>
        Stream(loudness, perSecond, fade * 12, (into, seed) =>
            Synth.Noise(into, seed, low, high, Synth.Fading(fade * (0.5f + 0.2f * seed), attack: 0.0003f)));

    public static SoundLayer Bubbles(float loudness, float perSecond, float low, float high) =>
        Stream(loudness, perSecond, 0.1f, (into, seed) => Bubble(into, 0, low * MathF.Pow(high / low, (seed - 1) / 7f), 1));

    public static SoundEvent FallingWater() =>
        Running(Bed(-41, static into => Synth.Noise(into, 2, 400, 2800, static _ => 1)), Bubbles(-40, 34, 400, 1700));

    /// <summary>A bubble sings higher as it rises.</summary>
    public static void Bubble(Span<float> into, float at, float hertz, float volume) =>
        Synth.Glide(into, t => hertz * (1 + 7 * t), t => volume * MathF.Exp(-t / 0.017f) * MathF.Min(1, t / 0.002f), at, 0.09f);
}
