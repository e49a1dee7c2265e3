namespace Skeinvale.Engine;

/// <summary>Sounds that are loaded together.</summary>
public sealed class SoundBank
{
    readonly SoundDesk desk;
    readonly HashSet<SoundClip> clips = [];
    Task making = Task.CompletedTask;
    SoundClip[] order = [];
    int taken;      // of these, by those who make them
    bool isGone;

    internal SoundBank(SoundDesk desk) => this.desk = desk;

    internal readonly Dictionary<string, SoundEvent> Events = [];
    internal Task Making => making;
    internal long Bytes => clips.Sum(static clip => (long)clip.Length * sizeof(short));

    /// <summary>Gives a path its sound.</summary>
    public void Add(string path, SoundEvent it)
    {
        it.Path = path;
        it.Output = desk.Bus(it.Bus != "" ? it.Bus : UsualBus(path));
        it.Turned = Array.ConvertAll(it.Changes, change => (desk.Bus(change.Bus), change));
        it.Wire();
        it.Gather(clips);
        Events.Add(path, it);
    }

    /// <summary>
    /// Paints the clips on half of the cores, the others are left to the level that loads; and none before the game's first picture.
    /// What comes after others waits for the menu, too.
    /// </summary>
    internal void Make(GameRun run, Task? after = null)
    {
        order = [.. clips];
        int workers = Math.Max(2, Environment.ProcessorCount / 2);
        var turn = after == null ? run.HasFirstPicture : Task.WhenAll(after, run.HasStarted);
        making = turn.ContinueWith(_ => Task.WhenAll(Enumerable.Range(0, workers).Select(_ => MakeSome(run))),
            TaskScheduler.Default).Unwrap();
    }

    /// <summary>Takes one clip after the other, as all workers do: none ends long after the rest.</summary>
    Task MakeSome(GameRun run) => run.Work(() =>
    {
        while (!Volatile.Read(ref isGone) && Interlocked.Increment(ref taken) is var next && next <= order.Length)
        {
            try { order[next - 1].Hold(); }
            catch (Exception error) { Log.Error($"A sound could not be made: {error}"); }
        }
        return true;
    });

    internal void Drop()
    {
        Volatile.Write(ref isGone, true);
        making.ContinueWith(_ => { foreach (var clip in order.Take(taken)) clip.LetGo(); }, TaskScheduler.Default);
    }

    static string UsualBus(string path) =>
        path.StartsWith("event:/music", StringComparison.Ordinal) ? "bus:/music" :
        path.StartsWith("event:/ui", StringComparison.Ordinal) ? "bus:/ui" :
        path.StartsWith("snapshot:/", StringComparison.Ordinal) ? "bus:/" : "bus:/sounds/game";
}
