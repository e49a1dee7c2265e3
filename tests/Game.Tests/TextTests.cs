namespace Skeinvale.Game.Tests;

public class TextTests
{
    /// <summary>A text missing in one language would show its key, or English, in the middle of a sentence.</summary>
    [Fact]
    public void Every_text_exists_in_every_language_with_the_same_gaps_to_fill()
    {
        var texts = new Dictionary<(string Feature, string Language), Dictionary<string, string>>();
        foreach (string file in Directory.GetFiles(Path.Combine(App.ContentFolder, "texts")))
        {
            string[] name = Path.GetFileName(file).Split('.');
            var table = texts[(name[0], name[1])] = [];
            foreach (string line in File.ReadLines(file))
                if (line.Split(" = ", 2) is [var key, var text] && !line.StartsWith('#')) table.Add(key, text);
        }
        var wrong = new List<string>();
        foreach (var (feature, _) in texts.Keys.Where(it => it.Language == "en"))
            foreach (string language in Texts.Languages)
                foreach (var (key, english) in texts[(feature, "en")])
                    if (!texts.TryGetValue((feature, language), out var table) || !table.TryGetValue(key, out var text)) wrong.Add($"{language} lacks {key}");
                    else if (text.Trim() == "" || Gaps(text) != Gaps(english)) wrong.Add($"{language} has other gaps in {key}");
        wrong.AddRange(from it in texts from key in it.Value.Keys where !texts[(it.Key.Feature, "en")].ContainsKey(key) select $"only {it.Key.Language} has {key}");
        Assert.Empty(wrong);
    }

    static string Gaps(string text) => string.Concat(text.Where((letter, at) => char.IsDigit(letter) && at > 0 && text[at - 1] == '{').Order());
}
