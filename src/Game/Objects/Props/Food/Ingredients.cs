using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What a kitchen cooks with, and what comes of it.</summary>
public static class Ingredients
{
    const uint Maize = 0xf6c445, Rind = 0xf6dfc4, Chocolate = 0x5d3622, Dough = 0xf0dcb4;

    public static Template<RigidBody> Bacon() => Prop.Loose("bacon", 0.3f, Grass,
        kit => Rasher(kit, 0xe27d78, 0.3f),
        it => it.SolidBlock(7.4f, 0.95f, 2.3f).IsIngredient(Recipes.Bacon));

    public static Template<RigidBody> BaconCooked() =>
        Prop.Loose("fried bacon", 0.3f, Grass, kit => Rasher(kit, 0x9c3f2a, 0.6f), it => it.SolidBlock(7, 1.55f, 2.3f));

    static Mesh Rasher(MeshKit kit, uint meat, float curl) => new Mesh().Add(
        kit.Box(7.4f, 0.35f, 2.3f, 0.15f, (12, 1, 4))
            .Bend(p => p with { Y = p.Y + curl * (1 + MathF.Sin(p.X * 2.1f + p.Z * 0.4f)), Z = p.Z + 0.25f * MathF.Sin(p.X) })
            .Paint(
                p => Color.Mix(Color.Hex(meat), Color.Hex(Rind),
                    Math.Clamp(2.4f * MathF.Sin(p.Z * 3.4f + 0.5f * MathF.Sin(p.X)) - 0.9f, 0, 1)),
                Finish.Gloss),
            new(0, 0.2f, 0));

    public static Template<RigidBody> Steak() =>
        Prop.Loose("steak", 0.8f, Grass, kit => Cut(kit, 0xc4404a, 0xe0727a), it => it.SolidBarrel(3, 1.1f).IsIngredient(Recipes.Steak));

    public static Template<RigidBody> SteakCooked() => Prop.Loose("grilled steak", 0.8f, Grass, kit =>
    {
        var steak = Cut(kit, 0x7a4328, 0x8f5433);
        for (float x = -1.2f; x < 2; x += 0.95f)
            steak.Add(kit.Box(0.35f, 0.12f, 1.4f * MathF.Sqrt(5.8f - (x - 0.2f) * (x - 0.2f)), 0.05f).Paint(0x4a2618),
                new(x, 1.16f, 0), new(0, 12, 0));
        return steak;
    }, it => it.SolidBarrel(3, 1.1f));

    static Mesh Cut(MeshKit kit, uint meat, uint middle) => new Mesh()
        .Add(kit.Plate(Ham, 3.5f, 1.1f).Paint(Rind, Finish.Gloss), new(0, 0.55f, 0), new(-90, 0, 0))
        .Add(kit.Plate(Ham, 3.1f, 1.26f).Paint(meat, Finish.Gloss), new(0, 0.55f, 0), new(-90, 0, 0))
        .Add(kit.Plate(Ham, 1.5f, 1.28f).Paint(middle, Finish.Gloss), new(0.3f, 0.56f, 0.2f), new(-90, 30, 0))
        .Add(kit.Ball(0.5f).Stretch(1, 0.5f, 1).Paint(Palette.Thread, Finish.Gloss), new(-1.5f, 1.1f, 0.9f));

    static float Ham(float angle) => 0.84f + 0.13f * MathF.Cos(angle - 0.5f) + 0.06f * MathF.Sin(2 * angle);

