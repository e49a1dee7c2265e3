/*
 * Prints how well a spider's way fits the stick on undersides, with one row for each kind of
 * start. Rooms run two at a time, each with its own walk, and all of them add to the same sums
 * under a lock. The sums are whole numbers, so the table doesn't depend on which room finishes
 * first.
 */
namespace Skeinvale.Bench;

/// <summary>How far a spider's way was from what somebody meant who held the stick.</summary>
sealed class UndersideFigures
{
    public int Frames, Right, Wrong, Holds, Turned;

    public const string Head = "                    seconds  within 30°  over 90°   holds  that turn round";

    public void Add(UndersideFigures other)
    {
        (Frames, Right, Wrong) = (Frames + other.Frames, Right + other.Right, Wrong + other.Wrong);
        (Holds, Turned) = (Holds + other.Holds, Turned + other.Turned);
    }

    public string Row(string name) => FormattableString.Invariant($"{name,-19} {Frames / 60f,7:0} ")
        + $"{Share(Right, Frames),11} {Share(Wrong, Frames),9} {Holds,7} {Share(Turned, Holds),16}";

    /// <summary>
    /// With nothing counted the divisor is 1, so the share reads 0.0 % rather than dividing by
    /// zero.
    /// </summary>
    static string Share(int part, int all) => FormattableString.Invariant($"{100f * part / Math.Max(1, all):0.0} %");
}

/// <summary>Whether a spider below furniture and ceilings goes into the depth with "forward", and aside as in the picture.</summary>
static class UndersideTable
{
    static readonly string[] rooms = ["KidsRoom", "Kitchen", "LivingRoom", "Office", "HobbyRoom"];

    public static void Print(int tries, string only)
    {
        var places = Enum.GetValues<Underside>();
        var all = Array.ConvertAll(places, static _ => new UndersideFigures());
        Parallel.ForEach(rooms.Where(room => room.Contains(only)), new ParallelOptions { MaxDegreeOfParallelism = 2 }, room =>
        {
            using var walk = new UndersideWalk(room);
            // The kinds take turns: with three of them, numbers 1, 4 and 7 play the first. The
            // number also seeds the dice.
            for (int i = 0; i < tries * places.Length; i++)
            {
                var figures = walk.Play(i + 1, places[i % places.Length]);
                lock (all) all[i % places.Length].Add(figures);
            }
        });
        Console.WriteLine(UndersideFigures.Head);
        for (int i = 0; i < places.Length; i++) Console.WriteLine(all[i].Row($"{places[i]}"));
    }
}
