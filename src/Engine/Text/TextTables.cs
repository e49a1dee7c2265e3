using System.Collections.Concurrent;

namespace Skeinvale.Engine;

/// <summary>
/// The texts of all features, a file each: the key of a text on a line of its own, below it the text in every language.
/// <code>
/// Menu_Quit
///     en Leave
///     de Verlassen
/// </code>
/// </summary>
internal sealed class TextTables(string folder)
{
    // Scenes are described on worker threads, and their labels ask from there.
    readonly ConcurrentDictionary<string, Dictionary<string, string>> tables = [];

    public string Language { get; set; } = "en";
    public Signal Changed { get; } = new();

    /// <summary>In the chosen language, else in English, else the key.</summary>
    public string Get(string key)
    {
        if (Table(Language).TryGetValue(key, out var text)) return text;
        return Language != "en" && Table("en").TryGetValue(key, out text) ? text : key;
    }

    public Dictionary<string, string> Table(string language) => tables.GetOrAdd(language, Read);

    Dictionary<string, string> Read(string language)
    {
        var table = new Dictionary<string, string>();
        if (!Directory.Exists(folder)) return table;
        foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        {
            string key = "";
            int number = 0;
            foreach (var line in File.ReadAllText(file).AsSpan().EnumerateLines())
            {
                number++;
                var text = line.Trim();
                if (text.IsEmpty || text[0] == '#') continue;
                if (!char.IsWhiteSpace(line[0]))
                {
                    key = text.ToString();
                    continue;
                }
                int space = text.IndexOf(' ');
                string problem = key == "" || space < 0 || !IsLanguage(text[..space]) ? "is neither a key nor a language and its text"
                    : text[..space].SequenceEqual(language)
                        && !table.TryAdd(key, text[(space + 1)..].ToString().Replace("\\n", "\n")) ? $"gives {key} a second text"
                    : "";
                if (problem != "") Log.Error($"{Path.GetFileName(file)}, line {number} {problem}: {text}");
            }
        }
        return table;
    }

    static bool IsLanguage(ReadOnlySpan<char> word)
    {
        foreach (string language in Texts.Languages)
            if (word.SequenceEqual(language)) return true;
        return false;
    }
}
