using System.Globalization;
using System.Reflection;

namespace Skeinvale.Engine;

/// <summary>The variables and functions that scripts know. A value is a bool, a double or a string.</summary>
internal sealed class DialogueMemory
{
    readonly Dictionary<string, object> variables = [];
    readonly Dictionary<string, Function> functions = [];

    sealed record Function(Delegate Call, ParameterInfo[] Takes)
    {
        public int Needed { get; } = Takes.Count(static parameter => !parameter.HasDefaultValue);
    }

    public IReadOnlyDictionary<string, object> Variables => variables;
    /// <summary>Since the change was last told of.</summary>
    public bool IsChanged { get; set; }

    public object? Find(string variable) => variables.GetValueOrDefault(variable);

    public T Get<T>(string variable)
    {
        object? value = Find(variable);
        if (value is T same) return same;
        if (value is double number)
        {
            if (typeof(T) == typeof(int)) return (T)(object)(int)number;
            if (typeof(T) == typeof(float)) return (T)(object)(float)number;
        }
        return typeof(T) == typeof(string) ? (T)(object)"" : default!;
    }

    public void Set(string variable, object? value)
    {
        object plain = Plain(value);
        if (plain is double.NaN or double.PositiveInfinity or double.NegativeInfinity)
            throw new ArgumentException($"{variable} cannot be {plain}.");
        if (plain.Equals(Find(variable))) return;
        variables[variable] = plain;
        IsChanged = true;
    }

    public void Clear() => variables.Clear();

    public void Register(string name, Delegate function) => functions[name] = new Function(function, function.Method.GetParameters());
    public void Unregister(string name) => functions.Remove(name);

    /// <summary>Null when it can be called with so many arguments.</summary>
    public string? ProblemWith(string name, int arguments)
    {
        if (!functions.TryGetValue(name, out var function)) return $"there is no function {name}";
        if (arguments >= function.Needed && arguments <= function.Takes.Length) return null;
        return $"{name} takes {string.Join(", ", function.Takes.Select(static p => p.Name))}";
    }

    public object Call(string name, object[] arguments)
    {
        if (ProblemWith(name, arguments.Length) is { } problem) throw new TalkException(problem);
        var function = functions[name];
        var given = new object?[function.Takes.Length];
        for (int i = 0; i < given.Length; i++)
            given[i] = i < arguments.Length ? As(function.Takes[i], arguments[i]) : function.Takes[i].DefaultValue;
        try { return Plain(function.Call.DynamicInvoke(given)); }
        catch (TargetInvocationException error) { throw error.InnerException ?? error; }
    }

    static object As(ParameterInfo parameter, object value)
    {
        var type = parameter.ParameterType;
        if (type.IsInstanceOfType(value)) return value;
        if (value is double number)
        {
            if (type == typeof(int)) return (int)number;
            if (type == typeof(float)) return (float)number;
        }
        if (type.IsEnum && value is string name && Enum.TryParse(type, name, out var member)) return member;
        throw new TalkException($"{parameter.Name} cannot be {Text(value)}");
    }

    static object Plain(object? value) => value switch
    {
        null => "",
        bool or string or double => value,
        int or float or long => Convert.ToDouble(value, CultureInfo.InvariantCulture),
        Enum => value.ToString()!,
        _ => throw new ArgumentException($"Scripts know no {value.GetType().Name}."),
    };

    public static string Text(object value) => value switch
    {
        bool truth => truth ? "true" : "false",
        double number => number.ToString(CultureInfo.InvariantCulture),
        _ => (string)value,
    };
}

/// <summary>A fault in a script; whoever knows the place adds file and line.</summary>
internal sealed class TalkException(string message) : Exception(message);
