using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What things are kept and carried in.</summary>
public static class Storage
{
    public static Template<RigidBody> Suitcase(uint color = Palette.Coral, float width = 36, float height = 12, float depth = 22) => Prop.Loose($"suitcase {color:x6} {width} {height} {depth}", 20, Cloth, kit =>
    {
        var suitcase = new Mesh().Add(kit.Box(width, height, depth, 1.6f).Paint(color, Finish.Cloth), new(0, height / 2, 0)).Add(kit.Box(width + 0.3f, 0.7f, depth + 0.3f, 0.3f).Paint(Palette.Chestnut), new(0, height * 0.62f, 0));
        foreach (int s in (int[])[-1, 1])
        {
            suitcase.Add(kit.Box(2.4f, height + 0.5f, depth + 0.5f, 0.9f).Paint(Palette.Chestnut, Finish.Plastic), new(s * width * 0.3f, height / 2, 0)).Add(kit.Box(1.8f, 2.4f, 0.6f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(s * width * 0.3f, height * 0.6f, depth / 2 + 0.3f));
            foreach (int t in (int[])[-1, 1]) suitcase.Add(kit.Ball(1.9f).Paint(Palette.Brass, Finish.Metal), new(s * (width / 2 - 1.4f), height / 2 + t * (height / 2 - 1.5f), depth / 2 - 1.4f));
        }
        return suitcase.Add(kit.Sweep(0.55f, new(-3.4f, height * 0.55f, depth / 2), new(-3, height * 0.55f, depth / 2 + 2), new(3, height * 0.55f, depth / 2 + 2), new(3.4f, height * 0.55f, depth / 2)).Paint(Palette.Cocoa, Finish.Plastic));
    }, it => it.SolidBlock(width, height, depth));

    public static Template<RigidBody> Carton(float width = 22, float height = 18, float depth = 18) => Prop.Loose($"carton {width} {height} {depth}", 10, Paper, kit => new Mesh()
        .Add(kit.Box(width, height, depth, 0.4f).Paint(0xcf9f6c, Finish.Paper), new(0, height / 2, 0)).Add(kit.Box(3, height * 0.35f, depth + 0.2f, 0).Paint(0xe9cfa4, Finish.Plastic), new(0, height * 0.835f, 0))
        .Add(kit.Box(3, 0.2f, depth + 0.1f, 0).Paint(0xe9cfa4, Finish.Plastic), new(0, height, 0)).Add(kit.Box(width, 0.1f, 0.2f, 0).Paint(Palette.Cocoa), new(0, height, 0))
        .Add(kit.Plate(Outline.Heart, MathF.Min(width, height) * 0.13f, 0.1f).Paint(Palette.Tomato, Finish.Paper), new(width * 0.25f, height * 0.4f, depth / 2 + 0.05f)), it => it.SolidBlock(width, height, depth));

    /// <summary>Open at the top: a castle, a boat, a trap.</summary>
    public static Template<RigidBody> OpenCarton(float width = 22, float height = 14, float depth = 18)
    {
        const float wall = 0.5f;
        (Vector3 Size, Vector3 At)[] sides =
        [
            (new(width, wall, depth), new(0, wall / 2, 0)), (new(width, height, wall), new(0, height / 2, (depth - wall) / 2)), (new(width, height, wall), new(0, height / 2, (wall - depth) / 2)),
            (new(wall, height, depth), new((width - wall) / 2, height / 2, 0)), (new(wall, height, depth), new((wall - width) / 2, height / 2, 0)),
        ];
        return Prop.Loose($"open carton {width} {height} {depth}", 5, Paper, kit =>
        {
            var carton = new Mesh();
            foreach (var (size, at) in sides) carton.Add(kit.Box(size.X, size.Y, size.Z, 0.1f).Paint(0xcf9f6c, Finish.Paper), at);
            foreach (int s in (int[])[-1, 1])
            {
                carton.Add(kit.Box(width, depth * 0.42f, 0.4f, 0.1f).Paint(0xd8ab7a, Finish.Paper), new(0, height - 0.6f, s * (depth / 2 + depth * 0.2f)), new(s * 68, 0, 0));
                carton.Add(kit.Box(0.4f, depth * 0.42f, depth, 0.1f).Paint(0xd8ab7a, Finish.Paper), new(s * (width / 2 + depth * 0.19f), height - 1, 0), new(0, 0, -s * 62));
            }
            return carton;
        }, it => { foreach (var (size, at) in sides) it.SolidBox(size, at); });
    }
}
