namespace Skeinvale.Engine;

/// <summary>The 32 layers: their names, and which of them meet in the physics.</summary>
public static class Layers
{
    static readonly PerRun<string?[]> names = new(static () => { var all = new string?[32]; all[0] = "Default"; return all; });
    static readonly PerRun<uint[]> meeting = new(static () => { var all = new uint[32]; Array.Fill(all, uint.MaxValue); return all; });

    public static void Name(int layer, string name) => names.Value[layer] = name;

    public static int Find(string name) =>
        Array.IndexOf(names.Value, name) is >= 0 and var layer
            ? layer
            : throw new ArgumentException($"There is no layer named {name}.", nameof(name));

    public static void SetMeet(int a, int b, bool meet)
    {
        var rows = meeting.Value;
        rows[a] = meet ? rows[a] | 1u << b : rows[a] & ~(1u << b);
        rows[b] = meet ? rows[b] | 1u << a : rows[b] & ~(1u << a);
    }

    /// <summary>For each layer, the layers it meets.</summary>
    internal static uint[] Meeting => meeting.Value;
}
