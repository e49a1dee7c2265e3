namespace Skeinvale.Engine;

/// <summary>Something a routine can wait for.</summary>
internal interface IAwaited { bool IsOver { get; } }

/// <summary>What a routine may yield.</summary>
public readonly struct Wait
{
    internal enum Kind { Frame, PhysicsStep, Seconds, RealSeconds, Condition, Other, Task }

    internal readonly Kind What;
    internal readonly float Amount;
    internal readonly object? Subject;

    internal Wait(Kind what, float amount = 0, object? subject = null) => (What, Amount, Subject) = (what, amount, subject);

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => new(Kind.Frame);
    /// <summary>Until the next physics step is done.</summary>
    public static Wait PhysicsStep => new(Kind.PhysicsStep);
    public static Wait Seconds(float scaled) => new(Kind.Seconds, scaled);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
    /// <summary>Tested once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);

    public static implicit operator Wait(Routine routine) => new(Kind.Other, 0, routine);
    public static implicit operator Wait(SceneLoad load) => new(Kind.Other, 0, load);
    public static implicit operator Wait(Task task) => new(Kind.Task, 0, task);
}
