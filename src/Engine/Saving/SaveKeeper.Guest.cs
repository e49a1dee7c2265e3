namespace Skeinvale.Engine;

// Another copy of the game keeps the saves: this one reads them, and remembers what it would write until the other has ended.
internal sealed partial class SaveKeeper
{
    UserFolder? inherited;
    bool isOutdated;

    /// <summary>Nothing is written from here.</summary>
    public bool IsGuest { get; private set; } = atStart == SaveTrouble.RunsTwice;

    /// <summary>
    /// All that was played here is saved, too, once the other copy has ended. Where that one wrote what this one has read before, its saves
    /// stay as they are: the two would make one that nobody has played.
    /// </summary>
    void TakeOver()
    {
        if (isOutdated) return;
        var folder = UserFolder.Open(run!.UserFolder, tries: 1);
        lock (gate)
            try
            {
                isOutdated = folder.IsOurs && files.Values.Any(HasChangedOnDisk);
                IsGuest = isOutdated || !folder.IsOurs;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"The saves cannot be taken over yet: {error.Message}");
            }
        if (isOutdated) Report(SaveTrouble.Outdated, "The other game has ended, and saved what this one does not know.");
        if (IsGuest) folder.Dispose();
        else
        {
            inherited = folder;
            Log.Info("The other game has ended: from now on this one is saved.");
        }
    }

    /// <summary>What is no save, as the picture that suits this machine, may be either one's.</summary>
    static bool HasChangedOnDisk(Known known)
    {
        if (!known.Path.EndsWith(SaveFile.Extension, StringComparison.Ordinal)) return false;
        SaveStore.Read(known.Path, out var now);
        return now.ToText() != known.Found!.ToText();
    }
}
