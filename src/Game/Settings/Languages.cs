namespace Skeinvale;

/// <summary>The languages one can choose, in the order of their rows.</summary>
public static class Languages
{
    static readonly (SystemLanguage Language, string Code)[] all =
    [
        (SystemLanguage.English, "en"), (SystemLanguage.German, "de"), (SystemLanguage.French, "fr"), (SystemLanguage.Spanish, "es"),
        (SystemLanguage.Portuguese, "pt"), (SystemLanguage.Polish, "pl"), (SystemLanguage.Turkish, "tr"), (SystemLanguage.Russian, "ru"),
        (SystemLanguage.ChineseSimplified, "zh"), (SystemLanguage.Dutch, "nl"), (SystemLanguage.Japanese, "ja"),
    ];

    /// <summary>Each by its own name.</summary>
    public static readonly string[] Labels = Array.ConvertAll(all, static entry => Texts.NameOf(entry.Code));

    public static SystemLanguage? At(int index) => index >= 0 && index < all.Length ? all[index].Language : null;

    public static string CodeAt(int index) => index >= 0 && index < all.Length ? all[index].Code : "en";

    /// <summary>-1 = not offered.</summary>
    public static int IndexOf(SystemLanguage language) => Array.FindIndex(all, entry => entry.Language == language);

    public static string CodeOf(SystemLanguage language) => IndexOf(language) is >= 0 and var index ? all[index].Code : "en";

    public static SystemLanguage OfCode(string code)
    {
        foreach (var (language, known) in all)
            if (code.StartsWith(known, StringComparison.OrdinalIgnoreCase)) return language;
        return SystemLanguage.English;
    }
}
