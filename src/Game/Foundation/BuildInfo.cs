namespace Skeinvale;

/// <summary>Which build of the game this is.</summary>
public static class BuildInfo
{
    public const int BuildNumber = 368;
    /// <summary>The edition for telephones and tablets; computers play the one without a name.</summary>
    public const string PhoneEdition = "phone";

    /// <summary>Saved beside the settings, to notice a new version.</summary>
    public static string FullVersionString => $"{App.Version}({BuildNumber})";
}
