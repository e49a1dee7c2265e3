using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Ways up for whoever has short legs.</summary>
public static class Steps
{
    public const float Tread = 6;

    /// <summary>
    /// A wooden stepladder with broad treads. It climbs towards -z, starting at the origin, and ends one rise below its height.
    /// </summary>
    public static Template<EnvironmentMaterial> Ladder(float height = 45, int rises = 5, float width = 15, uint wood = Palette.Birch,
        uint treads = Palette.Tomato)
    {
        float rise = height / rises;
        return Prop.Standing($"stepladder {height} {rises} {width} {wood:x6} {treads:x6}", Wood, kit =>
        {
            var ladder = new Mesh();
            float top = rise * (rises - 1), deep = Tread * (rises - 1);
            foreach (int s in (int[])[-1, 1])
            {
                ladder.Add(kit.Sweep(0.95f, new(s * width / 2, 0.9f, -0.4f), new(s * width / 2, top + 0.6f, -deep + 1))
                    .Paint(wood, Finish.Wood));
                ladder.Add(kit.Sweep(0.8f, new(s * width / 2, 0.8f, -deep - 1), new(s * width / 2, top - 1, -deep + 1.4f))
                    .Paint(wood, Finish.Wood));
            }
            ladder.Add(kit.Rod(0.6f, new(-width / 2, top * 0.4f, -deep - 0.2f), new(width / 2, top * 0.4f, -deep - 0.2f))
                .Paint(wood, Finish.Wood));
            for (int i = 1; i < rises; i++)
                ladder.Add(kit.Box(width - 0.6f, 1.2f, Tread, 0.5f).Paint(treads, Finish.Gloss),
                    new(0, i * rise - 0.6f, (0.5f - i) * Tread));
            return ladder;
        }, it =>
        {
            float top = rise * (rises - 1), deep = Tread * (rises - 1);
            for (int i = 1; i < rises; i++) it.SolidBox(new(width + 1, 1.2f, Tread), new(0, i * rise - 0.6f, (0.5f - i) * Tread));
            foreach (int s in (int[])[-1, 1])
                it.SolidRod(new(s * width / 2, 1, -0.4f), new(s * width / 2, top + 0.6f, -deep + 1), 0.9f)
                    .SolidRod(new(s * width / 2, 1, -deep - 1), new(s * width / 2, top - 2, -deep + 1.2f), 0.8f);
            it.SolidRod(new(-width / 2, top * 0.4f, -deep - 0.2f), new(width / 2, top * 0.4f, -deep - 0.2f), 0.6f);
        });
    }
}
