namespace Skeinvale.Engine;

/// <summary>A model's middle detail, in as little memory as it fits: enough to tell whether the thing hides something.</summary>
internal sealed class Silhouette
{
    const int Together = 32;        // triangles, which lie near each other: most lines pass by all of them at once

    readonly Vector3 low, step;
    readonly (ushort X, ushort Y, ushort Z)[] corners;
    readonly ushort[] triangles;
    readonly Box[] parts;
    readonly bool hasGlass;

    public Silhouette(Mesh mesh)
    {
        low = mesh.Bounds.Min;
        step = Vector3.Max(mesh.Bounds.Size, new(1e-6f)) / ushort.MaxValue;
        // Such shapes have some thousand corners at most.
        int count = Math.Min(mesh.Vertices.Count, ushort.MaxValue + 1);
        corners = new (ushort, ushort, ushort)[count];
        for (int i = 0; i < count; i++)
        {
            var at = Vector3.Clamp((mesh.Vertices[i].Position - low) / step, default, new(ushort.MaxValue));
            corners[i] = ((ushort)at.X, (ushort)at.Y, (ushort)at.Z);
        }
        var kept = new List<ushort>(mesh.Triangles.Count);
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            int a = mesh.Triangles[i], b = mesh.Triangles[i + 1], c = mesh.Triangles[i + 2];
            bool isGlass = (Finish)(int)(mesh.Vertices[a].Finish + 0.001f) == Finish.Glass;
            hasGlass |= isGlass;
            if (Math.Max(a, Math.Max(b, c)) < count && !isGlass)
                kept.AddRange([(ushort)a, (ushort)b, (ushort)c]);
        }
        triangles = [.. kept];
        parts = new Box[(triangles.Length / 3 + Together - 1) / Together];
        for (int i = 0; i < parts.Length; i++) parts[i] = Round(Part(i));
    }

    ReadOnlySpan<ushort> Part(int i) =>
        triangles.AsSpan(3 * Together * i, Math.Min(3 * Together, triangles.Length - 3 * Together * i));

    Box Round(ReadOnlySpan<ushort> part)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ushort corner in part) (min, max) = (Vector3.Min(min, At(corner)), Vector3.Max(max, At(corner)));
        return Box.Between(min - step, max + step);
    }

    /// <summary>Whether a line, in the model's own measure, comes upon its outside.</summary>
    public bool IsMet(Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (int k = 0; k < parts.Length; k++)
        {
            if (!parts[k].IsMet(from, to)) continue;
            var part = Part(k);
            for (int i = 0; i < part.Length; i += 3)
                if (new Triangle(At(part[i]), At(part[i + 1]), At(part[i + 2])).Meet(from, way, out bool isFront) is > 0 and < 1 && isFront)
                    return true;
        }
        return false;
    }

    /// <summary>The place of its surface next to a point, if there is any so near. Where there is glass nobody knows.</summary>
    public Vector3? Nearest(Vector3 point, float within)
    {
        if (hasGlass) return null;
        Vector3? best = null;
        for (int k = 0; k < parts.Length; k++)
        {
            if (Vector3.Distance(Vector3.Clamp(point, parts[k].Min, parts[k].Max), point) > within) continue;
            var part = Part(k);
            for (int i = 0; i < part.Length; i += 3)
            {
                var there = new Triangle(At(part[i]), At(part[i + 1]), At(part[i + 2])).Nearest(point);
                if (Vector3.Distance(there, point) is var far && far < within) (best, within) = (there, far);
            }
        }
        return best;
    }

    Vector3 At(int corner)
    {
        var (x, y, z) = corners[corner];
        return low + new Vector3(x, y, z) * step;
    }
}
