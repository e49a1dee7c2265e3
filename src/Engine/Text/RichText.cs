using System.Globalization;

namespace Skeinvale.Engine;

/// <summary>How one stretch of a text looks.</summary>
internal readonly record struct TextStyle(FontWeight Weight, Color? Color = null, float Size = 1, string? Link = null,
    bool IsStruck = false, TextPiece Piece = TextPiece.Letters);

/// <summary>Letters, the label of a button drawn on its cap, the name of an icon, or that of an icon on a cap.</summary>
internal enum TextPiece { Letters, Cap, Icon, CapIcon }

/// <summary>
/// Reads a text with marks in it: &lt;b&gt;, &lt;s&gt;, &lt;color=#FFB02E&gt;, &lt;size=1.2&gt;, &lt;link=terms&gt; around words,
/// &lt;icon=star&gt; for a picture, &lt;key=A&gt; for a button, &lt;sprite name="pad/a"&gt; for a control. Anything else in angle brackets
/// is text.
/// </summary>
internal static class RichText
{
    public readonly record struct Part(string Text, TextStyle Style);

    public static void Read(string text, TextStyle plain, List<Part> into)
    {
        into.Clear();
        if (!text.Contains('<'))
        {
            into.Add(new Part(text, plain));
            return;
        }
        var open = new Stack<(string Name, TextStyle Before)>();
        var style = plain;
        int from = 0;
        for (int at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            var mark = text.AsSpan(at + 1, end - at - 1);
            TextStyle next;
            Part? single = null;
            if (mark.StartsWith('/'))
            {
                if (open.Count == 0 || !mark[1..].SequenceEqual(open.Peek().Name)) continue;
                next = open.Pop().Before;
            }
            else
            {
                int equals = mark.IndexOf('=');
                string name = (equals < 0 ? mark : mark[..equals]).ToString(),
                    value = equals < 0 ? "" : mark[(equals + 1)..].Trim('"').ToString();
                next = style;
                if (name == "sprite name" && ControlPictures.Find(value) is var (kind, shown))
                    single = new Part(shown, style with { Piece = kind });
                else if (name is "icon" or "key")
                    single = new Part(value, style with { Piece = name == "key" ? TextPiece.Cap : TextPiece.Icon });
                else if (Apply(name, value, style) is { } changed)
                {
                    open.Push((name, style));
                    next = changed;
                }
                else continue;
            }
            if (at > from) into.Add(new Part(text[from..at], style));
            if (single is { } piece && piece.Text != "") into.Add(piece);
            style = next;
            from = end + 1;
            at = end;
        }
        if (from < text.Length) into.Add(new Part(text[from..], style));
    }

    /// <summary>Puts the controls of a player in the place of the actions that a text names, as "&lt;style=Spider/jump&gt;".</summary>
    public static string NameControls(string text, int player)
    {
        const string mark = "<style=";
        for (int at = text.IndexOf(mark, StringComparison.Ordinal); at >= 0; at = text.IndexOf(mark, at, StringComparison.Ordinal))
        {
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            text = string.Concat(text.AsSpan(0, at), Glyphs.For(text[(at + mark.Length)..end], player), text.AsSpan(end + 1));
        }
        return text;
    }

    static TextStyle? Apply(string name, string value, TextStyle style)
    {
        switch (name)
        {
            case "b": return style with { Weight = style.Weight == FontWeight.Normal ? FontWeight.Bold : FontWeight.Heavy };
            case "s": return style with { IsStruck = true };
            case "link": return style with { Link = value };
            case "size" when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size)
                && size is > 0 and < 10:
                return style with { Size = style.Size * size };
            case "color" when value.Length is 7 or 9 && value[0] == '#'
                && uint.TryParse(value.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _):
                return style with { Color = Color.Parse(value) };
            default: return null;
        }
    }
}
