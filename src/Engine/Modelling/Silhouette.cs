namespace Skeinvale.Engine;

/// <summary>A model's coarsest shape, in as little memory as it fits: enough to tell whether the thing hides something.</summary>
internal sealed class Silhouette
{
    readonly Vector3 low, step;
    readonly (ushort X, ushort Y, ushort Z)[] corners;
    readonly ushort[] triangles;

    public Silhouette(Mesh mesh)
    {
        low = mesh.Bounds.Min;
        step = Vector3.Max(mesh.Bounds.Size, new(1e-6f)) / ushort.MaxValue;
        // The coarsest shapes have some hundred corners.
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
            if (Math.Max(a, Math.Max(b, c)) < count && (Finish)(int)(mesh.Vertices[a].Finish + 0.001f) != Finish.Glass)
                kept.AddRange([(ushort)a, (ushort)b, (ushort)c]);
        }
        triangles = [.. kept];
    }

    /// <summary>Whether a line, in the model's own measure, comes upon its outside.</summary>
    public bool IsMet(Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var a = At(triangles[i]);
            Vector3 b = At(triangles[i + 1]) - a, c = At(triangles[i + 2]) - a, across = Vector3.Cross(way, c);
            float facing = Vector3.Dot(b, across);
            if (facing <= 0) continue;      // seen from behind
            var start = from - a;
            float right = Vector3.Dot(start, across);
            if (right < 0 || right > facing) continue;
            var turned = Vector3.Cross(start, b);
            float up = Vector3.Dot(way, turned), share = Vector3.Dot(c, turned);
            if (up >= 0 && right + up <= facing && share > 0 && share < facing) return true;
        }
        return false;
    }

    Vector3 At(int corner)
    {
        var (x, y, z) = corners[corner];
        return low + new Vector3(x, y, z) * step;
    }
}
