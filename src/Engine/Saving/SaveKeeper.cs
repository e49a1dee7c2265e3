namespace Skeinvale.Engine;

/// <summary>
/// Keeps a second copy of every save file, made on another thread and brought through to the disk itself. That takes long enough
/// to be felt in play; meanwhile the file is safe from a crash of the game, and its last copy from a failing machine.
/// </summary>
internal sealed class SaveKeeper : Service
{
    public const string Ending = ".kept";

    readonly Dictionary<string, byte[]> waiting = [];
    Task work = Task.CompletedTask;

    /// <summary>What was just saved is handed over: a file that is being read cannot be replaced on every system.</summary>
    public void Keep(string path, byte[] saved)
    {
        lock (waiting)
        {
            // One that still waits is overtaken by the newer one.
            if (!waiting.ContainsKey(path)) work = work.ContinueWith(_ => Copy(path), TaskScheduler.Default);
            waiting[path] = saved;
        }
    }

    /// <summary>The file itself goes last: until then it is simply still there.</summary>
    public void Delete(string path)
    {
        Settle();
        if (!File.Exists(path)) return;
        File.Delete(path + Ending);
        File.Delete(path);
    }

    public void DeleteFolder(string path)
    {
        Settle();
        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
    }

    /// <summary>The new name must be free.</summary>
    public void Move(string path, string to)
    {
        Settle();
        File.Move(path, to);
        if (File.Exists(path + Ending)) File.Move(path + Ending, to + Ending, overwrite: true);
    }

    /// <summary>Waits until nothing is being copied, so that files can be moved and deleted.</summary>
    public void Settle()
    {
        Task last;
        lock (waiting) last = work;
        last.Wait();
    }

    public override void Dispose() => Settle();

    void Copy(string path)
    {
        byte[]? saved;
        lock (waiting) waiting.Remove(path, out saved);
        try
        {
            string beside = path + Ending + ".new";
            using (var copy = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                copy.Write(saved);
                copy.Flush(flushToDisk: true);
            }
            File.Move(beside, path + Ending, overwrite: true);
        }
        // A full disk or a folder taken away: the file itself stands, and the next change tries again.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
