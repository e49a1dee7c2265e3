using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where one falls softly.</summary>
public static class Bedding
{
    static readonly uint[] patches = [Palette.Coral, Palette.Sage, Palette.Mustard, Palette.Cream, Palette.Denim, Palette.Petal];

    public static Template<EnvironmentMaterial> Mattress(float width = 46, float height = 6.5f, float depth = 28,
        uint color = Palette.Cream, uint stripe = Palette.Denim) =>
            Prop.Standing($"mattress {width} {height} {depth} {color:x6} {stripe:x6}", Cloth, kit =>
        {
            const float apart = 9;
            var mattress = new Mesh().Add(kit.Box(width, height, depth, 0.9f).Paint(color, Finish.Cloth), new(0, height / 2, 0));
            int stripes = (int)((width - 4) / apart);
            for (int i = 0; i <= stripes; i++)
            {
                float x = (i - stripes / 2f) * apart;
                mattress.Add(kit.Box(1.4f, height + 0.14f, depth + 0.14f, 0.7f).Paint(stripe, Finish.Cloth), new(x - 0.4f, height / 2, 0))
                    .Add(kit.Box(0.5f, height + 0.14f, depth + 0.14f, 0.25f).Paint(stripe, Finish.Cloth), new(x + 1.2f, height / 2, 0));
                for (int k = -1; i < stripes && k <= 1; k++)
                    mattress.Add(kit.Ball(0.7f).Stretch(1, 0.5f, 1).Paint(Palette.Coral, Finish.Cloth),
                        new(x + apart / 2, height, k * apart));
            }
            const float rim = 0.45f;
            foreach (float y in (float[])[rim, height - rim])       // piping along the edges, over the ends of the stripes
            {
                float x = width / 2 - rim, z = depth / 2 - rim;
                Vector3[] corners = [new(x, y, z), new(x, y, -z), new(-x, y, -z), new(-x, y, z)];
                for (int k = 0; k < 4; k++)
                    mattress.Add(kit.Finer(0.6f).Rod(0.62f, corners[k], corners[(k + 1) % 4]).Paint(stripe, Finish.Cloth));
            }
            return mattress;
        }, it => it.SolidBlock(width, height - 0.3f, depth));

    /// <summary>A patchwork quilt over a heap of something soft: a hill without edges.</summary>
    public static Template<EnvironmentMaterial> Quilt(float width = 50, float height = 8, float depth = 36, int seed = 1)
    {
        return Prop.Standing($"quilt {width} {height} {depth} {seed}", Cloth, kit =>
        {
            // Each patch is stuffed and sewn on its own.
            int columns = (int)(width / 5), rows = (int)(depth / 5);
            float wide = width / columns, deep = depth / rows;
            var quilt = new Mesh();
            var patch = kit.Finer(0.6f);      // many, and soft light alone makes them round
            for (int i = 0; i < columns; i++)
                for (int k = 0; k < rows; k++)
                {
                    float x = (i + 0.5f) * wide - width / 2, z = (k + 0.5f) * deep - depth / 2;
                    quilt.Add(patch.Box(wide, 1, deep, 0.45f, (2, 1, rows == 1 ? 8 : 2))
                        .Bend(p => Hill((x + p.X) * 2 / width, (z + p.Z) * 2 / depth) + new Vector3(0, p.Y, 0))
                        .Paint(patches[(i + k * (2 + seed)) % patches.Length], Finish.Cloth));
                }
            return quilt;
        }, it => it.SolidHull($"quilt {width} {height} {depth}", _ =>
        {
            var hill = new Mesh();
            const int n = 6;
            for (int i = 0; i <= n; i++)
                for (int k = 0; k <= n; k++)
                    hill.Vertices.Add(new Vertex { Position = Hill(i * 2f / n - 1, k * 2f / n - 1) + new Vector3(0, 0.4f, 0) });
            for (int i = 0; i < n; i++)
                for (int k = 0; k < n; k++)
                {
                    int a = i * (n + 1) + k;
                    hill.Triangles.AddRange([a, a + 1, a + n + 1, a + 1, a + n + 2, a + n + 1]);
                }
            return hill;
        }));

        // From -1 to 1 both ways: round corners, and rims that lie flat.
        Vector3 Hill(float x, float z) => new(x * MathF.Sqrt(1 - 0.5f * z * z) * width / 2, height * (1 - x * x) * (1 - z * z),
            z * MathF.Sqrt(1 - 0.5f * x * x) * depth / 2);
    }
}
