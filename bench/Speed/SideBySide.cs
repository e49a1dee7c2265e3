using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>Times the same work done by us and by somebody else, in turns, so that a busy machine slows both alike.</summary>
sealed class SideBySide
{
    readonly List<double> ours = [], theirs = [], bytes = [];

    /// <summary>Per step; half of the slowest and fastest tell more of the machine than of the work.</summary>
    public double Ours => Middle(ours);
    public double Theirs => Middle(theirs);
    /// <summary>In a usual step: stores grow once when more things touch than ever before.</summary>
    public double Bytes => bytes.Order().ElementAtOrDefault(bytes.Count / 2);

    public void Run(Action us, Action them)
    {
        bool isFirst = ours.Count % 2 == 0;     // who goes second finds the caches full of the other's things
        if (!isFirst) theirs.Add(Took(them));
        long before = GC.GetAllocatedBytesForCurrentThread();
        double took = Took(us);
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        ours.Add(took);
        if (isFirst) theirs.Add(Took(them));
    }

    public void Forget()
    {
        ours.Clear();
        theirs.Clear();
        bytes.Clear();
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
