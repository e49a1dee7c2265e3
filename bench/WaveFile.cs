namespace Skeinvale.Bench;

/// <summary>Stereo sound as a 16-bit file.</summary>
static class WaveFile
{
    public static void Write(string path, ReadOnlySpan<float> samples)
    {
        using var to = new BinaryWriter(File.Create(path));
        const int rate = Mixer.Rate, frame = 4;
        to.Write("RIFF"u8);
        to.Write(36 + samples.Length * 2);
        to.Write("WAVEfmt "u8);
        to.Write(16);
        to.Write((short)1);
        to.Write((short)2);
        to.Write(rate);
        to.Write(rate * frame);
        to.Write((short)frame);
        to.Write((short)16);
        to.Write("data"u8);
        to.Write(samples.Length * 2);
        foreach (float x in samples) to.Write((short)Math.Clamp(x * 32767, -32768, 32767));
    }
}
