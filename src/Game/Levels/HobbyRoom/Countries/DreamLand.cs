using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// Where the other countries sleep: a bed with hills of pillows, a moon to climb, and all the sheep that were ever counted.
/// </summary>
static class DreamLand
{
    const float G = Landscape.Ground;

    static readonly uint[] patches = [Palette.Denim, Palette.Dusk, Palette.Iris, 0x7c94c4, Palette.Lagoon, 0x6a6fa8, Palette.Petal];
    static readonly Vector3 moon = new(28, G, -14), nightcap = new(41, G, -27);
    static readonly (Vector3 At, Vector3 Size, float Turn, uint Cloth)[] pillows =
        [(new(-36, G, -20), new(30, 8, 18), 8, Palette.Thread),
            (new(-30, G + 6.6f, -23), new(22, 7, 14), -10, Palette.Petal),
            (new(44, G, 20), new(18, 7, 24), 4, Palette.Cream),
            (new(-46, G, 22), new(14, 5, 16), -16, Palette.Mint)
        ];
    static readonly (Vector2 At, float Turn)[] sheep =
    [
        (new(-14, 8), 30), (new(-20, 13), 70), (new(-26, 7), -20), (new(-16, 18), 120), (new(-28, 16), 200), (new(12, 8), -40),
        (new(20, 12), 10), (new(8, -4), 90), (new(-8, -14), 160)
    ];
    static readonly (Vector2 At, float High)[] stars =
    [
        (new(10, -12), 14), (new(16, -22), 20), (new(44, -10), 18), (new(52, -18), 12), (new(-8, -24), 17), (new(-52, -2), 12),
        (new(24, 26), 10), (new(-30, 30), 13), (new(52, 4), 9)
    ];

