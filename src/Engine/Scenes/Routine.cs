namespace Skeinvale.Engine;

/// <summary>A piece of work that spans frames.</summary>
public sealed class Routine : IAwaited
{
    readonly Component owner;
    readonly IEnumerator<Wait> steps;
    readonly int epoch;
    Wait wait;
    double due;
    bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        this.owner = owner;
        this.steps = steps;
        epoch = owner.RoutineEpoch;
    }

    public bool IsRunning { get; private set; } = true;
    bool IAwaited.IsOver => !IsRunning;

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        if (!isStepping) steps.Dispose();
    }

    /// <summary>Goes on when what it waits for has come.</summary>
    internal void Advance(FrameClock clock, bool afterStep)
    {
        if (!IsRunning) return;
        // A component that is merely disabled keeps its routines; a destroyed one or a switched-off object ends them.
        if (owner.IsDead || owner.RoutineEpoch != epoch) { Stop(); return; }
        bool isReady;
        try { isReady = IsReady(clock, afterStep); }
        catch (Exception error)
        {
            Log.Error(error, owner);
            Stop();
            return;
        }
        if (isReady) Step(clock);
    }

    internal void Step(FrameClock clock)
    {
        isStepping = true;
        try
        {
            if (steps.MoveNext())
            {
                wait = steps.Current;
                due = wait.What == Wait.Kind.Seconds ? clock.Now + wait.Amount : clock.RealNow + wait.Amount;
            }
            else IsRunning = false;
        }
        catch (Exception error)
        {
            IsRunning = false;
            Log.Error(error, owner);
        }
        isStepping = false;
        if (!IsRunning) steps.Dispose();
    }

    bool IsReady(FrameClock clock, bool afterStep) => wait.What switch
    {
        Wait.Kind.PhysicsStep => afterStep,
        _ when afterStep => false,
        Wait.Kind.Frame => true,
        Wait.Kind.Seconds => clock.Now >= due,
        Wait.Kind.RealSeconds => clock.RealNow >= due,
        Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
        Wait.Kind.Task => ((Task)wait.Subject!).IsCompleted,
        _ => ((IAwaited)wait.Subject!).IsOver,
    };
}

/// <summary>All routines of a game, gone through once a frame and once a physics step.</summary>
internal sealed class RoutineList(FrameClock clock)
{
    readonly List<Routine> running = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        routine.Step(clock);
        if (routine.IsRunning) running.Add(routine);
        return routine;
    }

    public void Advance(bool afterStep)
    {
        // Routines started meanwhile wait for the next round.
        int count = running.Count;
        bool anyDone = false;
        for (int i = 0; i < count; i++)
        {
            running[i].Advance(clock, afterStep);
            anyDone |= !running[i].IsRunning;
        }
        if (anyDone) running.RemoveAll(static routine => !routine.IsRunning);
    }
}
