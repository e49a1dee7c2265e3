namespace Skeinvale;

/// <summary>
/// A small picture of a thing, seen a little from above, for screens and books. What has no colour of its own can be tinted.
/// </summary>
static class ThingPicture
{
    const int Size = 128;               // pixels
    const float Filled = 0.9f;          // of the picture
    const float PerHair = 5;            // pixels of skin

    static readonly Quaternion view = Turn.Angles(-24, 0, 0) * Turn.Angles(0, 145, 0);
    static readonly Vector3 light = Vector3.Normalize(new(-0.5f, 0.75f, -0.6f));
    static readonly PerRun<Dictionary<SpawnableObjectType, Texture?>> known = new(static () => []);

    /// <summary>Of something that can come into being while playing. Null where nobody has made such a thing yet.</summary>
    public static Texture? Of(SpawnableObjectType kind)
    {
        if (!known.Value.TryGetValue(kind, out var picture))
            known.Value[kind] = picture = SpawnableObjects.LookOf(kind) is { } model ? Of(model) : null;
        return picture;
    }

    public static Texture Of(Model model)
    {
        var mesh = model.At(1);
        var corners = new Vector3[mesh.Vertices.Count];
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] = Vector3.Transform(mesh.Vertices[i].Position, view);
            (low, high) = (Vector3.Min(low, corners[i]), Vector3.Max(high, corners[i]));
        }
        float scale = Filled * Size / MathF.Max(high.X - low.X, high.Y - low.Y);
        for (int i = 0; i < corners.Length; i++)
            corners[i] = (corners[i] - (low + high) / 2) * scale + new Vector3(Size / 2f, Size / 2f, 0);

        var (color, depth) = (new Vector4[Size * Size], new float[Size * Size]);
        Array.Fill(depth, float.MaxValue);
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            int a = mesh.Triangles[i], b = mesh.Triangles[i + 1], c = mesh.Triangles[i + 2];
            Fill(corners[a], corners[b], corners[c], Lit(a), Lit(b), Lit(c), mesh.Vertices[a].Color);
        }
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
            if ((int)mesh.Vertices[mesh.Triangles[i]].Finish == (int)Finish.Fur)
                Grow(mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2], i);
        return Texture.Paint(Size, Size, (x, y) => color[(int)(y * Size) * Size + (int)(x * Size)]);

        float Lit(int corner) => 0.62f + 0.38f * Vector3.Dot(Vector3.Transform(mesh.Vertices[corner].Normal, view), light);

        // A hair for every few pixels, each a little lighter or darker than the next.
        void Grow(int a, int b, int c, int seed)
        {
            var (ab, ac) = (corners[b] - corners[a], corners[c] - corners[a]);
            var hair = mesh.Vertices[a];
            var way = Vector3.Transform(hair.Normal, view) * (hair.Finish - (int)Finish.Fur) * scale;
            var dice = new Random(seed);
            for (float left = MathF.Abs(ab.X * ac.Y - ab.Y * ac.X) / 2 / PerHair; left > dice.NextSingle(); left--)
            {
                var (u, v) = (dice.NextSingle(), dice.NextSingle());
                if (u + v > 1) (u, v) = (1 - u, 1 - v);
                var root = corners[a] + ab * u + ac * v;
                float lit = Math.Clamp(Lit(a) * (0.8f + 0.5f * dice.NextSingle()), 0.1f, 1);
                for (float along = 0; along <= 1; along += 0.5f / MathF.Max(1, way.Length())) Dot(root + way * along, hair.Color, lit);
            }
        }

        void Dot(Vector3 at, Vector3 paint, float lit)
        {
            const float standing = 1;       // pixels above the skin
            int x = (int)at.X, y = (int)at.Y;
            if (x < 0 || y < 0 || x >= Size || y >= Size || at.Z - standing >= depth[y * Size + x]) return;
            (depth[y * Size + x], color[y * Size + x]) = (at.Z - standing, Shown(paint, lit));
        }

        void Fill(Vector3 a, Vector3 b, Vector3 c, float litA, float litB, float litC, Vector3 paint)
        {
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (MathF.Abs(area) < 1e-5f) return;
            int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))),
                right = Math.Min(Size - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
            int bottom = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))),
                top = Math.Min(Size - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
            for (int y = bottom; y <= top; y++)
                for (int x = left; x <= right; x++)
                {
                    float px = x + 0.5f, py = y + 0.5f;
                    float ofB = ((px - a.X) * (c.Y - a.Y) - (py - a.Y) * (c.X - a.X)) / area,
                        ofC = ((b.X - a.X) * (py - a.Y) - (b.Y - a.Y) * (px - a.X)) / area,
                        ofA = 1 - ofB - ofC;
                    float far = ofA * a.Z + ofB * b.Z + ofC * c.Z;
                    if (ofA < 0 || ofB < 0 || ofC < 0 || far >= depth[y * Size + x]) continue;
                    float lit = Math.Clamp(ofA * litA + ofB * litB + ofC * litC, 0.1f, 1);
                    (depth[y * Size + x], color[y * Size + x]) = (far, Shown(paint, lit));
                }
        }
    }
    static Vector4 Shown(Vector3 paint, float lit)
    {
        const float gamma = 1 / 2.2f;
        return new(lit * MathF.Pow(paint.X, gamma), lit * MathF.Pow(paint.Y, gamma), lit * MathF.Pow(paint.Z, gamma), 1);
    }
}
