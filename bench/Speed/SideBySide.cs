using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>Times the same work done by us and by somebody else, in turns, so that a busy machine slows both alike.</summary>
sealed class SideBySide
{
    readonly List<double> ours = [], theirs = [];
    long allocated;

    /// <summary>Per step; half of the slowest and fastest tell more of the machine than of the work.</summary>
    public double Ours => Middle(ours);
    public double Theirs => Middle(theirs);
    public double Bytes => (double)allocated / Math.Max(1, ours.Count);

    public void Run(Action us, Action them)
    {
        bool isFirst = ours.Count % 2 == 0;     // who goes second finds the caches full of the other's things
        if (!isFirst) theirs.Add(Took(them));
        long before = GC.GetAllocatedBytesForCurrentThread();
        double took = Took(us);
        allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        ours.Add(took);
        if (isFirst) theirs.Add(Took(them));
    }

    public void Forget()
    {
        ours.Clear();
        theirs.Clear();
        allocated = 0;
    }

    static double Took(Action what)
    {
        long start = Stopwatch.GetTimestamp();
        what();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static double Middle(List<double> times)
    {
        var sorted = times.Order().ToList();
        return sorted.Skip(sorted.Count / 4).Take(Math.Max(1, sorted.Count / 2)).Average();
    }
}
