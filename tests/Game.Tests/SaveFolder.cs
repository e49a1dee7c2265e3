namespace Skeinvale.Game.Tests;

/// <summary>A folder of saves that outlives one run of the game.</summary>
sealed class SaveFolder : IDisposable
{
    public readonly string Path = Directory.CreateTempSubdirectory("skeinvale-saves-").FullName;

    /// <summary>Starts the game on these saves.</summary>
    public HeadlessGame Start(string edition = "", string language = "en", float framesPerSecond = 60) =>
        new(new SkeinvaleGame(edition), framesPerSecond: framesPerSecond, userFolder: Path, language: language);

    /// <summary>Starts the game, enters a room, plays there and leaves it.</summary>
    public void Visit(LevelData room, bool story, Action<HeadlessGame> play)
    {
        using var game = Start();
        if (story) SceneController.Instance!.LoadSpecificStoryLevel(room.SceneName);
        else
        {
            if (SaveController.GetAllLevelSaveDataForLevel(room.SceneName) is [var slot]) LevelSavingController.LoadLevelSaveData(slot);
            else LevelSavingController.GenerateNewLevelSaveData(room);
            SceneController.Instance!.LoadCreativeModeLevel(room.SceneName);
        }
        game.StepUntil(static () => !SceneController.IsLoading, within: 20);
        game.Step(1.5f);
        play(game);
        SceneController.Instance!.ExitLevel();
        game.StepUntil(() => !SceneController.IsLoading && Scenes.Current != room.SceneName, within: 20);
    }

    /// <summary>Every file that a player's progress stands in.</summary>
    public string[] Files => [.. Directory.GetFiles(Path, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".kept")).Order()];

    /// <summary>As a crash in this moment would leave it.</summary>
    public void CopyTo(SaveFolder other)
    {
        foreach (var file in Files)
        {
            var copy = System.IO.Path.Combine(other.Path, System.IO.Path.GetRelativePath(Path, file));
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
