using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What a strict bookkeeper would never admit to.</summary>
public static class Secret
{
    /// <summary>Loved for many years: one ear is sewn on, and his nose is quite flat from kissing.</summary>
    public static Template<RigidBody> Bunny() => new("secret bunny", static it =>
    {
        it.LookFurry("secret bunny", static kit =>
        {
            var bunny = new Mesh()
                .Add(kit.Ball(1.05f).Stretch(1, 1.05f, 0.9f).Fur(Palette.Petal, 0.22f), new(0, 1.15f, 0))
                .Add(kit.Ball(0.9f).Fur(Palette.Petal, 0.22f), new(0, 2.75f, 0.1f))
                .Add(kit.Ball(0.55f).Stretch(1, 1.1f, 0.4f).Fur(Palette.Thread, 0.16f), new(0, 1.15f, 0.75f));
            foreach (int s in (int[])[-1, 1])
            {
                bunny.Add(kit.Ball(0.34f).Stretch(1, 2.9f, 0.6f).Fur(s < 0 ? Palette.Petal : Palette.Mustard, 0.16f),
                    new(s * 0.45f, 4.1f, 0), new(s * 6, 0, s * -14));
                bunny.Add(kit.Ball(0.4f).Stretch(0.8f, 1.5f, 0.9f).Fur(Palette.Petal, 0.18f), new(s * 1.05f, 1.6f, 0.3f), new(0, 0, s * 34))
                    .Add(kit.Ball(0.46f).Stretch(0.9f, 0.8f, 1.5f).Fur(Palette.Petal, 0.18f), new(s * 0.6f, 0.4f, 0.95f));
            }
            bunny.Add(kit.Ball(0.17f).Paint(Palette.Plum, Finish.Gloss), new(-0.36f, 2.95f, 0.93f))
                .Add(kit.Turned((0, -0.05f), (0.2f, -0.05f), (0.2f, 0.05f), (0, 0.05f)).Paint(Palette.Lagoon, Finish.Gloss),
                    new(0.36f, 2.95f, 0.95f), new(80, 0, 0));
            return bunny.Add(kit.Ball(0.14f).Paint(Palette.Raspberry, Finish.Gloss), new(0, 2.66f, 1.02f))
                .Add(kit.Plate(Outline.Heart, 0.3f, 0.1f).Paint(Palette.Tomato, Finish.Cloth), new(0, 1.2f, 1.02f));
        }).MadeOf(Cloth).SolidBox(new(2, 2.2f, 2), new(0, 1.1f, 0)).SolidBall(0.95f, new(0, 2.75f, 0.1f));
        return it.MakeLoose(0.3f);
    });
}
