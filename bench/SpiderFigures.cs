using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>What players with their walking spiders cost: the whole game's physics steps and the frames between them.</summary>
static class SpiderFigures
{
    const int Frames = 3000;

    public static void Print()
    {
        foreach (int players in (int[])[1, 4])
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom(), framesPerSecond: 120);
            for (int i = 0; i < players; i++) game.Pad(i).Stick(0.3f * i, 1).Look(0.2f, 0);
            game.StepFrames();
            for (int i = 1; i < players; i++) MultiplayerRegistry.Join([Devices.Gamepads[i]], Scheme.Gamepad);
            game.Step(10);
            List<double> steps = [], frames = [];
            long taken = GC.GetAllocatedBytesForCurrentThread();
            steps.Capacity = frames.Capacity = Frames;
            for (int i = 0; i < Frames; i++)
            {
                float before = Time.SinceStep;
                long start = Stopwatch.GetTimestamp();
                game.StepFrames();
                (Time.SinceStep > before ? frames : steps).Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            long allocated = GC.GetAllocatedBytesForCurrentThread() - taken - Frames * 16;
            double frame = Median(frames);
            Console.WriteLine($"{players} walking: {Median(steps) - frame:0.000} ms a physics step, {frame:0.000} ms a frame, {allocated / Frames} bytes a frame");
        }
    }

    static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
