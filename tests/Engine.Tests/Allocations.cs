namespace Skeinvale.Engine.Tests;

static class Allocations
{
    /// <summary>
    /// Bytes that a piece of work needs every time. The least of some rounds: in any one the runtime may do something of its own.
    /// </summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
