namespace Skeinvale;

/// <summary>Where several players may play on one screen.</summary>
public static class MultiplayerConfig
{
    /// <summary>The story talks to one spider; friends play in the creative levels.</summary>
    public const LevelModes AvailableIn = LevelModes.Sandbox;

    public static bool AllowedInCurrentLevel =>
        SceneController.Instance is not { } scenes || (AvailableIn & (scenes.IsStoryLevel ? LevelModes.Story : LevelModes.Sandbox)) != 0;
}
