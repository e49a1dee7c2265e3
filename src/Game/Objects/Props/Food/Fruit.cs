using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Fruit and vegetables.</summary>
public static class Fruit
{
    public static Template<RigidBody> Apple(uint color = Palette.Tomato) => Prop.Loose($"apple {color:x6}", 0.5f, Grass, kit =>
    {
        Color skin = Color.Hex(color), sunny = Color.Hex(0xf0b64a), stalk = Color.Hex(0x9dbb4a);
        var apple = new Mesh();
        apple.Add(kit.Finer(1.3f).Lathe((0, 0.5f), (0.6f, 0.1f), (1.4f, 0.5f), (2, 1.8f), (1.95f, 3), (1.2f, 3.7f), (0.45f, 3.45f), (0, 3))
            .Paint(p =>
            {
                float angle = MathF.Atan2(p.Z, p.X), streaks = 0.5f + 0.25f * MathF.Sin(angle * 7) + 0.25f * MathF.Sin(angle * 12 + 1);
                float blush = Math.Clamp(streaks * 0.8f - 0.25f + 0.5f * MathF.Cos(angle + 0.6f), 0, 1) * 0.65f;
                float top = p.Y > 2 ? Math.Clamp((1.1f - new Vector2(p.X, p.Z).Length()) * 1.3f, 0, 1) : 0;
                return Color.Mix(Color.Mix(skin, sunny, blush), stalk, top);
            }, Finish.Gloss));
        apple.Add(kit.Sweep(t => 0.09f + 0.06f * t * t, new(0, 3, 0), new(0.04f, 3.7f, 0), new(0.3f, 4.4f, 0.1f)).Paint(Palette.Cocoa));
        return apple.Add(Flora.Leaf(kit, 2), new(0.1f, 4, 0), new(0, 25, 25));
    }, it => it.SolidBall(1.95f, new(0, 1.95f, 0)).Blends(color));

    public static Template<RigidBody> Orange() => Prop.Loose("orange", 0.5f, Grass, kit => new Mesh()
        .Add(kit.Ball(2).Stretch(1, 0.95f, 1).Paint(0xf5943a, Finish.Plastic), new(0, 1.9f, 0))
        .Add(kit.Plate(Outline.Star, 0.4f, 0.15f).Paint(Palette.Leaf), new(0, 3.79f, 0), new(90, 0, 0)),
        it => it.SolidBall(1.93f, new(0, 1.93f, 0)).Blends(0xf5943a));

    public static Template<RigidBody> Lemon() => Prop.Loose("lemon", 0.3f, Grass, kit => new Mesh()
        .Add(
            kit.Lathe((0, -2.1f), (0.35f, -1.85f), (1.2f, -1), (1.5f, 0), (1.2f, 1), (0.35f, 1.7f), (0, 1.95f))
                .Paint(0xffd24a, Finish.Plastic),
            new(0, 1.5f, 0), new(0, 0, 90)),
        it => it.SolidRod(new(-0.5f, 1.45f, 0), new(0.5f, 1.45f, 0), 1.45f).Blends(0xffd24a));

    public static Template<RigidBody> Banana() => Prop.Loose("banana", 0.5f, Grass, kit =>
    {
        var banana = new Mesh();
        banana.Add(kit.Sweep(t => 0.35f + 0.75f * MathF.Pow(MathF.Sin((0.06f + t * 0.88f) * MathF.PI), 0.55f),
                new(-4.2f, 1, 2.4f), new(-2, 1, 0.4f), new(1, 1, 0), new(3.6f, 1, 1.4f))
            .Paint(p => Color.Mix(Color.Hex(0xffd54f), Color.Hex(0xa9b84a), Math.Clamp(MathF.Abs(p.X) - 3.2f, 0, 0.7f)), Finish.Plastic));
        banana.Add(kit.Sweep(0.28f, new(3.6f, 1, 1.4f), new(4.9f, 1, 2.6f)).Paint(0x8a9a3e));
        return banana.Add(kit.Ball(0.34f).Paint(Palette.Cocoa), new(-4.4f, 1, 2.6f));
    }, it => it.SolidRod(new(-3.6f, 1, 1.9f), new(-1, 1, 0.1f), 0.95f).SolidRod(new(-1, 1, 0.1f), new(3.2f, 1, 1.1f), 1).Blends(0xffd54f));

    public static Template<RigidBody> Pear(uint color = 0xb9c755) => Prop.Loose($"pear {color:x6}", 0.5f, Grass, kit => new Mesh()
        .Add(kit.Lathe((0, 0.3f), (0.7f, 0.05f), (1.8f, 0.9f), (1.9f, 2.1f), (1.1f, 3.8f), (0.75f, 4.7f), (0, 5.1f))
            .Paint(color, Finish.Plastic))
        .Add(kit.Sweep(0.12f, new(0, 4.9f, 0), new(0.1f, 5.6f, 0), new(0.4f, 6.1f, 0)).Paint(Palette.Cocoa)),
        it => it.SolidBall(1.85f, new(0, 1.85f, 0)).SolidBall(0.95f, new(0, 4, 0)).Blends(color));

