using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A castle of cotton reels, mushrooms to hop up, a ribbon of a rainbow, and a dragon who was a sock.</summary>
static class FairyLand
{
    const float G = Landscape.Ground;
    const uint Heather = 0xa99ab6;

    static readonly Vector3 castle = new(28, G, -15), lake = new(-30, G, 8), dragon = new(38, G, 20);
    static readonly uint[] rainbow = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris];
    /// <summary>Each a hop higher than the one before.</summary>
    static readonly (Vector2 At, float Size, float High, uint Cap)[] mushrooms =
        [(new(-22, -16), 2.6f, 2.6f, Palette.Tomato), (new(-29, -20), 3.4f, 5, Palette.Petal), (new(-37, -17), 4, 8, Palette.Tomato),
            (new(-45, -22), 5, 11.4f, Palette.Marigold), (new(-48, 26), 3, 4, Palette.Petal), (new(-42, 30), 2, 2.4f, Palette.Tomato)
        ];
    static readonly (Vector2 At, float High, uint Roof)[] towers =
    [
        (new(-8, 7), 9, Palette.Raspberry), (new(8, 7), 9, Palette.Lagoon), (new(-8, -7), 12, Palette.Lagoon),
        (new(8, -7), 12, Palette.Raspberry), (new(0, -3), 16, Palette.Iris)
    ];
    static readonly (Vector2 At, float Size, uint Crown)[] trees =
        [(new(-50, -4), 2.4f, Palette.Petal), (new(-12, -25), 2, Palette.Mint), (new(-14, 22), 2.2f, Palette.Petal),
            (new(-24, 28), 1.8f, Palette.Iris), (new(-6, 12), 1.6f, Palette.Mint), (new(20, 8), 2.4f, Palette.Petal),
            (new(50, 4), 2.6f, Palette.Iris), (new(48, -28), 2, Palette.Mint), (new(22, 28), 2, Palette.Petal),
            (new(15, -31), 1.8f, Palette.Iris), (new(52, 30), 2.2f, Palette.Mint)
        ];
    /// <summary>Houses of those who clean the castle.</summary>
    static readonly (Vector2 At, float Turn, uint Cap)[] cottages =
    [
        (new(-4, -14), 20, Palette.Raspberry), (new(14, 16), -50, Palette.Lagoon), (new(-46, 4), 70, Palette.Raspberry)
    ];
    static readonly (Vector2 At, float High)[] crystals =
    [
        (new(10, -4), 4), (new(12.4f, -5), 6.4f), (new(13.6f, -2.6f), 3.4f), (new(-52, 12), 5), (new(-50.4f, 14.4f), 7.4f),
        (new(-53, 16), 3.6f)
    ];

    public static Template<Country> Land() => Country.Of("fairy land", Cloth, Shape, static (it, land, seen) =>
    {
        land.SolidBox(new(16, 6, 1.6f), castle + new Vector3(0, 3, -7))
            .SolidBox(new(1.6f, 6, 14), castle + new Vector3(-8, 3, 0))
            .SolidBox(new(1.6f, 6, 14), castle + new Vector3(8, 3, 0));
        foreach (int s in (int[])[-1, 1]) land.SolidBox(new(5, 6, 1.6f), castle + new Vector3(s * 5, 3, 7));
        foreach (var (at, high, roof) in towers)
            Country.Stand(land, seen, $"tower at {at.X} {at.Y}", castle + new Vector3(at.X, 0, at.Y), 0, $"tower {high} {roof:x}",
                    kit => Tower(kit, high, roof))
                .SolidBarrel(2.5f, high).SolidHull($"spire over {high}", kit => kit.Turned((0, high), (2.9f, high), (0, high + 6)));
        foreach (var (at, size, high, cap) in mushrooms)
            Country.Stand(land, seen, $"mushroom at {at.X} {at.Y}", new(at.X, G, at.Y), 0, $"mushroom {size} {high} {cap:x}",
                    kit => Mushroom(kit, size, high, cap))
                .SolidBarrel(size * 0.3f, high)
                .SolidHull($"cap {size} {high}", kit =>
                    kit.Lathe((0, high - 0.4f), (size, high - 0.2f), (size * 0.8f, high + size * 0.35f), (0, high + size * 0.55f)));
        foreach (var (at, size, crown) in trees)
            Country.Stand(land, seen, $"tree at {at.X} {at.Y}", new(at.X, G, at.Y), 0, $"fairy tree {size} {crown:x}",
                    kit => Tree(kit, size, crown))
                .SolidBarrel(0.4f, 3).SolidBall(size, new(0, 3 + size * 0.7f, 0));
        foreach (var (at, high) in crystals)
            land.Add($"crystal at {at.X} {at.Y}", new(at.X, G, at.Y))
                .SolidHull($"crystal {high}", kit => kit.Turned((0.9f, 0), (1.1f, high * 0.7f), (0, high)));
        foreach (var (at, turn, cap) in cottages)
            Country.Stand(land, seen, $"cottage at {at.X}", new(at.X, G, at.Y), turn, $"mushroom house {cap:x}", kit => Cottage(kit, cap))
                .SolidBarrel(2.4f, 4.4f)
                .SolidHull("cottage's cap", static kit => kit.Lathe((0, 4), (4.4f, 4.2f), (3.4f, 6.4f), (0, 8)));
        for (int i = 0; i < 12; i++)
        {
            var (from, to) = (Arch(i / 12f), Arch((i + 1) / 12f));
            land.Add($"rainbow {i + 1}", (from + to) / 2, new(0, 0, float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X))))
                .SolidBox(new(Vector3.Distance(from, to) + 0.2f, 0.7f, 5));
        }
        for (int i = 0; i < 8; i++) land.SolidBall(2.3f - i * 0.16f, Coil(i / 8f));
        land.SolidBall(2.6f, dragon + new Vector3(-1.4f, 2.2f, 4.6f));
        // It dreams of biscuits.
        seen.Add("dragon's breath", dragon + new Vector3(-4.4f, 2.6f, 6))
            .Add<Particles>(static it =>
                (it.Style, it.Start, it.PlaysAtOnce) = (
                    new(PerSecond: 1.2f, Life: 2.4f, Speed: 1.6f, Size: 0.9f, Gravity: -1.5f, Spread: 16)
                        { Shape = ParticleShape.Heart, Grows = 1.6f },
                    Color.Hex(Palette.Petal), true));
        it.Add(BrickHouse.Of(BrickHouse.Gingerbread), "gingerbread house", new(-16, G, -6), new Vector3(0, 30, 0));
    });

    static Vector3 Arch(float t)
    {
        var (sin, cos) = MathF.SinCos(t * MathF.PI);
        return lake + new Vector3(-15 * cos, 10 * sin - 0.2f, 0);
    }

    static Vector3 Coil(float t)
    {
        var (sin, cos) = MathF.SinCos(t * 5.2f + 1.8f);
        return dragon + new Vector3(cos * 5.4f, 1.5f, sin * 5.4f);
    }

    static Mesh Shape(MeshKit kit)
    {
        var land = new Mesh().Add(
            kit.Box(Landscape.Width, G, Landscape.Depth, 0.4f, (22, 1, 14))
                .Paint(
                    static p => Color.Mix(Color.Hex(Heather), Color.Hex(Palette.Petal),
                        0.22f + 0.22f * MathF.Sin(p.X * 0.16f) * MathF.Cos(p.Z * 0.2f)),
                    Finish.Rug),
            new(0, G / 2, 0));
        // A brook of silk comes out of the lake; a path of buttons leads to the castle.
        foreach (int s in (int[])[0, 1])
        {
            land.Add(
                kit.Turned((0, 0), (12 - s * 0.9f, 0), (12 - s * 0.9f, 0.05f), (0, 0.06f)).Stretch(1, 1, 0.72f)
                    .Paint(s == 0 ? Palette.Cream : 0x7fd0dc, s == 0 ? Finish.Cloth : Finish.Gloss),
                lake + new Vector3(0, 0.05f * s, 0));
            land.Add(
                kit.Sweep(s == 0 ? 2.2f : 1.6f, new(-30, 0, 14), new(-34, 0, 22), new(-30, 0, 28), new(-32, 0, 34.6f))
                    .Stretch(1, s == 0 ? 0.03f : 0.06f, 1)
                    .Paint(s == 0 ? Palette.Cream : 0x7fd0dc, s == 0 ? Finish.Cloth : Finish.Gloss),
                new(0, G + 0.04f * (s + 1), 0));
        }
        for (int i = 0; i < 13; i++)
        {
            float t = i / 12f;
            land.Add(kit.Turned((1.3f, 0), (1.3f, 0.14f), (0.95f, 0.22f), (0, 0.12f)).Paint(rainbow[i % 5], Finish.Gloss),
                new(4 + 24 * t + 2 * MathF.Sin(t * 7), G, 24 - 30 * t));
        }
        AddCastle(kit, land);
        foreach (var (at, high) in crystals)
            land.Add(
                kit.Finer(0.4f).Turned((0.9f, 0), (1.1f, high * 0.7f), (0, high))
                    .Glow(static p => Color.Mix(Color.Hex(Palette.Iris), Color.Hex(Palette.Mint), p.Y / 7), 0.9f),
                new(at.X, G, at.Y), new(high * 2, high * 40, 0));
        for (int i = 0; i < rainbow.Length; i++)
        {
            var band = new Vector3[13];
            for (int n = 0; n < band.Length; n++) band[n] = Arch(n / 12f) + new Vector3(0, 0, i - 2);
            land.Add(kit.Sweep(0.5f, band).Paint(rainbow[i], Finish.Thread));
        }
        AddDragon(kit, land);
        // Flowers that are pins, with stars on them, and heather.
        var chance = new Random(7);
        for (int i = 0; i < 190; i++)
        {
            Vector3 at = new(chance.NextSingle() * 100 - 50, G, chance.NextSingle() * 62 - 31),
                top = at + new Vector3(0, 0.8f + 0.6f * chance.NextSingle(), 0);
            if (MathF.Abs(at.X - 4) < 10 && at.Z > 20 || MathF.Abs(at.X + 32) < 5 && at.Z > 14
                || Vector2.Distance(new(at.X, at.Z), new(lake.X, lake.Z)) < 14
                || Vector2.Distance(new(at.X, at.Z), new(castle.X, castle.Z)) < 13)
                continue;
            if (i % 2 == 0)
                land.Add(
                    kit.Finer(0.4f).Ball(0.5f + i % 5 * 0.16f).Stretch(1.2f, 0.8f, 1)
                        .Paint(i % 3 == 0 ? Palette.Petal : i % 3 == 1 ? Palette.Sage : Palette.Dusk, Finish.Rug),
                    at + new Vector3(0, 0.2f, 0));
            else
                land.Add(kit.Finer(0.4f).Rod(0.05f, at, top).Paint(Palette.Pewter, Finish.Metal))
                    .Add(kit.Finer(0.5f).Plate(Outline.Star, 0.5f, 0.14f).Paint(rainbow[i % 5], Finish.Gloss), top, new(-60, i * 40, 0));
        }
        return land;
    }

    static void AddCastle(MeshKit kit, Mesh land)
    {
        land.Add(kit.Turned((0, 0), (13, 0), (13, 0.12f), (0, 0.14f)).Paint(Palette.Cream, Finish.Cloth), castle);
        (Vector3 At, Vector3 Size)[] walls =
        [
            (new(0, 3, -7), new(16, 6, 1.4f)), (new(-8, 3, 0), new(1.4f, 6, 14)), (new(8, 3, 0), new(1.4f, 6, 14)),
            (new(-5, 3, 7), new(5, 6, 1.4f)), (new(5, 3, 7), new(5, 6, 1.4f))
        ];
        foreach (var (at, size) in walls)
        {
            land.Add(kit.Box(size.X, size.Y, size.Z, 0.2f).Paint(Palette.Apricot, Finish.Cloth), castle + at);
            float length = MathF.Max(size.X, size.Z);
            for (float along = 1 - length / 2; along < length / 2; along += 2)
                land.Add(kit.Box(1.2f, 1, 1.5f, 0.15f).Paint(Palette.Cream, Finish.Cloth),
                    castle + at + new Vector3(size.X > size.Z ? along : 0, 3.4f, size.X > size.Z ? 0 : along),
                    new(0, size.X > size.Z ? 0 : 90, 0));
        }
        foreach (int s in (int[])[-1, 1])
            land.Add(kit.Box(2.4f, 4.6f, 0.4f, 0.15f).Paint(Palette.Chestnut, Finish.Wood),
                castle + new Vector3(s * 3, 2.3f, 8.4f), new(0, s * 62, 0));
    }

    static Mesh Tower(MeshKit kit, float high, uint roof)
    {
        var tower = new Mesh().Add(kit.Turned((2.1f, 0.6f), (2.1f, high - 0.5f))
            .Paint(roof == Palette.Iris ? Palette.Marigold : Palette.Petal, Finish.Thread));
        foreach (float y in (float[])[0, high - 0.8f])
            tower.Add(kit.Turned((0, y), (2.6f, y), (2.6f, y + 0.8f), (0, y + 0.8f)).Paint(Palette.Birch, Finish.Wood));
        for (int i = 0; i < 3; i++)
            tower.Add(kit.Box(0.9f, 1.5f, 0.3f, 0.1f).Glow(0xffd488, 1.1f),
                Vector3.Transform(new(0, high - 3, 2.1f), Turn.Angles(0, i * 60 - 60, 0)),
                new(0, i * 60 - 60, 0));
        tower.Add(ModelHouses.Spire(kit, 2.9f, 6, roof), new(0, high, 0))
            .Add(kit.Finer(0.6f).Rod(0.07f, new(0, high + 5, 0), new(0, high + 8.4f, 0)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Box(1.8f, 1, 0.1f, 0).Paint(Palette.Marigold, Finish.Cloth), new(0.9f, high + 7.8f, 0));
        return tower;
    }

    static Mesh Tree(MeshKit kit, float size, uint crown) => new Mesh()
        .Add(kit.Finer(0.6f).Sweep(0.34f, new(0, -0.2f, 0), new(0.2f, 1.6f, 0), new(0, 3.2f, 0)).Paint(Palette.Cream, Finish.Wood))
        .Add(kit.Finer(0.8f).Ball(size).Paint(crown, Finish.Cloth), new(0, 3 + size * 0.7f, 0))
        .Add(kit.Finer(0.6f).Ball(size * 0.6f).Paint(crown, Finish.Cloth), new(size * 0.7f, 3 + size * 0.3f, size * 0.4f));

    static Mesh Cottage(MeshKit kit, uint cap) => new Mesh()
        .Add(kit.Lathe((2.8f, 0), (2.3f, 2), (2.2f, 4.4f)).Paint(Palette.Cream, Finish.Cloth))
        .Add(ModelHouses.Door(kit, cap), new(0, 0, 2.4f))
        .Add(Mushroom(kit, 4.4f, 4.4f, cap));

    static Mesh Mushroom(MeshKit kit, float size, float high, uint cap)
    {
        var mushroom = new Mesh()
            .Add(kit.Lathe((size * 0.42f, 0), (size * 0.26f, high * 0.4f), (size * 0.3f, high)).Paint(Palette.Cream, Finish.Cloth))
            .Add(kit.Lathe((0, high - 0.4f), (size * 0.9f, high - 0.5f), (size, high - 0.2f), (size * 0.8f, high + size * 0.35f),
                    (0, high + size * 0.55f))
                .Paint(cap, Finish.Cloth));
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.05f);
            mushroom.Add(kit.Finer(0.6f).Turned((0.6f, 0), (0.6f, 0.12f), (0.4f, 0.2f), (0, 0.1f)).Paint(Palette.Thread, Finish.Gloss),
                new(sin * size * 0.62f, high + size * 0.4f, cos * size * 0.62f),
                new(cos * 34, 0, sin * -34), size * 0.3f);
        }
        return mushroom;
    }

    static void AddDragon(MeshKit kit, Mesh land)
    {
        var body = new Vector3[17];
        for (int i = 0; i < body.Length; i++) body[i] = Coil(i / 16f) + new Vector3(0, 0.3f, 0);
        land.Add(kit.Sweep(static t => 2.3f - 1.9f * t * t, body)
            .PaintFaces(static p => (int)((MathF.Atan2(p.Z - dragon.Z, p.X - dragon.X) + 4) * 5) % 3 == 0 ? Palette.Mint : Palette.Leaf,
                Finish.Cloth));
        for (int i = 0; i < 14; i++)
            land.Add(kit.Finer(0.6f).Turned((0.6f, 0), (0, 1.5f)).Paint(Palette.Marigold, Finish.Cloth),
                Coil(i / 16f) + new Vector3(0, 2.3f - i * i * 0.009f, 0),
                default, 1 - i * 0.05f);
        var head = new Mesh()
            .Add(kit.Ball(2.5f).Stretch(1, 0.86f, 1.2f).Paint(Palette.Leaf, Finish.Cloth))
            .Add(kit.Ball(1.7f).Stretch(1.1f, 0.7f, 1).Paint(Palette.Mint, Finish.Cloth), new(0, -0.4f, 2.6f));
        foreach (int s in (int[])[-1, 1])
        {
            head.Add(kit.Sweep(0.14f, new(s * 0.6f, 0.9f, 2.2f), new(s * 1.1f, 0.6f, 2.4f), new(s * 1.6f, 0.9f, 1.9f)).Paint(Palette.Plum))
                .Add(kit.Ball(0.22f).Paint(Palette.Plum), new(s * 0.6f, 0.1f, 4.1f));
            head.Add(kit.Turned((0.5f, 0), (0, 1.8f)).Paint(Palette.Cream), new(s * 1.2f, 1.7f, -0.6f), new(-20, 0, s * -24));
        }
        land.Add(head, dragon + new Vector3(-1.4f, 2.2f, 4.6f), new(0, -60, 0));
    }
}
