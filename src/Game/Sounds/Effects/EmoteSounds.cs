namespace Skeinvale;

/// <summary>What a spider says and does when it shows how it feels.</summary>
static class EmoteSounds
{
    public static void Fill(SoundBank bank)
    {
        Add(bank, "applause_cheer", 1.4f, static into =>
        {
            for (int i = 0; i < 6; i++)
                Babble.Say(into, 0.03f * i, 1 + 0.05f * i, 420 + 70 * i, 520 + 60 * i, 1, 0, 1.2f + 0.15f * i, volume: 0.4f);
        });
        AddTakes(bank, "applause_clap", 0.2f, Clap);
        Add(bank, "celebrate_reveal", 0.6f, static into => Babble.Say(into, 0, 0.4f, 330, 620, 3, 0, 1.3f));
        Add(bank, "celebrate_throw", 0.5f, static into => Synth.Swish(into, 3, static t => 600 + 3000 * t, 0.4f, Synth.Swell(0.4f)));
        Add(bank, "celebrate_party", 1.6f, static into =>
        {
            Surface.Paper.Touch(into, 1, 10);
            var chance = new Random(4);
            for (int i = 0; i < 26; i++)
                Synth.Ring(into, 1900 + 2600 * chance.NextSingle(), 0.1f, 0.06f, from: 0.05f + 1.2f * chance.NextSingle());
            Babble.Say(into, 0.1f, 0.5f, 520, 700, 2, 1, 1.4f, volume: 0.6f);
        });
        Add(bank, "circle", 0.9f, static into => Synth.Glide(into, static t => 500 + 180 * MathF.Sin(t * 14), Synth.Swell(0.85f)));
        Add(bank, "dab", 0.5f, static into =>
        {
            Synth.Swish(into, 5, static t => 900 + 3000 * t, 0.5f, Synth.Swell(0.18f));
            Babble.Say(into, 0.12f, 0.2f, 300, 260, 0, 0, 1.2f);
        });
        Add(bank, "heart", 1.2f, static into =>
        {
            Synth.Glide(into, static t => 95 - 60 * t, static t => MathF.Exp(-t % 0.5f / 0.05f) * (t % 0.5f < 0.3f ? 1 : 0), 0, 1);
            Synth.Ring(into, Instrument.Hertz(76), 0.3f, 0.35f, from: 0.25f);
            Synth.Ring(into, Instrument.Hertz(83), 0.3f, 0.35f, from: 0.35f);
        });
        Add(bank, "hi", 0.6f, static into =>
        {
            Babble.Say(into, 0, 0.14f, 420, 500, 0, 0, 1.35f);
            Babble.Say(into, 0.15f, 0.22f, 540, 470, 0, 2, 1.35f);
        });
        Add(bank, "kiss", 0.4f, static into =>
        {
            Synth.Glide(into, static t => 700 + 5200 * t, static t => MathF.Min(1, t / 0.05f), 0, 0.09f);
            Synth.Noise(into, 4, 900, 4000, Synth.Fading(0.012f, 0.8f), 0.09f);
        });
        Add(bank, "no", 0.6f, static into =>
        {
            Babble.Say(into, 0, 0.15f, 330, 300, 4, 3, 1.25f);
            Babble.Say(into, 0.2f, 0.25f, 290, 230, 4, 3, 1.25f);
        });
        Add(bank, "yes", 0.6f, static into =>
        {
            Babble.Say(into, 0, 0.13f, 380, 430, 2, 1, 1.3f);
            Babble.Say(into, 0.17f, 0.22f, 470, 560, 2, 1, 1.3f);
        });
        Add(bank, "om_nom_nom_reveal", 0.5f, static into => Babble.Say(into, 0, 0.35f, 300, 420, 3, 3, 1.2f));
        Add(bank, "om_nom_nom_eat", 0.9f, static into =>
        {
            for (int i = 0; i < 4; i++)
            {
                Surface.Paper.Touch(into, i, 3, from: i * 0.2f);
                Babble.Say(into, i * 0.2f + 0.02f, 0.13f, 270 + 20 * (i % 2), 240, 3, 4, 1.1f, volume: 0.7f);
            }
        });
        Add(bank, "om_nom_nom_wipe", 0.5f, static into => Synth.Noise(into, 3, 700, 3000, Synth.Swell(0.35f)));
        Add(bank, "sleep_stretch", 1.1f, static into => Babble.Say(into, 0, 0.9f, 240, 390, 4, 2, 1.2f));
        Add(bank, "sleep_yawn", 1.5f, static into =>
        {
            Babble.Say(into, 0, 1.3f, 380, 190, 0, 4, 1.15f);
            Synth.Noise(into, 2, 500, 2500, Synth.Swell(1.3f, 0.12f));
        });
        // In and out in turns.
        bank.Add("event:/game/emote/sleep_zzz", new SoundEvent(new SoundLayer(
            Paint.Once(1.3f, Loud.Emote - 3, static into => Synth.Noise(into, 6, 250, 1100, static t =>
                t < 1.1f ? MathF.Sin(t / 1.1f * MathF.PI) * (0.7f + 0.3f * MathF.Sin(t * 150)) : 0)),
            Paint.Once(1.3f, Loud.Emote - 8, static into => Synth.Noise(into, 7, 500, 2600, Synth.Swell(1.2f))))
                { Rate = 0.66f, Unevenness = 0.08f, PitchSpread = 0.5f })
                { FadeOut = 0.3f });
        Add(bank, "sleep_coffee_reveal", 0.5f, static into => Surface.Ceramic.Touch(into, 2, 3));
        Add(bank, "sleep_coffee_blow", 0.8f, static into => Synth.Noise(into, 5, 600, 3500, Synth.Swell(0.7f)));
        bank.Add("event:/game/emote/sleep_coffee_drink",
            new SoundEvent(new SoundLayer(Paint.Takes(3, 0.8f, Loud.Emote - 3, static (into, seed) =>
            {
                Synth.Noise(into, seed, 700, 3200, static t =>
                    t < 0.5f ? MathF.Sin(t / 0.5f * MathF.PI) * (0.6f + 0.4f * MathF.Sin(t * 190)) : 0);
                Effect.Bubble(into, 0.65f, 240 + 15 * seed, 0.7f);
            })) { Rate = 0.8f, Unevenness = 0.1f }));
        Add(bank, "sleep_coffee_finish", 0.7f, static into =>
        {
            Babble.Say(into, 0, 0.4f, 330, 260, 0, 0, 1.2f);
            Surface.Ceramic.Touch(into, 5, 2, from: 0.45f);
        });
        Add(bank, "point_up", 0.5f, static into => Synth.Glide(into, static t => 420 + 900 * t, Synth.Swell(0.3f)));
        Add(bank, "up_down", 0.9f, static into => Synth.Glide(into, static t => 480 + 220 * MathF.Sin(t * 15), Synth.Swell(0.8f)));
        Add(bank, "v", 0.6f, static into =>
        {
            Synth.Ring(into, Instrument.Hertz(79), 0.6f, 0.15f);
            Synth.Ring(into, Instrument.Hertz(84), 0.7f, 0.2f, from: 0.09f);
        });
        AddTakes(bank, "stomp_and_clap_stomp", 0.4f, static (into, seed) => Surface.Wood.Touch(into, seed, 12));
        AddTakes(bank, "stomp_and_clap_clap", 0.2f, Clap);
    }

    static void Add(SoundBank bank, string name, float seconds, Action<Span<float>> paint) =>
        bank.Add($"event:/game/emote/{name}",
            new SoundEvent(new SoundLayer(Paint.Once(seconds, Loud.Emote, paint)) { PitchSpread = 0.5f }));

    static void AddTakes(SoundBank bank, string name, float seconds, Action<Span<float>, int> paint) =>
        bank.Add($"event:/game/emote/{name}",
            new SoundEvent(new SoundLayer(Paint.Takes(4, seconds, Loud.Emote - 3, paint)) { PitchSpread = 1.5f, VolumeSpread = 0.2f }));

    static void Clap(Span<float> into, int seed)
    {
        for (int i = 0; i < 3; i++) Synth.Noise(into, seed * 3 + i, 700, 3800, Synth.Fading(i < 2 ? 0.003f : 0.022f), i * 0.009f);
    }
}