    public static Template<Country> Land() => Country.Of("dream land", Cloth, Shape, static (it, land, seen) =>
    {
        for (int i = 0; i < pillows.Length; i++)
        {
            var (at, size, turn, cloth) = pillows[i];
            Country.Stand(land, seen, $"pillow {i + 1}", at, turn, $"pillow {size}", kit => Pillow(kit, size, cloth))
                .SolidHull($"solid pillow {size}", kit => Puffed(kit, size));
        }
        for (int i = 0; i < 12; i++) land.SolidRod(Crescent(i / 12f), Crescent((i + 1) / 12f), Thickness((i + 0.5f) / 12f) * 0.9f);
        foreach (var (at, turn) in sheep)
            Country.Stand(land, seen, $"sheep at {at.X}", new(at.X, G, at.Y), turn, "counted sheep", Sheep)
                .SolidBall(1.9f, new(0, 1.6f, 0));
        foreach (var (at, high) in stars)
            land.SolidRod(new(at.X, G, at.Y), new(at.X, G + high, at.Y), 0.2f).SolidBall(1.5f, new(at.X, G + high + 1.2f, at.Y));
        // The edge of the blanket, rolled up.
        land.SolidRod(new(-54, G + 1, 33), new(-8, G + 1, 33), 2).SolidRod(new(16, G + 1, 33), new(54, G + 1, 33), 2);
        Country.Stand(land, seen, "nightcap", nightcap, 0, "giant's nightcap", Nightcap)
            .SolidHull("nightcap", static kit => kit.Lathe((0, 0), (6, 0), (4.4f, 5), (1.6f, 10), (0, 11)));
        seen.Add("snores", new(-30, G + 15, -22))
            .Add<Particles>(static it =>
                (it.Style, it.Start, it.PlaysAtOnce) = (
                    new(PerSecond: 3, Life: 6, Speed: 2, Size: 0.8f, Gravity: -0.6f, Spread: 60)
                        { Shape = ParticleShape.Star, Glows = true, Radius = 30 },
                    Color.Hex(Palette.Marigold), true));
        seen.Add("night light", new(20, G + 14, -10))
            .Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffdc9a), 1.6f, 46));
    });

    static Vector3 Crescent(float t)
    {
        var (sin, cos) = MathF.SinCos((t * 250 + 55) / 180 * MathF.PI);
        return moon + new Vector3(cos * 11, 13.4f + sin * 11, 0);
    }

    static float Thickness(float t) => 0.4f + 3 * MathF.Sin(t * MathF.PI);

    static Mesh Puffed(MeshKit kit, Vector3 size) => new Mesh().Add(kit.Box(size.X, size.Y, size.Z, 0.6f, (8, 4, 8)).Bend(p =>
    {
        float x = p.X / size.X * 2, z = p.Z / size.Z * 2, puff = (1 - x * x * 0.8f) * (1 - z * z * 0.8f);
        return new Vector3(p.X * (1 - 0.1f * z * z), p.Y * (0.24f + 0.76f * puff), p.Z * (1 - 0.1f * x * x));
    }), new(0, size.Y / 2, 0));

    static Mesh Shape(MeshKit kit)
    {
        var land = new Mesh().Add(kit.Box(Landscape.Width, G - 0.5f, Landscape.Depth, 0.4f).Paint(Palette.Thread, Finish.Cloth),
            new(0, (G - 0.5f) / 2, 0));
        for (int i = 0; i < 77; i++)
        {
            Vector3 at = new(i % 11 * 10 - 50, G - 0.28f, i / 11 * 10 - 30);
            uint cloth = patches[(i % 11 * 3 + i / 11 * 2) % patches.Length];
            // Washed often.
            land.Add(
                kit.Box(9.9f, 0.56f, 9.9f, 0.25f).Paint(_ => Color.Mix(Color.Hex(cloth), Color.Hex(Palette.Cream), 0.24f), Finish.Cloth),
                at);
            if (i % 4 == 1)
                land.Add(kit.Finer(0.7f).Plate(i % 8 == 1 ? Outline.Star : Outline.Heart, 2.4f, 0.08f).Paint(Palette.Cream, Finish.Cloth),
                    at + new Vector3(0, 0.3f, 0), new(-90, i * 30, 0));
            for (int n = 0; n < 4; n++)
                land.Add(kit.Finer(0.4f).Rod(0.1f, at + new Vector3(n * 2.4f - 4.2f, 0.28f, 4.9f),
                        at + new Vector3(n * 2.4f - 3, 0.28f, 4.9f))
                    .Paint(Palette.Cream, Finish.Thread));
        }
        var curve = new Vector3[25];
        for (int i = 0; i < curve.Length; i++) curve[i] = Crescent(i / 24f);
        land.Add(kit.Finer(1.4f).Sweep(Thickness, curve)
            .Glow(static p => Color.Mix(Color.Hex(0xffd98a), Color.Hex(0xfff0c8), p.Y / 28), 0.92f));
        foreach (int s in (int[])[-1, 1])
            land.Add(kit.Sweep(0.16f, moon + new Vector3(-8.6f, 16, s * 3.1f), moon + new Vector3(-7.8f, 15.3f, s * 3.1f),
                    moon + new Vector3(-7, 16, s * 3))
                .Paint(Palette.Chestnut));

        for (int i = 0; i < stars.Length; i++)
        {
            var (at, high) = stars[i];
            land.Add(kit.Finer(0.6f).Rod(0.14f, new(at.X, G - 0.2f, at.Y), new(at.X, G + high, at.Y)).Paint(Palette.Pewter, Finish.Metal))
                .Add(kit.Plate(Outline.Star, 1.8f, 0.7f).Glow(i % 2 == 0 ? Palette.Marigold : 0xfff0c8, 1.1f),
                    new(at.X, G + high + 1.2f, at.Y), new(0, i * 50, 10));
        }
        for (int part = 0; part < 2; part++)
        {
            var (from, to) = part == 0 ? (-54f, -8f) : (16f, 54f);
            for (float x = from; x < to; x += 4)
                land.Add(kit.Rod(2, new(x, G + 1, 33), new(MathF.Min(to, x + 4), G + 1, 33))
                    .Paint((int)(x / 4) % 2 == 0 ? Palette.Raspberry : Palette.Petal, Finish.Cloth));
        }
        // Slippers, left where one jumps in.
        foreach (int s in (int[])[0, 1])
            land.Add(kit.Box(3, 0.5f, 7, 0.25f).Paint(Palette.Cream, Finish.Cloth), new(-12 + s * 4, G + 0.25f, 25), new(0, s * 12, 0))
                .Add(kit.Ball(1.7f).Stretch(0.95f, 0.8f, 1.2f).Paint(Palette.Tomato, Finish.Cloth),
                    new(-12 + s * 4, G + 0.7f, 23.4f), new(0, s * 12, 0));
        return land;
    }

    /// <summary>A tassel at each corner.</summary>
    static Mesh Pillow(MeshKit kit, Vector3 size, uint cloth)
    {
        var pillow = Puffed(kit, size).Paint(cloth, Finish.Cloth);
        for (int i = 0; i < 4; i++)
            pillow.Add(kit.Finer(0.7f).Ball(0.9f).Paint(Palette.Marigold, Finish.Cloth),
                new((i % 2 * 2 - 1) * size.X * 0.45f, size.Y / 2, (i / 2 * 2 - 1) * size.Z * 0.45f));
        return pillow;
    }

    static Mesh Nightcap(MeshKit kit)
    {
        var cap = new Mesh();
        for (int i = 0; i < 6; i++)
            cap.Add(kit.Turned((6 - i * 0.95f, i * 1.7f), (5.6f - i * 0.95f, (i + 1) * 1.7f))
                .Paint(i % 2 == 0 ? Palette.Lagoon : Palette.Thread, Finish.Cloth));
        return cap.Bend(static p => p with { X = p.X + 0.03f * p.Y * p.Y })
            .Add(kit.Ball(1.6f).Fur(Palette.Thread, 0.3f), new(3.8f, 11, 0))
            .Add(kit.Sweep(1, Around(6.2f)).Paint(Palette.Thread, Finish.Cloth), new(0, 0.7f, 0));
    }

    static Vector3[] Around(float radius)
    {
        var ring = new Vector3[21];
        for (int i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 20);
            ring[i] = new(sin * radius, 0, cos * radius);
        }
        return ring;
    }

    /// <summary>Asleep, standing.</summary>
    static Mesh Sheep(MeshKit kit)
    {
        var sheep = new Mesh().Add(kit.Finer(0.8f).Ball(1.6f).Stretch(0.9f, 0.85f, 1.15f).Paint(Palette.Thread, Finish.Cloth),
            new(0, 1.9f, 0));
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            sheep.Add(kit.Finer(0.6f).Ball(0.7f).Paint(Palette.Thread, Finish.Cloth), new(sin * 1.1f, 2.1f + i % 3 * 0.4f, cos * 1.3f));
        }
        sheep.Add(kit.Finer(0.7f).Ball(0.75f).Stretch(0.85f, 1, 0.9f).Paint(Palette.Plum), new(0, 2.2f, 1.9f));
        foreach (int s in (int[])[-1, 1])
        {
            sheep.Add(kit.Finer(0.5f).Ball(0.3f).Stretch(1.6f, 0.5f, 1).Paint(Palette.Plum), new(s * 0.8f, 2.5f, 1.8f))
                .Add(kit.Finer(0.5f).Sweep(0.05f, new(s * 0.16f, 2.34f, 2.55f), new(s * 0.3f, 2.24f, 2.55f), new(s * 0.44f, 2.34f, 2.48f))
                    .Paint(Palette.Cream));
            foreach (float z in (float[])[-0.9f, 0.9f])
                sheep.Add(kit.Finer(0.5f).Rod(0.22f, new(s * 0.7f, 0, z), new(s * 0.7f, 1.2f, z)).Paint(Palette.Plum));
        }
        return sheep;
    }
}
