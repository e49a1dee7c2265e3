using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What one sits at and on.</summary>
public static class Tables
{
    public static Template<EnvironmentMaterial> Table(float width = 44, float depth = 28, float height = 30, uint wood = Palette.Honey) =>
        Prop.Standing(
            $"table {width} {depth} {height} {wood:x6}", Wood, kit =>
        {
            var table = new Mesh().Add(kit.Box(width, 2, depth, 0.8f).Paint(wood, Finish.Wood), new(0, height - 1, 0));
            foreach (int s in (int[])[-1, 1])
            {
                table.Add(kit.Box(width - 8, 2.6f, 1, 0.3f).Paint(wood, Finish.Wood), new(0, height - 3, s * (depth / 2 - 3)));
                table.Add(kit.Box(1, 2.6f, depth - 7, 0.3f).Paint(wood, Finish.Wood), new(s * (width / 2 - 4), height - 3, 0));
                foreach (int t in (int[])[-1, 1])
                    table.Add(kit.Sweep(k => 1.5f - 0.55f * k,
                            new(s * (width / 2 - 4), height - 2, t * (depth / 2 - 3.2f)),
                            new(s * (width / 2 - 2.6f), 0.8f, t * (depth / 2 - 2)))
                        .Paint(wood, Finish.Wood));
            }
            return table;
        }, it =>
        {
            it.SolidBox(new(width, 2, depth), new(0, height - 1, 0));
            foreach (int s in (int[])[-1, 1])
            {
                it.SolidBox(new(width - 8, 2.6f, 1), new(0, height - 3, s * (depth / 2 - 3)))
                    .SolidBox(new(1, 2.6f, depth - 7), new(s * (width / 2 - 4), height - 3, 0));
                foreach (int t in (int[])[-1, 1])
                    it.SolidRod(new(s * (width / 2 - 4), height - 2, t * (depth / 2 - 3.2f)),
                        new(s * (width / 2 - 2.6f), 1, t * (depth / 2 - 2)),
                        1.2f);
            }
        });

    /// <summary>Heavy enough to climb on without tipping it.</summary>
    public static Template<RigidBody> Chair(uint wood = Palette.Chestnut, uint cushion = Palette.Coral) =>
        Prop.Loose($"chair {wood:x6} {cushion:x6}", 60, Wood, kit =>
        {
            var chair = new Mesh().Add(kit.Box(19, 1.5f, 18, 0.7f).Paint(wood, Finish.Wood), new(0, 21, 0));
            chair.Add(
                kit.Box(17, 2, 16, 0.95f, (6, 1, 6))
                    .Bend(p => p with { Y = p.Y + 0.5f * MathF.Cos(p.X / 17 * MathF.PI) * MathF.Cos(p.Z / 16 * MathF.PI) })
                    .Paint(cushion, Finish.Cloth),
                new(0, 22.1f, 0));
            foreach (int s in (int[])[-1, 1])
            {
                chair.Add(kit.Sweep(k => 0.75f + 0.3f * k, new(s * 8.6f, 0.7f, 8), new(s * 7.6f, 21, 7.2f)).Paint(wood, Finish.Wood));
                chair.Add(kit.Sweep(k => 0.8f + 0.2f * MathF.Sin(k * MathF.PI),
                        new(s * 8.6f, 0.7f, -9.4f), new(s * 7.8f, 21, -7.6f), new(s * 8, 45, -11))
                    .Paint(wood, Finish.Wood));
                chair.Add(kit.Rod(0.5f, new(s * 8.2f, 8, 7.6f), new(s * 8.3f, 8, -8.6f)).Paint(wood, Finish.Wood));
            }
            for (int i = 0; i < 3; i++)
                chair.Add(
                    kit.Box(16, 3.4f, 1, 0.45f, (8, 1, 1))
                        .Bend(p => p with { Z = p.Z - 1.3f * (1 - p.X * p.X / 64) }).Paint(wood, Finish.Wood),
                    new(0, 30 + i * 6, -8.4f - i * 0.75f), new(-8, 0, 0));
            return chair;
        }, it =>
        {
            it.SolidBox(new(19, 2.8f, 18), new(0, 21.8f, 0));
            it.Add("back", new(0, 36, -9.8f), new(-8, 0, 0)).SolidBox(new(16, 18, 2));
            foreach (int s in (int[])[-1, 1])
            {
                it.SolidRod(new(s * 8.6f, 1, 8), new(s * 7.6f, 21, 7.2f), 0.9f);
                it.SolidRod(new(s * 8.6f, 1, -9.4f), new(s * 7.8f, 21, -7.6f), 0.9f);
                it.SolidRod(new(s * 7.8f, 21, -7.6f), new(s * 8, 45, -11), 0.9f);
                it.SolidRod(new(s * 8.2f, 8, 7.6f), new(s * 8.3f, 8, -8.6f), 0.5f);
            }
        });

