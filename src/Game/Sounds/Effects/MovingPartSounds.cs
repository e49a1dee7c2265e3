namespace Skeinvale;

/// <summary>
/// What moves on hinges, slides and pins: a sound that follows its "velocity" from 0 to 1, and what is heard at either end,
/// as hard as its "volume" says.
/// </summary>
static class MovingPartSounds
{
    /// <summary>What a wooden box answers with, in hertz; tin is smaller.</summary>
    static readonly float[] wood = [250, 395, 560, 790, 1240], tin = [610, 940, 1480, 2230, 3100];

    public static void Fill(SoundBank bank)
    {
        Moving(bank, "door", Surface.Wood, size: 14, Creak(wood, -36, perSecond: 47), Rub(-44, 120, 700));
        Moving(bank, "drawer", Surface.Wood, size: 9, Rub(-37, 180, 1500), Creak(wood, -47, perSecond: 30));
        Moving(bank, "fridge_door", Surface.Plastic, size: 14, Rub(-40, 90, 500), Creak(wood, -50, perSecond: 25));
        Moving(bank, "lever", Surface.Metal, size: 4, Creak(tin, -42, perSecond: 40), Rub(-46, 400, 2200));
        // The teeth of its wheel pass one by one.
        Moving(bank, "wheel", Surface.Plastic, size: 3,
            Follow(new SoundLayer(Surface.Plastic.Touches(size: 1, seconds: 0.15f, -45))
                { Rate = 14, Unevenness = 0.06f, VolumeSpread = 0.3f, PitchSpread = 0.5f }));
        // Tick and tock take turns; who pushes the hand makes them hurry.
        bank.Add("event:/game/objects/clock_hand",
            Effect.Running(new SoundLayer(Paint.Takes(2, 0.2f, -42, static (into, seed) =>
                Surface.Wood.Touch(into, seed, seed == 1 ? 1 : 1.6f)))
                { Rate = 2, Unevenness = 0 }
                .Follow("clockhand_speed", Aspect.Rate, (0, 1), (1, 5)).Follow("clockhand_speed", Aspect.Volume, (0, 0.6f), (1, 1)))
                    .Parameter("clockhand_speed", seek: 4));
    }

    static void Moving(SoundBank bank, string name, Surface surface, float size, params SoundLayer[] moves)
    {
        bank.Add($"event:/game/objects/{name}_move",
            new SoundEvent(moves) { FadeIn = 0.05f, FadeOut = 0.15f }.Parameter("velocity", seek: 6));
        bank.Add($"event:/game/objects/{name}_open", End(new SoundLayer(surface.Touches(size * 0.5f, 0.4f, Loud.Knock - 4, takes: 3))));
        bank.Add($"event:/game/objects/{name}_shut", End(new SoundLayer(Paint.Takes(3, 0.6f, Loud.Knock, (into, seed) =>
        {
            surface.Touch(into, seed, size);
            Synth.Glide(into, static t => 90 - 60 * t, Synth.Fading(0.06f, 0.8f));
        }))));
    }

    static SoundEvent End(SoundLayer layer)
    {
        (layer.PitchSpread, layer.VolumeSpread) = (0.8f, 0.2f);
        return new SoundEvent(layer.Follow("volume", Aspect.Volume, (0, 0.2f), (1, 1))
            .Follow("volume", Aspect.Cutoff, (0, 2500), (1, 18000))).Parameter("volume", start: 1);
    }

    /// <summary>Wood that sticks and slips: small jerks, more of them the faster it moves, in a box that answers.</summary>
    static SoundLayer Creak(float[] box, float loudness, float perSecond)
    {
        var creak = Effect.Stream(loudness, perSecond, 0.05f, (into, seed) =>
        {
            var chance = new Random(seed);
            // Each tone swings three and a half times.
            foreach (float hertz in box)
                Synth.Ring(into, hertz * (0.99f + 0.02f * chance.NextSingle()),
                    (0.4f + 0.6f * chance.NextSingle()) / MathF.Sqrt(hertz / box[0]),
                    3.5f / (MathF.PI * hertz), phase: MathF.PI / 2);
        });
        (creak.Unevenness, creak.VolumeSpread, creak.PitchSpread) = (0.15f, 0.6f, 0.2f);
        return Follow(creak);
    }

    static SoundLayer Rub(float loudness, float low, float high) =>
        Effect.Bed(loudness, into => Synth.Noise(into, 3, low, high, static _ => 1))
            .Follow("velocity", Aspect.Volume, (0.02f, 0), (1, 1))
            .Follow("velocity", Aspect.Cutoff, (0, 500), (1, 4000));

    static SoundLayer Follow(SoundLayer jerks) =>
        jerks.Follow("velocity", Aspect.Volume, (0.02f, 0), (0.15f, 0.45f), (1, 1)).Follow("velocity", Aspect.Rate, (0, 0.4f), (1, 1.5f));
}
