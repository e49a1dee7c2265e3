/*
 * Joins a mesh's triangles into flat convex outlines. Read welds corners and makes each usable
 * triangle a loop, Grow lets each remaining loop take in its neighbours, and Faces turns what is
 * left into faces. Loops and normals share their index, so a loop that was taken in becomes null
 * and isn't removed. Owners follows every merge, while triangles stays as Read left it, so that
 * Finish can still tell what lay beyond each edge.
 */
namespace Skeinvale.Engine;

/// <summary>
/// Makes few large faces out of a mesh's triangles. Things slide over them without tripping on the seams, and they cost a fraction.
/// </summary>
internal sealed class FaceMerger
{
    /// <summary>
    /// The least cosine between two normals that count as flat, about a quarter of a degree.
    /// </summary>
    const float Flat = 0.99999f;

    readonly List<Vector3> points = [];
    readonly List<List<int>?> loops = [];
    readonly List<Vector3> normals = [];
    /// <summary>Which loop an edge belongs to, by its two ends in the loop's own direction.</summary>
    readonly Dictionary<(int From, int To), int> owners = [];
    /// <summary>
    /// For each edge in its triangle's own direction: that triangle's normal and the corner
    /// opposite.
    /// </summary>
    readonly Dictionary<(int From, int To), (Vector3 Normal, int Far)> triangles = [];

    public static Face[] Merge(Mesh mesh)
    {
        var merger = new FaceMerger();
        merger.Read(mesh);
        for (int i = 0; i < merger.loops.Count; i++) merger.Grow(i);
        return merger.Faces();
    }

    void Read(Mesh mesh)
    {
        var known = new Dictionary<(int, int, int), int>();
        for (int i = 0; i + 2 < mesh.Triangles.Count; i += 3)
        {
            int a = Corner(mesh.Triangles[i]), b = Corner(mesh.Triangles[i + 1]), c = Corner(mesh.Triangles[i + 2]);
            var cross = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            // Such a triangle has no usable normal. Its neighbours will find nothing beyond the
            // edges they had in common with it.
            if (a == b || b == c || a == c || cross.Length() < 1e-8f) continue;
            var normal = Vector3.Normalize(cross);
            // The loop is added just below, so the count is already its index.
            Own([a, b, c], loops.Count);
            triangles[(a, b)] = (normal, c);
            triangles[(b, c)] = (normal, a);
            triangles[(c, a)] = (normal, b);
            loops.Add([a, b, c]);
            normals.Add(normal);
        }

        int Corner(int vertex)
        {
            var at = mesh.Vertices[vertex].Position;
            // Corners that round to the same 1/2000 of a unit become one, and the first keeps its
            // place: x = 1 and x = 1.0001 both give 2000. Without this, triangles with separate
            // vertices would share no edges.
            var cell = ((int)MathF.Round(at.X * 2000), (int)MathF.Round(at.Y * 2000), (int)MathF.Round(at.Z * 2000));
            if (known.TryGetValue(cell, out int index)) return index;
            known[cell] = points.Count;
            points.Add(at);
            return points.Count - 1;
        }
    }

    void Own(List<int> loop, int owner)
    {
        for (int i = 0; i < loop.Count; i++) owners[(loop[i], loop[(i + 1) % loop.Count])] = owner;
    }

    /// <summary>Takes in neighbours as long as the face stays flat and convex.</summary>
    void Grow(int index)
    {
        if (loops[index] is not { } loop) return;
        // All the way round without a new neighbour ends it.
        for (int side = 0, refused = 0; refused < loop.Count; side++, refused++)
        {
            int from = loop[side % loop.Count], to = loop[(side + 1) % loop.Count];
            // A neighbour runs along the shared edge the other way, so it is found with the ends
            // swapped.
            if (!owners.TryGetValue((to, from), out int neighbour) || neighbour == index || loops[neighbour] is not { } other) continue;
            if (Vector3.Dot(normals[index], normals[neighbour]) < Flat) continue;
            if (Union(loop, other, from, to, normals[index]) is not { } union) continue;
            Take(other, index);
            loops[neighbour] = null;
            loops[index] = loop = union;
            // The loop's own step makes this 0, so every side of the new outline gets its turn.
            refused = -1;
        }
    }

    /// <summary>
    /// Hands a loop's edges to the face that takes it in. Where that face already owns the opposite
    /// edge, the two now lie inside it, and both go.
    /// </summary>
    void Take(List<int> loop, int index)
    {
        for (int i = 0; i < loop.Count; i++)
        {
            int from = loop[i], to = loop[(i + 1) % loop.Count];
            if (owners.TryGetValue((to, from), out int beyond) && beyond == index)
            {
                owners.Remove((to, from));
                owners.Remove((from, to));
            }
            else owners[(from, to)] = index;
        }
    }

