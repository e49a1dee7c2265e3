namespace Skeinvale.Bench;

/// <summary>The kitchen's sink runs over until its floor is full.</summary>
sealed class FloodedRoom
{
    const float Rest = 30;      // seconds after the water stands still

    /// <summary>Milliseconds of a physics step while the water rises.</summary>
    public double Rising { get; }
    /// <summary>Milliseconds of a step when all things rest on the water.</summary>
    public double Resting { get; }
    /// <summary>What floating takes in a step.</summary>
    public double Bytes { get; }
    public int Afloat { get; }
    /// <summary>Seconds from when the water stands still until all that floats is asleep.</summary>
    public double CalmAfter { get; } = double.PositiveInfinity;

    public FloodedRoom()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new KitchenScene(), framesPerSecond: 1 / 0.033f);
        game.Step(1);
        var (sink, flood, physics) = (Scenes.Find<KitchenSink>()!, Scenes.Find<WaterKitchen>()!, PhysicsWorld.Current);
        sink.Initialize(new KitchenSinkSaveData { waterLevel = sink.maxWaterLevel });
        sink.CloseOverflowHole();
        sink.knob.TurnTo(1);
        var steps = new List<double>();
        while (flood.WaterLevel < flood.maxWaterLevel)
        {
            game.StepFrames();
            steps.Add(physics.StepMilliseconds);
        }
        sink.knob.TurnTo(0);
        Rising = steps.Average();
        steps.Clear();
        // Who carries somebody never sleeps.
        var afloat = Scenes.FindAll<FloatingObject>().FindAll(static it => it.IsUnderWater && !it.Object.Get<MovableObject>()!.HasPlayerSpider);
        Afloat = afloat.Count;
        for (int i = 0; i < Rest / 0.033f; i++)
        {
            game.StepFrames();
            steps.Add(physics.StepMilliseconds);
            if (afloat.Exists(static it => !it.Object.Get<RigidBody>()!.IsAsleep)) CalmAfter = double.PositiveInfinity;
            else if (double.IsPositiveInfinity(CalmAfter)) CalmAfter = i * 0.033;
        }
        long before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var it in afloat) it.PhysicsStep();
        Bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Resting = steps.TakeLast(steps.Count / 2).Average();
    }
}
