using System.Globalization;
using System.Reflection;

namespace Skeinvale;

/// <summary>One thing that can be typed: reads what stands behind its name, and does it.</summary>
sealed class ConsoleCommand
{
    /// <summary>No room is as large, and nothing in it as fast. What is more counts as this.</summary>
    const int MostNumber = 10000;

    /// <summary>
    /// As they are suggested: a longer name before its own beginning, so that "sh" leads to "Shmoops" and not to a single one.
    /// </summary>
    public static readonly ConsoleCommand[] All =
    [
        .. typeof(DebugController).GetMethods().Where(static method => method.IsDefined(typeof(CommandAttribute)))
            .Select(static method => new ConsoleCommand(method))
            .OrderBy(static command => command.Name.ToLowerInvariant() + '~', StringComparer.Ordinal),
    ];

    readonly MethodInfo method;
    readonly ParameterInfo[] wanted;

    ConsoleCommand(MethodInfo method)
    {
        (this.method, wanted) = (method, method.GetParameters());
        Usage = method.GetCustomAttribute<CommandAttribute>()!.Usage;
        Name = Usage.Split(' ')[0];
        Levels = method.GetCustomAttribute<CommandLevelAttribute>()?.Levels ?? [];
    }

    public string Name { get; }
    public string Usage { get; }
    /// <summary>Empty: it works everywhere.</summary>
    public LevelMusic[] Levels { get; }
    public bool WantsValues => wanted.Length > 0;

    public static ConsoleCommand? Find(string name) =>
        Array.Find(All, command => command.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>False when it can't do anything with these words, and has done nothing.</summary>
    public bool Run(DebugController on, ReadOnlySpan<string> words)
    {
        bool endsInText = wanted is [.., var last] && last.ParameterType == typeof(string);
        if (words.Length > wanted.Length && !endsInText) return false;
        var values = new object?[wanted.Length];
        for (int i = 0; i < wanted.Length; i++)
        {
            if (i < words.Length)
                values[i] = wanted[i].ParameterType == typeof(string)
                    ? string.Join(' ', words[i..]!)
                    : Number(words[i], wanted[i].ParameterType == typeof(int));
            else if (wanted[i].HasDefaultValue) values[i] = wanted[i].DefaultValue;
            if (values[i] == null) return false;
        }
        method.Invoke(on, BindingFlags.DoNotWrapExceptions, null, values, null);
        return true;
    }

    /// <summary>Null for what is none. Half of the world writes 0,5.</summary>
    static object? Number(string word, bool isWhole)
    {
        if (!double.TryParse(word.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            || !double.IsFinite(number))
            return null;
        number = Math.Clamp(number, -MostNumber, MostNumber);
        if (!isWhole) return (float)number;
        return number == Math.Floor(number) ? (int)number : null;
    }
}

/// <summary>Keeps what does nothing in this room from being suggested. Typed in full it still tells why.</summary>
static class CommandLevelSuggestionFilter
{
    public static bool IsSuggestionPermitted(ConsoleCommand command) =>
        command.Levels.Length == 0 || GameController.Instance is not { } game || command.Levels.Contains(game.Music);
}
