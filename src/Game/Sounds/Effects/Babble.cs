namespace Skeinvale;

/// <summary>Small mouths: syllables without words.</summary>
static class Babble
{
    /// <summary>The two resonances that make a vowel, in hertz for a mouth of ordinary size: a, e, i, o, u.</summary>
    static readonly (float First, float Second)[] vowels = [(800, 1250), (450, 1900), (320, 2300), (480, 880), (350, 700)];

    /// <summary>A stretch of talk.</summary>
    /// <param name="pitch">Hertz in the middle of the voice.</param>
    /// <param name="mouth">1 = ordinary, more = smaller and brighter.</param>
    /// <param name="buzz">0 to 1: wings that speak along.</param>
    public static void Talk(Span<float> into, int seed, float pitch, float mouth, float buzz)
    {
        var chance = new Random(seed);
        float length = into.Length / (float)Synth.Rate;
        int vowel = 0;
        for (float at = 0.02f; at < length - 0.25f;)
        {
            int word = chance.Next(2, 5);
            float tune = 0.85f + 0.3f * chance.NextSingle();
            for (int i = 0; i < word && at < length - 0.2f; i++)
            {
                float seconds = 0.085f + 0.08f * chance.NextSingle();
                int next = chance.Next(vowels.Length);
                float from = pitch * tune * (0.92f + 0.2f * chance.NextSingle());
                Say(into, at, seconds, from, from * (i == word - 1 ? 0.82f : 1.08f), vowel, next, mouth, buzz,
                    0.7f + 0.3f * chance.NextSingle());
                at += seconds + 0.012f;
                vowel = next;
            }
            at += 0.07f + 0.16f * chance.NextSingle();
        }
    }

    /// <summary>One syllable that glides from one vowel and pitch to another.</summary>
    public static void Say(Span<float> into, float at, float seconds, float fromPitch, float toPitch, int fromVowel, int toVowel,
        float mouth = 1.3f, float buzz = 0, float volume = 1)
    {
        const int overtones = 16, hold = 96;
        Span<float> loud = stackalloc float[overtones];
        int first = (int)(at * Synth.Rate), count = Math.Min((int)(seconds * Synth.Rate), into.Length - first);
        float phase = 0;
        for (int i = 0; i < count; i++)
        {
            float way = (float)i / count, hertz = fromPitch + (toPitch - fromPitch) * way;
            if (i % hold == 0)
            {
                var (a, b) = (vowels[fromVowel], vowels[toVowel]);
                float low = (a.First + (b.First - a.First) * way) * mouth, high = (a.Second + (b.Second - a.Second) * way) * mouth;
                for (int k = 0; k < overtones; k++)
                {
                    float tone = hertz * (k + 1);
                    loud[k] = tone > 9000 ? 0 : (Near(tone, low, 130) + 0.5f * Near(tone, high, 190) + 0.04f) / MathF.Sqrt(k + 1);
                }
            }
            phase += hertz / Synth.Rate;
            phase -= MathF.Floor(phase);
            float sum = 0;
            for (int k = 0; k < overtones; k++) sum += loud[k] * MathF.Sin(Synth.Tau * phase * (k + 1));
            float flutter = 1 - buzz * (0.5f + 0.5f * MathF.Sin(Synth.Tau * 31 * i / Synth.Rate * (1 + 0.1f * way)));
            into[first + i] += sum * flutter * volume * MathF.Sin(MathF.PI * MathF.Pow(way, 0.7f));
        }
    }

    static float Near(float tone, float resonance, float width)
    {
        float off = (tone - resonance) / width;
        return 1 / (1 + off * off);
    }
}
