namespace Skeinvale.Engine;

/// <summary>Repeats a model along a path, in even steps: the links of a chain. The path counts in the space of this object.</summary>
public sealed class ModelRow : Component
{
    Transform[] copies = [];

    public Spline Path { get; private set; } = null!;
    /// <summary>Degrees by which each copy is turned against the one before.</summary>
    public float Twist { get; set; }

    public void Lay(Model model, int count, Spline path)
    {
        foreach (var copy in copies) copy.Object.Destroy();
        (Path, copies) = (path, new Transform[count]);
        for (int i = 0; i < count; i++)
        {
            var copy = Object.Add($"copy {i + 1}");
            copy.Add<MeshRenderer>(renderer => renderer.Model = model);
            copies[i] = copy.Transform;
        }
        Follow();
    }

    /// <summary>After the path has moved.</summary>
    public void Follow()
    {
        for (int i = 0; i < copies.Length; i++)
        {
            var (place, turned) = Path.At((i + 0.5) / copies.Length);
            copies[i].SetLocalQuietly(place, turned * Turn.About(Vector3.UnitZ, i * Twist));
        }
    }
}
