namespace Skeinvale;

/// <summary>What a material sounds like when it is touched: tones it rings with, and the noise of its grain.</summary>
sealed record Surface(float[] Tones, float Ring, float Fade, float Low, float High, float NoiseFade, float Noise, int Grains = 1)
{
    /// <summary>In the order of the values of "step_material".</summary>
    public static readonly Surface[] All =
    [
        new([140], 0.15f, 0.02f, 1500, 6500, 0.03f, 1, Grains: 4),                                  // grass
        new([265, 610, 1130], 0.8f, 0.028f, 200, 2400, 0.007f, 0.5f),                                // wood
        new([330, 662], 0.8f, 0.06f, 300, 1500, 0.01f, 0.2f),                                        // web
        new([720, 1650], 0.35f, 0.009f, 400, 3600, 0.01f, 0.9f),                                     // stone
        new([90], 0.1f, 0.02f, 900, 5200, 0.05f, 1, Grains: 6),                                      // sand
        new([910, 2230, 3780, 5480], 0.6f, 0.13f, 800, 5000, 0.005f, 0.35f),                         // metal
        new([2150, 4700, 7100], 0.7f, 0.06f, 1500, 7000, 0.004f, 0.3f),                              // glass
        new([430, 980], 0.7f, 0.014f, 500, 3800, 0.007f, 0.6f),                                      // plastic
        new([240], 0.15f, 0.01f, 1200, 7500, 0.022f, 1, Grains: 3),                                  // paper
        new([110], 0.15f, 0.02f, 500, 3200, 0.06f, 1, Grains: 8),                                    // snow
        new([105], 0.6f, 0.022f, 100, 850, 0.022f, 1),                                               // cloth
        new([520, 1480, 2900], 0.5f, 0.008f, 900, 6000, 0.004f, 0.8f, Grains: 2),                    // keyboard
        new([1240, 2870, 4320], 0.65f, 0.05f, 900, 5000, 0.005f, 0.45f),                             // ceramic
        new([440, 880, 1320], 1, 0.35f, 500, 2000, 0.004f, 0.1f),                                    // music web
    ];

    public const int Wood = 1, Web = 2, Metal = 5, Glass = 6, Plastic = 7, Paper = 8, Cloth = 10, Ceramic = 12, MusicWeb = 13;

    /// <summary>A touch by something of this size: 1 is a spider's foot, 10 a falling pan.</summary>
    public void Touch(Span<float> into, int seed, float size, float from = 0, float volume = 1)
    {
        var chance = new Random(seed * 31 + 7);
        float lower = MathF.Pow(size, -0.35f), longer = MathF.Pow(size, 0.45f);
        // A music web answers with a tone of a scale that always fits.
        float tuned = this == All[MusicWeb] ? MathF.Pow(2, new[] { 0, 2, 4, 7, 9, 12 }[seed % 6] / 12f) : 0.93f + 0.14f * chance.NextSingle();
        for (int i = 0; i < Tones.Length; i++)
            Synth.Ring(into, Tones[i] * tuned * lower, volume * Ring / (1 + i * 0.7f) * (0.7f + 0.6f * chance.NextSingle()), Fade * longer / (1 + i * 0.5f), from);
        for (int grain = 0; grain < Grains; grain++)
        {
            float at = from + grain * NoiseFade * longer * (0.5f + chance.NextSingle());
            Synth.Noise(into, chance.Next(), Low * lower, High * lower, Synth.Fading(NoiseFade * longer / MathF.Sqrt(Grains), volume * Noise * (0.5f + 0.5f * chance.NextSingle())), at);
        }
    }

    /// <summary>One layer for each material, chosen by a parameter.</summary>
    public static SoundLayer[] Layers(string parameter, float size, float seconds, float peak, int takes)
    {
        var layers = new SoundLayer[All.Length];
        for (int i = 0; i < All.Length; i++)
        {
            var surface = All[i];
            float length = MathF.Max(seconds, surface.Fade * MathF.Pow(size, 0.45f) * 4);
            layers[i] = new SoundLayer(Paint.Takes(takes, length, peak, (into, seed) => surface.Touch(into, seed, size))) { PitchSpread = i == MusicWeb ? 0 : 1.2f, VolumeSpread = 0.35f }.When(parameter, i);
        }
        return layers;
    }
}
