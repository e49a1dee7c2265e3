namespace Skeinvale.Engine;

/// <summary>Values shared by all shaders. Each name gets its fixed place when it is first mentioned.</summary>
internal sealed class GlobalValues
{
    public const int Most = 16;

    readonly List<string> names = [];
    public readonly Vector4[] Values = new Vector4[Most];
    readonly Dictionary<string, Texture> pictures = [];

    public int PlaceOf(string name)
    {
        int place = names.IndexOf(name);
        if (place >= 0) return place;
        if (names.Count == Most) throw new InvalidOperationException($"There is no room for another shared shader value: {name}.");
        names.Add(name);
        return names.Count - 1;
    }

    public void Set(string name, Vector4 to) => Values[PlaceOf(name)] = to;
    public void Set(string name, Texture to) => pictures[name] = to;
    public Texture? Picture(string name) => pictures.GetValueOrDefault(name);
}
