using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Who is looked for.</summary>
public static class WantedPosterTemplate
{
    /// <summary>Somebody is wanted: a round face, a large reward. It hangs on a wall.</summary>
    public static Template<EnvironmentMaterial> In(uint face = Palette.Iris) => Prop.Standing($"wanted poster {face:x6}", Paper, kit =>
    {
        var poster = new Mesh().Add(kit.Box(10, 13, 0.14f, 0, (4, 4, 1)).Bend(static p => p with { Z = p.Z + 0.1f + 0.02f * p.X * p.X * (p.Y < 0 ? 0.6f : 0.1f) }).Paint(0xead2a0, Finish.Paper));
        poster.Add(kit.Box(7, 1.4f, 0.1f, 0).Paint(Palette.Chestnut, Finish.Paper), new(0, 5, 0.3f)).Add(kit.Plate(Outline.Circle, 2.7f, 0.12f).Paint(face, Finish.Paper), new(0, 0.6f, 0.3f));
        foreach (int s in (int[])[-1, 1]) poster.Add(kit.Plate(Outline.Circle, 0.6f, 0.1f).Paint(Palette.Thread), new(s * 1, 1.2f, 0.42f)).Add(kit.Plate(Outline.Circle, 0.3f, 0.1f).Paint(Palette.Plum), new(s * 1, 1.1f, 0.5f));
        for (int i = 0; i < 3; i++) poster.Add(kit.Plate(Outline.Circle, 0.7f, 0.1f).Paint(Palette.Marigold, Finish.Metal), new(i * 2 - 2, -4.4f, 0.3f));
        return poster.Add(kit.Ball(0.5f).Paint(Palette.Tomato, Finish.Gloss), new(0, 6.1f, 0.4f));
    }, it => it.SolidBox(new(10, 13, 0.4f), new(0, 0, 0.2f)));
}
