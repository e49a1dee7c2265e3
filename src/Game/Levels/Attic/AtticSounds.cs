namespace Skeinvale;

static class AtticSounds
{
    public static void Fill(SoundBank bank)
    {
        // An old fan: it blows, and rattles a little.
        bank.Add("event:/game/tutorial/fan_loop",
            Effect.Running(Effect.Bed(-42, static into => Synth.Noise(into, 5, 110, 1100, static _ => 1)), Effect.Motor(-47, 70, 0.2f),
                new SoundLayer(Paint.Takes(4, 0.2f, -48, static (into, seed) => Surface.Metal.Touch(into, seed, 1.4f, held: 0.5f)))
                    { Rate = 5, Unevenness = 0.05f }));
        bank.Add("event:/game/tutorial/ambience", RoomTone.Of(hour: 0.6f, outside: 0.7f, RoomTone.Air(90, 600),
            // A beam that bears the wind.
            RoomTone.Chance(0.9f, static (into, seed) =>
            {
                var chance = new Random(seed);
                for (float at = 0; at < 0.6f; at += 0.03f + 0.02f * chance.NextSingle())
                    foreach (float hertz in (ReadOnlySpan<float>)[210, 330, 520])
                        Synth.Ring(into, hertz,
                            (0.3f + 0.7f * chance.NextSingle()) * MathF.Sin(at / 0.6f * MathF.PI),
                            1.1f / hertz, at, phase: 1.5f);
            }, pan: -0.5f, loudness: -43),
            // A pigeon on the roof.
            RoomTone.Chance(1.4f, static (into, seed) =>
            {
                for (int i = 0; i < 3; i++)
                    Synth.Glide(into, t => 330 + 10 * seed + 90 * MathF.Sin(t * 9), Synth.Swell(0.3f, i == 1 ? 1 : 0.6f), i * 0.36f, 0.3f);
            }, pan: 0.5f, loudness: -46)));
    }
}
