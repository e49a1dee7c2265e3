namespace Skeinvale;

/// <summary>
/// What players without a keyboard can write with: ten letters a row, each language's own first. None of them is forbidden in a name.
/// </summary>
static class Letters
{
    public const int PerRow = 10;

    /// <summary>From a letter of hiragana to the same one of katakana.</summary>
    const int Katakana = 'ア' - 'あ';

    const string Latin = "abcdefghijklmnopqrstuvwxyz", Digits = "1234567890", Signs = "-'!&+,()#=";
    /// <summary>The last three change the letter before them.</summary>
    const string Kana = "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわをんー゛゜小";
    /// <summary>Enough to call a room or an outfit something.</summary>
    const string Chinese = "大小红黄蓝绿白黑紫金家屋房花草树水日月星云雨雪风春夏秋冬猫狗鸟鱼虫蛛网线球我的好";

    static readonly (char Mark, string Plain, string Marked)[] marks =
    [
        ('゛', "うかきくけこさしすせそたちつてとはひふへほ", "ゔがぎぐげござじずぜぞだぢづでどばびぶべぼ"),
        ('゜', "はひふへほ", "ぱぴぷぺぽ"),
        ('小', "あいうえおつやゆよわ", "ぁぃぅぇぉっゃゅょゎ"),
    ];

    /// <summary>The pages of a language, one after the other.</summary>
    public static string[] For(string language) => language switch
    {
        "ru" => [Fill("абвгдеёжзийклмнопрстуфхцчшщъыьэюя"), Fill(Latin)],
        "ja" => [Kana, Fill(Latin)],
        "zh" => [Fill(Chinese), Fill(Latin)],
        _ => [Fill(Latin + Own(language))],
    };

    static string Own(string language) => language switch
    {
        "de" => "äöüß",
        "fr" => "àâçéèêëîïôœùû",
        "es" => "áéíñóúü",
        "nl" => "éèëïóö",
        "pl" => "ąćęłńóśźż",
        "pt" => "áâãàçéêíóôõú",
        "tr" => "çğıöşü",
        _ => "",
    };

    /// <summary>Signs fill the last row of letters, and digits follow.</summary>
    static string Fill(string letters) => letters + Signs[..((PerRow - letters.Length % PerRow) % PerRow)] + Digits;

    /// <summary>Names begin with a capital where there are any.</summary>
    public static bool HasCapitals(string page) => page != Kana && !page.StartsWith(Chinese, StringComparison.Ordinal);

    /// <summary>A capital; of hiragana, the katakana.</summary>
    public static char Raise(char letter, string language) => letter switch
    {
        'i' when language == "tr" => 'İ',
        'ß' => 'ẞ',
        >= 'ぁ' and <= 'ゖ' => (char)(letter + Katakana),
        _ => char.ToUpperInvariant(letter),
    };

    public static bool IsMark(string page, char letter) => page == Kana && Kana.IndexOf(letter) >= Kana.Length - marks.Length;

    /// <summary>Alone, the two smaller marks are only dots in the air.</summary>
    public static string Explain(char mark) => mark switch { '゛' => "か゛", '゜' => "は゜", _ => $"{mark}" };

    /// <summary>What a mark makes of the letter before it, or takes from it again; null when the two don't go together.</summary>
    public static char? Change(char before, char mark)
    {
        int raised = before is >= 'ァ' and <= 'ヶ' ? Katakana : 0;
        char letter = (char)(before - raised);
        var (_, plain, marked) = Array.Find(marks, one => one.Mark == mark);
        int at = plain.IndexOf(letter), back = marked.IndexOf(letter);
        return at >= 0 ? (char)(marked[at] + raised) : back >= 0 ? (char)(plain[back] + raised) : null;
    }
}
