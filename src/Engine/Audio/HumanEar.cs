using System.Runtime.CompilerServices;

namespace Skeinvale.Engine;

/// <summary>Weighs a sound as people hear it: high tones count more, deep ones less (ITU-R BS.1770).</summary>
internal struct HumanEar
{
    double head1, head2, deep1, deep2;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]      // asked for every sample
    public double Pass(double x)
    {
        double head = 1.53512485958697 * x + head1;
        head1 = -2.69169618940638 * x + 1.69065929318241 * head + head2;
        head2 = 1.19839281085285 * x - 0.73248077421585 * head;
        double heard = head + deep1;
        deep1 = -2 * head + 1.99004745483398 * heard + deep2;
        deep2 = head - 0.99007225036621 * heard;
        return heard;
    }

    /// <summary>The loudness of this power, in LUFS.</summary>
    public static double Units(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);
}
