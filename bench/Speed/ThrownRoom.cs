namespace Skeinvale.Bench;

/// <summary>A room with four players in which every door and drawer is pulled open and every loose thing thrown into the air.</summary>
sealed class ThrownRoom
{
    const int Flight = 150;     // steps until nearly everything has come down again
    const int Minute = 1818;
    const float Still = 0.1f;       // units a second

    readonly List<RigidBody> things = [];
    readonly List<(double Time, int Awake)> steps = [];
    readonly Box room;

    /// <summary>Milliseconds of a physics step while things fly and fall, and the longest of all.</summary>
    public double Average => steps.Take(Flight).Average(static step => step.Time);
    public double Worst => steps.Max(static step => step.Time);
    /// <summary>Milliseconds of a step with about 300 things awake; null when there never were so many.</summary>
    public double? Crowded => steps.Where(static step => step.Awake is > 270 and < 330).Average(static step => (double?)step.Time);
    public int Things => things.Count;
    /// <summary>How many went through a wall.</summary>
    public int Outside { get; }
    /// <summary>Seconds until nothing moved any more.</summary>
    public double CalmAfter { get; private set; } = double.PositiveInfinity;

    /// <summary>What still moves in the end.</summary>
    public string Restless { get; }

    public ThrownRoom(string scene, int seed = 1)
    {
        // Loaded as for players: nobody waits until a cup is cut into shards.
        using var house = new FullHouse(scene) { Walks = false };
        room = NamedRoom.Inside();
        // Once for the runtime, as slowly as in play: while it works, the runtime optimises what runs often.
        Throw(new Random(seed));
        for (int i = 0; i < Flight; i++)
        {
            house.Frame();
            house.Frame();
            Thread.Sleep((int)(Time.Step * 1000));
        }
        Throw(new Random(seed + 1));
        var physics = PhysicsWorld.Current;
        for (long last = physics.Tick; steps.Count < Minute;)
        {
            house.Frame();
            if (physics.Tick == last) continue;
            last = physics.Tick;
            steps.Add((physics.StepMilliseconds, physics.AwakeBodies));
            if (steps.Count == Flight) SendNeighboursAway();
            if (things.Exists(Moves))
                CalmAfter = double.PositiveInfinity;
            else if (double.IsPositiveInfinity(CalmAfter)) CalmAfter = steps.Count * 0.033;
        }
        Restless = string.Join(", ", things.Where(Moves).Select(static it => it.Object.Name));
        // Asked before the room is gone. A shard's own place is that of the whole cup.
        Outside = things.Count(it => it.IsAlive() && !room.Contains(it.WorldCenterOfMass));
    }

    static bool Moves(RigidBody it) => it.IsAlive() && !it.IsAsleep && it.Velocity.Length() > Still;

    void Throw(Random chance)
    {
        things.Clear();
        foreach (var body in Scenes.FindAll<RigidBody>())
        {
            if (body.IsKinematic || IsSomebody(body.Object)) continue;
            things.Add(body);
            body.Velocity = body.Object.Get<Joint>() != null
                ? body.Transform.Forward * 25
                : new Vector3(chance.Next(-20, 21), chance.Next(25, 60), chance.Next(-20, 21));
        }
    }

    /// <summary>
    /// They go on with their day and push things about, so it would never be calm. So does a train whose lever was thrown, a toy car
    /// that landed on its road, and a lift with what fell onto it.
    /// </summary>
    public static void SendNeighboursAway()
    {
        foreach (var trains in Scenes.FindAll<TrainSpeedController>()) trains.TurnOff();
        foreach (var car in Scenes.FindAll<ToyCar>()) car.Object.IsActive = false;
        foreach (var lift in Scenes.FindAll<Lift>()) lift.IsEnabled = false;
        foreach (var body in Scenes.FindAll<RigidBody>())
            if (body.Object.Tag != "Player" && IsSomebody(body.Object)) body.Object.IsActive = false;
    }

    static bool IsSomebody(SceneObject it) => it.Tag == "Player" || it.GetAbove<BodyMovement>() != null || it.Get<FlyingNPC>() != null
        || it.Get<FlyingPoint>() != null || it.Get<Fly>() != null || it.Get<Swimmer>() != null;
}
