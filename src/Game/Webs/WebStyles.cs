namespace Skeinvale;

/// <summary>The web styles of the house. Their numbers are saved.</summary>
public static class WebStyles
{
    /// <summary>Silk, which everybody has.</summary>
    public const int Default = 48;

    static readonly CosmeticItemWebSo[] all =
    [
        new("silk", new WebSo { webColor = Color.Hex(Palette.Thread), yarn = Yarn.Silk }),
        new("raspberry wool", new WebSo { webColor = Color.Hex(Palette.Raspberry), yarn = Yarn.Wool }),
        new("marigold wool", new WebSo { webColor = Color.Hex(Palette.Marigold), yarn = Yarn.Wool }),
    ];

    public static IReadOnlyList<CosmeticItemWebSo> All => all;

    public static bool IsWebItem(int index) => index >= Default && index < Default + all.Length;

    /// <summary>The number itself, or that of silk where there is no such web.</summary>
    public static int GetValidWebIndex(int index) => IsWebItem(index) ? index : Default;

    public static CosmeticItemWebSo Get(int index) => all[GetValidWebIndex(index) - Default];

    public static int GetItemIndex(CosmeticItemWebSo item) => Default + Array.IndexOf(all, item);
}
