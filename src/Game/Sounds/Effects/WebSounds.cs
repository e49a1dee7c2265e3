namespace Skeinvale;

/// <summary>Thread that is shot, stretched, tied, plucked and painted.</summary>
static class WebSounds
{
    static readonly string[] colors =
    [
        "MagneticPlus", "MagneticMinus", "SizeUp", "SizeDown", "Bounce", "Explosive", "ZeroFriction", "ZeroGravity", "ReverseGravity",
        "Kinematic", "Solvent"
    ];

    public static void Fill(SoundBank bank)
    {
        bank.Add("event:/game/web/build_thread", Effect.Once(0.4f, Loud.Deed, Shot, takes: 5));
        bank.Add("event:/game/web/music_thread", new SoundEvent(MusicLayers()) { MaxVoices = 8 });
        bank.Add("event:/game/web/attach_anchor", Effect.Once(0.3f, Loud.Deed, static (into, seed) =>
        {
            Surface.Web.Touch(into, seed, 1.5f);
            Synth.Glide(into, static t => 620 - 900 * t, Synth.Fading(0.03f, 0.4f));
        }));
        bank.Add("event:/game/web/catch", Catch());
        bank.Add("event:/game/web/release", Effect.Once(0.3f, Loud.Deed, static (into, seed) =>
        {
            Synth.Pluck(into, 250 + seed * 22, 0.7f, softness: 0.7f, fade: 0.045f);
            Synth.Swish(into, seed, static t => 900 + 2600 * t, 0.6f, Synth.Swell(0.16f, 0.25f));
        }));
        bank.Add("event:/game/web/flight", Wind());
        bank.Add("event:/game/web/delete_thread", Effect.Once(0.35f, Loud.Deed, static (into, seed) =>
        {
            Synth.Pluck(into, 300 + seed * 25, 0.8f, softness: 0.5f, fade: 0.09f);
            Synth.Swish(into, seed, static t => 2400 - 5000 * t, 0.5f, Synth.Swell(0.2f, 0.4f));
        }));
        bank.Add("event:/game/web/cant_build", Effect.Notes(Instruments.Pizzicato, 0.6f, Loud.Deed, (0, 55, 1), (0.11f, 50, 0.8f)));
        bank.Add("event:/game/web/attach_to_player", Effect.Once(0.45f, Loud.Deed, static (into, seed) =>
        {
            Synth.Glide(into, t => 370 + 10 * seed + 600 * t, Synth.Fading(0.09f));
            Surface.Cloth.Touch(into, seed, 2);
        }, takes: 2));
        // A thread that is pulled gives in small jerks, the more the faster it is pulled.
        var tension = new SoundLayer(Paint.Takes(6, 0.12f, -46, static (into, seed) =>
            Synth.Pluck(into, 170 + seed * 17, 1, softness: 0.85f, fade: 0.03f)))
            { Rate = 12, Unevenness = 0.4f, VolumeSpread = 0.7f, PitchSpread = 1 };
        bank.Add("event:/game/web/tension",
            new SoundEvent(tension.Follow("velocity", Aspect.Volume, (0, 0), (1, 1))
                .Follow("velocity", Aspect.Rate, (0, 0.4f), (1, 2))
                .Follow("velocity", Aspect.Pitch, (0, -3), (1, 4)))
                { FadeOut = 0.15f }.Parameter("velocity", start: 0.5f, seek: 4));
        bank.Add("event:/game/web/apply_color",
            new SoundEvent([
                .. colors.Select(static (_, i) => new SoundLayer(Color(i)).When("color_type", i))
            ]).Parameter("color_type", labels: colors));
        bank.Add("event:/game/web/color_cap", Effect.Once(0.25f, Loud.Deed, static (into, seed) =>
        {
            Synth.Glide(into, t => 290 + 10 * seed + 2600 * t, Synth.Fading(0.025f));
            Surface.Plastic.Touch(into, seed, 2);
        }));
        bank.Add("event:/game/web/color_duplicate",
            Effect.Notes(Instruments.Kalimba, 1.4f, Loud.Deed, (0, 74, 1), (0.09f, 74, 0.8f), (0.18f, 79, 0.8f)));
    }

