namespace Skeinvale;

/// <summary>What each level looks like, for loading and for menus.</summary>
public static class LevelPictures
{
    static readonly PerRun<Dictionary<string, Texture?>> loaded = new(static () => []);

    /// <summary>With arachnophobia nobody with eight legs is on it. Null when there is no picture.</summary>
    public static Texture? Of(LevelData level, bool arachnophobia)
    {
        var (plain, calm) = ($"{level.SceneName}.jpg", $"{level.SceneName}.calm.jpg");
        return (arachnophobia ? Load(calm) : null) ?? Load(plain);
    }

    static Texture? Load(string name)
    {
        if (loaded.Value.TryGetValue(name, out var known)) return known;
        var file = Path.Combine(App.ContentFolder, "pictures", name);
        return loaded.Value[name] = File.Exists(file) ? Texture.Load(file) : null;
    }
}
