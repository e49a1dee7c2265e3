using System.Globalization;
using static Skeinvale.Engine.TalkStep;

namespace Skeinvale.Engine;

/// <summary>
/// Reads one file of conversations. Lines further in belong to the one above; a faulty line is noted and left out with all that belongs to
/// it.
/// </summary>
internal sealed class TalkReader
{
    sealed record Row(int Indent, string Text, string Where)
    {
        public readonly List<Row> Below = [];
    }

    readonly TalkBook book;
    readonly List<Reference> references;
    readonly List<Row> rows = [];

    public TalkReader(TalkBook book, List<Reference> references, string file, string text)
    {
        this.book = book;
        this.references = references;
        var above = new Stack<Row>();
        int number = 0;
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            number++;
            var content = line.Trim();
            if (content.Length == 0 || content[0] == '#') continue;
            var row = new Row(line.Length - line.TrimStart().Length, content, $"{file}:{number.ToString(CultureInfo.InvariantCulture)}");
            while (above.Count > 0 && above.Peek().Indent >= row.Indent) above.Pop();
            (above.Count > 0 ? above.Peek().Below : rows).Add(row);
            above.Push(row);
        }
    }

    public void ReadActors() => Each(rows, row =>
    {
        var words = row.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words[0] != "actor") return;
        if (words.Length < 3 || !int.TryParse(words[1], CultureInfo.InvariantCulture, out int id))
            throw new TalkException("an actor needs a number and a name");
        if (book.Actors.Exists(actor => actor.Name == words[2])) throw new TalkException($"{words[2]} is there twice");
        if (book.Actors.Find(actor => actor.Id == id) is { } other)
            throw new TalkException($"{id.ToString(CultureInfo.InvariantCulture)} is {other.Name} already");
        var fields = new Dictionary<string, string>();
        foreach (var field in words[3..])
        {
            int sign = field.IndexOf('=');
            if (sign < 1) throw new TalkException($"{field} should be a field: Name=Value");
            fields[field[..sign]] = field[(sign + 1)..];
        }
        book.Actors.Add(new Actor(id, words[2], fields));
    });

    public void ReadRest() => Each(rows, row =>
    {
        if (row.Text.StartsWith("actor ")) return;
        var script = Script(row, row.Text);
        if (script.Take("var"))
        {
            string name = script.NeedWord();
            script.Need("=");
            if (!book.Variables.TryAdd(name, script.Read()(new DialogueMemory()))) throw new TalkException($"{name} is there twice");
        }
        else if (script.Take("quest"))
        {
            string name = script.NeedText();
            if (book.Quests.Exists(quest => quest.Name == name)) throw new TalkException($"\"{name}\" is there twice");
            book.Quests.Add((name, script.IsAtEnd ? 0 : script.NeedCount()));
        }
        else
        {
            script.Need("talk");
            ReadTalk(row, script);
        }
        script.NeedEnd();
    });

    void ReadTalk(Row row, FormulaReader script)
    {
        string title = script.NeedText();
        var cast = new List<Actor>();
        while (!script.IsAtEnd) cast.Add(Find(script.NeedWord()));
        if (cast.Count < 2) throw new TalkException("a conversation names at least two actors");
        var lines = new List<Line>();
        var steps = ReadSteps(row.Below, cast, lines, isAnswer: false);
        if (!book.Talks.TryAdd(title, new Talk(new Conversation(title, lines), steps)))
            throw new TalkException($"\"{title}\" is there twice");
    }

    TalkStep[] ReadSteps(List<Row> rows, List<Actor> cast, List<Line> lines, bool isAnswer)
    {
        var steps = new List<TalkStep>();
        If? open = null;   // what an else would belong to
        Each(rows, row =>
        {
            var step = ReadStep(row, cast, lines, isAnswer, ref open);
            if (step != null) steps.Add(step);
        });
        return [.. steps];
    }

    TalkStep? ReadStep(Row row, List<Actor> cast, List<Line> lines, bool isAnswer, ref If? open)
    {
        var before = open;
        open = null;
        if (SplitLine(row.Text) is var (who, said))
        {
            NeedNothingBelow(row);
            return ReadLine(row, who, said, cast, lines);
        }
        var script = Script(row, row.Text);
        TalkStep[] Below() => row.Below.Count > 0
            ? ReadSteps(row.Below, cast, lines, isAnswer)
            : throw new TalkException("something should stand below, further in");
        If ReadIf()
        {
            var condition = script.Read();
            script.NeedEnd();
            return new If(row.Where, condition, Below());
        }

        if (script.Take("if")) return open = ReadIf();
        if (script.Take("else"))
        {
            if (before == null) throw new TalkException("there is no if right before this else");
            if (script.Take("if")) before.Else = [open = ReadIf()];
            else before.Else = Below();
            return null;
        }
        if (script.Take("choose"))
        {
            var answers = new List<Answer>();
            Each(row.Below, answer => answers.Add(ReadAnswer(answer, cast, lines)));
            return answers.Count > 0 ? new Ask(row.Where, [.. answers]) : throw new TalkException("there is nothing to choose");
        }
        NeedNothingBelow(row);
        TalkStep step;
        if (script.Take("again")) step = isAnswer ? new Again(row.Where) : throw new TalkException("only an answer can ask again");
        else if (script.Take("end")) step = new End(row.Where);
        else if (script.Take("go"))
        {
            step = new Go(row.Where, script.NeedText());
            references.Add(new Reference(row.Where, Reference.Kind.Conversation, ((Go)step).Conversation));
        }
        else if (script.TakeAssigned() is { } variable)
        {
            references.Add(new Reference(row.Where, Reference.Kind.Variable, variable));
            step = new Assign(row.Where, variable, script.Read());
        }
        else step = new Do(row.Where, script.Read());
        script.NeedEnd();
        return step;
    }

    /// <summary>
    /// <c>Ant: ant.hello</c>, to somebody else than the usual <c>Ant &gt; Bee: ant.hello</c>, with values <c>Ant: ant.time
    /// {FormatTime(Best)}</c>.
    /// </summary>
    Say ReadLine(Row row, string who, string said, List<Actor> cast, List<Line> lines)
    {
        var names = who.Split('>', StringSplitOptions.TrimEntries);
        var speaker = Find(names[0]);
        var listener = names.Length > 1 ? Find(names[1]) : cast.Find(actor => actor != speaker)!;
        var values = new List<Formula>();
        int brace = said.IndexOf('{');
        if (brace >= 0)
        {
            var script = Script(row, said[(brace + 1)..]);
            do values.Add(script.Read());
            while (script.Take(","));
            script.Need("}");
            script.NeedEnd();
            said = said[..brace].TrimEnd();
        }
        if (said.Length == 0) throw new TalkException("the key of a text is missing");
        var line = new Line(speaker, listener, said, lines.Count);
        lines.Add(line);
        book.TextKeys.Add(said);
        return new Say(row.Where, line, [.. values]);
    }

    /// <summary><c>ant.yes</c> or <c>ant.yes if Apples &gt; 2</c>, and below it what follows from it.</summary>
    Answer ReadAnswer(Row row, List<Actor> cast, List<Line> lines)
    {
        int at = row.Text.IndexOf(" if ", StringComparison.Ordinal);
        Formula? condition = null;
        if (at >= 0)
        {
            var script = Script(row, row.Text[(at + 4)..]);
            condition = script.Read();
            script.NeedEnd();
        }
        string key = at < 0 ? row.Text : row.Text[..at].TrimEnd();
        book.TextKeys.Add(key);
        return new Answer(row.Where, key, condition, ReadSteps(row.Below, cast, lines, isAnswer: true));
    }

    /// <summary>A spoken line has its colon before anything that only a script could hold.</summary>
    static (string Who, string Said)? SplitLine(string text)
    {
        int colon = text.IndexOf(':');
        return colon > 0 && text.AsSpan(0, colon).IndexOfAny("\"(=") < 0 ? (text[..colon], text[(colon + 1)..].Trim()) : null;
    }

    Actor Find(string name) => book.Actors.Find(actor => actor.Name == name) ?? throw new TalkException($"there is no actor {name}");

    FormulaReader Script(Row row, string text) => new(text, row.Where, references);

    static void NeedNothingBelow(Row row)
    {
        if (row.Below.Count > 0) throw new TalkException("nothing can belong to this line: the next one stands too far in");
    }

    void Each(List<Row> rows, Action<Row> read)
    {
        foreach (var row in rows)
        {
            try { read(row); }
            catch (TalkException fault) { book.Problems.Add($"{row.Where}: {fault.Message}"); }
        }
    }
}
