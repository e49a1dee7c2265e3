namespace Skeinvale;

/// <summary>What menus and loading need to know of a level.</summary>
/// <param name="LevelName">The key of its name among the texts.</param>
public sealed record LevelData(string LevelName, string SceneName, LevelMusic Music)
{
    /// <summary>Announced in the creative mode, but not to be chosen yet.</summary>
    public bool ComingSoonSandbox { get; init; }
}
