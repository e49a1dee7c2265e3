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
            Console.WriteLine(
                $"{players} walking: {Median(steps) - frame:0.000} ms a physics step, {frame:0.000} ms a frame, "
                + $"{allocated / Frames} bytes a frame");
        }
    }

    /// <summary>
    /// How far a walking spider's drawn place strays from an even pace, and how far standing feet slide, at different frame rates.
    /// </summary>
    public static void PrintEvenness()
    {
        foreach (float rate in (float[])[30, 60, 75, 144])
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom(), framesPerSecond: rate);
            game.Pad(0).Stick(0, 1);
            game.Step(1);
            var spider = PlayerManager.MainPlayer!;
            var legs = spider.LegController.Legs;
            float unevenness = 0, slide = 0, bump = 0;
            var (before, pace) = (spider.VisualRoot!.Position, 0f);
            var (feet, standing) = (new Vector3[legs.Count], new int[legs.Count]);
            for (int i = 0; i < rate; i++)
            {
                game.StepFrames();
                var at = spider.VisualRoot.Position;
                float now = Vector3.Distance(at, before) * rate;
                if (i > 0) unevenness = MathF.Max(unevenness, MathF.Abs(now - pace) / now);
                bump = MathF.Max(bump, MathF.Abs(at.Y - before.Y) * rate);
                (before, pace) = (at, now);
                for (int k = 0; k < feet.Length; k++)
                {
                    var here = legs[k].target.Position;
                    standing[k] = legs[k].IsAnimating ? 0 : standing[k] + 1;
                    if (standing[k] > 2) slide = MathF.Max(slide, Vector3.Distance(here, feet[k]));   // the first frame ends the step
                    feet[k] = here;
                }
            }
            Console.WriteLine($"{rate,3} frames a second: pace changes by up to {unevenness:P1} from frame to frame, "
                + $"height by {bump:0.000} units a second, standing feet slide {slide:0.000} units");
        }
    }

    static double Median(List<double> times)
    {
        times.Sort();
        return times[times.Count / 2];
    }
}
