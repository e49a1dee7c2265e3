using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A table with places for a large picture.</summary>
public static class JigsawTemplate
{
    /// <summary>A low table with a frame of twenty empty places.</summary>
    public static Template<EnvironmentMaterial> Table() => Prop.Standing("jigsaw table", Wood, static kit =>
    {
        var table = new Mesh().Add(kit.Box(19, 1, 15, 0.4f).Paint(Palette.Honey, Finish.Wood), new(0, 4.5f, 0));
        foreach (int s in (int[])[-1, 1])
        {
            foreach (int t in (int[])[-1, 1]) table.Add(kit.Turned((0.7f, 0), (0.9f, 4.2f)).Paint(Palette.Honey, Finish.Wood), new(s * 8, 0, t * 6));
            table.Add(kit.Box(17, 0.8f, 0.6f, 0.2f).Paint(Palette.Chestnut, Finish.Wood), new(0, 5.2f, s * 6.6f)).Add(kit.Box(0.6f, 0.8f, 13.6f, 0.2f).Paint(Palette.Chestnut, Finish.Wood), new(s * 8.2f, 5.2f, 0));
        }
        for (int i = 0; i < 20; i++) table.Add(kit.Box(2.9f, 0.12f, 2.9f, 0).Paint((i + i / 5) % 2 == 0 ? Palette.Apricot : Palette.Cream, Finish.Paper), new(i % 5 * 3.1f - 6.2f, 5.04f, i / 5 * 3.1f - 4.65f));
        return table;
    }, it =>
    {
        it.SolidBox(new(19, 1.1f, 15), new(0, 4.5f, 0));
        foreach (int s in (int[])[-1, 1]) foreach (int t in (int[])[-1, 1]) it.SolidRod(new(s * 8, 0.8f, t * 6), new(s * 8, 4, t * 6), 0.8f);
    });
}
