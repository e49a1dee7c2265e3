namespace Skeinvale.Engine;

/// <summary>The name of a value or texture that a shader offers, such as "_Color". Keep it in a static readonly field.</summary>
public sealed class ShaderValue(string name)
{
    public string Name { get; } = name;

    /// <summary>The colour of what can be dyed.</summary>
    public static readonly ShaderValue Color = new("_Color");

    public override string ToString() => Name;
}
