namespace Skeinvale.Bench;

/// <summary>Looks at bare takes: whether one ends before it has died away or begins with a crack, and what tells materials apart.</summary>
static class TakeCheck
{
    /// <summary>Null when nothing would be heard of it but the sound itself.</summary>
    public static string? Fault(SoundClip clip)
    {
        var sound = clip.Paint();
        float highest = sound.Max(MathF.Abs);
        if (clip.Loops)
        {
            float widest = 0;
            for (int i = 1; i < sound.Length; i++) widest = MathF.Max(widest, MathF.Abs(sound[i] - sound[i - 1]));
            return MathF.Abs(sound[0] - sound[^1]) > widest * 1.2f ? "its seam clicks" : null;
        }
        if (MathF.Abs(sound[0]) > highest * 0.01f) return "it begins with a crack";
        int end = Math.Min(Mixer.Rate / 50, sound.Length / 5);
        float loudest = 0;
        for (int i = 0; i + end <= sound.Length; i += end / 2) loudest = MathF.Max(loudest, Power(sound.AsSpan(i, end)));
        return Power(sound.AsSpan(sound.Length - end)) > loudest * 1e-4f ? "it is cut off" : null;
    }

    /// <summary>Each material under a foot: how bright, how long until 20 dB are gone, how much of a tone it has.</summary>
    public static void PrintMaterials(SoundEvent step)
    {
        string[] names =
        [
            "grass", "wood", "web", "stone", "sand", "metal", "glass", "plastic", "paper", "snow", "cloth", "keyboard", "ceramic",
            "music web"
        ];
        Console.WriteLine($"\n{"a foot on",-12} {"brightness",-12} {"20 dB in",-12} tone");
        for (int i = 0; i < names.Length; i++)
        {
            var takes = Array.ConvertAll(step.Layers[i].Clips, static clip => clip.Paint());
            Console.WriteLine(
                $"{names[i],-12} {takes.Average(Brightness),5:0} Hz     {takes.Average(Decay) * 1000,4:0} ms      "
                + $"{takes.Average(Tone):P0}");
        }
    }

    static float Power(ReadOnlySpan<float> sound)
    {
        float sum = 0;
        foreach (float x in sound) sum += x * x;
        return sum;
    }

    static double Brightness(float[] sound)
    {
        double change = 0;
        for (int i = 1; i < sound.Length; i++) change += Math.Pow(sound[i] - sound[i - 1], 2);
        return Math.Sqrt(change / Power(sound)) * Mixer.Rate / (2 * Math.PI);
    }

    static double Decay(float[] sound)
    {
        const int bit = Mixer.Rate / 200;
        var powers = Enumerable.Range(0, sound.Length / bit).Select(i => Power(sound.AsSpan(i * bit, bit))).ToArray();
        return Array.FindLastIndex(powers, power => power > powers.Max() / 100) * bit / (double)Mixer.Rate;
    }

    /// <summary>How well the sound repeats itself after one of its own waves.</summary>
    static double Tone(float[] sound)
    {
        var ring = sound.AsSpan(Mixer.Rate / 500, Mixer.Rate / 25);
        double best = 0;
        for (int lag = 12; lag < 400; lag++)
        {
            double same = 0;
            for (int i = lag; i < ring.Length; i++) same += ring[i] * ring[i - lag];
            best = Math.Max(best, same / Math.Sqrt(Power(ring[lag..]) * Power(ring[..^lag]) + 1e-20));
        }
        return best;
    }
}
