using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Traces of a cat. It is out.</summary>
public static class Pets
{
    /// <summary>A bowl with ears, with dinner or with water in it.</summary>
    public static Template<RigidBody> CatBowl(uint color = Palette.Petal, bool isFed = true) =>
        Prop.Loose($"cat bowl {color:x6} {isFed}", 2, Ceramic, kit =>
        {
            var bowl = new Mesh();
            bowl.Add(kit.Lathe((0, 0.1f), (5.6f, 0), (6, 0.4f), (5.2f, 3), (4.9f, 3.2f), (4.6f, 3), (4.5f, 2)).Paint(color, Finish.Gloss));
            bowl.Add(kit.Turned((5.8f, 0.8f), (6.03f, 0.85f), (5.85f, 1.5f), (5.6f, 1.55f)).Paint(Palette.Thread, Finish.Gloss));
            foreach (int s in (int[])[-1, 1])
            {
                bowl.Add(kit.Plate(Outline.Corners(3), 1.5f, 0.9f).Paint(color, Finish.Gloss),
                    new(s * 2.7f, 3.5f, 3.9f), new(-12, s * 32, s * -12));
                bowl.Add(kit.Plate(Outline.Corners(3), 0.85f, 0.3f).Paint(Palette.Coral, Finish.Gloss),
                    new(s * 2.85f, 3.35f, 4.35f), new(-12, s * 32, s * -12));
                bowl.Add(kit.Ball(0.3f).Stretch(1, 1, 0.5f).Paint(Palette.Plum, Finish.Gloss), new(s * 1.2f, 2.3f, 5.32f));
                for (int i = -1; i <= 1; i += 2)
                    bowl.Add(kit.Rod(0.07f, new(s * 1.7f, 1.9f + i * 0.12f, 5.3f), new(s * 3, 1.95f + i * 0.4f, 4.95f))
                        .Paint(Palette.Plum));
            }
            bowl.Add(kit.Plate(Outline.Heart, 0.36f, 0.25f).Paint(Palette.Tomato, Finish.Gloss), new(0, 1.95f, 5.5f));
            if (!isFed) return bowl.Add(kit.Turned((4.55f, 2.3f), (0, 2.35f)).Paint(0x9fd0dc, Finish.Gloss));
            bowl.Add(kit.Turned((4.55f, 1.9f), (0, 2)).Paint(Palette.Chestnut));
            var chance = new Random(7);
            for (int i = 0; i < 34; i++)
            {
                float far = 4 * MathF.Sqrt(i / 34f), angle = i * 2.4f;
                bowl.Add(
                    kit.Finer(0.6f).Ball(0.62f).Stretch(1, 0.7f, 1)
                        .Paint(i % 3 == 0 ? 0xc98a4a : i % 3 == 1 ? 0xa8683au : 0xd6a05e, Finish.Plastic),
                    new(MathF.Cos(angle) * far, 2.3f + 0.5f * (1 - far / 4) + 0.2f * chance.NextSingle(), MathF.Sin(angle) * far));
            }
            return bowl;
        }, it => it.SolidHull("cat bowl", kit => kit.Turned((0, 0), (5.8f, 0), (5, 3), (0, 3))));

    /// <summary>A round bed, still warm, with a hollow where somebody sleeps.</summary>
    public static Template<EnvironmentMaterial> CatBed(uint color = Palette.Coral, uint pillow = Palette.Cream, float radius = 15) =>
        Prop.Standing($"cat bed {color:x6} {pillow:x6} {radius}", Cloth, kit =>
        {
            const float thick = 3.6f;
            var rim = new (float, float)[13];
            for (int i = 0; i < rim.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                rim[i] = (radius - thick + thick * sin, 3.8f - 3.8f * cos);
            }
            var bed = new Mesh().Add(kit.Finer(1.5f).Turned(rim).Bend(p =>
            {
                float around = MathF.Atan2(p.X, p.Z),
                    seam = 1 - 0.05f * MathF.Pow(MathF.Abs(MathF.Cos(around * 6)), 8),
                    low = p.Y * (1 - 0.42f * MathF.Pow(MathF.Max(0, MathF.Cos(around)), 3));
                return new Vector3(p.X * seam, low, p.Z * seam);      // lower at its front, to step in
            }).Paint(color, Finish.Cloth));
            bed.Add(kit.Lathe((radius * 0.72f, 0.6f), (radius * 0.66f, 2.6f), (radius * 0.4f, 2.5f), (0, 2)).Paint(pillow, Finish.Cloth));
            return bed.Add(kit.Plate(Outline.Heart, 2.1f, 0.5f).Paint(pillow, Finish.Cloth), new(0, 2.4f, radius - 0.1f), new(-8, 0, 0));
        }, it =>
        {
            const int parts = 24;
            it.SolidBarrel(radius * 0.72f, 2.3f);
            for (int i = 0; i < parts; i++)
            {
                var (from, to) = (Rim(i), Rim(i + 1));
                it.SolidRod(from, to, MathF.Min(from.Y, to.Y));
            }

            Vector3 Rim(int index)
            {
                var (sin, cos) = MathF.SinCos(index * MathF.Tau / parts);
                return new(sin * (radius - 3.6f), 3.8f * (1 - 0.42f * MathF.Pow(MathF.Max(0, cos), 3)), cos * (radius - 3.6f));
            }
        });

    /// <summary>Much loved, and missing an ear's worth of fluff.</summary>
    public static Template<RigidBody> ToyMouse(uint color = Palette.Denim) => Prop.Loose($"toy mouse {color:x6}", 0.4f, Cloth, kit =>
    {
        var mouse = new Mesh().Add(
            kit.Ball(1.6f).Bend(p => new Vector3(p.X * (1 - 0.16f * MathF.Max(0, p.Z)),
                    MathF.Max(p.Y, -1.1f) * (1 - 0.14f * MathF.Max(0, p.Z)),
                    p.Z * 1.5f))
                .Paint(color, Finish.Cloth),
            new(0, 1.1f, 0));
        foreach (int s in (int[])[-1, 1])
        {
            mouse.Add(kit.Plate(Outline.Circle, 0.75f, 0.3f).Paint(Palette.Petal, Finish.Cloth),
                new(s * 0.95f, 2.3f, 0.7f), new(-10, s * -20, s * -18));
            mouse.Add(kit.Ball(0.17f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.55f, 1.5f, 1.75f));
        }
        mouse.Add(kit.Ball(0.26f).Paint(Palette.Tomato, Finish.Cloth), new(0, 1.05f, 2.4f));
        return mouse.Add(kit.Sweep(t => 0.17f - 0.07f * t,
                new(0, 0.6f, -2), new(0.8f, 0.3f, -3.2f), new(-0.4f, 0.2f, -4.4f), new(0.7f, 0.25f, -5.6f))
            .Paint(Palette.Cream, Finish.Cloth));
    }, it => it.SolidBox(new(2.4f, 2.2f, 4.2f), new(0, 1.1f, 0)));
}
