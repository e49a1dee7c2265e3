using System.Text;
using System.Text.Json;

namespace Skeinvale.Engine;

/// <summary>A value as it stands in a file: the name of its type and its text; a list has a row for each element.</summary>
internal sealed class SavedEntry(string tag, bool isList, Lazy<List<string>> rows)
{
    public string Tag => tag;
    public bool IsList => isList;
    /// <summary>Put into words by whoever asks first: of a room's thousand things that is the thread that writes.</summary>
    public List<string> Rows => rows.Value;
}

/// <summary>
/// What a save file holds, as lines: <c>"key" type value</c>, and a list's elements on lines of their own, so that a bad line costs only
/// itself.
/// </summary>
/// <remarks>It never changes: another thread may be writing it while the game goes on with the next one.</remarks>
internal sealed class SaveContent
{
    const char Row = '\t';
    const string ListMark = "[]";

    readonly Dictionary<string, SavedEntry> entries;

    SaveContent(Dictionary<string, SavedEntry> entries) => this.entries = entries;

    public static readonly SaveContent Empty = new([]);

    /// <summary>Tells which of two damaged files holds more.</summary>
    public int Rows => entries.Values.Sum(static entry => entry.Rows.Count);

    public SavedEntry? Find(string key) => entries.GetValueOrDefault(key);

    public SaveContent With(string key, SavedEntry entry) => new(new(entries) { [key] = entry });

    public SaveContent Without(string key)
    {
        if (!entries.ContainsKey(key)) return this;
        var rest = new Dictionary<string, SavedEntry>(entries);
        rest.Remove(key);
        return new(rest);
    }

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
        var entries = new Dictionary<string, SavedEntry>();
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
            if (space > 0) entries[key] = new SavedEntry(rest[..space].ToString(), false, new([rest[(space + 1)..].ToString()]));
            else if (rest.EndsWith(ListMark)) entries[key] = new SavedEntry(rest[..^ListMark.Length].ToString(), true, new(rows = []));
        }
        return new(entries);
    }

    static string? Unescape(ReadOnlySpan<char> quoted)
    {
        try { return JsonSerializer.Deserialize(quoted, SavedBasics.Default.String); }
        catch (JsonException) { return null; }
    }
}