    /// <summary>A cob of maize: there is a surprise in it.</summary>
    public static Template<RigidBody> MaizeCob() => Prop.Loose("maize cob", 0.4f, Grass, kit =>
    {
        var cob = new Mesh().Add(kit.Lathe((0, 0), (1, 0.3f), (1.25f, 2), (1.05f, 5), (0, 6.4f)).Paint(Maize, Finish.Gloss));
        for (int row = 0; row < 9; row++)
            for (int i = 0; i < 9; i++)
            {
                var (sin, cos) = MathF.SinCos((i + row % 2 * 0.5f) * MathF.Tau / 9);
                float height = 0.7f + row * 0.56f, wide = 1.22f - MathF.Abs(height - 2) * 0.07f;
                cob.Add(kit.Ball(0.36f).Paint((row * 5 + i * 3) % 8 == 0 ? 0xffe08au : Maize, Finish.Gloss),
                    new(sin * wide, height, cos * wide));
            }
        for (int i = 0; i < 3; i++)
            cob.Add(kit.Ball(1).Stretch(0.85f, 2.4f, 0.14f).Paint(Palette.Leaf, Finish.Leaf),
                new(MathF.Sin(i * 2.1f) * 1.3f, 1.2f, MathF.Cos(i * 2.1f) * 1.3f),
                new(-10, i * 120, 0));
        return new Mesh().Add(cob, new(0, 1.4f, -3), new(90, 0, 0));
    }, it => it.SolidRod(new(0, 1.35f, -1.7f), new(0, 1.35f, 2), 1.3f).IsIngredient(Recipes.Maize));

    /// <summary>One of three puffs.</summary>
    public static Template<RigidBody> Popcorn(int kind) => Prop.Loose($"popcorn {kind}", 0.1f, Grass, kit =>
    {
        var puff = new Mesh();
        var chance = new Random(kind);
        for (int i = 0; i < 6; i++)
            puff.Add(kit.Ball(0.55f + 0.25f * chance.NextSingle()).Paint(i == 0 ? 0xf3c865u : 0xfff2d2, Finish.Paper),
                new(chance.NextSingle() * 1.3f - 0.65f, 0.7f + chance.NextSingle() * 0.7f, chance.NextSingle() * 1.3f - 0.65f));
        return puff;
    }, static it => it.SolidBall(1, new(0, 0.95f, 0)));

    public static Template<RigidBody> DoughBall() => Prop.Loose("dough", 0.4f, Grass, kit => new Mesh()
        .Add(
            kit.Finer(1.5f).Ball(1.8f)
                .Bend(static p => new Vector3(p.X, MathF.Max(p.Y, -1.1f) + 0.16f * MathF.Sin(p.X * 2.2f) * MathF.Cos(p.Z * 2.6f), p.Z))
                .Paint(Dough, Finish.Plastic),
            new(0, 1.1f, 0)),
        it => it.SolidBall(1.5f, new(0, 1.4f, 0)).SolidBarrel(1.5f, 1.2f).IsIngredient(Recipes.Dough));

    /// <summary>Three rows of a bar.</summary>
    public static Template<RigidBody> ChocolatePiece() => Prop.Loose("chocolate", 0.3f, Grass, kit =>
    {
        var bar = new Mesh().Add(kit.Box(4.4f, 0.5f, 3, 0.15f).Paint(Chocolate, Finish.Gloss), new(0, 0.25f, 0));
        for (int i = 0; i < 6; i++)
            bar.Add(kit.Box(1.25f, 0.5f, 1.25f, 0.2f).Paint(Chocolate, Finish.Gloss),
                new((i % 3 - 1) * 1.42f, 0.6f, (i / 3 - 0.5f) * 1.42f));
        return bar;
    }, it => it.SolidBlock(4.4f, 0.85f, 3).IsIngredient(Recipes.Chocolate));

    public static Template<RigidBody> ChocolateBiscuit() => Prop.Loose("chocolate biscuit", 0.3f, Grass, kit =>
    {
        var biscuit = new Mesh().Add(kit.Lathe((0, 0), (1.9f, 0), (2.15f, 0.4f), (1.8f, 0.8f), (0, 0.95f)).Paint(0xc98a48, Finish.Cloth));
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            biscuit.Add(kit.Box(0.5f, 0.35f, 0.5f, 0.15f).Paint(Chocolate, Finish.Gloss),
                new(cos * (0.25f + i * 0.17f), 0.92f - i * 0.02f, sin * (0.25f + i * 0.17f)),
                new(0, i * 40, 8));
        }
        return biscuit;
    }, static it => it.SolidBarrel(2, 0.9f));
}
