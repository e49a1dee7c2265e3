using System.Text;
using System.Text.Json;

namespace Skeinvale.Engine;

/// <summary>A value as it stands in a file: the name of its type and its text; a list has a row for each element.</summary>
internal sealed record SavedEntry(string Tag, bool IsList, List<string> Rows);

/// <summary>What a save file holds, as lines: <c>"key" type value</c>, and a list's elements on lines of their own, so that a bad line costs only itself.</summary>
internal sealed class SaveContent
{
    const char Row = '\t';
    const string ListMark = "[]";

    readonly Dictionary<string, SavedEntry> entries = [];

    public bool IsChanged { get; private set; }

    public SavedEntry? Find(string key) => entries.GetValueOrDefault(key);

    public void Set(string key, SavedEntry entry)
    {
        entries[key] = entry;
        IsChanged = true;
    }

    public void Remove(string key) => IsChanged |= entries.Remove(key);

    public string ToText()
    {
        var text = new StringBuilder();
        foreach (var (key, entry) in entries)
        {
            text.Append('"').Append(JsonEncodedText.Encode(key)).Append("\" ").Append(entry.Tag);
            if (!entry.IsList) text.Append(' ').Append(entry.Rows[0]).Append('\n');
            else
            {
                text.Append(ListMark).Append('\n');
                foreach (var row in entry.Rows) text.Append(Row).Append(row).Append('\n');
            }
        }
        return text.ToString();
    }

    /// <summary>Takes every line that can be read.</summary>
    public static SaveContent Parse(string text)
    {
        var content = new SaveContent();
        List<string>? rows = null;
        foreach (var range in text.AsSpan().Split('\n'))
        {
            var line = text.AsSpan(range);
            if (line.IsEmpty) continue;
            if (line[0] == Row)
            {
                rows?.Add(line[1..].ToString());
                continue;
            }
            rows = null;
            int keyLength = line[1..].IndexOf("\" ");
            if (line[0] != '"' || keyLength < 0 || Unescape(line[..(keyLength + 2)]) is not { } key) continue;
            var rest = line[(keyLength + 3)..];
            int space = rest.IndexOf(' ');
            if (space > 0) content.entries[key] = new SavedEntry(rest[..space].ToString(), false, [rest[(space + 1)..].ToString()]);
            else if (rest.EndsWith(ListMark)) content.entries[key] = new SavedEntry(rest[..^ListMark.Length].ToString(), true, rows = []);
        }
        return content;
    }

    static string? Unescape(ReadOnlySpan<char> quoted)
    {
        try { return JsonSerializer.Deserialize(quoted, SavedBasics.Default.String); }
        catch (JsonException) { return null; }
    }
}
