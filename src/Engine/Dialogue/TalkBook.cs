namespace Skeinvale.Engine;

/// <summary>Everything that people wrote about conversations, as read from their files.</summary>
internal sealed class TalkBook
{
    public const string Extension = ".talk";

    public readonly List<Actor> Actors = [];
    /// <summary>With the values they start with.</summary>
    public readonly Dictionary<string, object> Variables = [];
    /// <summary>In the order of the log, with the number of entries of each.</summary>
    public readonly List<(string Name, int Entries)> Quests = [];
    public readonly Dictionary<string, Talk> Talks = [];
    public readonly List<string> Problems = [];
    /// <summary>Of every line and answer.</summary>
    public readonly List<string> TextKeys = [];
    readonly List<Reference> references = [];

    public static TalkBook Open(string folder)
    {
        var book = new TalkBook();
        if (!Directory.Exists(folder)) return book;
        var files = Directory.GetFiles(folder, "*" + Extension, SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);   // each system lists them in an order of its own
        book.Read(files.Select(file => (Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllText(file))));
        return book;
    }

    /// <summary>Actors come first, whichever file they stand in, because every line names one.</summary>
    public void Read(IEnumerable<(string Name, string Text)> files)
    {
        var readers = files.Select(file => new TalkReader(this, references, file.Name, file.Text)).ToArray();
        foreach (var reader in readers) reader.ReadActors();
        foreach (var reader in readers) reader.ReadRest();
        foreach (var reference in references)
            if (ProblemWith(reference) is { } problem) Problems.Add($"{reference.Where}: {problem}");
    }

    /// <summary>All faults; functions are known only while the game has registered them.</summary>
    public IReadOnlyList<string> Check(DialogueMemory memory)
    {
        var all = new List<string>(Problems);
        foreach (var reference in references)
            if (reference.What == Reference.Kind.Function && memory.ProblemWith(reference.Name, reference.Arguments) is { } problem)
                all.Add($"{reference.Where}: {problem}");
        return all;
    }

    string? ProblemWith(in Reference reference)
    {
        string name = reference.Name;
        return reference.What switch
        {
            Reference.Kind.Variable when !Variables.ContainsKey(name) => $"there is no variable {name}",
            Reference.Kind.Quest when !Quests.Exists(quest => quest.Name == name) => $"there is no quest \"{name}\"",
            Reference.Kind.Conversation when !Talks.ContainsKey(name) => $"there is no conversation \"{name}\"",
            _ => null,
        };
    }
}
