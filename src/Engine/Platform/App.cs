namespace Skeinvale.Engine;

/// <summary>The game as the system sees it: its folders and its end.</summary>
public static partial class App
{
    /// <summary>Where saves and settings live. Each headless game has one of its own, which goes with it.</summary>
    public static string UserFolder => Session.Current.UserFolder;

    /// <summary>What people wrote rather than programmed: texts, conversations, charts. From a working copy, the originals.</summary>
    public static string ContentFolder
    {
        get
        {
            for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
                if (Directory.Exists(Path.Combine(folder.FullName, "content"))) return Path.Combine(folder.FullName, "content");
            return Path.Combine(AppContext.BaseDirectory, "content");
        }
    }

    /// <summary>The language the machine speaks, in two letters: "en".</summary>
    public static string Language => Session.Current.Options.Language;

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit() => Session.Current.IsQuitting = true;
}
