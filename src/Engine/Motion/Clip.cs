namespace Skeinvale.Engine;

/// <summary>An animation made of keys. Parts are named below the animator; keys count from how each part stands by itself.</summary>
public sealed class Clip(string name, float seconds, bool loops = false)
{
    internal enum Kind { Turn, Move, Scale }
    internal readonly record struct Track(string Part, Kind Kind, Curve X, Curve Y, Curve Z)
    {
        public Vector3 At(float time) => new(X.At(time), Y.At(time), Z.At(time));
    }

    internal readonly List<Track> Tracks = [];
    internal readonly List<(float At, string Signal)> Calls = [];

    public string Name { get; } = name;
    public float Seconds { get; } = seconds;
    public bool Loops { get; } = loops && seconds > 0;

    /// <summary>Degrees about x, y and z.</summary>
    public Clip Turn(string part, params ReadOnlySpan<(float At, Vector3 Angles)> keys) => Add(part, Kind.Turn, keys);
    public Clip Move(string part, params ReadOnlySpan<(float At, Vector3 Place)> keys) => Add(part, Kind.Move, keys);
    /// <summary>Times its own size: (1, 1, 1) is how it is.</summary>
    public Clip Scale(string part, params ReadOnlySpan<(float At, Vector3 Size)> keys) => Add(part, Kind.Scale, keys);

    /// <summary>Tells the animator's listeners at this time.</summary>
    public Clip Call(float at, string signal)
    {
        Calls.Add((at, signal));
        Calls.Sort(static (a, b) => a.At.CompareTo(b.At));
        return this;
    }

    Clip Add(string part, Kind kind, ReadOnlySpan<(float At, Vector3 Value)> keys)
    {
        var (x, y, z) = (new Vector2[keys.Length], new Vector2[keys.Length], new Vector2[keys.Length]);
        for (int i = 0; i < keys.Length; i++)
        {
            var (at, value) = keys[i];
            (x[i], y[i], z[i]) = (new(at, value.X), new(at, value.Y), new(at, value.Z));
        }
        Tracks.Add(new Track(part, kind, Line(x), Line(y), Line(z)));
        return this;
    }

    Curve Line(Vector2[] keys) => Loops ? Curve.Round(keys) : new Curve(keys);
}
