namespace Skeinvale;

/// <summary>Leaves and the like: nothing bumps into them, but they hide whoever sits among them from the camera.</summary>
public sealed class Foliage : Component
{
    static readonly PerRun<List<Foliage>> all = new(static () => []);

    public Vector3 center;      // of the crown, as the plant itself counts
    public float radius;
    /// <summary>A disc that faces along its Z axis: it hides only who is behind it, and nobody who stands on it.</summary>
    public bool isFlat;
    /// <summary>The share of it that is left to see while it hides somebody: a fire must not go out for whoever sits in it.</summary>
    public float glimmer;

    public static List<Foliage> All => all.Value;

    protected override void Enabled() => All.Add(this);
    protected override void Disabled() => All.Remove(this);

    public bool Hides(Vector3 from, Vector3 to)
    {
        if (isFlat && Transform.ToLocal(from).Z * Transform.ToLocal(to).Z > 0) return false;
        Vector3 crown = Transform.ToWorld(center), way = to - from;
        float along = Math.Clamp(Vector3.Dot(crown - from, way) / MathF.Max(way.LengthSquared(), 0.01f), 0, 1);
        return Vector3.DistanceSquared(from + along * way, crown) < radius * radius;
    }
}
