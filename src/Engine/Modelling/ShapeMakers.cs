using System.Collections.Concurrent;

namespace Skeinvale.Engine;

/// <summary>The threads that make shapes: first what somebody waits for, then what a room can begin without.</summary>
internal sealed class ShapeMakers(GameRun run)
{
    static readonly PerRun<ShapeMakers> all = new(static () => new ShapeMakers(GameRun.Current));
    /// <summary>One core stays free for the picture.</summary>
    static readonly int most = Math.Max(2, Environment.ProcessorCount - 1);

    readonly ConcurrentQueue<Action<Thinner>> first = [], rest = [];
    readonly Lock gate = new();
    int hands, unfinished;
    volatile bool isPaused;

    public static ShapeMakers Current => all.Value;

    /// <summary>Nothing is left to make.</summary>
    public bool AreDone => Volatile.Read(ref unfinished) == 0;

    /// <summary>May be called from any thread.</summary>
    public void Ask(Action<Thinner> job, bool canWait)
    {
        Interlocked.Increment(ref unfinished);
        (canWait ? rest : first).Enqueue(job);
        Call();
    }

    /// <summary>What can wait does so until <see cref="GoOn"/>: while a scene arrives, the loading picture would stand still for it.</summary>
    public void Pause() => isPaused = true;

    public void GoOn()
    {
        if (!isPaused) return;
        isPaused = false;
        for (int i = Math.Min(rest.Count, most); i > 0; i--) Call();
    }

    void Call()
    {
        lock (gate)
        {
            if (hands == most) return;
            hands++;
        }
        run.Work(MakeAll);
    }

    /// <summary>Takes part until nothing is left that somebody waits for.</summary>
    public void Help()
    {
        var thinner = new Thinner();
        while (first.TryDequeue(out var job)) Make(job, thinner);
    }

    bool MakeAll()
    {
        var thinner = new Thinner();
        while (true)
        {
            while (first.TryDequeue(out var job) || !isPaused && rest.TryDequeue(out job)) Make(job, thinner);
            lock (gate)
            {
                // Whoever asked just now found no hand free.
                if (!first.IsEmpty || !isPaused && !rest.IsEmpty) continue;
                hands--;
                return true;
            }
        }
    }

    void Make(Action<Thinner> job, Thinner thinner)
    {
        try { job(thinner); }
        catch (Exception error) { Log.Error($"A shape could not be made: {error}"); }
        finally { Interlocked.Decrement(ref unfinished); }
    }
}
