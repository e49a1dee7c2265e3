namespace Skeinvale.Bench;

/// <summary>
/// How loud every instrument of every tune is alone, to balance them: dotnet run --project bench -c Release -- parts [ROOM]. Melodies lead,
/// basses and chords stay 5 to 10 below.
/// </summary>
static class PartSheet
{
    public static void Write(string room)
    {
        using var session = new Session(new SkeinvaleGame(), new SessionOptions());
        session.Start(null);
        var desk = session.Service<SoundDesk>();
        var names = typeof(Instruments).GetFields().ToDictionary(static field => field.GetValue(null)!, static field => field.Name);
        foreach (string name in SoundLibrary.Levels)
        {
            if (!name.Contains(room)) continue;
            desk.LoadBank(name, "{0}: {1}");
            desk.Banks[name].Make(session);
            desk.Banks[name].Making.Wait();
            foreach (var (path, it) in desk.Banks[name].Events)
                if (it.Music != null)
                    Console.WriteLine($"{path,-36} "
                        + string.Join("  ", it.Music.Parts.Select(part =>
                            $"{names.GetValueOrDefault(part.Instrument)} {Solo(desk, path, it, part):0}")));
            desk.UnloadBank(name);
        }
    }

    static double Solo(SoundDesk desk, string path, SoundEvent it, MusicPart part)
    {
        // Whoever sings only in a later round is heard at once.
        part.Links.RemoveAll(static link => link.Parameter == "round");
        var others = it.Music!.Parts.Where(other => other != part).Select(static other => (Part: other, other.Volume)).ToList();
        foreach (var (other, _) in others) other.Volume = 0;
        var sound = new SoundInstance(desk, path);
        sound.Start();
        // A part that plays only for some values of parameters is heard with those.
        foreach (var link in part.Links) desk.SetGlobal(link.Parameter, link.Ramp.Highest);
        desk.LayOut();
        var samples = new float[(int)(it.Music.Seconds * Mixer.Rate) * 2];
        desk.Mixer.Render(samples);
        sound.Stop(fade: false);
        desk.LayOut();
        desk.Mixer.Render(new float[Mixer.Rate * 6]);
        foreach (var (other, volume) in others) other.Volume = volume;
        return Loudness.Of(samples);
    }
}
