using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// Writes every sound of the game into a folder, to look at and to listen to: dotnet run --project bench -c Release -- sounds FOLDER [part
/// of a path]
/// </summary>
static class SoundSheet
{
    const int LongestSeconds = 60;

    public static void Write(string folder, string filter)
    {
        Directory.CreateDirectory(folder);
        using var session = new Session(new SkeinvaleGame(), new SessionOptions());
        session.Start(null);
        var desk = session.Service<SoundDesk>();
        foreach (string name in desk.Shelves)
        {
            var watch = Stopwatch.StartNew();
            desk.LoadBank(name, "{0}: {1}");
            var bank = desk.Banks[name];
            double composed = watch.Elapsed.TotalMilliseconds;
            bank.Make(session);
            bank.Making.Wait();
            Console.WriteLine($"{name}: {bank.Events.Count} events described in {composed:0} ms, "
                + $"painted in {watch.Elapsed.TotalMilliseconds - composed:0} ms, {bank.Bytes / 1e6:0.0} MB");
            foreach (var (path, it) in bank.Events)
                if (path.Contains(filter) && !it.IsSnapshot) WriteEvent(desk, path, it, folder);
            if (name != SoundLibrary.Common) desk.UnloadBank(name);
        }
    }

    static void WriteEvent(SoundDesk desk, string path, SoundEvent it, string folder)
    {
        int seconds = it.Music != null ? LongestSeconds : 5;
        var samples = new float[seconds * Mixer.Rate * 2];
        var instance = new SoundInstance(desk, path);
        instance.Start();
        desk.LayOut();
        var watch = Stopwatch.StartNew();
        int most = 0, used = 0;
        // Where a parameter chooses among many layers, all of them are heard in turn.
        int choices = it.Layers.Length > 6 && it.Layers[0].Links.Count > 0 ? it.Layers.Length : 1, next = 1;
        for (; used < samples.Length && (!instance.IsSilent || next < choices); used += Mixer.Block * 2)
        {
            if (next < choices && used > next * samples.Length / choices)
            {
                instance.Set(it.Layers[0].Links[0].Parameter, next++);
                if (!it.IsEndless) instance.Start();
                desk.LayOut();
            }
            // Doors, wheels and wagons get faster and faster.
            if (it.IsEndless) instance.Set("velocity", (float)used / samples.Length);
            desk.Mixer.Render(samples.AsSpan(used, Math.Min(Mixer.Block * 2, samples.Length - used)));
            most = Math.Max(most, desk.Mixer.VoiceCount);
        }
        double share = watch.Elapsed.TotalSeconds / (used / 2.0 / Mixer.Rate);
        desk.Mixer.Render(samples.AsSpan(Math.Min(used, samples.Length)));
        instance.Stop(fade: false);
        desk.LayOut();
        desk.Mixer.Render(new float[Mixer.Rate * 4]);
        var heard = samples.AsSpan(0, Math.Min(samples.Length, used));
        float peak = 0, sum = 0;
        foreach (float x in heard) (peak, sum) = (MathF.Max(peak, MathF.Abs(x)), sum + x);
        Console.WriteLine($"  {path,-46} {used / 2.0 / Mixer.Rate,5:0.0} s  {Loudness.Of(heard),5:0.0} LUFS  peak "
            + $"{20 * MathF.Log10(peak + 1e-9f),5:0.0} dB  offset {sum / heard.Length,7:0.0000}  {most,3} voices {share,5:P1} of a core");
        string file = path[(path.IndexOf('/') + 1)..].Replace('/', '-');
        WaveFile.Write(Path.Combine(folder, file + ".wav"), samples.AsSpan(0, Math.Min(samples.Length, used + Mixer.Rate)));
    }
}
