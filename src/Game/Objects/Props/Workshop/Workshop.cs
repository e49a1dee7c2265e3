using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Half finished, and proud of it.</summary>
public static class Workshop
{
    /// <summary>A biscuit tin lid, four strings and two reels: it carries whoever steps on it up to a table.</summary>
    public static Template<EnvironmentMaterial> StringLift(float height = 36) => new($"string lift {height}", it =>
    {
        float top = height + 22;
        it.Layer = GameLayers.Ground;
        it.Look($"string lift {height}", kit =>
        {
            var gallows = new Mesh()
                .Add(kit.Box(20, 1.2f, 14, 0.4f).Paint(Palette.Honey, Finish.Wood), new(0, 0.6f, 0))
                .Add(kit.Box(20, 2, 2, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, top, 0));
            foreach (int s in (int[])[-1, 1])
                gallows
                    .Add(kit.Box(1.8f, top, 1.8f, 0.5f).Paint(Palette.Honey, Finish.Wood), new(s * 9, top / 2, 0))
                    .Add(
                        new Mesh().Add(kit.Turned((0, -1), (2.2f, -1), (1.4f, -0.4f), (1.4f, 0.4f), (2.2f, 1), (0, 1))
                            .Paint(s < 0 ? Palette.Tomato : Palette.Lagoon, Finish.Gloss)),
                        new(s * 4.4f, top, 1.6f), new(90, 0, 0));
            return gallows;
        }).MadeOf(Wood).SolidBlock(20, 1.2f, 14).SolidBox(new(20, 2, 2), new(0, top, 0));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(1.8f, top, 1.8f), new(s * 9, top / 2, 0));
        var lid = it.Add("lift", new(0, 1.5f, 0));
        lid.Layer = GameLayers.Ground;
        lid.Look("lift lid", static kit => new Mesh()
                .Add(kit.Turned((0, 0), (6.4f, 0), (6.6f, 1.1f), (6.2f, 1.1f), (6.1f, 0.5f), (0, 0.5f)).Paint(Palette.Coral, Finish.Metal))
                .Add(kit.Plate(Outline.Heart, 2.4f, 0.1f).Paint(Palette.Cream), new(0, 0.56f, 0), new(-90, 0, 0)))
            .MadeOf(Metal).SolidBarrel(6.4f, 0.6f);
        lid.Add<RigidBody>(static body => body.IsKinematic = true);
        lid.Add<Lift>(lift => (lift.way, lift.seconds, lift.rest) = (new(0, height - 1.2f, 0), 7, 4));
        foreach (int s in (int[])[-1, 1])
            foreach (int t in (int[])[-1, 1])
                Cord.Tie(it, lid.Transform, new(s * 4.4f, 0.8f, t * 4), it.Transform, new(s * 4.4f, top, 0.4f), Palette.Thread, 0.16f);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A ship that will sail as soon as it has its last plank.</summary>
    public static Template<RigidBody> ModelShip(uint sail = Palette.Thread) => Prop.Loose($"model ship {sail:x6}", 3, Wood, kit =>
    {
        var ship = new Mesh()
            .Add(
                kit.Box(22, 6, 7, 0.8f, (10, 3, 2))
                    .Bend(static p => new Vector3(p.X * (1 + 0.03f * p.Y), p.Y + 0.012f * p.X * p.X,
                        p.Z * (1 - 0.0065f * p.X * p.X) * (0.85f + 0.06f * p.Y)))
                    .Paint(Palette.Chestnut, Finish.Wood),
                new(0, 4.4f, 0))
            .Add(kit.Box(14, 1.4f, 8, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, 0.7f, 0));
        foreach (float x in (float[])[-4, 4])
            ship.Add(kit.Turned((0.4f, 6), (0.25f, 24), (0, 24)).Paint(Palette.Birch, Finish.Wood), new(x, 0, 0))
                .Add(
                    kit.Box(0.3f, 9, 9, 0, (1, 4, 4))
                        .Bend(static p => p with { X = p.X + 1.6f * MathF.Cos(p.Y * 0.3f) * MathF.Cos(p.Z * 0.3f) })
                        .Paint(x < 0 ? sail : Palette.Coral, Finish.Cloth),
                    new(x + 0.4f, 16, 0));
        return ship.Add(kit.Rod(0.3f, new(10, 8, 0), new(16, 11, 0)).Paint(Palette.Birch, Finish.Wood));
    }, it => 
    {
        it.SolidBlock(14, 1.6f, 8).SolidBox(new(22, 6, 6), new(0, 4.8f, 0));
        foreach (int s in (int[])[-1, 1])
            it.SolidRod(new(s * 4, 8, 0), new(s * 4, 23, 0), 0.5f)
                .SolidBox(new(1.6f, 9, 9), new(s * 4 + 1.2f, 16, 0))
                .SolidBox(new(2.4f, 3, 5), new(s * 11.4f, 7.4f, 0));
    });

    /// <summary>It hangs from a thread and dreams of landing. The origin is where it hangs.</summary>
    public static Template<EnvironmentMaterial> ModelPlane(float length = 22, uint color = Palette.Tomato) =>
        new($"model plane {length} {color:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look("plane hook", static kit =>
                    new Mesh().Add(kit.Turned((0, -0.8f), (1, -0.8f), (1.2f, 0)).Paint(Palette.Brass, Finish.Metal)))
                .MadeOf(Metal).SolidBox(new(2, 0.6f, 2), new(0, -0.3f, 0));
            var plane = it.Add("plane", new(0, -0.9f, 0));
            plane.Look($"model plane {length} {color:x6}", kit =>
            {
                var craft = new Mesh()
                    .Add(kit.Rod(0.1f, default, new(0, -length + 3, 0)).Paint(Palette.Thread, Finish.Thread))
                    .Add(kit.Sweep(t => 2.6f - 1.7f * t, new(0, -length, 8), new(0, -length, 0), new(0, -length + 1, -12))
                        .Paint(color, Finish.Gloss));
                foreach (float y in (float[])[-1.6f, 3.4f])
                    craft.Add(kit.Box(30, 0.7f, 6, 0.3f).Paint(Palette.Cream, Finish.Cloth), new(0, -length + y, 3.4f));
                foreach (int s in (int[])[-1, 1])
                    craft
                        .Add(kit.Rod(0.3f, new(s * 10, -length - 1.6f, 4), new(s * 10, -length + 3.4f, 4))
                            .Paint(Palette.Honey, Finish.Wood))
                        .Add(Toys.Wheel(kit, 1.5f, Palette.Iron), new(s * 3, -length - 4.6f, 4), new(0, 90, 0))
                        .Add(kit.Rod(0.25f, new(s * 2, -length - 1, 4), new(s * 3, -length - 4.4f, 4)).Paint(Palette.Pewter, Finish.Metal));
                return craft.Add(kit.Box(9, 0.5f, 3.4f, 0.2f).Paint(color, Finish.Gloss), new(0, -length + 1.2f, -11))
                    .Add(kit.Box(0.5f, 4.4f, 3.4f, 0.2f).Paint(color, Finish.Gloss), new(0, -length + 3, -11))
                    .Add(kit.Box(1, 9, 0.4f, 0.2f).Paint(Palette.Honey, Finish.Wood), new(0, -length, 10.8f), new(0, 0, 24));
            }).MadeOf(Wood)
                .SolidBox(new(4.4f, 4.4f, 20), new(0, -length, -1))
                .SolidBox(new(30, 0.8f, 6), new(0, -length + 3.4f, 3.4f))
                .SolidBox(new(30, 0.8f, 6), new(0, -length - 1.6f, 3.4f));
            plane.MakeLoose(4).HangsOn(new(0, 0, 0.88f));      // above its balance
            return it.Get<EnvironmentMaterial>()!;
        });

    /// <summary>A box full of buttons, open. They are all ordinary, or so it seems.</summary>
    public static Template<EnvironmentMaterial> SewingBox(uint wood = Palette.Honey) => new($"sewing box {wood:x6}", it =>
    {
        const float wide = 20, high = 7, deep = 13;
        it.Layer = GameLayers.Ground;
        it.Look($"sewing box {wood:x6}", kit =>
        {
            var box = new Mesh()
                .Add(kit.Box(wide, 0.8f, deep, 0.2f).Paint(wood, Finish.Wood), new(0, 0.4f, 0))
                .Add(kit.Box(0.7f, high - 1, deep, 0.2f).Paint(wood, Finish.Wood), new(2, high / 2, 0));
            foreach (int s in (int[])[-1, 1])
                box.Add(kit.Box(wide, high, 0.8f, 0.25f).Paint(wood, Finish.Wood), new(0, high / 2, s * (deep - 0.8f) / 2))
                    .Add(kit.Box(0.8f, high, deep, 0.25f).Paint(wood, Finish.Wood), new(s * (wide - 0.8f) / 2, high / 2, 0));
            uint[] colors =
            [
                Palette.Marigold, Palette.Tomato, Palette.Leaf, Palette.Iris, Palette.Raspberry, Palette.Lagoon, Palette.Cream
            ];
            for (int i = 0; i < 34; i++)
                box.Add(
                    kit.Finer(0.7f).Turned((0, -0.25f), (1, -0.25f), (1.1f, 0.1f), (0.8f, 0.25f), (0, 0.1f))
                        .Paint(colors[i * 3 % 7], Finish.Gloss),
                    new(-8.2f + i * 37 % 94 / 10f, 1.3f + i * 53 % 17 / 10f, -4.8f + i * 71 % 97 / 10f),
                    new(i * 31 % 50 - 25, 0, i * 47 % 50 - 25));
            return box;
        }).MadeOf(Wood).SolidBlock(wide, 0.8f, deep)
            .SolidBox(new(11, 1.6f, deep - 1), new(-3.6f, 1.6f, 0))
            .SolidBox(new(0.7f, high - 1, deep), new(2, high / 2, 0));
        foreach (int s in (int[])[-1, 1])
            it.SolidBox(new(wide, high, 0.8f), new(0, high / 2, s * (deep - 0.8f) / 2))
                .SolidBox(new(0.8f, high, deep), new(s * (wide - 0.8f) / 2, high / 2, 0));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Boards that will be something one day.</summary>
    public static Template<EnvironmentMaterial> Planks(float length = 50) => Prop.Standing($"planks {length}", Wood, kit =>
    {
        uint[] woods = [Palette.Birch, Palette.Honey, Palette.Chestnut];
        var pile = new Mesh();
        for (int i = 0; i < 7; i++)
        {
            var (size, at, turn) = Plank(i, length);
            pile.Add(kit.Box(size.X, size.Y, size.Z, 0.3f).Paint(woods[i % 3], Finish.Wood), at, turn);
        }
        return pile;
    }, it =>
    {
        for (int i = 0; i < 7; i++)
        {
            var (size, at, turn) = Plank(i, length);
            it.Add($"plank {i + 1}", at, turn).SolidBox(size);
        }
    });

    static (Vector3 Size, Vector3 At, Vector3 Turn) Plank(int i, float length) => (new(length - i * 2.6f, 1.8f, 7),
        new(MathF.Sin(i * 2) * 1.6f, 0.9f + i / 2 * 1.9f + i % 2 * 0.06f, i % 2 * 7.6f - 3.8f), new(0, i * 5 % 7 - 3, 0));

    /// <summary>Three paper tubes on three pencils: whoever is small sees far.</summary>
    public static Template<EnvironmentMaterial> Telescope(uint color = Palette.Lagoon) => new($"telescope {color:x6}", it =>
    {
        const float high = 7;
        it.Layer = GameLayers.Ground;
        it.Look($"telescope {color:x6}", kit =>
        {
            uint[] woods = [Palette.Marigold, Palette.Tomato, Palette.Leaf];
            var glass = new Mesh()
                .Add(kit.Turned((0, -5.6f), (0.9f, -5.6f), (0.9f, -2), (1.25f, -2)).Paint(Palette.Cream, Finish.Paper))
                .Add(kit.Turned((1.25f, -2), (1.25f, 1.6f), (1.7f, 1.6f)).Paint(Palette.Brass, Finish.Metal))
                .Add(kit.Turned((1.7f, 1.6f), (1.7f, 5.6f), (2, 6), (1.6f, 6), (1.5f, 5.2f)).Paint(color, Finish.Gloss))
                .Add(kit.Turned((1.6f, 5.3f), (0, 5.6f)).Glow(0xcfe8f4, 0.5f));
            var stand = new Mesh().Add(glass, new(0, high + 1, 0), new(36, 0, 0));
            for (int i = 0; i < 3; i++) stand.Add(kit.Rod(0.45f, new(0, high, 0), Foot(i)).Paint(woods[i], Finish.Gloss));
            return stand;
        }).MadeOf(Paper).SolidRod(new(0, high - 3, -3), new(0, high + 5.2f, 3.2f), 1.5f);
        for (int i = 0; i < 3; i++) it.SolidRod(new(0, high, 0), Foot(i), 0.5f);
        return it.Get<EnvironmentMaterial>()!;

        static Vector3 Foot(int leg)
        {
            var (sin, cos) = MathF.SinCos(leg * MathF.Tau / 3);
            return new(3.6f * sin, 0.3f, 3.6f * cos);
        }
    });

    /// <summary>Where rain gets in. Half a cup is a sea to some.</summary>
    public static Template<EnvironmentMaterial> Leak(float size = 12) => Prop.Standing($"leak {size}", Stone, kit =>
    {
        var sea = new Mesh();
        (float Size, float High, uint Color, Finish Finish)[] rings =
        [
            (size + 3, 0.1f, 0xdcb98c, Finish.Paper), (size + 1.4f, 0.2f, 0xc9a273, Finish.Paper), (size, 0.5f, Palette.Lagoon, Finish.Gloss)
        ];
        foreach (var ring in rings)
            sea.Add(kit.Plate(Shore, ring.Size, ring.High).Paint(ring.Color, ring.Finish), new(0, ring.High / 2, 0), new(-90, 0, 0));
        return sea;

        static float Shore(float angle) => 0.86f + 0.1f * MathF.Sin(angle * 2 + 1) + 0.05f * MathF.Sin(angle * 5);
    }, it => it.SolidRoundSheet(size * 0.8f, 0.3f));
}
