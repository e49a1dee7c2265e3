namespace Skeinvale.Bench;

/// <summary>
/// Whether "forward" means what a player means who has rested, or has looked round meanwhile; and where a spider ends whose player lets go
/// only once it goes over an edge.
/// </summary>
static class ForwardTable
{
    const float Near = 45;          // degrees by which a way may stray and still be the right one
    const float Reaction = 0.4f;    // seconds from an edge in the picture to a thumb that lets go

    /// <summary>Where a walk begins, and how far from there at most; the way is any.</summary>
    sealed record Start(string Scene, Vector3 At, Vector2 Spread);

    static readonly Start
        floor = new("ClimbingRoom", new(0, 3, -14), new(30, 6)),
        table = new("ClimbingRoom", new(15, 12, 10), new(9, 4)),
        dinner = new("EA_Level_Kitchen", new(-10, 44, 24), new(38, 20)),
        desk = new("EA_Level_Office", new(0, 39, -50), new(70, 3)),
        worktop = new("EA_Level_Kitchen", new(20, 52, -81), new(60, 3));

    public static void Print(int tries)
    {
        Console.WriteLine("                  goes on    looks 15-45°  45-90°  90-180°    goes on again");
        Rest("on a wall", tries, static up => MathF.Abs(up.Y) < 0.2f, floor);
        Rest("on a ceiling", tries, static up => up.Y < -0.9f, floor);
        Rest("below a table", tries, static up => up.Y < -0.9f, table, dinner, desk);
        Rest("on a table", tries, static up => up.Y > 0.95f, table, dinner, desk);
        Console.WriteLine("\nlets go at an edge  on top  at the rim  below");
        Edge("table", tries, table, dinner);
        Edge("desk", tries, desk);
        Edge("worktop", tries, worktop);
    }

    static void Rest(string name, int tries, Func<Vector3, bool> isThere, params Start[] starts)
    {
        var on = new Share();
        var again = new Share();
        Share[] looked = [new(), new(), new()];
        foreach (var start in starts)
        {
            using var walk = new ForwardWalk(start.Scene, seed: 1);
            for (int i = 0; i < tries / starts.Length; i++)
            {
                walk.Begin(start.At, start.Spread);
                if (!walk.WalkUntil(isThere, 20)) continue;
                walk.Push(walk.Between(0.2f, 1.2f));
                var before = walk.Way;
                walk.Rest(walk.Between(0.3f, 2.5f));
                if (!isThere(walk.Up)) continue;
                if (walk.Push(0.8f)) on.Add(walk.OffFrom(before));
                walk.Rest(0.5f);
                float angle = walk.Between(15, 180) * (i % 2 == 0 ? 1 : -1);
                walk.LookRound(angle);
                if (!isThere(walk.Up) || !walk.Push(0.8f)) continue;
                looked[MathF.Abs(angle) < 45 ? 0 : MathF.Abs(angle) < 90 ? 1 : 2].Add(walk.OffFromLook());
                before = walk.Way;
                walk.Rest(1);
                if (isThere(walk.Up) && walk.Push(0.8f)) again.Add(walk.OffFrom(before));
            }
        }
        Console.WriteLine($"{name,-15} {on,9} {looked[0],13} {looked[1],9} {looked[2],8} {again,14}");
    }

    static void Edge(string name, int tries, params Start[] starts)
    {
        int[] ends = new int[3];
        foreach (var start in starts)
        {
            using var walk = new ForwardWalk(start.Scene, seed: 2);
            for (int i = 0; i < tries / starts.Length; i++)
            {
                walk.Begin(start.At, start.Spread);
                float top = walk.At.Y;
                if (!walk.WalkUntil(static up => up.Y < 0.9f, 8) || !walk.IsOverEdge || MathF.Abs(walk.At.Y - top) > 0.7f) continue;
                walk.Push(Reaction);
                walk.Rest(1);
                ends[walk.Up.Y > 0.7f ? 0 : walk.Up.Y < -0.5f || walk.At.Y < top - 3 ? 2 : 1]++;
            }
        }
        Console.WriteLine($"{name,-18} {ends[0],8} {ends[1],11} {ends[2],6}");
    }

    sealed class Share
    {
        int right, all;

        public void Add(float off)
        {
            all++;
            if (off <= Near) right++;
        }

        public override string ToString() => $"{right}/{all}";
    }
}
