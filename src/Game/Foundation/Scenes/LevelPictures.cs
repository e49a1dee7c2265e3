namespace Skeinvale;

/// <summary>What each level looks like, for loading and for menus.</summary>
public static class LevelPictures
{
    static readonly PerRun<bool> areCalm = new(static () => false);

    /// <summary>With arachnophobia nobody with eight legs is on them.</summary>
    public static bool AreCalm { get => areCalm.Value; set => areCalm.Value = value; }

    /// <summary>Null when there is no picture.</summary>
    public static Texture? Of(LevelData level) =>
        (AreCalm ? StoredPictures.Load(CalmOf(level)).Result : null) ?? StoredPictures.Load(PlainOf(level)).Result;

    /// <summary>Reads the pictures aside, so that a page that shows them all opens at once.</summary>
    public static void Prepare()
    {
        foreach (var level in LevelList.All) Prepare(level);
    }

    /// <summary>The same for one that may be shown in the middle of a game.</summary>
    public static void Prepare(LevelData level) => StoredPictures.Load(AreCalm ? CalmOf(level) : PlainOf(level));

    static string PlainOf(LevelData level) => $"{level.SceneName}.jpg";
    static string CalmOf(LevelData level) => $"{level.SceneName}.calm.jpg";
}
