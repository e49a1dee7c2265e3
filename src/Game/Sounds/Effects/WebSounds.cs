namespace Skeinvale;

/// <summary>Thread that is shot, stretched, tied, plucked and painted.</summary>
static class WebSounds
{
    static readonly string[] colors = ["MagneticPlus", "MagneticMinus", "SizeUp", "SizeDown", "Bounce", "Explosive", "ZeroFriction", "ZeroGravity", "ReverseGravity", "Kinematic", "Solvent"];

    public static void Fill(SoundBank bank)
    {
        bank.Add("event:/game/web/build_thread", new SoundEvent(new SoundLayer(Paint.Takes(5, 0.4f, -16, Shot)) { PitchSpread = 0.8f, VolumeSpread = 0.15f }) { Volume = 0.5f });
        bank.Add("event:/game/web/music_thread", new SoundEvent(MusicLayers()) { Volume = 0.5f, MaxVoices = 8 });
        bank.Add("event:/game/web/attach_anchor", new SoundEvent(new SoundLayer(Paint.Takes(3, 0.3f, -16, static (into, seed) =>
        {
            Surface.Web.Touch(into, seed, 1.5f);
            Synth.Glide(into, static t => 620 - 900 * t, Synth.Fading(0.03f, 0.4f));
        }))) { Volume = 0.4f });
        bank.Add("event:/game/web/delete_thread", new SoundEvent(new SoundLayer(Paint.Takes(3, 0.35f, -16, static (into, seed) =>
        {
            Synth.Pluck(into, 300 + seed * 25, 0.8f, softness: 0.5f, fade: 0.09f);
            Synth.Swish(into, seed, static t => 2400 - 5000 * t, 0.5f, Synth.Swell(0.2f, 0.4f));
        }))) { Volume = 0.34f });
        bank.Add("event:/game/web/cant_build", new SoundEvent(new SoundLayer(Paint.Notes(Instruments.Pizzicato, 0.4f, -16, (0, 55, 1), (0.11f, 50, 0.8f)))) { Volume = 0.4f });
        bank.Add("event:/game/web/attach_to_player", new SoundEvent(new SoundLayer(Paint.Once(0.45f, -16, static into =>
        {
            Synth.Glide(into, static t => 380 + 600 * t, Synth.Fading(0.09f));
            Surface.Cloth.Touch(into, 3, 2);
        }))) { Volume = 0.4f });
        bank.Add("event:/game/web/tension", new SoundEvent(new SoundLayer(Paint.Loop(2, -18, static into =>
            Synth.Swish(into, 8, static t => 300 + 60 * MathF.Sin(t * 9), 0.08f, static _ => 1))).Follow("velocity", Aspect.Volume, (0, 0), (1, 1)).Follow("velocity", Aspect.Pitch, (0, -4), (1, 5))) { Volume = 0.2f }.Parameter("velocity", start: 0.5f, seek: 4));

        var brush = new List<SoundLayer>();
        for (int i = 0; i < colors.Length; i++)
        {
            int note = 60 + new[] { 0, -3, 4, -5, 7, 2, 9, 12, 5, -1, -8 }[i], seed = i;
            brush.Add(new SoundLayer(Paint.Once(0.8f, -16, into =>
            {
                Synth.Swish(into, seed, static t => 1400 + 900 * MathF.Sin(t * 20), 0.5f, Synth.Swell(0.3f, 0.8f));
                Synth.Ring(into, Instrument.Hertz(note), 0.35f, 0.18f, from: 0.1f);
                Synth.Ring(into, Instrument.Hertz(note + 7), 0.2f, 0.22f, from: 0.16f);
            })).When("color_type", i));
        }
        bank.Add("event:/game/web/apply_color", new SoundEvent([.. brush]) { Volume = 0.42f }.Parameter("color_type", labels: colors));
        bank.Add("event:/game/web/color_cap", new SoundEvent(new SoundLayer(Paint.Once(0.25f, -16, static into =>
        {
            Synth.Glide(into, static t => 300 + 2600 * t, Synth.Fading(0.025f));
            Surface.Plastic.Touch(into, 2, 2);
        }))) { Volume = 0.4f });
        bank.Add("event:/game/web/color_duplicate", new SoundEvent(new SoundLayer(Paint.Notes(Instruments.Kalimba, 0.9f, -16, (0, 72, 1), (0.09f, 72, 0.8f), (0.18f, 79, 0.8f)))) { Volume = 0.4f });
    }

    /// <summary>Air, a thread that runs out, and a small knot at the end.</summary>
    static void Shot(Span<float> into, int seed)
    {
        Synth.Swish(into, seed, static t => 600 + 1900 * MathF.Exp(-t / 0.06f), 0.4f, static t => MathF.Exp(-t / 0.07f) * MathF.Min(1, t / 0.008f));
        Synth.Glide(into, static t => 420 + 900 * MathF.Exp(-t / 0.045f), Synth.Fading(0.05f, 0.35f));
        Synth.Pluck(into.From(0.108f), 520 + seed * 20, 0.35f, softness: 0.6f, fade: 0.05f);
    }

    /// <summary>Fifteen harp strings: the longer the thread, the higher the tone.</summary>
    static SoundLayer[] MusicLayers()
    {
        int[] scale = [0, 2, 4, 5, 7, 9, 11];
        var layers = new SoundLayer[15];
        for (int i = 0; i < layers.Length; i++)
            layers[i] = new SoundLayer(Paint.Notes(Instruments.Harp, 1.8f, -16, (0, 60 + i / 7 * 12 + scale[i % 7], 1)))
                .Follow("music_silk_pitch", Aspect.Volume, (i - 0.51f, 0), (i - 0.5f, 1), (i + 0.49f, 1), (i + 0.5f, 0));
        return layers;
    }
}
