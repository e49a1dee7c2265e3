namespace Skeinvale;

/// <summary>What one hears of neighbours before one sees them.</summary>
static class NeighbourSounds
{
    public static void Fill(SoundBank bank)
    {
        // Small wings hum higher, and all of them when they hurry.
        bank.Add("event:/game/neighbours/wings", Effect.Humming(
            Effect.Motor(Loud.Machine, 128, air: 0.12f, high: 900)
                .Follow("size", Aspect.Pitch, (0.5f, 7), (1, 0))
                .Follow("hurry", Aspect.Pitch, (0, -2), (1, 3))
                .Follow("hurry", Aspect.Volume, (0, 0.55f), (1, 1)))
            .Parameter("size", start: 1).Parameter("hurry", seek: 3));
        bank.Add("event:/game/neighbours/snore", new SoundEvent(new SoundLayer(Paint.Takes(4, 2.9f, Loud.Step, static (into, seed) =>
        {
            float flutter = 21 + seed;
            Synth.Swish(into, seed, static t => 190 + 130 * t, 0.5f, t =>
                Synth.Swell(1.2f)(t) * (0.55f + 0.45f * MathF.Sin(t * flutter * MathF.Tau)));
            Synth.Glide(into, t => 900 + 30 * seed - 320 * t, Synth.Swell(1, 0.12f), from: 1.6f);
            Synth.Noise(into, seed + 9, 500, 2600, Synth.Swell(1.1f, 0.4f), from: 1.55f);
        })) { PitchSpread = 0.5f }) { Far = 30 });
    }
}
