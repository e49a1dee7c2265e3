namespace Skeinvale.Engine;

/// <summary>A finished shape in three levels of detail, shared by all who show it and made when first needed.</summary>
public sealed class Model
{
    public const int Details = 3;
    static readonly float[] roundness = [1, 0.5f, 0.25f];

    readonly Func<MeshKit, Mesh> build;
    readonly Mesh?[] meshes = new Mesh?[Details];
    readonly Lock gate = new();

    internal Model(string name, Func<MeshKit, Mesh> build) => (Name, this.build) = (name, build);

    public string Name { get; }

    /// <summary>0 is the finest. May be asked from any thread.</summary>
    public Mesh At(int detail)
    {
        if (Volatile.Read(ref meshes[detail]) is { } known) return known;
        lock (gate)
        {
            if (meshes[detail] is { } made) return made;
            var mesh = build(new MeshKit(roundness[detail]));
            Volatile.Write(ref meshes[detail], mesh);
            return mesh;
        }
    }

    public Box Bounds => bounds ??= At(Details - 1).Bounds;
    Box? bounds;
}

/// <summary>Every model by its name. Models are pure functions, so equal names share one shape.</summary>
public static class Models
{
    static readonly PerRun<System.Collections.Concurrent.ConcurrentDictionary<string, Model>> all = new(static () => []);

    public static Model Get(string name, Func<MeshKit, Mesh> build) =>
        all.Value.GetOrAdd(name, static (name, build) => new Model(name, build), build);
}
