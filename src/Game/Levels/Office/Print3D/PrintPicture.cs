namespace Skeinvale;

/// <summary>A small grey picture of a shape, seen a little from above. Screens tint it with the colour of the thread.</summary>
static class PrintPicture
{
    const int Size = 128;               // pixels
    const float Filled = 0.9f;          // of the picture

    static readonly Quaternion view = Turn.Angles(24, 0, 0) * Turn.Angles(0, 145, 0);
    static readonly Vector3 light = Vector3.Normalize(new(-0.5f, 0.75f, -0.6f));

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
        for (int i = 0; i < corners.Length; i++) corners[i] = (corners[i] - (low + high) / 2) * scale + new Vector3(Size / 2f, Size / 2f, 0);

        var (shade, depth) = (new float[Size * Size], new float[Size * Size]);
        Array.Fill(depth, float.MaxValue);
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            int a = mesh.Triangles[i], b = mesh.Triangles[i + 1], c = mesh.Triangles[i + 2];
            Fill(corners[a], corners[b], corners[c], Lit(a), Lit(b), Lit(c));
        }
        return Texture.Paint(Size, Size, (x, y) => shade[(int)(y * Size) * Size + (int)(x * Size)] is > 0 and var grey ? new Color(grey, grey, grey) : default);

        float Lit(int corner) => 0.62f + 0.38f * Vector3.Dot(Vector3.Transform(mesh.Vertices[corner].Normal, view), light);

        void Fill(Vector3 a, Vector3 b, Vector3 c, float litA, float litB, float litC)
        {
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (MathF.Abs(area) < 1e-5f) return;
            int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), right = Math.Min(Size - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
            int bottom = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), top = Math.Min(Size - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
            for (int y = bottom; y <= top; y++)
                for (int x = left; x <= right; x++)
                {
                    float px = x + 0.5f, py = y + 0.5f;
                    float ofB = ((px - a.X) * (c.Y - a.Y) - (py - a.Y) * (c.X - a.X)) / area, ofC = ((b.X - a.X) * (py - a.Y) - (b.Y - a.Y) * (px - a.X)) / area, ofA = 1 - ofB - ofC;
                    float far = ofA * a.Z + ofB * b.Z + ofC * c.Z;
                    if (ofA < 0 || ofB < 0 || ofC < 0 || far >= depth[y * Size + x]) continue;
                    (depth[y * Size + x], shade[y * Size + x]) = (far, Math.Clamp(ofA * litA + ofB * litB + ofC * litC, 0.1f, 1));
                }
        }
    }
}
