using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

// Colour and finish of a shape. Paint a part before adding it to the thing: its grain then belongs to that part alone.
public sealed partial class Mesh
{
    public Mesh Paint(uint rgb, Finish finish = Finish.Plain)
    {
        var color = Color.Hex(rgb);
        return Paint(_ => color, finish);
    }

    /// <summary>A colour for each place. Stripes with clean edges are better made as parts of their own.</summary>
    public Mesh Paint(Func<Vector3, Color> color, Finish finish = Finish.Plain)
    {
        int along = finish == Finish.Wood ? LongestSide() : 0;      // wood is sawn along its length
        var shift = finish == Finish.Wood ? GrainShift : default;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(Vertices))
        {
            var p = vertex.Position;
            vertex.Color = color(p).Linear;
            vertex.Grain = shift + (along == 0 ? p : along == 1 ? new Vector3(p.Y, p.Z, p.X) : new Vector3(p.Z, p.X, p.Y));
            vertex.Finish = (int)finish;
        }
        return this;
    }

    /// <summary>
    /// One colour for each whole face, by its middle: stripes and bands with clean edges, where the rows of the shape run.
    /// </summary>
    public Mesh PaintFaces(Func<Vector3, uint> rgb, Finish finish = Finish.Plain)
    {
        Paint(0xffffff, finish);
        var corners = new Dictionary<(int, uint), int>(Vertices.Count);
        var painted = new List<Vertex>(Vertices.Count);
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            uint color = rgb((Vertices[Triangles[i]].Position + Vertices[Triangles[i + 1]].Position + Vertices[Triangles[i + 2]].Position)
                / 3);
            for (int k = i; k < i + 3; k++)
            {
                if (!corners.TryGetValue((Triangles[k], color), out int corner))
                {
                    corner = corners[(Triangles[k], color)] = painted.Count;
                    painted.Add(Vertices[Triangles[k]] with { Color = Color.Hex(color).Linear });
                }
                Triangles[k] = corner;
            }
        }
        Vertices.Clear();
        Vertices.AddRange(painted);
        return this;
    }

    /// <summary>
    /// As <see cref="PaintFaces"/>, for the sides of a box with rows: both halves of each square have one colour, as in a cross-stitch
    /// picture.
    /// </summary>
    public Mesh PaintSquares(Func<Vector3, uint> rgb, Finish finish = Finish.Plain)
    {
        bool isSecondHalf = false;
        uint color = 0;
        return PaintFaces(p =>
        {
            if (!isSecondHalf) color = rgb(p);
            isSecondHalf = !isSecondHalf;
            return color;
        }, finish);
    }

    /// <summary>Shines by itself; strength 1 is a lit paper lamp, 2 a bulb.</summary>
    public Mesh Glow(uint rgb, float strength = 1)
    {
        var color = Color.Hex(rgb);
        return Glow(_ => color, strength);
    }

    public Mesh Glow(Func<Vector3, Color> color, float strength = 1)
    {
        Paint(color, Finish.Glow);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(Vertices)) vertex.Color *= strength;
        return this;
    }

    public Mesh Fur(uint rgb, float length)
    {
        var color = Color.Hex(rgb);
        return Fur(_ => color, _ => length);
    }

    /// <summary>A colour and a length of hair (units, up to 0.95) for each place: short on a face, long on a back.</summary>
    public Mesh Fur(Func<Vector3, Color> color, Func<Vector3, float> length)
    {
        Paint(color, Finish.Fur);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(Vertices))
            vertex.Finish = (int)Finish.Fur + Math.Clamp(length(vertex.Position), Vertex.ShortestFur, Vertex.LongestFur);
        return this;
    }

    int LongestSide()
    {
        var size = Bounds.Size;
        return size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
    }
}
