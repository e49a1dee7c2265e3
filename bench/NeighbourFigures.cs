using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// What the neighbours of a room cost, and whether each of them gets about: how far they strayed from where they belong, and how often they
/// had to leap.
/// </summary>
static class NeighbourFigures
{
    const int Frames = 2400;

    public static void Print(string scene, float minutes)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene), framesPerSecond: 120);
        game.Pad(0);
        game.Step(4);
        var walkers = Scenes.FindAll<NPC>();
        var flyers = Scenes.FindAll<FlyingNPCHolder>();
        var all = Measure(game);
        foreach (var walker in walkers) walker.Object.IsActive = false;
        var withoutWalkers = Measure(game);
        foreach (var flyer in flyers) flyer.Object.IsActive = false;
        var alone = Measure(game);
        Console.WriteLine(
            $"{walkers.Count} on legs: {all.Step - withoutWalkers.Step:0.000} ms a physics step, "
            + $"{all.Frame - withoutWalkers.Frame:0.000} ms a frame");
        Console.WriteLine(
            $"{flyers.Count} with wings: {withoutWalkers.Step - alone.Step:0.000} ms a physics step, "
            + $"{withoutWalkers.Frame - alone.Frame:0.000} ms a frame");
        Console.WriteLine($"the room: {alone.Step:0.000} ms a physics step, {alone.Frame:0.000} ms a frame; "
            + $"allocated {all.Bytes} bytes a frame with them, {alone.Bytes} without");
        foreach (var walker in walkers) walker.Object.IsActive = true;
        foreach (var flyer in flyers) flyer.Object.IsActive = true;

        var strayed = new float[walkers.Count + flyers.Count];
        var way = new float[strayed.Length];
        var before = new Vector3[strayed.Length];
        var leaps = new int[walkers.Count];
        for (int i = 0; i < walkers.Count; i++)
        {
            int it = i;
            walkers[i].Object.Get<BodyMovement>()!.OnJumpInitialized.Add(() => leaps[it]++);
        }
        for (float time = 0; time < minutes * 60; time += 0.5f)
        {
            game.Step(0.5f);
            for (int i = 0; i < strayed.Length; i++)
            {
                var (at, home) = i < walkers.Count
                    ? (walkers[i].Transform.Position, walkers[i].place!.Position)
                    : (flyers[i - walkers.Count].Object.GetBelow<FlyingNPC>()!.Transform.Position,
                        flyers[i - walkers.Count].point.Position);
                if (time > 0) way[i] += Vector3.Distance(at, before[i]);
                before[i] = at;
                strayed[i] = MathF.Max(strayed[i], Vector3.Distance(at, home));
            }
        }
        for (int i = 0; i < strayed.Length; i++)
            Console.WriteLine($"{(i < walkers.Count ? walkers[i].Object : flyers[i - walkers.Count].Object).Name,-14} went {way[i],6:0} "
                + $"units, was {strayed[i],5:0.0} from its place at most{(i < walkers.Count ? $", leapt {leaps[i]} times" : "")}, "
                + $"ends at {before[i]}");
    }

    static (double Step, double Frame, long Bytes) Measure(HeadlessGame game)
    {
        game.Step(1);
        List<double> steps = new(Frames), frames = new(Frames);
        long taken = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            float before = Time.SinceStep;
            long start = Stopwatch.GetTimestamp();
            game.StepFrames();
            (Time.SinceStep > before ? frames : steps).Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        long allocated = GC.GetAllocatedBytesForCurrentThread() - taken;
        steps.Sort();
        frames.Sort();
        double frame = frames[frames.Count / 2];
        return (steps[steps.Count / 2] - frame, frame, allocated / Frames);
    }
}
