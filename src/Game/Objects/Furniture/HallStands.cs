using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What stands and hangs where people come in.</summary>
public static class HallStands
{
    /// <summary>A board with fat wooden pegs; hang coats from <see cref="Peg"/>. The origin is its middle, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Pegs(float length = 90, int pegs = 4, uint wood = Palette.Honey) =>
        Prop.Standing($"pegs {length} {pegs} {wood:x6}", Wood, kit =>
        {
            var rail = new Mesh().Add(kit.Box(length, 7, 1.6f, 0.6f).Paint(wood, Finish.Wood), new(0, 0, 0.8f));
            for (int i = 0; i < pegs; i++)
            {
                var at = Peg(i, length, pegs) with { Z = 0 };
                rail.Add(
                        kit.Sweep(t => 1 - 0.2f * MathF.Sin(t * MathF.PI), new(0, -0.4f, 1), new(0, 0, 4), new(0, 1.1f, 7.4f))
                            .Paint(Palette.Birch, Finish.Wood),
                        at)
                    .Add(kit.Ball(1.7f).Paint(Palette.Coral, Finish.Gloss), at + new Vector3(0, 1.3f, 7.8f));
            }
            return rail;
        }, it =>
        {
            it.SolidBox(new(length, 7, 1.6f), new(0, 0, 0.8f));
            for (int i = 0; i < pegs; i++)
                it.SolidRod(Peg(i, length, pegs) with { Z = 1.4f }, Peg(i, length, pegs) + new Vector3(0, 1.2f, 2.4f), 1)
                    .SolidBall(1.6f, Peg(i, length, pegs) + new Vector3(0, 1.3f, 2.6f));
        });

    /// <summary>Where a peg carries.</summary>
    public static Vector3 Peg(int index, float length, int pegs) => new((index + 0.5f - pegs / 2f) * length / pegs, 0, 5.2f);

    /// <summary>To sit on while one hunts for the other boot. There is room below it.</summary>
    public static Template<EnvironmentMaterial> BootBench(float length = 56, float height = 17, float depth = 17,
        uint wood = Palette.Honey, uint pad = Palette.Sage) =>
            Prop.Standing($"boot bench {length} {height} {depth} {wood:x6} {pad:x6}", Wood, kit =>
        {
            var bench = new Mesh()
                .Add(kit.Box(length, 1.6f, depth, 0.6f).Paint(wood, Finish.Wood), new(0, height - 2.4f, 0))
                .Add(
                    kit.Box(length - 3, 2.4f, depth - 2, 1.1f, (8, 1, 3))
                        .Bend(p => p with { Y = p.Y - 0.35f * MathF.Cos(p.X * 0.62f) }).Paint(pad, Finish.Cloth),
                    new(0, height - 0.6f, 0));
            foreach (int s in (int[])[-1, 1])
            {
                bench.Add(
                    kit.Box(2, height - 3, depth - 2, 0.6f, (1, 4, 1))
                        .Bend(p => p with { Z = p.Z * (1.06f - 0.016f * p.Y) }).Paint(wood, Finish.Wood),
                    new(s * (length / 2 - 4), (height - 3) / 2, 0));
                bench.Add(kit.Plate(Outline.Heart, 2, 0.5f).Paint(Palette.Coral, Finish.Gloss),
                    new(s * (length / 2 - 2.9f), height * 0.5f, 0), new(0, 90, 0));
            }
            return bench.Add(kit.Rod(0.8f, new(4 - length / 2, 4.6f, 0), new(length / 2 - 4, 4.6f, 0)).Paint(wood, Finish.Wood));
        }, it =>
        {
            it.SolidBox(new(length, 1.6f, depth), new(0, height - 2.4f, 0))
                .SolidBox(new(length - 3, 1.8f, depth - 2), new(0, height - 0.8f, 0))
                .SolidRod(new(4 - length / 2, 4.6f, 0), new(length / 2 - 4, 4.6f, 0), 0.8f);
            foreach (int s in (int[])[-1, 1]) it.SolidBox(new(2, height - 3, depth - 1), new(s * (length / 2 - 4), (height - 3) / 2, 0));
        });

