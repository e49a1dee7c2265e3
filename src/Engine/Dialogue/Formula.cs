using System.Globalization;

namespace Skeinvale.Engine;

/// <summary>Something in a script that has a value: <c>Apples * 2 &gt; 6 and not Asked</c>.</summary>
internal delegate object Formula(DialogueMemory memory);

/// <summary>What a script refers to; checked when all files are read.</summary>
internal readonly record struct Reference(string Where, Reference.Kind What, string Name, int Arguments = 0)
{
    public enum Kind { Variable, Function, Quest, Conversation }
}

/// <summary>Turns a line of script into formulas.</summary>
internal sealed class FormulaReader
{
    enum Sort { End, Word, Number, Text, Sign }
    readonly record struct Token(Sort Sort, string Text);

    readonly string where;
    readonly List<Reference> references;
    readonly List<Token> tokens = [];
    int next;

    public FormulaReader(string text, string where, List<Reference> references)
    {
        this.where = where;
        this.references = references;
        Split(text);
    }

    public bool IsAtEnd => tokens[next].Sort == Sort.End;

    public bool Take(string text)
    {
        if (tokens[next].Sort is not (Sort.Word or Sort.Sign) || tokens[next].Text != text) return false;
        next++;
        return true;
    }

    public void Need(string text)
    {
        if (!Take(text)) throw Unexpected(text);
    }

    public void NeedEnd()
    {
        if (!IsAtEnd) throw Unexpected("nothing more");
    }

    public string NeedWord() => tokens[next].Sort == Sort.Word ? tokens[next++].Text : throw Unexpected("a name");
    public string NeedText() => tokens[next].Sort == Sort.Text ? tokens[next++].Text : throw Unexpected("a \"text\"");
    public int NeedCount() => int.TryParse(tokens[next].Text, out int count) ? Skip(count) : throw Unexpected("a whole number");

    /// <summary>A name with = behind it.</summary>
    public string? TakeAssigned()
    {
        if (tokens[next].Sort != Sort.Word || tokens[next + 1] is not { Sort: Sort.Sign, Text: "=" }) return null;
        next += 2;
        return tokens[next - 2].Text;
    }

    public Formula Read() => Read(above: 0);

    /// <summary>A chain of operators that bind more tightly than the one before it.</summary>
    Formula Read(int above)
    {
        var left = ReadOne();
        while (tokens[next].Sort is Sort.Word or Sort.Sign && Strength(tokens[next].Text) > above)
        {
            var sign = tokens[next++].Text;
            left = Join(sign, left, Read(Strength(sign)));
        }
        return left;
    }

    static int Strength(string sign) => sign switch
    {
        "or" => 1,
        "and" => 2,
        "==" or "!=" or "<" or ">" or "<=" or ">=" => 4,
        "+" or "-" => 5,
        "*" or "/" or "%" => 6,
        _ => 0,
    };
    /// <summary>Between "and" and the comparisons: <c>not a == b</c> denies the whole comparison.</summary>
    const int StrengthOfNot = 3;

    Formula ReadOne()
    {
        if (Take("("))
        {
            var inner = Read();
            Need(")");
            return inner;
        }
        if (Take("not"))
        {
            var denied = Read(StrengthOfNot);
            return memory => !Truth(denied(memory));
        }
        if (Take("-"))
        {
            var negated = ReadOne();
            return memory => -Number(negated(memory));
        }
        var token = tokens[next];
        if (token.Sort == Sort.Text) return Constant(Skip(token.Text));
        if (token.Sort == Sort.Number
            && double.TryParse(token.Text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double number))
            return Constant(Skip(number));
        string name = NeedWord();
        if (name is "true" or "false") return Constant(name == "true");
        if (Take("(")) return ReadCall(name);
        // The states of quests are words of their own.
        if (Enum.TryParse<QuestState>(name, out _)) return Constant(name);
        references.Add(new Reference(where, Reference.Kind.Variable, name));
        return memory => memory.Find(name) ?? throw new TalkException($"{name} has no value");
    }

