using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where teeth are traded.</summary>
public static class ToothBoxTemplate
{
    /// <summary>A tooth goes in, a button comes out. Nobody has ever seen how.</summary>
    public static Template<EnvironmentMaterial> In() => Prop.Standing("tooth box", Wood,
        static kit => new Mesh().Add(kit.Box(5, 2.4f, 4, 0.6f).Paint(Palette.Petal, Finish.Gloss), new(0, 1.2f, 0))
            .Add(kit.Lathe((0.7f, 0), (1, 0.8f), (0.9f, 1.4f), (0, 1.5f)).Paint(Palette.Thread, Finish.Gloss), new(0, 2.3f, 0))
            .Add(kit.Ball(0.3f).Paint(Palette.Brass, Finish.Metal), new(0, 1.6f, 2)),
            it => it.SolidBlock(5, 2.5f, 4));
}
