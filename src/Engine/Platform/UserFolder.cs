namespace Skeinvale.Engine;

/// <summary>Finds the place for saves and settings.</summary>
internal static class UserFolder
{
    public static string Of(string title)
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(folder == "" ? AppContext.BaseDirectory : folder, title);
    }

    /// <summary>Null, and a warning, when nothing can be written there. The game runs all the same, in a folder that goes with it.</summary>
    public static string? Open(string folder, out string? warning)
    {
        warning = null;
        try
        {
            Directory.CreateDirectory(folder);
            using var probe = new FileStream(Path.Combine(folder, $".probe-{Environment.ProcessId}"), FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return folder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or NotSupportedException or ArgumentException)
        {
            warning = $"Nothing can be saved in {folder}: {error.Message} You can play, but this game will be forgotten when it ends.";
            return null;
        }
    }
}
