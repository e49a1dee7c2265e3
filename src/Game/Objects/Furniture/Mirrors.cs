using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Looking glasses. What they show is only a bright room, never a face.</summary>
public static class Mirrors
{
    /// <summary>An oval glass between two posts, leaning back a little.</summary>
    public static Template<EnvironmentMaterial> Standing(float height = 14, uint wood = Palette.Honey) =>
        new($"standing mirror {height} {wood:x6}", it =>
        {
            float s = height / 14;
            it.Layer = GameLayers.Ground;
            it.Look($"mirror stand {height} {wood:x6}", kit =>
            {
                var stand = new Mesh();
                foreach (int side in (int[])[-1, 1])
                {
                    stand.Add(
                        kit.Lathe((0.35f, 0.6f), (0.42f, 3), (0.3f, 3.4f), (0.5f, 4), (0.32f, 5), (0.3f, 9), (0.6f, 9.6f), (0.25f, 10.1f),
                                (0, 10.2f))
                            .Paint(wood, Finish.Wood),
                        new(side * 4.6f, 0, 0));
                    stand.Add(kit.Sweep(0.42f, new(side * 4.6f, 0.45f, -2.6f), new(side * 4.6f, 1.1f, -1), new(side * 4.6f, 1.1f, 1),
                            new(side * 4.6f, 0.45f, 2.6f))
                        .Paint(wood, Finish.Wood));
                }
                return new Mesh().Add(stand.Add(kit.Rod(0.3f, new(-4.6f, 1.7f, 0), new(4.6f, 1.7f, 0)).Paint(wood, Finish.Wood)), scale: s);
            }).MadeOf(Wood);
            foreach (int side in (int[])[-1, 1])
                it.SolidBox(new Vector3(1, 10, 1) * s, new Vector3(side * 4.6f, 5, 0) * s)
                    .SolidBox(new Vector3(0.9f, 1.2f, 5.6f) * s, new Vector3(side * 4.6f, 0.7f, 0) * s);

            var glass = it.Add("glass", new Vector3(0, 8, 0) * s, new Vector3(-9, 0, 0));
            glass.Look($"mirror glass {height} {wood:x6}", kit => new Mesh().Add(new Mesh()
                .Add(kit.Finer(1.5f).Plate(Outline.Circle, 1, 0.8f).Stretch(4.1f, 5.8f, 1).Paint(wood, Finish.Wood))
                .Add(kit.Finer(1.5f).Plate(Outline.Circle, 1, 0.8f).Stretch(3.3f, 5, 0.4f).Paint(0xe6f1f4, Finish.Metal), new(0, 0, 0.35f))
                .Add(kit.Plate(Outline.Heart, 1.1f, 0.7f).Paint(Palette.Brass, Finish.Metal), new(0, 5.9f, 0.1f)), scale: s));
            glass.SolidHull($"mirror glass {height}", kit => kit.Plate(Outline.Circle, s, 0.8f * s).Stretch(4, 5.8f, 1));
            return it.Get<EnvironmentMaterial>()!;
        });
}
