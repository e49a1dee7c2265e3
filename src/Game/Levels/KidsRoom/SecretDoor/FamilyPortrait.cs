using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Five spiders in chalk, on a board. Whoever drew them had a secret.</summary>
static class FamilyPortrait
{
    static readonly float[] sizes = [2, 1.8f, 1.2f, 1.5f, 1];

    public static Template<EnvironmentMaterial> Easel(uint wood = Palette.Honey) => Prop.Standing($"easel {wood:x6}", Wood, kit =>
    {
        var easel = new Mesh();
        foreach (int s in (int[])[-1, 1]) easel.Add(kit.Rod(1.1f, new(s * 17, 0.8f, 5), new(s * 11, 52, -4)).Paint(wood, Finish.Wood));
        easel.Add(kit.Rod(1.1f, new(0, 0.8f, -19), new(0, 50, -4.6f)).Paint(wood, Finish.Wood));
        var board = new Mesh()
            .Add(kit.Box(34, 25, 1.2f, 0.4f).Paint(wood, Finish.Wood))
            .Add(kit.Box(31, 22, 0.4f, 0).Paint(0x2f4740), new(0, 0, 0.6f));
        // The first on the left.
        for (int i = 0; i < sizes.Length; i++)
            board.Add(Portrait(kit, InvestigationKidsRoom.correctCode[i], sizes[i]), new(12 - i * 6, -5 + sizes[i] * 1.3f, 0.85f));
        board.Add(kit.Finer(0.6f).Sweep(0.16f, new(14, -5.6f, 0.9f), new(5, -5.2f, 0.9f), new(-4, -5.7f, 0.9f), new(-14, -5.3f, 0.9f))
            .Paint(Palette.Thread));
        // A sun, and a roof over all of them.
        board.Add(kit.Finer(0.6f).Sweep(0.18f, new(14.6f, 3.4f, 0.9f), new(0, 8.6f, 0.9f), new(-14.6f, 3.4f, 0.9f)).Paint(Palette.Petal))
            .Add(kit.Turned((1.5f, 0), (1.5f, 0.1f), (1.2f, 0)).Paint(Palette.Marigold), new(-11.8f, 8, 0.8f), new(90, 0, 0));
        board.Add(kit.Box(30, 0.8f, 3, 0.3f).Paint(wood, Finish.Wood), new(0, -13, 1.4f));
        for (int i = 0; i < 3; i++)
            board.Add(kit.Rod(0.45f, new(i * 6 - 9, -12.2f, 1.6f), new(i * 6 - 5.6f, -12.2f, 1.6f))
                .Paint(i == 0 ? Palette.Tomato : i == 1 ? Palette.Leaf : Palette.Denim));
        return easel.Add(board, new(0, 32, 0.4f), new(-10, 0, 0));
    }, it =>
    {
        foreach (int s in (int[])[-1, 1]) it.SolidRod(new(s * 17, 0.8f, 5), new(s * 11, 52, -4), 1.1f);
        it.SolidRod(new(0, 0.8f, -19), new(0, 50, -4.6f), 1.1f)
            .Add("board", new(0, 32, 0.4f), new(-10, 0, 0)).SolidBox(new(34, 25, 1.4f))
            .SolidBox(new(30, 1, 3), new(0, -13, 1.4f));
    });

    static Mesh Portrait(MeshKit kit, InvestigationKidsRoom.ButtonColor color, float r)
    {
        uint chalk = ColorSigns.Of(color);
        var spider = new Mesh()
            .Add(kit.Plate(Outline.Circle, r, 0.16f).Paint(chalk))
            .Add(ColorSigns.Sign(kit, color, r * 0.5f), new(0, -0.3f * r, 0.06f));
        foreach (int s in (int[])[-1, 1])
        {
            spider.Add(kit.Finer(0.8f).Plate(Outline.Circle, r * 0.17f, 0.2f).Paint(Palette.Thread), new(s * r * 0.34f, r * 0.5f, 0.06f));
            for (int leg = 0; leg < 4; leg++)
            {
                float foot = 1.75f - leg * 0.22f, knee = 0.35f + leg * 0.28f;
                spider.Add(kit.Finer(0.5f).Sweep(0.15f,
                        new(s * r * 0.7f, r * (leg * 0.2f - 0.3f), -0.05f),
                        new(s * r * (foot - 0.2f), r * knee, -0.05f), new(s * r * foot, -1.3f * r, -0.05f))
                    .Paint(chalk));
            }
        }
        return spider;
    }
}