    /// <summary>A tall jar with three umbrellas and one walking stick in it.</summary>
    public static Template<EnvironmentMaterial> UmbrellaStand(uint color = Palette.Cream, uint band = Palette.Sage) =>
        Prop.Standing($"umbrella stand {color:x6} {band:x6}", Ceramic, kit =>
        {
            var stand = new Mesh().Add(kit.Lathe((0, 0), (6.4f, 0), (7, 1), (6.2f, 8), (7.2f, 19), (7.8f, 21), (7.2f, 21.4f), (6.4f, 19),
                    (5.6f, 8))
                .Paint(color, Finish.Gloss));
            foreach (float y in (float[])[3.4f, 16.4f])
                stand.Add(kit.Turned((6.3f, y), (7.2f, y + 0.2f), (7.3f, y + 1.7f), (6.4f, y + 1.9f)).Paint(band, Finish.Gloss));
            for (int i = 0; i < 7; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
                stand.Add(
                    kit.Plate(i % 2 == 0 ? Outline.Flower : Outline.Heart, 1.5f, 0.4f)
                        .Paint(i % 2 == 0 ? Palette.Mustard : Palette.Coral, Finish.Gloss),
                    new(sin * 6.4f, 10.4f, cos * 6.4f), new(0, i * 360f / 7, 0));
            }
            stand
                .Add(Umbrellas.Rolled(kit, Palette.Tomato, Palette.Cream), new(2.4f, 1, 1.6f), new(4, 30, -7))
                .Add(Umbrellas.Rolled(kit, Palette.Denim, Palette.Mustard), new(-2.6f, 1, 0.6f), new(5, 200, 9))
                .Add(Umbrellas.Rolled(kit, Palette.Mustard, Palette.Chestnut), new(0.4f, 1, -2.6f), new(-7, 110, 2), 0.86f);
            return stand;
        }, it => 
        {
            it.SolidBarrel(7.6f, 21.4f);
            it.Add("red umbrella", new(2.4f, 1, 1.6f), new(4, 30, -7)).SolidRod(new(0, 18, 0), new(0, 39, 0), 2.4f);
            it.Add("blue umbrella", new(-2.6f, 1, 0.6f), new(5, 200, 9)).SolidRod(new(0, 18, 0), new(0, 39, 0), 2.4f);
            it.Add("yellow umbrella", new(0.4f, 1, -2.6f), new(-7, 110, 2)).SolidRod(new(0, 18, 0), new(0, 33, 0), 2.2f);
        });

    /// <summary>Round, in a wreath of brass leaves. The origin is its middle, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Mirror(float radius = 13, uint metal = Palette.Brass) =>
        Prop.Standing($"hall mirror {radius} {metal:x6}", Glass, kit =>
        {
            var mirror = new Mesh().Add(kit.Plate(Outline.Circle, radius, 0.8f).Paint(0xd5e8ea, Finish.Metal), new(0, 0, 0.6f));
            int leaves = (int)(radius * 2.2f);
            var ring = new Vector3[17];
            for (int i = 0; i < ring.Length; i++)
                ring[i] = new(MathF.Sin(i * MathF.Tau / 16) * radius, MathF.Cos(i * MathF.Tau / 16) * radius, 0.9f);
            mirror.Add(kit.Sweep(0.9f, ring).Paint(metal, Finish.Metal));
            for (int i = 0; i < leaves; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / leaves);
                mirror.Add(kit.Finer(0.7f).Ball(1).Stretch(0.8f, 2.2f, 0.4f).Paint(i % 5 == 0 ? Palette.Sage : metal, Finish.Metal),
                    new(sin * (radius + 1.4f), cos * (radius + 1.4f), 0.9f),
                    new(0, 0, -i * 360f / leaves + (i % 2 == 0 ? 38 : -38)));
            }
            return mirror;
        }, it => it.SolidHull($"hall mirror {radius}", kit =>
            kit.Plate(Outline.Circle, radius + 1.4f, 1.8f).Bend(static p => p + new Vector3(0, 0, 0.9f))));

    /// <summary>Bristles with a picture. Whoever wipes eight feet needs a while.</summary>
    public static Template<EnvironmentMaterial> DoorMat(float width = 44, float depth = 24) =>
        Prop.Standing($"door mat {width} {depth}", Cloth, kit =>
        {
            var mat = new Mesh()
                .Add(kit.Box(width, 0.9f, depth, 0.4f).Paint(Palette.Honey, Finish.Rug), new(0, 0.45f, 0))
                .Add(kit.Box(width - 3, 0.12f, depth - 3, 0).Paint(Palette.Chestnut, Finish.Rug), new(0, 0.9f, 0))
                .Add(kit.Box(width - 4.4f, 0.12f, depth - 4.4f, 0).Paint(Palette.Honey, Finish.Rug), new(0, 0.95f, 0));
            mat.Add(kit.Plate(Outline.Heart, 4.4f, 0.12f).Paint(Palette.Tomato, Finish.Rug), new(0, 1, 0), new(-90, 180, 0));
            for (int i = 0; i < 8; i++)      // two rows of four
                mat.Add(kit.Plate(Outline.Circle, 1, 0.12f).Stretch(1, 1.5f, 1).Paint(Palette.Chestnut, Finish.Rug),
                    new((i % 2 == 0 ? -1 : 1) * (9 + i / 2 % 2 * 6), 1, i / 4 * 7 - 3.5f),
                    new(-90, 0, 0));
            return mat;
        }, it => it.SolidSheet(width, 1, depth));
}
