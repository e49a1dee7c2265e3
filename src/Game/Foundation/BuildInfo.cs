namespace Skeinvale;

/// <summary>Which build of the game this is.</summary>
public static class BuildInfo
{
    public const int BuildNumber = 368;

    /// <summary>Saved beside the settings, to notice a new version.</summary>
    public static string FullVersionString => $"{App.Version}({BuildNumber})";
}