    Formula ReadCall(string name)
    {
        var arguments = new List<Formula>();
        // The quest functions name their quest first; a name that stands there as it is can be checked now.
        if (name is "Quest" or "SetQuest" && tokens[next].Sort == Sort.Text)
            references.Add(new Reference(where, Reference.Kind.Quest, tokens[next].Text));
        if (!Take(")"))
        {
            do arguments.Add(Read());
            while (Take(","));
            Need(")");
        }
        references.Add(new Reference(where, Reference.Kind.Function, name, arguments.Count));
        return memory => memory.Call(name, [.. arguments.Select(argument => argument(memory))]);
    }

    static Formula Constant(object value) => _ => value;

    static Formula Join(string sign, Formula left, Formula right) => sign switch
    {
        "or" => memory => Truth(left(memory)) || Truth(right(memory)),
        "and" => memory => Truth(left(memory)) && Truth(right(memory)),
        "==" => memory => Same(left(memory), right(memory)),
        "!=" => memory => !Same(left(memory), right(memory)),
        "<" => memory => Number(left(memory)) < Number(right(memory)),
        ">" => memory => Number(left(memory)) > Number(right(memory)),
        "<=" => memory => Number(left(memory)) <= Number(right(memory)),
        ">=" => memory => Number(left(memory)) >= Number(right(memory)),
        "+" => memory => Add(left(memory), right(memory)),
        "-" => memory => Number(left(memory)) - Number(right(memory)),
        "*" => memory => Number(left(memory)) * Number(right(memory)),
        "/" => memory => Number(left(memory)) / Divisor(right(memory)),
        _ => memory => Number(left(memory)) % Divisor(right(memory)),
    };

    static object Add(object left, object right) =>
        left is string || right is string ? DialogueMemory.Text(left) + DialogueMemory.Text(right) : Number(left) + Number(right);

    static bool Same(object left, object right) =>
        left.GetType() == right.GetType()
            ? left.Equals(right)
            : throw new TalkException($"{DialogueMemory.Text(left)} and {DialogueMemory.Text(right)} cannot be compared");

    static double Divisor(object value) =>
        Number(value) is var number and not 0 ? number : throw new TalkException("nothing can be divided by 0");
    static double Number(object value) =>
        value is double number ? number : throw new TalkException($"{DialogueMemory.Text(value)} is no number");
    public static bool Truth(object value) =>
        value is bool truth ? truth : throw new TalkException($"{DialogueMemory.Text(value)} is neither true nor false");

    T Skip<T>(T value)
    {
        next++;
        return value;
    }

    TalkException Unexpected(string wanted) =>
        new(tokens[next].Sort == Sort.End ? $"{wanted} is missing at the end" : $"{wanted} should stand where {tokens[next].Text} stands");

    void Split(string text)
    {
        for (int i = 0, end; i < text.Length; i = end)
        {
            char letter = text[i];
            end = i + 1;
            if (char.IsWhiteSpace(letter)) continue;
            if (letter == '"')
            {
                end = text.IndexOf('"', end) + 1;
                if (end == 0) throw new TalkException("a text has no closing \"");
                tokens.Add(new Token(Sort.Text, text[(i + 1)..(end - 1)]));
                continue;
            }
            if (char.IsAsciiDigit(letter) || char.IsLetter(letter) || letter == '_')
            {
                while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] is '_' or '.')) end++;
                tokens.Add(new Token(char.IsAsciiDigit(letter) ? Sort.Number : Sort.Word, text[i..end]));
                continue;
            }
            if (letter is '=' or '!' or '<' or '>' && end < text.Length && text[end] == '=') end++;
            tokens.Add(new Token(Sort.Sign, text[i..end]));
        }
        tokens.Add(new Token(Sort.End, ""));
    }
}
