using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Soft seats: hills to climb and valleys to lose things in.</summary>
public static class Seats
{
    /// <summary>One seat makes an armchair, three a sofa.</summary>
    public static Template<EnvironmentMaterial> Sofa(int seats = 3, uint color = Palette.Sage, uint feet = Palette.Chestnut)
    {
        const float arm = 9, seat = 30, depth = 38;
        float width = seats * seat + 2 * arm;
        return Prop.Standing($"sofa {seats} {color:x6} {feet:x6}", Cloth, kit =>
        {
            var sofa = new Mesh();
            sofa.Add(kit.Box(width - 6, 9, depth, 2.6f).Paint(color, Finish.Cloth), new(0, 10, 0));
            sofa.Add(Lean(kit.Box(width - 8, 26, 11, 4.5f)).Paint(color, Finish.Cloth));
            foreach (int s in (int[])[-1, 1])
            {
                sofa.Add(kit.Box(arm, 21, depth + 2, 4.2f).Paint(color, Finish.Cloth), new(s * (width - arm) / 2, 16.5f, 0.5f));
                foreach (int t in (int[])[-1, 1])
                    sofa.Add(kit.Turned((0, 0), (0.9f, 0), (1.5f, 6)).Paint(feet, Finish.Wood), new(s * (width / 2 - 6), 0, t * 15));
            }
            for (int i = 0; i < seats; i++)
            {
                float x = (i + 0.5f - seats / 2f) * seat;
                sofa.Add(Cushion(kit, seat - 0.4f, 31).Paint(color, Finish.Cloth), new(x, 17.5f, 3.5f));
                sofa.Add(kit.Box(seat - 0.6f, 17, 8, 3.6f).Paint(color, Finish.Cloth), new(x, 29, -8), new(-10, 0, 0));
                sofa.Add(kit.Ball(0.7f).Stretch(1, 1, 0.5f).Paint(feet), new(x, 30, -4), new(-10, 0, 0));
            }
            return sofa;
        }, it =>
        {
            it.SolidBox(new(width - 6, 15, depth), new(0, 13.2f, 0))
                .SolidHull($"sofa back {seats}", kit => Lean(kit.CutBox(width - 8, 26, 11, 2.6f)));
            for (int i = 0; i < seats; i++)
                it.Add("seat", new((i + 0.5f - seats / 2f) * seat, 17.5f, 3.5f))
                    .SolidHull("sofa cushion", static kit => Cushion(kit, seat - 0.4f, 31));
            it.Add("cushions", new(0, 29, -8), new(-10, 0, 0)).SolidBox(new(width - 2 * arm, 16.6f, 7.6f));
            foreach (int s in (int[])[-1, 1])
            {
                it.SolidBox(new(arm, 17, depth + 1), new(s * (width - arm) / 2, 14.5f, 0.5f));
                it.SolidRod(new(s * (width - arm) / 2, 22.5f, -15), new(s * (width - arm) / 2, 22.5f, 16), 4.4f);
                foreach (int t in (int[])[-1, 1]) it.SolidBox(new(2, 6, 2), new(s * (width / 2 - 6), 3, t * 15));
            }
        });
    }

    /// <summary>Well stuffed: it rises towards its middle.</summary>
    public static Mesh Cushion(MeshKit kit, float width, float depth) =>
        kit.Box(width, 7, depth, 3, (5, 1, 5))
            .Bend(p => p.Y > 0 ? p + Vector3.UnitY * 0.8f * MathF.Cos(p.X / width * MathF.PI) * MathF.Cos(p.Z / depth * MathF.PI) : p);

    static Mesh Lean(Mesh back) => new Mesh().Add(back.Bend(static p => p - Vector3.UnitZ * 0.12f * p.Y), new(0, 28, -15));

