namespace Skeinvale.Engine;

// Boxes and plates: everything that starts flat.
public sealed partial class MeshKit
{
    /// <summary>
    /// A box with round edges; there are no hard ones in a cosy house. Without a rounding it is an eighth of the smallest side.
    /// Give it rows along the sides that will be bent.
    /// </summary>
    public Mesh Box(float x, float y, float z, float? rounding = null, (int X, int Y, int Z)? rows = null)
    {
        var half = new Vector3(x, y, z) / 2;
        float smallest = MathF.Min(half.X, MathF.Min(half.Y, half.Z)), r = MathF.Min(rounding ?? smallest / 4, smallest * 0.999f);
        var mesh = Part();
        int[] along = [1, 1, 1];
        if (rows is { } asked) along = [Rows(asked.X), Rows(asked.Y), Rows(asked.Z)];
        if (r < 0.05f || roundness < 0.4f && r < 2) r = 0;      // nobody sees such edges
        // Along a long edge the light alone makes a bevel look round.
        float longest = 2 * MathF.Max(half.X, MathF.Max(half.Y, half.Z));
        Sides(mesh, half, r, r == 0 ? 0 : r < 0.03f * longest ? 1 : Pieces(Math.Clamp(1.5f + r, 1, 5), 1), along);
        return mesh;

        int Rows(int full) => full == 1 ? 1 : Pieces(full, 2);
    }

    /// <summary>For what is solid as a box with round edges: those are cut off. Round ones have more corners than anybody feels.</summary>
    public Mesh CutBox(float x, float y, float z, float cut) => new Mesh()
        .Add(Box(x, y - 2 * cut, z - 2 * cut, 0)).Add(Box(x - 2 * cut, y, z - 2 * cut, 0)).Add(Box(x - 2 * cut, y - 2 * cut, z, 0));

    static void Sides(Mesh mesh, Vector3 half, float r, int bend, int[] rows)
    {
        var inner = half - new Vector3(r);
        for (int axis = 0; axis < 3; axis++)
            for (int side = -1; side <= 1; side += 2)
            {
                int u = (axis + 1) % 3, v = (axis + 2) % 3, at = axis, towards = side, across = 2 * bend + rows[u];
                Net(mesh, across, 2 * bend + rows[v], (i, j) =>
                {
                    var point = new Vector3 { [at] = towards * half[at], [u] = Along(towards > 0 ? i : across - i, u), [v] = Along(j, v) };
                    if (r == 0) return (point, new Vector3 { [at] = towards });
                    var core = Vector3.Clamp(point, -inner, inner);
                    var normal = Vector3.Normalize(point - core);
                    return (core + normal * r, normal);
                }, isMirrored: side < 0);      // or both sides of a thin sheet would cross where it is bent
            }

        // Corners sit closer where the edge turns, at equal angles.
        float Along(int i, int axis)
        {
            float flat = inner[axis];
            int n = rows[axis];
            if (i < bend) return -flat - r * MathF.Tan(MathF.PI / 4 * (bend - i) / bend);
            if (i > bend + n) return flat + r * MathF.Tan(MathF.PI / 4 * (i - bend - n) / bend);
            return flat * (2f * (i - bend) / n - 1);
        }
    }

    /// <summary>
    /// A flat outline standing upright, with a thickness and soft edges: hearts, stars, letters. See <see cref="Outline"/>.
    /// </summary>
    public Mesh Plate(Func<float, float> outline, float size, float thickness)
    {
        float[] reach = [0, 0.6f, 0.91f, 1, 0.91f, 0.6f, 0], depth = [-1, -1, -0.8f, 0, 0.8f, 1, 1];
        int around = Pieces(Math.Clamp(30 + 6 * size, 30, 60), 14);
        var mesh = Part();
        Net(mesh, around, 6, (i, j) =>
        {
            float angle = i % around * MathF.Tau / around, r = outline(angle) * size * reach[j];
            return (new Vector3(MathF.Cos(angle) * r, MathF.Sin(angle) * r, depth[j] * thickness / 2), Vector3.UnitZ);
        });
        return mesh.Smooth();
    }

    /// <summary>A wall standing in the xy plane from (0, 0) to its size, with one opening.</summary>
    public Mesh WallWithHole(Vector2 size, Vector2 holeFrom, Vector2 holeTo, float thickness)
    {
        var mesh = Part();
        Piece(0, holeFrom.X, 0, size.Y);
        Piece(holeTo.X, size.X, 0, size.Y);
        Piece(holeFrom.X, holeTo.X, 0, holeFrom.Y);
        Piece(holeFrom.X, holeTo.X, holeTo.Y, size.Y);
        return mesh;

        void Piece(float x0, float x1, float y0, float y1)
        {
            if (x1 - x0 < 0.01f || y1 - y0 < 0.01f) return;
            mesh.Add(Box(x1 - x0, y1 - y0, thickness, 0), new Vector3((x0 + x1) / 2, (y0 + y1) / 2, 0));
        }
    }

    /// <summary>
    /// A wall of any outline without dents, standing in the xy plane, with a round opening. Corners run clockwise as seen from its front;
    /// without a radius the wall is whole.
    /// </summary>
    public Mesh WallWithRoundHole(Vector2[] corners, Vector2 hole, float radius, float thickness)
    {
        // Rays from the opening's middle, one of them through each corner.
        var angles = new List<float>();
        int around = Around(radius, 12);
        for (int i = 0; i < around; i++) angles.Add(i * MathF.Tau / around);
        foreach (var corner in corners) angles.Add((MathF.Atan2(corner.Y - hole.Y, corner.X - hole.X) + MathF.Tau) % MathF.Tau);
        angles.Sort();
        angles.Add(angles[0] + MathF.Tau);
        var inner = angles.ConvertAll(angle => hole + radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)));
        var outer = angles.ConvertAll(angle => Rim(corners, hole, new Vector2(MathF.Cos(angle), MathF.Sin(angle))));
        int last = angles.Count - 1;
        float half = thickness / 2;

        var wall = Part();
        Net(wall, last, 1, (i, j) => (new Vector3((j == 0 ? inner : outer)[last - i], half), Vector3.UnitZ));
        Net(wall, last, 1, (i, j) => (new Vector3((j == 0 ? inner : outer)[i], -half), -Vector3.UnitZ));
        Net(wall, last, 1, (i, j) => (new Vector3(outer[i], j == 0 ? -half : half), new Vector3(Vector2.Normalize(outer[i] - hole), 0)));
        if (radius > 0)
            Net(wall, last, 1, (i, j) =>
                (new Vector3(inner[i], j == 0 ? half : -half), new Vector3(Vector2.Normalize(hole - inner[i]), 0)));
        return wall;
    }

    /// <summary>Where a ray from inside leaves an outline.</summary>
    static Vector2 Rim(Vector2[] corners, Vector2 from, Vector2 along)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i] - from, side = corners[(i + 1) % corners.Length] - corners[i];
            float across = along.X * side.Y - along.Y * side.X;
            if (MathF.Abs(across) < 1e-6f) continue;
            float far = (a.X * side.Y - a.Y * side.X) / across, place = (a.X * along.Y - a.Y * along.X) / across;
            if (far > 0 && place is > -1e-4f and < 1.0001f) nearest = MathF.Min(nearest, far);
        }
        return from + along * nearest;
    }
}
