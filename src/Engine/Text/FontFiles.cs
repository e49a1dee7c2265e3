using System.Buffers.Binary;
using SkiaSharp;

namespace Skeinvale.Engine;

/// <summary>Finds the fonts: our own comes with the game, Japanese and Chinese ones belong to the machine.</summary>
internal static class FontFiles
{
    /// <summary>A thin round stroke makes the neutral letters friendlier.</summary>
    const float Softness = 0.035f, HeavySoftness = 0.055f, BorrowedSoftness = 0.012f, BoldSoftness = 0.045f;

    static readonly Lazy<FontFace[]> Own = new(ReadOwn);
    static readonly Lazy<FontFace[]> Japanese = new(() =>
        FindOnMachine("日本語あぁアー、。「」々設戻遊", "Yu Gothic UI", "Hiragino Sans", "Noto Sans CJK JP", "Noto Sans JP"));
    static readonly Lazy<FontFace[]> Chinese = new(() =>
        FindOnMachine("简体中文这们设戏，。", "Microsoft YaHei UI", "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC"));

    public static FontFace OwnFace(FontWeight weight) => Own.Value[(int)weight];

    /// <summary>The machine's faces to try for letters that ours lacks, best first.</summary>
    public static FontFace[] Borrowed(string language, FontWeight weight)
    {
        var (first, second) = language == "zh" ? (Chinese, Japanese) : (Japanese, Chinese);
        return [.. Pick(first.Value, weight), .. Pick(second.Value, weight)];
    }

    /// <summary>False when this machine lacks the letters of a language.</summary>
    public static bool CanWrite(string language) => language switch
    {
        "ja" => Japanese.Value.Length > 0,
        "zh" => Chinese.Value.Length > 0,
        _ => true,
    };

    static FontFace[] Pick(FontFace[] faces, FontWeight weight) =>
        faces.Length == 0 ? [] : [faces[weight == FontWeight.Normal ? 0 : ^1]];

    static FontFace[] ReadOwn()
    {
        byte[] package = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", "inter.bin"));
        var byWeight = new Dictionary<int, Range>();
        for (int at = 0; FindFont(package, at) is { } found; at = found.End.Value)
        {
            using var data = SKData.CreateCopy(package.AsSpan(found));
            using var typeface = SKTypeface.FromData(data);
            if (typeface != null) byWeight[typeface.FontStyle.Weight] = found;
        }
        return
        [
            FontFace.Read(package.AsSpan(byWeight[500]), 0),
            FontFace.Read(package.AsSpan(byWeight[700]), Softness),
            FontFace.Read(package.AsSpan(byWeight[700]), HeavySoftness),
        ];
    }

    /// <summary>The next TrueType font inside a larger file, told by its table directory.</summary>
    static Range? FindFont(ReadOnlySpan<byte> file, int from)
    {
        for (int at = from; ; at++)
        {
            int next = file[at..].IndexOf("\0\u0001\0\0"u8);
            if (next < 0) return null;
            at += next;
            if (LengthOfFont(file[at..]) is { } length) return at..(at + length);
        }
    }

    static int? LengthOfFont(ReadOnlySpan<byte> file)
    {
        const int header = 12, entry = 16;
        if (file.Length < header) return null;
        int tables = BinaryPrimitives.ReadUInt16BigEndian(file[4..]);
        if (tables is < 8 or > 30 || file.Length < header + tables * entry) return null;
        long end = 0;
        for (int i = 0; i < tables; i++)
        {
            var table = file.Slice(header + i * entry, entry);
            if (table[..4].ContainsAnyExceptInRange((byte)32, (byte)126)) return null;
            end = Math.Max(end, (long)BinaryPrimitives.ReadUInt32BigEndian(table[8..]) + BinaryPrimitives.ReadUInt32BigEndian(table[12..]));
        }
        return end <= file.Length ? (int)end : null;
    }

    /// <summary>The first family that is installed, else the first font that has these letters: a normal and a bold face.</summary>
    static FontFace[] FindOnMachine(string letters, params string[] families)
    {
        foreach (string family in families)
            if (Faces(KnownFonts.Value.Where(font => font.Family == family)) is { Length: > 0 } faces) return faces;
        return Faces(OtherFonts().Where(font => font.Has(letters)).Take(1));
    }

    static FontFace[] Faces(IEnumerable<InstalledFont> family)
    {
        var fonts = family.ToArray();
        if (fonts.Length == 0) return [];
        var normal = fonts.MinBy(static font => Math.Abs(font.Weight - 450));
        var bold = fonts.MinBy(static font => Math.Abs(font.Weight - 700));
        bool isThin = bold.Weight < 600;        // a thicker stroke then has to make it bold
        return new[]
        {
            FontFace.Open(normal.Path, normal.Index, BorrowedSoftness),
            FontFace.Open(bold.Path, bold.Index, isThin ? BoldSoftness : BorrowedSoftness)
        }
            .OfType<FontFace>().ToArray();
    }

    static readonly Lazy<InstalledFont[]> KnownFonts = new(static () =>
        [.. FilesOnMachine().Where(static file => IsKnown(file.Name)).SelectMany(Read)]);

    /// <summary>
    /// Machines have thousands of fonts, but only large files hold thousands of letters. Those without serifs suit ours best.
    /// </summary>
    static IEnumerable<InstalledFont> OtherFonts() => FilesOnMachine()
        .Where(static file =>
            file.Length > 1_000_000 && file.Extension.ToLowerInvariant() is ".ttf" or ".ttc" or ".otf" or ".otc" && !IsKnown(file.Name))
        .OrderBy(static file => HasSerifs(file.Name)).ThenBy(static file => file.Name, StringComparer.Ordinal)
        .SelectMany(Read);

    static IEnumerable<FileInfo> FilesOnMachine() => Folders().Where(Directory.Exists).SelectMany(static folder =>
        new DirectoryInfo(folder).EnumerateFiles("*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }));

    static IEnumerable<InstalledFont> Read(FileInfo file)
    {
        for (int index = 0; SKTypeface.FromFile(file.FullName, index) is { } typeface; index++)
            using (typeface) yield return new InstalledFont(typeface.FamilyName, typeface.FontStyle.Weight, file.FullName, index);
    }

    /// <summary>Files that can hold one of the families above.</summary>
    static bool IsKnown(string file) =>
        StartsWithAny(file, "YuGoth", "Hiragino", "ヒラギノ", "NotoSansCJK", "NotoSansJP", "NotoSansSC", "msyh", "PingFang");

    static bool HasSerifs(string file) => StartsWithAny(file, "NotoSerif", "SourceHanSerif", "uming", "ukai", "simsun", "simkai",
        "simfang", "msmincho", "yumin", "Songti", "ipam");

    static bool StartsWithAny(string file, params ReadOnlySpan<string> starts)
    {
        foreach (string start in starts)
            if (file.StartsWith(start, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    static string[] Folders()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsWindows()) return [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)];
        if (OperatingSystem.IsMacOS()) return ["/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")];
        return ["/usr/share/fonts", "/usr/local/share/fonts", "/system/fonts", Path.Combine(home, ".local/share/fonts")];
    }

    readonly record struct InstalledFont(string Family, int Weight, string Path, int Index)
    {
        public bool Has(string letters)
        {
            using var typeface = SKTypeface.FromFile(Path, Index);
            using var font = typeface == null ? null : new SKFont(typeface);
            return font?.ContainsGlyphs(letters) == true;
        }
    }
}