    /// <summary>Air, a thread that runs out, and a small knot at the end.</summary>
    static void Shot(Span<float> into, int seed)
    {
        Synth.Swish(into, seed, static t => 600 + 1900 * MathF.Exp(-t / 0.06f), 0.4f, static t =>
            MathF.Exp(-t / 0.07f) * MathF.Min(1, t / 0.008f));
        Synth.Glide(into, static t => 420 + 900 * MathF.Exp(-t / 0.045f), Synth.Fading(0.05f, 0.35f));
        Synth.Pluck(into.From(0.108f), 520 + seed * 20, 0.35f, softness: 0.6f, fade: 0.05f);
    }

    /// <summary>A soft pluck, and softer the touch of what was caught: one hears what hangs there.</summary>
    static SoundEvent Catch()
    {
        var pluck = new SoundLayer(Paint.Takes(5, 0.3f, Loud.Deed, static (into, seed) =>
            Synth.Pluck(into, 160 + seed * 20, 1, softness: 0.75f, fade: 0.035f)))
            { VolumeSpread = 0.2f };
        return new SoundEvent([
            pluck,
            .. Surface.Layers("collision_material", static surface =>
                surface.Touches(size: 2, seconds: 0.2f, Loud.Deed - 6, takes: 2, held: 0.5f))
        ])
            { Near = 40, Far = 220 }     // whoever shot must hear it, as far as a line reaches
            .Parameter("collision_material", start: Surface.Wood.Number);
    }

    /// <summary>The air one swings through, from a breath to a storm.</summary>
    static SoundEvent Wind()
    {
        var air = Effect.Bed(Loud.Machine, static into => Synth.Noise(into, 12, 180, 2600, static t => 1));
        return new SoundEvent(air.Follow("velocity", Aspect.Volume, (0, 0), (0.3f, 0.35f), (1, 1))
            .Follow("velocity", Aspect.Cutoff, (0, 500), (1, 6000))
            .Follow("velocity", Aspect.Pitch, (0, -4), (1, 4)))
            { FadeIn = 0.25f, FadeOut = 0.35f }.Parameter("velocity", seek: 2);
    }

    /// <summary>Each colour has a chord of two tones; the brush that brings it is always the same.</summary>
    static SoundClip Color(int number) => Paint.Once(0.8f, Loud.Deed, into =>
    {
        int note = 60 + new[] { 0, -3, 4, -5, 7, 2, 9, 12, 5, -1, -8 }[number];
        Synth.Swish(into, number, static t => 1400 + 900 * MathF.Sin(t * 20), 0.5f, Synth.Swell(0.3f, 0.8f));
        Synth.Ring(into, Instrument.Hertz(note), 0.35f, 0.18f, from: 0.1f);
        Synth.Ring(into, Instrument.Hertz(note + 7), 0.2f, 0.22f, from: 0.16f);
    });

    /// <summary>Fifteen harp strings in the key of the room's music: the longer the thread, the higher the tone.</summary>
    static SoundLayer[] MusicLayers()
    {
        int[] scale = [0, 2, 4, 5, 7, 9, 11];
        var layers = new SoundLayer[15];
        for (int i = 0; i < layers.Length; i++)
            layers[i] = new SoundLayer(Paint.Notes(Instruments.Harp, 1.8f, Loud.Played, (0, 60 + i / 7 * 12 + scale[i % 7], 1)))
                .Follow("music_silk_pitch", Aspect.Volume, (i - 0.51f, 0), (i - 0.5f, 1), (i + 0.49f, 1), (i + 0.5f, 0)).InKey();
        return layers;
    }
}
