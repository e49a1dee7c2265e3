namespace Skeinvale.Bench;

/// <summary>Finds what covers a place, by the shapes that are drawn: what is seen is not always solid, nor is all of it.</summary>
sealed class DrawnThings
{
    readonly record struct Shape(Triangle[] Sides, bool[] IsClear);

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
                if (!shape.IsClear[i] && shape.Sides[i].Meet(from, way, out bool isFront) is var share and > 0 && isFront && share < nearest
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
                || ShaderSource.Get(thing.Materials[Math.Min(slot, thing.Materials.Length - 1)].Shader).Pass != MeshPass.Solid;
            int end = slot + 1 < mesh.Slots.Count ? mesh.Slots[slot + 1] : mesh.Triangles.Count;
            for (int i = mesh.Slots[slot]; i < end; i += 3) isClear[i / 3] = isGlass;
        }
        return new Shape(
            [.. mesh.Triangles.Select(it => mesh.Vertices[it].Position).Chunk(3).Select(static it => new Triangle(it[0], it[1], it[2]))],
            isClear);
    }
}
