using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>All threads of a scene, ordered by layer, and sent only when one of them changed.</summary>
internal sealed class Threads(GL gl, List<LineRenderer> lines) : IDisposable
{
    record struct Piece(Vector4 From, Vector4 To, uint FromColor, uint ToColor, float Along);

    readonly Strips<Piece> pieces = new(gl,
        (4, VertexAttribPointerType.Float, 0), (4, VertexAttribPointerType.Float, 16), (4, VertexAttribPointerType.UnsignedByte, 32),
        (4, VertexAttribPointerType.UnsignedByte, 36), (1, VertexAttribPointerType.Float, 40));
    readonly int[] ends = new int[32];
    int state;

    public void Gather()
    {
        int now = lines.Count;
        uint layers = 0;
        foreach (var line in lines)
        {
            int layer = line.Object.Layer & 31;
            layers |= 1u << layer;
            now = HashCode.Combine(now, line.GetHashCode(), line.Version, layer, line.Shadows);
        }
        if (now == state) return;
        state = now;
        pieces.Clear();
        for (int layer = 0; layer < 32; layer++)
        {
            if ((layers >> layer & 1) != 0)
                foreach (var line in lines)
                    if ((line.Object.Layer & 31) == layer) Add(line);
            ends[layer] = pieces.Count;
        }
        pieces.HandOver();
    }

    void Add(LineRenderer line)
    {
        var points = line.Points;
        uint before = Packed(line.Start);
        float along = 0, width = line.Shadows == ShadowMode.Off ? -line.Width : line.Width;
        for (int i = 1; i < points.Length; i++)
        {
            uint after = Packed(Color.Mix(line.Start, line.End, i / (points.Length - 1f)));
            pieces.Add(new Piece(new Vector4(points[i - 1], width), new Vector4(points[i], (float)line.Yarn), before, after, along));
            before = after;
            along += Vector3.Distance(points[i - 1], points[i]);
        }
        if (points.Length < 2) return;
        if (line.HasKnotAtStart) AddKnot(line, points[0], points[1], line.Start);
        if (line.HasKnotAtEnd) AddKnot(line, points[^1], points[^2], line.End);
    }

    /// <summary>A ball of yarn where a thread ends.</summary>
    void AddKnot(LineRenderer line, Vector3 at, Vector3 next, Color color)
    {
        const float Code = 8;
        float width = line.Width * (line.Yarn == Yarn.Silk ? 1.15f : 1.3f);     // a pearl between silk's strands, a ball round wool
        var half = Turn.Unit(next - at) * width / 2;
        uint packed = Packed(color);
        pieces.Add(new Piece(new Vector4(at - half, -width), new Vector4(at + half, (float)line.Yarn + Code), packed, packed, 0));
    }

    public static uint Packed(Color color)
    {
        var c = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)c.W << 24;
    }

    /// <summary>Neighbouring layers that are both seen go together.</summary>
    public void Draw(LayerMask mask)
    {
        int from = 0;
        for (int layer = 0; layer < 32; layer++)
        {
            if (mask.Has(layer)) continue;
            int to = layer == 0 ? 0 : ends[layer - 1];
            pieces.Draw(from, Math.Max(0, to - from));
            from = ends[layer];
        }
        pieces.Draw(from, ends[31] - from);
    }

    public bool Any => pieces.Count > 0;

    public void Dispose() => pieces.Dispose();
}
