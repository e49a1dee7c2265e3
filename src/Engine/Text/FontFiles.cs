using System.Buffers.Binary;
using SkiaSharp;

namespace Skeinvale.Engine;

/// <summary>Finds the fonts: our own comes with the game, Japanese and Chinese ones belong to the machine.</summary>
internal static class FontFiles
{
    /// <summary>A thin round stroke makes the neutral letters friendlier.</summary>
    const float Softness = 0.035f, HeavySoftness = 0.055f, BorrowedSoftness = 0.012f;

    static readonly Lazy<FontFace[]> Own = new(ReadOwn);
    static readonly Lazy<FontFace[]> Japanese = new(() => FindOnMachine("Yu Gothic UI", "Hiragino Sans", "Noto Sans CJK JP", "Noto Sans JP"));
    static readonly Lazy<FontFace[]> Chinese = new(() => FindOnMachine("Microsoft YaHei UI", "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC"));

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

    /// <summary>The first family that is installed: a normal and a bold face, or one that serves as both.</summary>
    static FontFace[] FindOnMachine(params string[] families)
    {
        var installed = SystemFonts.Value;
        foreach (string family in families)
        {
            var faces = installed.Where(font => font.Family == family).OrderBy(font => font.Weight).ToArray();
            if (faces.Length == 0) continue;
            var normal = faces.MinBy(font => Math.Abs(font.Weight - 450));
            var bold = faces.MinBy(font => Math.Abs(font.Weight - 700));
            return new[] { normal, bold }.Distinct().Select(font => FontFace.Open(font.Path, font.Index, BorrowedSoftness)).OfType<FontFace>().ToArray();
        }
        return [];
    }

    static readonly Lazy<InstalledFont[]> SystemFonts = new(static () =>
    {
        var found = new List<InstalledFont>();
        foreach (string folder in Folders())
        {
            if (!Directory.Exists(folder)) continue;
            foreach (string path in Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            {
                if (!IsLikely(Path.GetFileName(path))) continue;
                for (int index = 0; SKTypeface.FromFile(path, index) is { } typeface; index++)
                    using (typeface) found.Add(new InstalledFont(typeface.FamilyName, typeface.FontStyle.Weight, path, index));
            }
        }
        return [.. found];
    });

    /// <summary>Only files that can hold one of the families above are opened: machines have thousands of fonts.</summary>
    static bool IsLikely(string file)
    {
        foreach (string start in (ReadOnlySpan<string>)["YuGoth", "Hiragino", "ヒラギノ", "NotoSansCJK", "NotoSansJP", "NotoSansSC", "msyh", "PingFang"])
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

    readonly record struct InstalledFont(string Family, int Weight, string Path, int Index);
}
