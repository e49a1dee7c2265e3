using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What music comes out of.</summary>
public static class Radios
{
    /// <summary>A wooden wireless with a cloth front, a lit dial and two knobs. It stands on its feet and looks along z.</summary>
    public static Template<RigidBody> Wireless(uint cloth = Palette.Mustard) => new($"wireless {cloth:x6}", it =>
    {
        it.Look($"wireless {cloth:x6}", kit =>
        {
            var radio = new Mesh()
                .Add(kit.Box(11, 7, 4.4f, 1.2f).Paint(Palette.Chestnut, Finish.Wood), new(0, 4, 0))
                .Add(kit.Box(6.2f, 5.2f, 0.5f, 0.25f).Paint(cloth, Finish.Cloth), new(-1.9f, 4, 2.1f))
                .Add(kit.Box(2.7f, 1.5f, 0.4f, 0.2f).Glow(0xffe0a0, 1.1f), new(3.2f, 5.7f, 2.15f))
                .Add(kit.Rod(0.06f, new(3.5f, 5.1f, 2.4f), new(3.5f, 6.3f, 2.4f)).Paint(Palette.Tomato))
                .Add(kit.Sweep(0.28f, kit.Curve(new(-3.6f, 7.2f, 0), new(-2.6f, 8.9f, 0), new(2.6f, 8.9f, 0), new(3.6f, 7.2f, 0)))
                    .Paint(Palette.Brass, Finish.Metal));
            for (int i = 0; i < 4; i++)
                radio.Add(kit.Rod(0.14f, new(-4.5f, 2.4f + i * 1.05f, 2.4f), new(0.7f, 2.4f + i * 1.05f, 2.4f))
                    .Paint(Palette.Cocoa, Finish.Wood));
            foreach (float x in (ReadOnlySpan<float>)[2.5f, 4.1f])
                radio.Add(kit.Rod(0.6f, new(x, 3.1f, 2.1f), new(x, 3.1f, 2.9f)).Paint(Palette.Cream, Finish.Plastic));
            foreach (float x in (ReadOnlySpan<float>)[-4, 4]) radio.Add(kit.Ball(0.6f).Paint(Palette.Cocoa, Finish.Wood), new(x, 0.55f, 0));
            return radio;
        });
        it.MadeOf(Wood).SolidBox(new(11, 7.5f, 4.4f), new(0, 3.75f, 0));
        return it.MakeLoose(4);
    });
}
