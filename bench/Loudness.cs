namespace Skeinvale.Bench;

/// <summary>How loud people find a sound, in LUFS (ITU-R BS.1770): deep tones count less, quiet stretches not at all.</summary>
static class Loudness
{
    const int Window = Mixer.Rate * 2 / 5, Hop = Window / 4;

    public static double Of(ReadOnlySpan<float> stereo)
    {
        int frames = stereo.Length / 2;
        var power = new double[frames];
        for (int side = 0; side < 2; side++)
        {
            var head = new Filter(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            var deep = new Filter(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (int i = 0; i < frames; i++)
            {
                double x = deep.Pass(head.Pass(stereo[2 * i + side]));
                power[i] += x * x;
            }
        }
        var blocks = new List<double>();
        if (frames < Window) blocks.Add(power.Sum() / Math.Max(frames, 1));
        for (int from = 0; from + Window <= frames; from += Hop)
        {
            double sum = 0;
            for (int i = from; i < from + Window; i++) sum += power[i];
            blocks.Add(sum / Window);
        }
        blocks.RemoveAll(static block => Units(block) < -70);
        if (blocks.Count == 0) return double.NegativeInfinity;
        double gate = Units(blocks.Average()) - 10;
        return Units(blocks.Where(block => Units(block) >= gate).DefaultIfEmpty().Average());
    }

    static double Units(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        public double Pass(double x)
        {
            double y = b0 * x + first;
            first = b1 * x - a1 * y + second;
            second = b2 * x - a2 * y;
            return y;
        }
    }
}
