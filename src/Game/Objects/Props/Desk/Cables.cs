using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Cables to walk on. They lead where it is too far to jump.</summary>
public static class Cables
{
    /// <summary>Lies and hangs along these points, which count from the origin.</summary>
    public static Template<EnvironmentMaterial> Run(uint color, float thick, params Vector3[] way) => Prop.Standing(
        $"cable {color:x6} {thick} {string.Join(' ', way)}",
        Plastic,
        kit => new Mesh().Add(kit.Sweep(thick, way).Paint(color, Finish.Plastic)),
        it =>
        {
            var line = new MeshKit(0.5f).Curve(way);
            for (int i = 1; i < line.Length; i++) it.SolidRod(line[i - 1], line[i], thick);
        });

    /// <summary>Six faces in a row, and a switch that glows.</summary>
    public static Template<RigidBody> PowerStrip(uint color = Palette.Thread) => Prop.Loose($"power strip {color:x6}", 1.5f, Plastic, kit =>
    {
        var strip = new Mesh()
            .Add(kit.Box(24, 2.4f, 5, 0.9f).Paint(color, Finish.Plastic), new(0, 1.2f, 0))
            .Add(kit.Box(1.8f, 0.7f, 2.6f, 0.25f).Glow(Palette.Tomato, 1), new(10, 2.5f, 0));
        for (int i = 0; i < 5; i++)
        {
            float x = i * 4 - 9.4f;
            strip.Add(kit.Turned((1.6f, 2.38f), (1.5f, 2.43f), (0, 2.45f)).Paint(Palette.Cream, Finish.Plastic), new(x, 0, 0));
            foreach (int s in (int[])[-1, 1])
                strip.Add(kit.Finer(0.6f).Ball(0.28f).Stretch(1, 0.4f, 1).Paint(Palette.Plum), new(x + s * 0.6f, 2.46f, -0.2f));
            strip.Add(kit.Sweep(0.08f, new(x - 0.5f, 2.48f, 0.6f), new(x, 2.48f, i == 3 ? 0.5f : 0.9f), new(x + 0.5f, 2.48f, 0.6f))
                .Paint(Palette.Plum));
        }
        return strip;
    }, it => it.SolidBlock(24, 2.5f, 5));
}
