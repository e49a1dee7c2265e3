using System.Reflection;
namespace Skeinvale.Bench;

/// <summary>
/// What one of several players does while the others do something, too: a thread that runs only in its turn, once a frame.
/// </summary>
sealed class Deed
{
    [ThreadStatic] static Deed? own;

    readonly SemaphoreSlim mayGo = new(0), rests = new(0);

    public Deed(Session session, Delegate what) => new Thread(() =>
    {
        mayGo.Wait();
        session.Enter();
        own = this;
        try { Said = what.DynamicInvoke()?.ToString() ?? ""; }
        catch (TargetInvocationException problem) { Said = $"{problem.InnerException!.GetType().Name}: {problem.InnerException.Message}"; }
        IsDone = true;
        rests.Release();
    }) { IsBackground = true }.Start();

    /// <summary>Whose turn it is on this thread; none where the game itself runs.</summary>
    public static Deed? Own => own;
    public bool IsDone { get; private set; }
    public string Said { get; private set; } = "";

    /// <summary>Up to the next frame.</summary>
    public void Advance()
    {
        if (IsDone) return;
        mayGo.Release();
        rests.Wait();
    }

    public void Rest()
    {
        rests.Release();
        mayGo.Wait();
    }
}
