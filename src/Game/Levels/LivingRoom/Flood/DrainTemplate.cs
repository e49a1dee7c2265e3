using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where water leaves.</summary>
public static class DrainTemplate
{
    /// <summary>A grate in the floor, and beside it a plug that fits.</summary>
    public static Template<EnvironmentMaterial> In(uint plug = Palette.Tomato) => new($"drain {plug:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("drain", static kit =>
        {
            var drain = new Mesh()
                .Add(kit.Turned((2.4f, 0), (3.8f, 0), (3.7f, 0.4f), (2.4f, 0.3f)).Paint(Palette.Brass, Finish.Metal))
                .Add(kit.Turned((2.4f, 0.08f), (0, 0.06f)).Paint(Palette.Plum));
            for (int i = 0; i < 4; i++)
                drain.Add(kit.Rod(0.18f, new(-2.5f, 0.25f, 0), new(2.5f, 0.25f, 0)).Paint(Palette.Brass, Finish.Metal),
                    default, new(0, i * 45, 0));
            return drain;
        }).MadeOf(Metal).SolidBarrel(3.8f, 0.4f);
        SinkTemplate.Lock(it).lockableObjects =
        [
            it.Add(SinkTemplate.Plug(plug, 1.3f), "plug", new(8, 0.1f, 0)).Object.Get<MagneticObject>()!
        ];
        return it.Get<EnvironmentMaterial>()!;
    });
}