    public static Template<RigidBody> Cherries() => Prop.Loose("cherries", 0.3f, Grass, kit =>
    {
        var pair = new Mesh();
        foreach (int side in (int[])[-1, 1])
        {
            pair.Add(
                kit.Ball(1).Bend(p => p with { Y = p.Y - 0.22f * MathF.Exp(-6 * (p.X * p.X + p.Z * p.Z)) * MathF.Max(0, p.Y) })
                    .Paint(0xc92f45, Finish.Gloss),
                new(side * 1.15f, 1, 0));
            pair.Add(kit.Sweep(0.08f, new(side * 1.15f, 1.7f, 0), new(side * 0.8f, 3, 0.3f), new(0, 4.1f, 0.6f)).Paint(Palette.Leaf));
        }
        return pair.Add(Flora.Leaf(kit, 1.7f), new(0, 4, 0.6f), new(0, 60, 15));
    }, it => it.SolidBall(1, new(-1.15f, 1, 0)).SolidBall(1, new(1.15f, 1, 0)).Blends(0xc92f45));

    public static Template<RigidBody> Strawberry() => Prop.Loose("strawberry", 0.3f, Grass, kit =>
    {
        var berry = new Mesh().Add(kit.Lathe((0, 0), (0.5f, 0.25f), (1.15f, 1.5f), (1, 2.2f), (0, 2.4f))
            .Paint(Palette.Tomato, Finish.Gloss));
        for (int i = 0; i < 14; i++)
        {
            float y = 0.6f + i / 14f * 1.4f, r = 0.62f + 0.52f * MathF.Sin((y - 0.2f) / 2.2f * MathF.PI * 0.62f);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            berry.Add(kit.Ball(0.07f).Paint(Palette.Marigold), new(cos * r, y, sin * r));
        }
        for (int i = 0; i < 6; i++) berry.Add(Flora.Leaf(kit, 1.1f, 0.4f), new(0, 2.3f, 0), new(0, i * 60, 0));
        return berry;
    }, it => it.SolidBall(1.1f, new(0, 1.1f, 0)).SolidBall(0.9f, new(0, 1.5f, 0)).Blends(Palette.Tomato));

    public static Template<RigidBody> Carrot() => Prop.Loose("carrot", 0.4f, Grass, kit =>
    {
        var carrot = new Mesh();
        carrot.Add(
            kit.Lathe((0, -4.4f), (0.2f, -4.2f), (0.75f, -1.5f), (1.05f, 1.6f), (0.8f, 2.4f), (0, 2.5f)).Paint(0xf0853a, Finish.Plastic),
            new(0, 1, 0), new(0, 0, 90));
        for (int i = 0; i < 5; i++)
            carrot.Add(kit.Sweep(t => 0.13f + 0.1f * t,
                    new(-2.3f, 1, 0), new(-4, 1.1f + i % 2 * 0.5f, (i - 2) * 0.4f),
                    new(-5.6f, 0.8f + i % 2 * 0.9f, (i - 2) * 0.9f))
                .Paint(Palette.Leaf, Finish.Leaf));
        return carrot;
    }, it => it.SolidRod(new(-1.4f, 0.95f, 0), new(3.4f, 0.7f, 0), 0.75f).Blends(0xf0853a));

    public static Template<RigidBody> Tomato() => Prop.Loose("tomato", 0.5f, Grass, kit =>
    {
        var tomato = new Mesh().Add(kit.Ball(1.9f).Bend(p =>
        {
            float lobe = 1 + 0.035f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 6);
            return new Vector3(p.X * lobe,
                p.Y * 0.78f - 0.3f * MathF.Exp(-1.5f * (p.X * p.X + p.Z * p.Z)) * MathF.Max(0, p.Y / 1.9f),
                p.Z * lobe);
        }).Paint(Palette.Tomato, Finish.Gloss), new(0, 1.48f, 0));
        for (int i = 0; i < 5; i++) tomato.Add(Flora.Leaf(kit, 1.1f, 0.25f), new(0, 2.65f, 0), new(0, i * 72, 5));
        return tomato.Add(kit.Rod(0.13f, new(0, 2.5f, 0), new(0.1f, 3.2f, 0)).Paint(Palette.Leaf));
    }, it => it.SolidBall(1.7f, new(0, 1.6f, 0)).Blends(Palette.Tomato));

    public static Template<RigidBody> Mushroom(uint cap = Palette.Chestnut) =>
        Prop.Loose($"mushroom {cap:x6}", 0.3f, Grass, kit => new Mesh()
            .Add(kit.Lathe((0, 0), (0.7f, 0.05f), (0.6f, 0.8f), (0.55f, 1.5f), (0, 1.6f)).Paint(Palette.Cream))
            .Add(kit.Lathe((0, 1.3f), (1.3f, 1.15f), (1.6f, 1.4f), (1.3f, 2.3f), (0, 2.7f)).Paint(cap, Finish.Plastic)),
            it => it.SolidBarrel(0.7f, 1.3f).SolidBarrel(1.45f, 1, 1.3f).Blends(cap));
}
