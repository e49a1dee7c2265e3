namespace Skeinvale.Game.Tests;

public class TextTests
{
    /// <summary>A text missing in one language would show its key, or English, in the middle of a sentence.</summary>
    [Fact]
    public void Every_text_exists_once_in_every_language_with_the_same_gaps_to_fill()
    {
        var texts = new Dictionary<string, Dictionary<string, string>>();
        var wrong = new List<string>();
        foreach (string file in Directory.GetFiles(Path.Combine(App.ContentFolder, "texts")))
        {
            string key = "";
            foreach (string line in File.ReadLines(file).Where(line => line.Trim() != "" && line[0] != '#'))
                if (line[0] != ' ')
                {
                    if (!texts.TryAdd(key = line, [])) wrong.Add($"{key} is there twice");
                }
                else if (line.Trim().Split(' ', 2) is not [var language, var text] || !Texts.Languages.Contains(language))
                    wrong.Add($"{key} has a line without a language: {line}");
                else if (!texts[key].TryAdd(language, text)) wrong.Add($"{key} is there twice in {language}");
        }
        foreach (var (key, languages) in texts)
            foreach (string language in Texts.Languages)
                if (!languages.TryGetValue(language, out var text)) wrong.Add($"{key} is missing in {language}");
                else if (Gaps(text) != Gaps(languages.GetValueOrDefault("en", ""))) wrong.Add($"{key} has other gaps in {language}");
        wrong.AddRange(TaskList.All.SelectMany(static list => list.tasks).Where(task => !texts.ContainsKey(task.Text))
            .Select(static task => $"{task.Text} is missing, which the task {task.QuestName} shows"));
        Assert.Empty(wrong);
        Assert.NotEmpty(texts);
    }

    static string Gaps(string text) =>
        string.Concat(text.Where((letter, at) => char.IsDigit(letter) && at > 0 && text[at - 1] == '{').Order());
}
