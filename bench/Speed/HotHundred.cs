using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>A hundred things in one heat: some burn, some melt, some become a meal.</summary>
static class HotHundred
{
    const int Things = 100, Frames = 600;

    /// <summary>Milliseconds and bytes of a frame's heating.</summary>
    public static (double Time, double Bytes) Measure()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new Furnace());
        game.Step(seconds: 2);
        var heat = Scenes.Find<CookingArea>()!;
        heat.StartCooking();
        game.Step(seconds: 5);      // the first smoke is made once
        long ticks = 0, bytes = 0;
        for (int i = -1; i < Frames; i++)     // what is timed first also loads the clock
        {
            game.StepFrames();
            long taken = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            heat.Frame();
            if (i >= 0) ticks += Stopwatch.GetTimestamp() - start;
            if (i >= 0) bytes += GC.GetAllocatedBytesForCurrentThread() - taken;
        }
        int left = heat.Object.Get<BodiesInside>()!.Bodies.Length;
        if (left != Things) Console.WriteLine($"Only {left} of {Things} things lay in the heat to the end.");
        return (Stopwatch.GetElapsedTime(0, ticks).TotalMilliseconds / Frames, (double)bytes / Frames);
    }

    sealed class Furnace : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(120, 120), "floor");
            var heat = stage.Root.Add("heat");
            heat.Add<BoxCollider>(static box => (box.IsTrigger, box.Size) = (true, new(110, 12, 110)));
            heat.Add<CookingArea>(static area => (area.cookingRecipes, area.cookingPower) = (Recipes.InOven, 0.1f));
            for (int i = 0; i < Things; i++)
            {
                var thing = (i % 4) switch
                {
                    0 => Food.RoundBiscuit(),
                    1 => Treats.IceCube(),
                    2 => Ingredients.Steak(),
                    _ => Ingredients.DoughBall()
                };
                stage.Add(thing, $"thing {i}", new(i % 10 * 10 - 45, 0.1f, i / 10 * 10 - 45));
            }
        }
    }
}
