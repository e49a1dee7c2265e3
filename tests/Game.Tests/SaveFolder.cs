namespace Skeinvale.Game.Tests;

/// <summary>A folder of saves that outlives one run of the game.</summary>
sealed class SaveFolder : IDisposable
{
    public readonly string Path = Directory.CreateTempSubdirectory("skeinvale-saves-").FullName;

    /// <summary>Starts the game on these saves.</summary>
    public HeadlessGame Start(string edition = "", string language = "en") => new(new SkeinvaleGame(edition), userFolder: Path, language: language);

    /// <summary>Every file that a player's progress stands in.</summary>
    public string[] Files => [.. Directory.GetFiles(Path, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".kept")).Order()];

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
