using System.Collections.Concurrent;

namespace Skeinvale.Engine;

/// <summary>The texts of all features: a file for each feature and language, such as "menus.de.txt", with a line for each text.</summary>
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
        foreach (string file in Directory.GetFiles(folder, $"*.{language}.txt").Order(StringComparer.Ordinal))
        {
            string[] lines = File.ReadAllLines(file);
            for (int i = 0; i < lines.Length; i++)
            {
                string line = lines[i].Trim();
                if (line == "" || line[0] == '#') continue;
                int middle = line.IndexOf(" = ", StringComparison.Ordinal);
                string problem = middle <= 0 ? "is not \"key = text\""
                    : table.TryAdd(line[..middle].TrimEnd(), line[(middle + 3)..].Replace("\\n", "\n")) ? ""
                    : "names a text that exists already";
                if (problem != "") Log.Error($"{Path.GetFileName(file)}, line {i + 1} {problem}: {line}");
            }
        }
        return table;
    }
}
