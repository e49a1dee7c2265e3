using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>The particles of all views: each view has its own order, from far to near.</summary>
internal sealed class ParticleCloud(GL gl, List<Particles> sources) : IDisposable
{
    record struct Item(Vector4 Place, Vector3 Shape, uint Color);

    readonly Strips<Item> items = new(gl,
        (4, VertexAttribPointerType.Float, 0), (3, VertexAttribPointerType.Float, 16), (4, VertexAttribPointerType.UnsignedByte, 28));
    float[] distances = new float[256];

    public void Begin() => items.Clear();

    /// <summary>Returns where the view's particles begin and how many there are.</summary>
    public (int First, int Count) Gather(LayerMask mask, in Frustum frustum, Vector3 eye, Vector3 forward)
    {
        int first = items.Count;
        foreach (var source in sources)
        {
            if (source.Count == 0 || !mask.Has(source.Object.Layer)) continue;
            var style = source.Style;
            foreach (ref var grain in source.Flying.AsSpan(0, source.Count))
            {
                float along = Vector3.Dot(grain.Place - eye, forward), age = grain.Age / grain.Life,
                    size = grain.Size * float.Lerp(1, style.Grows, age);
                if (along <= 0 || !frustum.Touches(grain.Place, size)) continue;
                int index = items.Count - first;
                if (index == distances.Length) Array.Resize(ref distances, index * 2);
                distances[index] = -along;
                var color = style.End is { } end ? Color.Mix(grain.Color, end, age) : grain.Color;
                float fade = MathF.Min(1, MathF.Min(age * 8, (1 - age) * 3));
                items.Add(new Item(new Vector4(grain.Place, size),
                    new Vector3(grain.Turn, (int)style.Shape, style.Glows ? 1 : 0), Threads.Packed(color with { A = color.A * fade })));
            }
        }
        int count = items.Count - first;
        distances.AsSpan(0, count).Sort(items.Items[first..]);
        return (first, count);
    }

    public void HandOver()
    {
        if (items.Count > 0) items.HandOver();
    }

    public void Draw((int First, int Count) range) => items.Draw(range.First, range.Count);

    public void Dispose() => items.Dispose();
}
