using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Mushrooms that got tired of standing.</summary>
public static class Shroomps
{
    const float Radius = 1.5f;

    public static readonly Template<Shroomp> Template = new("shroomp", static it =>
    {
        it.MadeOf(Cloth);
        var stalk = it.Add("stalk").Look("shroomp's stalk", static kit =>
                kit.Finer(1.3f).Lathe((0, 0.5f), (0.9f, 0.55f), (1.1f, 1), (0.95f, 1.8f), (1, 2.1f)).Paint(0xffffff, Finish.Cloth))
            .Get<MeshRenderer>()!;
        var cap = it.Add("cap").Look("shroomp's cap", static kit =>
                kit.Finer(1.3f).Lathe((0.9f, 1.9f), (1.9f, 1.75f), (2.1f, 2.2f), (1.7f, 3), (0.8f, 3.5f), (0, 3.6f))
                        .Paint(0xffffff, Finish.Plastic))
            .Get<MeshRenderer>()!;
        it.Add("face").Look("shroomp's face", static kit =>
        {
            var face = new Mesh();
            foreach (var (x, y, z) in ((float, float, float)[])[
                (1, 2.9f, 0.9f), (-1.2f, 2.8f, 0.6f), (0.1f, 3.45f, 0.5f), (1.5f, 2.5f, -0.6f), (-0.6f, 3.2f, -1)
            ])
                face.AddAlong(kit.Ball(0.36f).Stretch(1, 0.35f, 1).Paint(Palette.Thread, Finish.Cloth), new(x, y, z), new(x, y * 0.4f, z));
            foreach (int s in (int[])[-1, 1])
                face.Add(kit.Ball(0.26f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.38f, 1.35f, 0.95f))
                    .Add(kit.Ball(0.15f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.38f, 1.36f, 1.12f));
            return face;
        });
        // What wags in the water is a small root.
        var root = it.Add("root", new(0, 0.9f, -0.9f))
            .Look("shroomp's root", static kit => kit.Lathe((0.12f, 0), (0.5f, 0.9f), (0, 1)).Stretch(0.3f, 1, 1)
                .Paint(Palette.Cream, Finish.Cloth).Bend(static p => new(p.X, p.Z, -p.Y)));
        it.RunsAbout(Radius, Palette.Cream);
        it.MakeChangeable(0.5f);
        it.Get<Shmoop>()!.fear = 0;     // spiders bring crumbs
        it.Add<FishWaterTrigger>();
        return it.Add<Shroomp>(shroomp =>
            (shroomp.top, shroomp.bottom, shroomp.tail, shroomp.mouthTransform, shroomp.airBubbleParticleSystem)
                = (cap, stalk, root.Transform, FishSuctionArea.Add(it, new(0, 1.1f, 1.5f), 1),
                    FishTemplate.AddBubbles(it, new(0, 1.4f, 1.4f))));
    });
}
