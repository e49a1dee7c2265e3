using System.Collections.Concurrent;
using System.Text;

namespace Skeinvale.Engine;

/// <summary>How strong letters are: running text, what can be pressed, what is selected.</summary>
public enum FontWeight { Normal, Bold, Heavy }

/// <summary>The letters of one language in one weight.</summary>
public sealed class Font
{
    static readonly PerRun<ConcurrentDictionary<(string, FontWeight), Font>> Known = new(static () => []);

    readonly string language;
    readonly FontWeight weight;
    FontFace[]? borrowed;   // looked for when the first letter needs it

    Font(string language, FontWeight weight)
    {
        (this.language, this.weight) = (language, weight);
        Main = FontFiles.OwnFace(weight);
    }

    public static Font For(string language, FontWeight weight = FontWeight.Bold) =>
        Known.Value.GetOrAdd((language, weight), static wanted => new Font(wanted.Item1, wanted.Item2));

    /// <summary>This machine can show it.</summary>
    public bool Has(int character) => FaceOf(character, null).Has(character);

    internal FontFace Main { get; }
    /// <summary>From one baseline to the next, for size 1.</summary>
    internal float LineHeight => 1.25f;

    /// <summary>Shapes a text, each stretch of it in the first face that has its letters.</summary>
    internal void Shape(ReadOnlySpan<char> text, int start, List<ShapedGlyph> into)
    {
        int from = 0, at = 0;
        FontFace? current = null;
        while (at < text.Length)
        {
            Rune.DecodeFromUtf16(text[at..], out var rune, out int length);
            var face = FaceOf(rune.Value, current);
            if (face != current && current != null)
            {
                current.Shape(text[from..at], start + from, into);
                from = at;
            }
            current = face;
            at += length;
        }
        current?.Shape(text[from..], start + from, into);
    }

    FontFace FaceOf(int character, FontFace? current)
    {
        // A space belongs to the words around it.
        if (character == ' ' && current != null) return current;
        if (Main.Has(character)) return Main;
        foreach (var face in borrowed ??= FontFiles.Borrowed(language, weight))
            if (face.Has(character)) return face;
        return Main;
    }
}
