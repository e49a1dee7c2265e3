namespace Skeinvale.Bench;

/// <summary>How loud people find a sound, in LUFS (ITU-R BS.1770): deep tones count less, quiet stretches not at all.</summary>
static class Loudness
{
    const int Window = Mixer.Rate * 2 / 5, Hop = Window / 4;

    /// <summary>All of it.</summary>
    public static double Of(ReadOnlySpan<float> stereo)
    {
        var power = Powers(stereo);
        var blocks = new List<double>();
        if (power.Length < Window) blocks.Add(power.Sum() / Math.Max(power.Length, 1));
        for (int from = 0; from + Window <= power.Length; from += Hop)
        {
            double sum = 0;
            for (int i = from; i < from + Window; i++) sum += power[i];
            blocks.Add(sum / Window);
        }
        blocks.RemoveAll(static block => HumanEar.Units(block) < -70);
        if (blocks.Count == 0) return double.NegativeInfinity;
        double gate = HumanEar.Units(blocks.Average()) - 10;
        return HumanEar.Units(blocks.Where(block => HumanEar.Units(block) >= gate).DefaultIfEmpty().Average());
    }

    /// <summary>Its loudest 400 ms: what counts for a sound that is soon over.</summary>
    public static double Loudest(ReadOnlySpan<float> stereo)
    {
        var power = Powers(stereo);
        double sum = 0, most = 0;
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i < Window ? 0 : power[i - Window]);
            most = Math.Max(most, sum);
        }
        return HumanEar.Units(most / Window);
    }

    static double[] Powers(ReadOnlySpan<float> stereo)
    {
        int frames = stereo.Length / 2;
        var power = new double[frames];
        for (int side = 0; side < 2; side++)
        {
            var ear = new HumanEar();
            for (int i = 0; i < frames; i++)
            {
                double x = ear.Pass(stereo[2 * i + side]);
                power[i] += x * x;
            }
        }
        return power;
    }
}
