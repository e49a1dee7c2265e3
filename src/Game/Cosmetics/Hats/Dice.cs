/*
 * Builds the meshes of dice as a pair: the body first, then its spots. Cut finds the flat sides of
 * a body from its corners and hands them to AddSide for the surface and to AddSpots for the marks,
 * while Cube takes a rounded box from the kit and needs AddSpots alone. The corner tables lie
 * about one unit from the middle, and the radius passed to Cut brings them to size.
 */
using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>Bodies whose sides are all alike, with spots on them.</summary>
static class Dice
{
    /// <summary>
    /// Stands above Twenty because static fields are set from top to bottom; further down it would
    /// still be 0 when Twenty reads it.
    /// </summary>
    static readonly float golden = (1 + MathF.Sqrt(5)) / 2;

    public static readonly Vector3[] Four = [new(1, -0.35f, 0), new(-0.5f, -0.35f, 0.87f), new(-0.5f, -0.35f, -0.87f), new(0, 1.06f, 0)];
    /// <summary>
    /// Four pairs of signs times three axis orders give twelve corners. The root of 1 + 1.618² is
    /// 1.902, so the division puts them at distance 1.
    /// </summary>
    public static readonly Vector3[] Twenty =
        [.. from a in new[] { -1, 1 } from b in new[] { -golden, golden } from p in new[]
        {
            new Vector3(0, a, b), new Vector3(a, b, 0), new Vector3(b, 0, a)
        } select p / 1.902f
        ];
    /// <summary>Ten kites: two points and a crown of ten between them.</summary>
    public static readonly Vector3[] Ten =
        [new(0, 1.1f, 0),
            new(0, -1.1f, 0),
            .. Enumerable.Range(0, 10)
                .Select(static i =>
                    new Vector3(MathF.Cos(i * MathF.Tau / 10), i % 2 == 0 ? 0.1161f : -0.1161f, MathF.Sin(i * MathF.Tau / 10)))
        ];

    /// <summary>The tight skin round some points.</summary>
    public static Mesh[] Cut(MeshKit kit, Vector3[] corners, float radius)
    {
        Mesh body = new(), spots = new();
        var sides = new HashSet<(int, int, int)>();
        for (int a = 0; a < corners.Length; a++)
            for (int b = 0; b < corners.Length; b++)
                for (int c = 0; c < corners.Length; c++)
                {
                    if (a == b || b == c || a == c) continue;
                    // The order of a, b and c decides which way this points, so a side turns up
                    // facing out and facing in. The height test drops the inward one.
                    var normal = Vector3.Cross(corners[b] - corners[a], corners[c] - corners[a]);
                    // Three corners on one line span no plane, and normalizing a zero vector would
                    // give NaN.
                    if (normal.LengthSquared() < 1e-6f) continue;
                    normal = Vector3.Normalize(normal);
                    float height = Vector3.Dot(normal, corners[a]);
                    if (Array.Exists(corners, corner => Vector3.Dot(normal, corner) > height + 0.005f)) continue;
                    // Several triples find the same side. Its normal, rounded to fiftieths, is the
                    // key that lets just the first of them build it.
                    if (!sides.Add(((int)MathF.Round(normal.X * 50), (int)MathF.Round(normal.Y * 50), (int)MathF.Round(normal.Z * 50))))
                        continue;
                    // Gathers the whole rim, not just a, b and c: a kite of Ten has four corners.
                    AddSide(body, [.. corners.Where(corner => Vector3.Dot(normal, corner) > height - 0.005f)], normal, radius);
                    var middle = corners.Where(corner => Vector3.Dot(normal, corner) > height - 0.005f).Aggregate(Vector3.Add);
                    int count = corners.Count(corner => Vector3.Dot(normal, corner) > height - 0.005f);
                    // The set already counts this side, so the spots run 1, 2, 3, 1 and so on.
                    AddSpots(kit, spots, middle / count * radius, normal, 1 + (sides.Count - 1) % 3,
                        radius * (corners.Length > 6 ? 0.16f : 0.22f));
                }
        return [body.Paint(Dyed, Finish.Gloss), spots];
    }

    public static Mesh[] Cube(MeshKit kit, float side)
    {
        var spots = new Mesh();
        Vector3[] ways = [Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];
        // Opposite ways sit at i and 5 - i, and their spots add up to seven: 5 and 2, 3 and 4, 1
        // and 6.
        for (int i = 0; i < ways.Length; i++)
            AddSpots(kit, spots, ways[i] * side / 2, ways[i],
                i == 0 ? 5 : i == 1 ? 3 : i == 2 ? 1 : i == 3 ? 6 : i == 4 ? 4 : 2,
                side * 0.26f);
        return [kit.Box(side, side, side, side * 0.16f).Paint(Dyed, Finish.Gloss), spots];
    }

    /// <summary>A flat side, its corners set round its middle.</summary>
    static void AddSide(Mesh body, Vector3[] corners, Vector3 normal, float radius)
    {
        var middle = corners.Aggregate(Vector3.Add) / corners.Length;
        var right = Vector3.Normalize(corners[0] - middle);
        var up = Vector3.Cross(normal, right);
        // Corners arrive in table order. The fan of triangles below needs them in order round the
        // rim: four corners give (0, 1, 2) and (0, 2, 3).
        var round = corners.OrderBy(corner => MathF.Atan2(Vector3.Dot(corner - middle, up), Vector3.Dot(corner - middle, right))).ToList();
        int first = body.Vertices.Count;
        foreach (var corner in round) body.Vertices.Add(new Vertex { Position = corner * radius, Normal = normal });
        for (int i = 2; i < round.Count; i++) body.Triangles.AddRange([first, first + i - 1, first + i]);
    }

    static void AddSpots(MeshKit kit, Mesh spots, Vector3 at, Vector3 normal, int count, float apart)
    {
        // A nearly vertical normal crossed with UnitY would leave almost nothing to normalize, so
        // UnitX steps in.
        var right = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var up = Vector3.Cross(right, normal);
        (int X, int Y)[] places = count switch
        {
            1 => [(0, 0)], 2 => [(-1, -1), (1, 1)], 3 => [(-1, -1), (0, 0), (1, 1)], 4 => [(-1, -1), (1, 1), (-1, 1), (1, -1)],
            5 => [(-1, -1), (1, 1), (-1, 1), (1, -1), (0, 0)], _ => [(-1, -1), (-1, 0), (-1, 1), (1, -1), (1, 0), (1, 1)],
        };
        if (count < 4) apart *= 0.8f;
        var spot = kit.Finer(0.7f).Ball(apart * 0.38f).Stretch(1, 0.2f, 1).Paint(Dyed, Finish.Gloss);
        foreach (var (x, y) in places) spots.AddAlong(spot, at + (right * x + up * y) * apart, normal);
    }
}
