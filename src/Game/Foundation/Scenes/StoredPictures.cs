namespace Skeinvale;

/// <summary>The pictures that come with the game, each read once in a scene, aside.</summary>
static class StoredPictures
{
    static readonly PerRun<Dictionary<string, Task<Texture?>>> loaded = new(static () => []);

    /// <summary>Null when there is none of this name.</summary>
    public static Task<Texture?> Load(string name)
    {
        if (loaded.Value.TryGetValue(name, out var known)) return known;
        var file = Path.Combine(App.ContentFolder, "pictures", name);
        return loaded.Value[name] = Task.Run(() => File.Exists(file) ? Texture.Load(file) : null);
    }

    /// <summary>Who shows one holds it. The menu's pictures of all rooms would take 26 MB in each of them.</summary>
    public static void Forget() => loaded.Value.Clear();
}
