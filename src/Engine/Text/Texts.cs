namespace Skeinvale.Engine;

/// <summary>Everything the game says, by key and in the chosen language. A missing key returns itself.</summary>
public static class Texts
{
    static readonly PerRun<TextTables> Tables = new(static () => new TextTables(Path.Combine(App.ContentFolder, "texts")));

    /// <summary>In the order in which they are offered.</summary>
    public static IReadOnlyList<string> Languages { get; } = Array.AsReadOnly([
        "en", "de", "fr", "es", "nl", "pl", "pt", "tr", "ru", "ja", "zh"
    ]);

    /// <summary>One of <see cref="Languages"/>; anything else means English. Every text on the screen follows at once.</summary>
    public static string Language
    {
        get => Tables.Value.Language;
        set
        {
            var tables = Tables.Value;
            if (!Languages.Contains(value)) value = "en";
            if (tables.Language == value) return;
            tables.Language = value;
            tables.Changed.Raise();
        }
    }

    public static Signal OnLanguageChanged => Tables.Value.Changed;

    /// <summary>How a language calls itself.</summary>
    public static string NameOf(string language) => language switch
    {
        "de" => "Deutsch",
        "fr" => "Français",
        "es" => "Español",
        "nl" => "Nederlands",
        "pl" => "Polski",
        "pt" => "Português",
        "tr" => "Türkçe",
        "ru" => "Русский",
        "ja" => "日本語",
        "zh" => "简体中文",
        _ => "English",
    };

    /// <summary>False when no font on this machine has the language's letters: offer it greyed out.</summary>
    public static bool CanShow(string language) => FontFiles.CanWrite(language);

    public static string Get(string key) => Tables.Value.Get(key);

    /// <summary>A text in another language than the chosen one.</summary>
    public static string In(string language, string key) => Tables.Value.Table(language).GetValueOrDefault(key, key);

    /// <summary>A text with {0}, {1} … in it filled in.</summary>
    public static string Get(string key, params ReadOnlySpan<object?> values) =>
        string.Format(System.Globalization.CultureInfo.InvariantCulture, Get(key), values);
}
