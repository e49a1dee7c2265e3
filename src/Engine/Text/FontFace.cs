using HarfBuzzSharp;
using SkiaSharp;

namespace Skeinvale.Engine;

/// <summary>One typeface in one weight: shapes text and knows the outline of each glyph.</summary>
internal sealed class FontFace
{
    readonly HarfBuzzSharp.Font shaper;
    readonly float unitsPerEm;

    FontFace(SKTypeface typeface, HarfBuzzSharp.Face face, float thickening)
    {
        Typeface = typeface;
        Thickening = thickening;
        unitsPerEm = face.UnitsPerEm;
        shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        shaper.SetFunctionsOpenType();
        using var font = new SKFont(typeface, 1);
        Ascent = -font.Metrics.Ascent;
        Descent = font.Metrics.Descent;
        Middle = font.Metrics.CapHeight / 2;
    }

    public SKTypeface Typeface { get; }
    /// <summary>Width of the round stroke around each glyph, as a share of the size: it softens the corners.</summary>
    public float Thickening { get; }
    /// <summary>Heights for size 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    /// <summary>From the baseline to the middle of a capital letter.</summary>
    public float Middle { get; }

    /// <summary>A font within a larger file.</summary>
    public static FontFace Read(ReadOnlySpan<byte> file, float thickening)
    {
        using var data = SKData.CreateCopy(file);
        return new FontFace(SKTypeface.FromData(data), Open(Keep(file), 0), thickening);
    }

    /// <summary>Null when the file is not a font this machine can read. Only what is needed of it comes into memory.</summary>
    public static FontFace? Open(string path, int index, float thickening)
    {
        var typeface = SKTypeface.FromFile(path, index);
        return typeface == null ? null : new FontFace(typeface, Open(Blob.FromFile(path), index), thickening);
    }

    public bool Has(int character) => shaper.TryGetNominalGlyph((uint)character, out _);

    /// <summary>Turns letters into glyphs, with ligatures and kerning; advances are for size 1.</summary>
    public void Shape(ReadOnlySpan<char> text, int start, List<ShapedGlyph> into)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (int i = 0; i < glyphs.Length; i++)
            into.Add(new ShapedGlyph(this, (ushort)glyphs[i].Codepoint, start + (int)glyphs[i].Cluster, places[i].XAdvance / unitsPerEm,
                new Vector2(places[i].XOffset, places[i].YOffset) / unitsPerEm));
    }

    static HarfBuzzSharp.Face Open(Blob file, int index)
    {
        var face = new HarfBuzzSharp.Face(file, index);
        face.MakeImmutable();
        return face;
    }

    static unsafe Blob Keep(ReadOnlySpan<byte> file)
    {
        // The blob points into this array for as long as the program runs, so it is pinned for good.
        var pinned = GC.AllocateUninitializedArray<byte>(file.Length, pinned: true);
        file.CopyTo(pinned);
        fixed (byte* start = pinned) return new Blob((nint)start, pinned.Length, MemoryMode.ReadOnly, () => GC.KeepAlive(pinned));
    }
}

/// <summary>A glyph and how far it moves the pen, for size 1. Index: the character it came from.</summary>
internal readonly record struct ShapedGlyph(FontFace Face, ushort Glyph, int Index, float Advance, Vector2 Offset);
