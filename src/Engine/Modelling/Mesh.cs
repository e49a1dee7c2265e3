namespace Skeinvale.Engine;

/// <summary>A shape under construction: corners and triangles, front faces clockwise.</summary>
public sealed partial class Mesh
{
    public readonly List<Vertex> Vertices = [];
    public readonly List<int> Triangles = [];

    public Box Bounds
    {
        get
        {
            if (Vertices.Count == 0) return default;
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var vertex in Vertices)
            {
                min = Vector3.Min(min, vertex.Position);
                max = Vector3.Max(max, vertex.Position);
            }
            return Box.Between(min, max);
        }
    }
}
