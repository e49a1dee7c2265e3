namespace Skeinvale.Engine;

/// <summary>What a player should know about saving.</summary>
public enum SaveTrouble
{
    /// <summary>What could not be written is kept and tried again.</summary>
    DiskFull,
    /// <summary>The folder is gone or may not be written to. What was played is kept and tried again.</summary>
    FolderClosed,
    /// <summary>A file is there and was not to be read. It stays as it is until the next start, for nobody knows what is in it.</summary>
    Unreadable,
    /// <summary>A newer game saved here; its files stay as they are.</summary>
    NewerGame,
    /// <summary>A file and its second copy are both damaged: only a part could be read.</summary>
    ProgressLost,
    /// <summary>Something should be deleted and is still there.</summary>
    NotDeleted,
    /// <summary>The game runs already and keeps the saves; this one writes nothing until that one has ended.</summary>
    RunsTwice,
    /// <summary>That one has ended, and saved what this one does not know. Only a new start can go on from there.</summary>
    Outdated,
}
