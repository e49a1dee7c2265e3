using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A carpet with real fur.</summary>
public static class FurCarpetTemplate
{
    /// <summary>Deep and soft, with a handle of yarn for whoever wants to look below.</summary>
    public static Template<EnvironmentMaterial> In(float width = 70, float depth = 50, uint color = Palette.Cream, uint yarn = Palette.Raspberry) => new($"fur carpet {width} {depth} {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.LookFurry($"fur carpet {width} {depth} {color:x6}", kit => new Mesh().Add(kit.Box(width, 1.2f, depth, 0.5f, (10, 1, 8)).Bend(p => p * new Vector3(1 + 0.03f * MathF.Sin(p.Z * 0.2f), 1, 1 + 0.04f * MathF.Sin(p.X * 0.14f))).Fur(color, 0.85f), new(0, 0.6f, 0)));
        it.Get<ShellRenderer>()!.Shells = 10;
        it.MadeOf(Cloth).SolidBlock(width, 1.3f, depth);
        var handle = it.Add("handle", new(width / 2 - 3, 1.2f, depth / 2 - 3));
        handle.Layer = GameLayers.Ground;
        handle.Look($"yarn handle {yarn:x6}", kit => new Mesh().Add(kit.Sweep(0.7f, new(-3, 0, 0), new(-3.4f, 2.6f, 1), new(0, 4.4f, 1.8f), new(3.4f, 2.6f, 1), new(3, 0, 0)).Paint(yarn, Finish.Thread))).SolidRod(new(-2.6f, 3.2f, 1.4f), new(2.6f, 3.2f, 1.4f), 0.8f);
        return it.Get<EnvironmentMaterial>()!;
    });
}
