namespace Skeinvale;

/// <summary>
/// What one hears of a room when nothing happens: its air, now and then something that settles or drips, and the day behind its window.
/// </summary>
static class RoomTone
{
    /// <param name="hour">What its clock shows at first, over ten: 0 to 1.2.</param>
    /// <param name="outside">How much of birds and crickets comes in, 0 to 1.</param>
    public static SoundEvent Of(float hour, float outside, params SoundLayer[] inside)
    {
        SoundLayer[] day = [Bird(1, 0.5f), Bird(2, -0.3f), Cricket(0.25f), Cricket(-0.6f)];
        foreach (var layer in day) layer.Volume = outside;
        return new SoundEvent([.. inside, .. day]) { Far = 0, MaxVoices = 1, FadeIn = 2, FadeOut = 1 }.Parameter("ambience_time",
            start: hour, seek: 0.2f);
    }

    /// <summary>Still air is not silent.</summary>
    public static SoundLayer Air(float low = 60, float high = 420) =>
        Effect.Bed(Loud.Air, into => Synth.Noise(into, 31, low, high, static _ => 1));

    /// <summary>Something that is heard every 10 to 40 seconds.</summary>
    public static SoundLayer Chance(float seconds, Action<Span<float>, int> paint, float pan = 0, float loudness = -40) =>
        new(Paint.Takes(4, seconds, loudness, paint))
            { Rate = 1 / 25f, Unevenness = 0.6f, VolumeSpread = 0.5f, PitchSpread = 1, Pan = pan };

    /// <summary>Each sings a phrase of its own, again and again, as birds do.</summary>
    static SoundLayer Bird(int kind, float pan) => new SoundLayer(Paint.Takes(4, 0.8f, -43, (into, seed) =>
    {
        var chance = new Random(kind);
        float hertz = 2300 + 600 * kind;
        for (int i = 0, count = 2 + (seed + kind) % 3; i < count; i++)
        {
            float tone = hertz * (0.85f + 0.3f * chance.NextSingle()), bend = 0.5f * chance.NextSingle() - 0.25f;
            Synth.Glide(into, t => tone * (1 + bend * MathF.Sin(t * 40)), Synth.Swell(0.08f), i * 0.13f, 0.08f);
        }
    })) { Rate = 0.28f, Unevenness = 0.9f, VolumeSpread = 0.7f, PitchSpread = 0.5f, Pan = pan }.Follow("ambience_time", Aspect.Volume,
        (0.5f, 0), (0.6f, 1));

    /// <summary>Four strokes of a wing over the comb.</summary>
    static SoundLayer Cricket(float pan) => new SoundLayer(Paint.Takes(3, 0.2f, -50, static (into, seed) =>
    {
        for (int i = 0; i < 4; i++)
            Synth.Glide(into, t => 4100 + 40 * seed - 600 * t, Synth.Swell(0.022f, 0.6f + 0.1f * i), i * 0.032f, 0.022f);
    })) { Rate = 1.4f, Unevenness = 0.25f, VolumeSpread = 0.4f, PitchSpread = 0.2f, Pan = pan }.Follow("ambience_time", Aspect.Volume,
        (0.4f, 1), (0.5f, 0));
}
