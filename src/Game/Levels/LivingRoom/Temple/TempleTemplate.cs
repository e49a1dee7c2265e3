using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What lies behind the couch.</summary>
public static class TempleTemplate
{
    /// <summary>Steps, columns and a roof of a biscuit tin's lid: older than the couch, some say.</summary>
    public static Template<EnvironmentMaterial> In() => Prop.Standing("temple", Stone, static kit =>
    {
        const uint stone = 0xe2cfa8;
        var temple = new Mesh();
        for (int i = 0; i < 3; i++) temple.Add(kit.Box(30 - i * 3, 1.6f, 14 - i * 1.6f, 0.4f).Paint(stone), new(0, 0.8f + i * 1.6f, 0));
        for (int i = 0; i < 4; i++) foreach (int t in (int[])[-1, 1]) temple.Add(kit.Lathe((1.5f, 4.8f), (1.1f, 6), (0.95f, 14), (1.5f, 15.4f), (1.5f, 16)).Paint(stone), new(i * 6.6f - 9.9f, 0, t * 4));
        temple.Add(kit.Box(25, 1.6f, 12, 0.4f).Paint(stone), new(0, 16.8f, 0)).Add(kit.Box(25, 6, 12, 0, (1, 1, 2)).Bend(static p => p with { Y = (p.Y + 3) * (1 - MathF.Abs(p.Z) / 6.2f) }).Paint(Palette.Coral), new(0, 17.5f, 0));
        return temple.Add(kit.Box(6, 4.4f, 4, 0.5f).Paint(Palette.Cocoa, Finish.Wood), new(0, 7, -0.6f)).Add(kit.Finer(1.4f).Plate(Outline.Star, 2, 0.6f).Glow(Palette.Marigold, 0.8f), new(0, 16.8f, 6.2f));
    }, it =>
    {
        for (int i = 0; i < 3; i++) it.SolidBox(new(30 - i * 3, 1.6f, 14 - i * 1.6f), new(0, 0.8f + i * 1.6f, 0));
        for (int i = 0; i < 4; i++) foreach (int t in (int[])[-1, 1]) it.SolidBox(new(2, 11, 2), new(i * 6.6f - 9.9f, 10.4f, t * 4));
        it.SolidBox(new(25, 1.6f, 12), new(0, 16.8f, 0)).SolidHull("temple roof", static kit => kit.Box(25, 6, 12, 0, (1, 1, 2)).Bend(static p => new Vector3(p.X, 17.5f + (p.Y + 3) * (1 - MathF.Abs(p.Z) / 6.2f), p.Z))).SolidBox(new(6, 4.4f, 4), new(0, 7, -0.6f));
    });
}
