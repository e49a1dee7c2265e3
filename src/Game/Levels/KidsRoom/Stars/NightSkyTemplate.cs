using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A sky of cloth under the ceiling.</summary>
public static class NightSkyTemplate
{
    /// <summary>The night above a bed, on cloth. Five stars are missing. It hangs from its back edge and falls towards +z.</summary>
    public static Template<EnvironmentMaterial> In(float width = 76, float depth = 40) => Prop.Standing($"night sky {width} {depth}", Cloth, kit =>
    {
        Vector3 Hang(Vector3 p) => new(p.X, p.Y - 0.006f * MathF.Pow(p.Z - 4, 2) - 0.0022f * p.X * p.X, p.Z + depth / 2);
        var cloth = new Mesh().Add(kit.Box(width, 0.5f, depth, 0, (12, 1, 8)).Bend(Hang).Paint(0x2f3f78, Finish.Cloth));
        for (int i = 0; i < 34; i++)
        {
            var at = new Vector3((i * 61 % 97 / 97f - 0.5f) * width * 0.92f, -0.4f, (i * 37 % 89 / 89f - 0.5f) * depth * 0.9f);
            cloth.Add(kit.Finer(0.4f).Ball(0.3f + 0.1f * (i % 3)).Glow(0xffe9b0, 0.9f), Hang(at));
        }
        for (int i = 0; i < 5; i++)
        {
            var at = Hang(new(i * width * 0.18f - width * 0.36f, -0.5f, i % 2 * 14 - 7));
            cloth.Add(kit.Finer(1.2f).Plate(Outline.Star, 3.6f, 0.3f).Paint(0x1f2a54, Finish.Cloth), at, new(90, 0, i * 20));
        }
        return cloth.Add(kit.Rod(0.8f, Hang(new(-width / 2, 0, -depth / 2)), Hang(new(width / 2, 0, -depth / 2))).Paint(Palette.Birch, Finish.Wood));
    }, it => it.SolidBox(new(width, 1, depth), new(0, -2.6f, depth / 2)));
}
