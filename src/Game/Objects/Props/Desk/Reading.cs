using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The morning's news, and what it takes to read them.</summary>
public static class Reading
{
    /// <summary>Folded once; the picture on its front is of somebody famous.</summary>
    public static Template<RigidBody> Newspaper() => Prop.Loose("newspaper", 0.5f, Paper, kit =>
    {
        const uint page = 0xf3ead8, ink = 0xa8999c;
        var paper = new Mesh();
        for (int i = 0; i < 4; i++)
            paper.Add(
                kit.Box(12 - i * 0.2f, 0.24f, 16, 0.1f, (8, 1, 1))
                    .Bend(p => p with { Y = p.Y + 0.12f * MathF.Sin((p.X + 6) * 0.5f) }).Paint(page, Finish.Paper),
                new(-i * 0.1f, 0.14f + i * 0.26f, 0.15f * (i % 2)));
        Flat(10.4f, 1.3f, 0, -6.7f, Palette.Plum);
        Flat(10.4f, 0.14f, 0, -5.6f, ink);
        Flat(6.4f, 5.4f, -2, -2.4f, Palette.Mint);
        foreach (int s in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
                paper.Add(kit.Rod(0.12f, new(-2, 1.15f, -2.3f), new(-2 + s * 2.4f, 1.15f, -3.9f + i * 1.1f))
                    .Paint(Palette.Raspberry, Finish.Paper));
        paper.Add(kit.Plate(Outline.Circle, 1.25f, 0.1f).Paint(Palette.Raspberry, Finish.Paper), new(-2, 1.2f, -2.3f), new(-90, 0, 0));
        foreach (int s in (int[])[-1, 1])
            paper.Add(kit.Plate(Outline.Circle, 0.34f, 0.1f).Paint(Palette.Thread, Finish.Paper),
                new(-2 + s * 0.45f, 1.26f, -2.2f), new(-90, 0, 0));
        var chance = new Random(2);
        Text(1.9f, 5.1f, -4.7f, 8);
        for (int column = 0; column < 3; column++) Text(column * 3.6f - 5.2f, column * 3.6f - 2, 1, 11);
        return paper;

        void Text(float from, float to, float z, int lines)
        {
            for (int i = 0; i < lines; i++)
                for (float x = from; x < to - 0.3f;)
                {
                    float word = MathF.Min(0.7f + 1.1f * chance.NextSingle(), to - x);
                    Flat(word, 0.2f, x + word / 2, z + i * 0.58f, ink);
                    x += word + 0.16f;
                }
        }

        void Flat(float width, float depth, float x, float z, uint color) =>
            paper.Add(kit.Box(width, 0.06f, depth, 0).Paint(color, Finish.Paper), new(x, 1.15f, z));
    }, it => it.SolidBlock(12, 1.1f, 16));

    public static Template<RigidBody> Spectacles(uint frame = Palette.Tomato) => Prop.Loose($"spectacles {frame:x6}", 0.3f, Plastic, kit =>
    {
        var spectacles = new Mesh();
        var ring = new Vector3[17];
        for (int i = 0; i < ring.Length; i++)
            ring[i] = new Vector3(MathF.Cos(i * MathF.Tau / 16) * 1.5f, MathF.Sin(i * MathF.Tau / 16) * 1.35f, 0);
        foreach (int s in (int[])[-1, 1])
        {
            spectacles.Add(kit.Sweep(0.24f, ring).Paint(frame, Finish.Gloss), new(s * 2, 1.6f, 0))
                .Add(kit.Plate(Outline.Circle, 1.4f, 0.1f).Paint(0xd6ecec, Finish.Glass), new(s * 2, 1.6f, 0));
            spectacles.Add(kit.Sweep(t => 0.2f + 0.06f * t,
                    new(s * 3.5f, 2, 0), new(s * 3.5f, 1.9f, -3.6f), new(s * 3.3f, 1.3f, -5.4f), new(s * 3.2f, 0.3f, -6.2f))
                .Paint(frame, Finish.Gloss));
        }
        return spectacles.Add(kit.Sweep(0.22f, new(-0.7f, 1.9f, 0), new(0, 2.25f, 0), new(0.7f, 1.9f, 0)).Paint(frame, Finish.Gloss));
    }, it =>
    {
        it.SolidBox(new(7.4f, 3, 0.5f), new(0, 1.6f, 0));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(0.5f, 0.6f, 6), new(s * 3.4f, 0.35f, -3.2f));
    });
}