    /// <summary>A doll's rocking chair with a knitted cushion. It stands on two curved runners, and faces +z.</summary>
    public static Template<EnvironmentMaterial> RockingChair(uint wood = Palette.Chestnut, uint cushion = Palette.Mustard) =>
        Prop.Standing($"rocking chair {wood:x6} {cushion:x6}", Wood, kit =>
        {
            var chair = new Mesh().Add(kit.Box(6.4f, 0.7f, 6, 0.3f).Paint(wood, Finish.Wood), new(0, 4, 0));
            chair.Add(
                kit.Box(5.8f, 1.1f, 5.4f, 0.5f, (4, 1, 4))
                    .Bend(p =>
                        p.Y > 0 ? p with { Y = p.Y + 0.3f * MathF.Cos(p.X / 5.8f * MathF.PI) * MathF.Cos(p.Z / 5.4f * MathF.PI) } : p)
                    .Paint(cushion, Finish.Rug),
                new(0, 4.8f, 0.1f));
            foreach (int s in (int[])[-1, 1])
            {
                chair.Add(kit.Sweep(0.34f, new(s * 3, 1.5f, -5.6f), new(s * 3, 0.55f, -3), new(s * 3, 0.36f, 0), new(s * 3, 0.55f, 3),
                        new(s * 3, 1.3f, 5))
                    .Paint(wood, Finish.Wood));
                foreach (float z in (float[])[-2.3f, 2.3f])
                    chair.Add(kit.Rod(0.3f, new(s * 3, 0.6f, z), new(s * 2.9f, 3.9f, z * 0.95f)).Paint(wood, Finish.Wood));
                chair.Add(kit.Sweep(k => 0.36f - 0.08f * k, new(s * 2.8f, 4, -2.7f), new(s * 2.9f, 8, -3.6f), new(s * 3, 12.2f, -4.6f))
                        .Paint(wood, Finish.Wood))
                    .Add(kit.Ball(0.5f).Paint(wood, Finish.Wood), new(s * 3, 12.5f, -4.7f));
                chair.Add(kit.Sweep(0.32f, new(s * 2.95f, 7, -3.4f), new(s * 3.3f, 7.2f, 0), new(s * 3.3f, 6.9f, 2.8f))
                        .Paint(wood, Finish.Wood))
                    .Add(kit.Rod(0.24f, new(s * 3.1f, 4.2f, 2.4f), new(s * 3.3f, 6.9f, 2.4f)).Paint(wood, Finish.Wood));
            }
            for (int i = -2; i <= 2; i++)
                chair.Add(kit.Sweep(0.2f, new(i * 1.05f, 4.2f, -2.7f), new(i * 1.05f, 8, -3.9f), new(i * 1.1f, 11, -4.4f))
                    .Paint(wood, Finish.Wood));
            return chair
                .Add(
                    kit.Box(6, 1.8f, 0.6f, 0.28f, (6, 1, 1))
                        .Bend(p => p with { Y = p.Y + 0.5f * MathF.Cos(p.X * 0.5f), Z = p.Z - 0.3f * MathF.Cos(p.X * 0.5f) })
                        .Paint(wood, Finish.Wood),
                    new(0, 11.2f, -4.4f), new(-12, 0, 0))
                .Add(kit.Plate(Outline.Heart, 0.8f, 0.4f).Paint(Palette.Coral), new(0, 11.6f, -4.2f), new(-12, 0, 0));
        }, it => it.SolidBox(new(6.4f, 1.7f, 6), new(0, 4.5f, 0)).SolidBox(new(6.4f, 9, 0.8f), new(0, 8.5f, -3.9f))
            .SolidBox(new(0.7f, 0.8f, 9), new(-3, 0.4f, 0))
            .SolidBox(new(0.7f, 0.8f, 9), new(3, 0.4f, 0))
            .SolidBox(new(0.7f, 0.7f, 6), new(-3.2f, 7, -0.4f))
            .SolidBox(new(0.7f, 0.7f, 6), new(3.2f, 7, -0.4f)));
}
