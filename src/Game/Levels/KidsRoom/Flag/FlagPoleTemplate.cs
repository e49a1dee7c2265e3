using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>It waits for a flag.</summary>
public static class FlagPoleTemplate
{
    public const float Top = 46;

    /// <summary>A mast with a golden knob to stand on. Its flag has got lost.</summary>
    public static Template<EnvironmentMaterial> In(float height = Top) => Prop.Standing($"flag pole {height}", Wood, kit =>
    {
        var pole = new Mesh()
            .Add(kit.Lathe((0, 0), (5, 0), (5, 1.4f), (2.4f, 2.4f), (1.6f, 4), (0.7f, 4.2f)).Paint(Palette.Coral, Finish.Gloss))
            .Add(kit.Turned((0.9f, 2), (0.6f, height)).Paint(Palette.Thread, Finish.Gloss))
            .Add(kit.Ball(1.5f).Paint(Palette.Brass, Finish.Metal), new(0, height + 1, 0));
        return pole.Add(kit.Sweep(0.13f, new(0.9f, height - 1, 0), new(1.7f, height * 0.5f, 0.4f), new(1.1f, 6, 0))
                .Paint(Palette.Honey, Finish.Thread))
            .Add(kit.Box(2, 0.5f, 0.5f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(1.2f, 6, 0));
    }, it => it.SolidBarrel(5.2f, 1.6f).SolidBarrel(2.3f, 2, 1.6f)
        .SolidRod(new(0, 2, 0), new(0, height, 0), 0.8f).SolidBall(1.5f, new(0, height + 1, 0)));
}
