namespace Skeinvale;

/// <summary>Leaves and the like: nothing bumps into them, but they hide whoever sits among them from the camera.</summary>
public sealed class Foliage : Component
{
    static readonly PerRun<List<Foliage>> all = new(static () => []);

    public Vector3 center;      // of the crown, as the plant itself counts
    public float radius;
    /// <summary>Each leaf by itself, where a crown is no ball.</summary>
    public (Vector3 At, float Radius)[] leaves = [];
    /// <summary>A disc that faces along its Z axis: it hides only who is behind it, and nobody who stands on it.</summary>
    public bool isFlat;

    public static List<Foliage> All => all.Value;

    protected override void Enabled() => All.Add(this);
    protected override void Disabled() => All.Remove(this);

    public bool Hides(Vector3 from, Vector3 to)
    {
        if (isFlat && Transform.ToLocal(from).Z * Transform.ToLocal(to).Z > 0) return false;
        if (leaves.Length == 0) return IsBetween(center, radius);
        foreach (var (at, size) in leaves)
            if (IsBetween(at, size)) return true;
        return false;

        bool IsBetween(Vector3 place, float size)
        {
            Vector3 middle = Transform.ToWorld(place), way = to - from;
            float along = Math.Clamp(Vector3.Dot(middle - from, way) / MathF.Max(way.LengthSquared(), 0.01f), 0, 1);
            return Vector3.DistanceSquared(from + along * way, middle) < size * size;
        }
    }
}