    /// <summary>Both outlines without the edges they share; null when that would not be convex.</summary>
    List<int>? Union(List<int> a, List<int> b, int from, int to, Vector3 normal)
    {
        // Loop a runs along the shared edge from atA, loop b the other way from atB. At least one
        // edge of the smaller loop has to stay unshared.
        int atA = a.IndexOf(from), atB = b.IndexOf(to), shared = 1, most = Math.Min(a.Count, b.Count) - 1;
        // Widens the shared run to both sides.
        while (shared < most && At(a, atA + shared + 1) == At(b, atB - shared)) shared++;
        while (shared < most && At(a, atA - 1) == At(b, atB + 2))
        {
            atA--;
            atB++;
            shared++;
        }
        // Both are convex, so only where they join could it turn inward.
        if (!IsConvex(At(a, atA - 1), At(a, atA), At(b, atB + 2), normal)) return null;
        if (!IsConvex(At(b, atB - shared), At(a, atA + shared), At(a, atA + shared + 1), normal)) return null;
        // Each loop gives its corners from one join up to just before the other. [0, 1, 2] and [0,
        // 2, 3] share the edge from 2 to 0; a gives 0 and 1, b gives 2 and 3.
        var union = new List<int>(a.Count + b.Count - 2 * shared);
        for (int i = shared; i < a.Count; i++) union.Add(At(a, atA + i));
        for (int i = 0; i < b.Count - shared; i++) union.Add(At(b, atB + 1 + i));
        return union;
    }

    static int At(List<int> loop, int index) => loop[(index + loop.Count) % loop.Count];

    bool IsConvex(int before, int corner, int after, Vector3 normal)
    {
        Vector3 first = points[corner] - points[before], second = points[after] - points[corner];
        // Scaled by both lengths, so the tolerance is an angle and doesn't depend on size. A
        // straight corner passes only if the outline goes on forward and doesn't double back.
        float turn = Vector3.Dot(Vector3.Cross(first, second), normal), straight = 1e-4f * first.Length() * second.Length();
        return turn > straight || (turn > -straight && Vector3.Dot(first, second) > 0);
    }

    Face[] Faces()
    {
        var faces = new List<Face>();
        for (int i = 0; i < loops.Count; i++)
            if (loops[i] is { } loop && Finish(loop, normals[i]) is { } face) faces.Add(face);
        return [.. faces];
    }

    /// <summary>Leaves out corners in the middle of straight edges. An edge is sharp if any piece of it is.</summary>
    Face? Finish(List<int> loop, Vector3 normal)
    {
        var corners = new List<Vector3>();
        var edges = new List<FaceEdge>();
        // Starting at a real corner keeps all pieces of a straight edge together, after the corner
        // they belong to.
        int start = 0;
        while (start < loop.Count && !IsCorner(loop, start)) start++;
        for (int i = 0; i < loop.Count; i++)
        {
            int at = (start + i) % loop.Count;
            if (IsCorner(loop, at))
            {
                corners.Add(points[loop[at]]);
                // Not sharp until one of its pieces is; the last sharp piece decides what lies
                // beyond.
                edges.Add(new FaceEdge(false, normal));
            }
            var edge = EdgeAt(loop[at], loop[(at + 1) % loop.Count], normal);
            if (edge.IsSharp) edges[^1] = edge;
        }
        return corners.Count >= 3 ? new Face([.. corners], normal, [.. edges]) : null;
    }

    bool IsCorner(List<int> loop, int at)
    {
        Vector3 a = points[loop[(at - 1 + loop.Count) % loop.Count]], b = points[loop[at]], c = points[loop[(at + 1) % loop.Count]];
        return Vector3.Cross(b - a, c - b).Length() > 1e-4f * (b - a).Length() * (c - b).Length();
    }

    FaceEdge EdgeAt(int from, int to, Vector3 normal)
    {
        if (!triangles.TryGetValue((to, from), out var beyond)) return new FaceEdge(true, normal);
        var away = points[beyond.Far] - points[from];
        // Sharp when the neighbour's far corner lies below this face by more than a fiftieth of
        // its distance: at distance 1, 0.03 below is sharp and 0.01 is not.
        return new FaceEdge(Vector3.Dot(away, normal) < -0.02f * away.Length(), beyond.Normal);
    }
}
