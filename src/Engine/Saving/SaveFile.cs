namespace Skeinvale.Engine;

/// <summary>Typed values under keys in one file. Every call reads or writes at once, and no moment loses what was saved before.</summary>
/// <remarks>
/// Values are what <see cref="GameScript.SavedTypes"/> names, besides numbers, texts, dates, vectors, rotations and colours.
/// A file that cannot be read or written just now, or that a newer game wrote, is an <see cref="IOException"/>: use defaults then, and don't write them.
/// </remarks>
public sealed class SaveFile
{
    public const string Extension = ".save";

    readonly SaveStore store;
    readonly SavedTypes types;
    SaveContent? held;

    internal SaveFile(string path, bool compressed, SavedTypes types, SaveKeeper keeper)
    {
        store = new SaveStore(path, compressed, keeper);
        this.types = types;
    }

    /// <summary>A relative path counts from the player's folder. The file need not exist.</summary>
    public static SaveFile Open(string path, bool compressed = true) => new(Resolve(path), compressed, SavedTypes.Current, Keeper);

    public static bool Exists(string path) => File.Exists(Resolve(path));

    public static void DeleteFile(string path) => SaveStore.Guarded(() => Keeper.Delete(Resolve(path)));

    /// <summary>With everything in it.</summary>
    public static void DeleteFolder(string path) => SaveStore.Guarded(() => Keeper.DeleteFolder(Resolve(path)));

    /// <summary>Gives a file another name. The new one must be free.</summary>
    public static void Move(string path, string to) => SaveStore.Guarded(() => Keeper.Move(Resolve(path), Resolve(to)));

    /// <summary>The names, without extension, of the save files in a folder.</summary>
    public static IReadOnlyList<string> List(string folder)
    {
        var names = new List<string>();
        if (!Directory.Exists(Resolve(folder))) return names;
        foreach (var file in Directory.EnumerateFiles(Resolve(folder)))
            if (file.EndsWith(Extension, StringComparison.Ordinal)) names.Add(Path.GetFileNameWithoutExtension(file));
        names.Sort(StringComparer.Ordinal);
        return names;
    }

    /// <summary>Whether a name typed by a player can name a file; it comes out without the blanks around it.</summary>
    public static bool TryName(string typed, out string name) => SaveName.TryName(typed, out name);

    /// <summary>The value, or the fallback when it is missing or of another type.</summary>
    public T Get<T>(string key, T fallback) => TryGet<T>(key, out var value) ? value ?? fallback : fallback;

    /// <summary>False: missing, of another type or unreadable; <see cref="Has"/> tells the first from the others.</summary>
    public bool TryGet<T>(string key, out T value)
    {
        value = default!;
        return Content.Find(key) is { } entry && types.TryRead(key, entry, out value);
    }

    /// <summary>Numbers that are not finite are refused and logged: a list loses that record, a single value stays as it was.</summary>
    public void Set<T>(string key, T value) => Together(() =>
    {
        if (types.Write(key, value) is { } entry) held!.Set(key, entry);
    });

    public bool Has(string key) => Content.Find(key) != null;

    public void Delete(string key) => Together(() => held!.Remove(key));

    /// <summary>Many calls with one reading and at most one writing. When something in it throws, nothing is written.</summary>
    public void Together(Action calls)
    {
        if (held != null)
        {
            calls();
            return;
        }
        held = store.Read();
        try
        {
            calls();
            if (held.IsChanged) store.Write(held);
        }
        finally { held = null; }
    }

    SaveContent Content => held ?? store.Read();

    static SaveKeeper Keeper => Session.Current.Service<SaveKeeper>();

    static string Resolve(string path) => Path.Combine(App.UserFolder, path);
}