    public static Template<RigidBody> Stool(uint wood = Palette.Birch, uint seat = Palette.Lagoon, float height = 16) =>
        Prop.Loose($"stool {wood:x6} {seat:x6} {height}", 20, Wood, kit =>
        {
            var stool = new Mesh().Add(kit.Lathe((0, height - 1.4f), (6.4f, height - 1.4f), (7, height - 0.7f), (6.4f, height),
                    (0, height + 0.1f))
                .Paint(seat, Finish.Gloss));
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
                stool.Add(kit.Sweep(k => 0.7f + 0.25f * k, new(sin * 7.2f, 0.6f, cos * 7.2f), new(sin * 6, height - 1, cos * 6))
                    .Paint(wood, Finish.Wood));
            }
            return stool.Add(kit.Turned((5.6f, height - 2.1f), (6.1f, height - 2.1f), (6.1f, height - 1.4f), (5.6f, height - 1.4f),
                    (5.6f, height - 2.1f))
                .Paint(Palette.Brass, Finish.Metal));
        }, it =>
        {
            it.SolidBarrel(6.9f, 1.5f, height - 1.4f);
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
                it.SolidRod(new(sin * 7.2f, 0.8f, cos * 7.2f), new(sin * 6, height - 1, cos * 6), 0.8f);
            }
        });

    /// <summary>Two steps, for whoever cannot reach. It climbs towards -z.</summary>
    public static Template<RigidBody> StepStool(uint wood = Palette.Birch, uint tread = Palette.Mint) =>
        Prop.Loose($"step stool {wood:x6} {tread:x6}", 20, Wood, kit =>
        {
            var stool = new Mesh();
            foreach (int s in (int[])[-1, 1])
            {
                stool.Add(
                    kit.Box(1.2f, 12.4f, 7, 0.5f, (1, 4, 1)).Bend(p => p with { Z = p.Z * (1.08f - 0.02f * p.Y) }).Paint(wood, Finish.Wood),
                    new(s * 7, 6.2f, -4.5f));
                stool.Add(kit.Box(1.2f, 5.6f, 7, 0.5f).Paint(wood, Finish.Wood), new(s * 7, 2.8f, 2.8f));
            }
            stool.Add(kit.Box(17, 1.3f, 8, 0.55f).Paint(tread, Finish.Gloss), new(0, 6.1f, 3))
                .Add(kit.Box(17, 1.3f, 8.4f, 0.55f).Paint(tread, Finish.Gloss), new(0, 13, -4.6f));
            stool.Add(kit.Box(13, 4, 0.9f, 0.3f).Paint(wood, Finish.Wood), new(0, 9.6f, -2));
            return stool.Add(kit.Plate(Outline.Heart, 1.5f, 0.4f).Paint(Palette.Coral, Finish.Gloss), new(0, 9.6f, -1.5f));
        }, it => it.SolidBox(new(17, 1.3f, 8), new(0, 6.1f, 3)).SolidBox(new(17, 13.6f, 8), new(0, 6.8f, -4.6f))
            .SolidBox(new(1.4f, 5.6f, 7), new(-7, 2.8f, 3)).SolidBox(new(1.4f, 5.6f, 7), new(7, 2.8f, 3)));
}
