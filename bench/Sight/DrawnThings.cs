namespace Skeinvale.Bench;

/// <summary>Finds what covers a place, by the shapes that are drawn: what is seen is not always solid, nor is all of it.</summary>
sealed class DrawnThings
{
    readonly record struct Shape(Vector3[] Corners, bool[] IsClear);

    static readonly string[] clear = ["beam", "hologram", "light-ray", "sprite", "water"];      // shaders

    readonly Dictionary<Model, Shape> shapes = [];
    MeshRenderer[] all = [];
    float until;

    /// <summary>The first thing that hides a place from a camera, of which one sees more than half there.</summary>
    /// <param name="except">Whoever is looked at.</param>
    public MeshRenderer? Before(Camera camera, Vector3 at, Transform except)
    {
        const float patience = 0.5f;    // seconds; things come and go
        if (Time.Now > until || Time.Now < until - patience)
        {
            until = Time.Now + patience;
            all = [.. Scenes.FindAll<MeshRenderer>().Where(static it => it.IsEnabled && it.Object.IsActiveInScene && it.Model != null)];
        }
        var eye = camera.Transform.Position;
        var (nearest, before) = (0.97f, (MeshRenderer?)null);
        foreach (var thing in all)
        {
            if (!thing.IsAlive() || thing.HiddenFrom == camera || !thing.Bounds.IsMet(eye, at) || thing.Transform.IsWithin(except))
                continue;
            if (!shapes.TryGetValue(thing.Model!, out var shape)) shapes[thing.Model!] = shape = Read(thing);
            var from = thing.Transform.ToLocal(eye);
            var way = thing.Transform.ToLocal(at) - from;
            for (int i = 0; i < shape.IsClear.Length; i++)
                if (!shape.IsClear[i] && Share(shape.Corners, 3 * i, from, way) is var share && share < nearest
                    && camera.ShareOf(thing, eye + (at - eye) * share) > 0.5f)
                    (nearest, before) = (share, thing);
        }
        return before;
    }

    static Shape Read(MeshRenderer thing)
    {
        var mesh = thing.Model!.At(1);
        var isClear = new bool[mesh.TriangleCount];
        for (int slot = 0; slot < mesh.Slots.Count; slot++)
        {
            bool isGlass = thing.TryGet(ShaderValue.Color, out var color, slot) && color.W < 0.9f
                || clear.Contains(thing.Materials[Math.Min(slot, thing.Materials.Length - 1)].Shader);
            int end = slot + 1 < mesh.Slots.Count ? mesh.Slots[slot + 1] : mesh.Triangles.Count;
            for (int i = mesh.Slots[slot]; i < end; i += 3) isClear[i / 3] = isGlass;
        }
        return new Shape([.. mesh.Triangles.Select(it => mesh.Vertices[it].Position)], isClear);
    }

    /// <summary>How much of the way there is to a triangle's front.</summary>
    static float Share(Vector3[] corners, int first, Vector3 from, Vector3 way)
    {
        Vector3 a = corners[first + 1] - corners[first], b = corners[first + 2] - corners[first], p = Vector3.Cross(way, b),
            t = from - corners[first], q = Vector3.Cross(t, a);
        float size = Vector3.Dot(a, p);
        if (size < 1e-9f || Vector3.Dot(t, p) / size is < 0 or > 1 || Vector3.Dot(way, q) / size is var v && v < 0
            || Vector3.Dot(t, p) / size + Vector3.Dot(way, q) / size > 1)
            return float.MaxValue;
        return Vector3.Dot(b, q) / size is var share and > 0 ? share : float.MaxValue;
    }
}
