using BenchmarkDotNet.Attributes;

namespace Skeinvale.Bench;

/// <summary>One block (5.3 ms of sound) of 64 pitched, filtered voices in a room with four ears. 5 % of a core are 267 µs.</summary>
[MemoryDiagnoser]
public class MixerBench
{
    readonly float[] block = new float[Mixer.Block * 2];
    Session session = null!;
    SoundDesk desk = null!;

    [GlobalSetup]
    public void Load()
    {
        session = new Session(new SkeinvaleGame(), new SessionOptions());
        session.Start(null);
        desk = session.Service<SoundDesk>();
        for (int i = 0; i < 4; i++) session.World.SceneRoot.Add($"ear {i}", new Vector3(i * 20, 0, 0)).Add<Ear>();
        Sounds.Define("bench", static bank =>
        {
            var hum = SoundClip.Loop(2, static into => Synth.Noise(into, 1, 100, 4000, static _ => 0.1f));
            bank.Add("event:/hum",
                new SoundEvent(new SoundLayer(hum) { PitchSpread = 7 }.Follow("dull", Aspect.Cutoff, (0, 6000))) { MaxVoices = 64 });
        });
        Sounds.LoadBank("bench");
        desk.Banks["bench"].Make(session);
        desk.Banks["bench"].Making.Wait();
        for (int i = 0; i < 64; i++) Sounds.Play("event:/hum", new Vector3(i, 0, 5));
        desk.LayOut();
        desk.Mixer.Render(block);
        if (desk.Mixer.VoiceCount != 64) throw new InvalidOperationException($"{desk.Mixer.VoiceCount} voices play instead of 64.");
    }

    [GlobalCleanup]
    public void End() => session.Dispose();

    [Benchmark]
    public void SixtyFourVoices() => desk.Mixer.Render(block);
}
