using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>Eight of each. They stand on the ground with their toes along z, and the leg comes in from behind.</summary>
static class Footwear
{
    public static Template<Shoe> RubberBoots() => Shoe("rubber boot", [Palette.Tomato, Palette.Cream], hidesFoot: true, static kit =>
    [
        Shaft(kit, (1.25f, 0.2f), (1.35f, 1.2f), (1.3f, 2.8f), (1.42f, 3.3f)).Paint(Dyed, Finish.Gloss)
            .Add(kit.Finer(1.4f).Ball(1.45f).Stretch(0.95f, 0.75f, 1.25f).Paint(Dyed, Finish.Gloss), new(0, 1, 0.9f)),
        new Mesh()
            .Add(
                kit.Finer(1.4f).Turned((0, 0), (1.45f, 0), (1.55f, 0.15f), (1.5f, 0.45f), (0, 0.5f)).Stretch(1, 1, 1.32f)
                    .Paint(Dyed, Finish.Plastic),
                new(0, 0, 0.75f))
            .Add(Shaft(kit, (1.3f, 3), (1.62f, 3.1f), (1.66f, 3.5f), (1.4f, 3.7f), (1.05f, 3.6f), (0, 3.4f)).Paint(Dyed, Finish.Gloss)),
    ], Size);

    public static Template<Shoe> GymShoes() =>
        Shoe("gym shoe", [Palette.Denim, Palette.Thread, Palette.Cream], hidesFoot: true, static kit =>
        {
            var canvas = new Mesh()
                .Add(kit.Finer(1.4f).Ball(1.6f).Stretch(0.92f, 0.8f, 1.3f).Paint(Dyed, Finish.Cloth), new(0, 1.15f, 0.65f))
                .Add(Shaft(kit, (1.2f, 1), (1.32f, 2), (1.42f, 2.4f), (1.2f, 2.6f), (0.9f, 2.4f)).Paint(Dyed, Finish.Cloth));
            var rubber = new Mesh()
                .Add(
                    kit.Finer(1.4f).Turned((0, 0), (1.55f, 0), (1.66f, 0.15f), (1.66f, 0.65f), (1.5f, 0.8f), (0, 0.8f))
                        .Stretch(0.93f, 1, 1.36f).Paint(Dyed, Finish.Plastic),
                    new(0, 0, 0.7f))
                .Add(kit.Finer(1.3f).Ball(1.12f).Stretch(1.15f, 0.78f, 0.8f).Paint(Dyed, Finish.Plastic), new(0, 0.95f, 2));
            // And the sock.
            var laces = Shaft(kit, (1.02f, 2.3f), (1.12f, 2.7f), (1.1f, 3.3f), (1.18f, 3.5f), (0, 3.5f)).Paint(Dyed, Finish.Rug);
            for (int i = 0; i < 3; i++)
                laces.Add(kit.Finer(0.9f).Rod(0.13f, new(-0.62f, 0, 0), new(0.62f, 0, 0)).Paint(Dyed),
                    new(0, 2.32f - i * 0.16f, 0.95f + i * 0.42f), new(0, 0, i % 2 * 12 - 6));
            return [canvas, rubber, laces];
        }, Size);

    /// <summary>Striped one way on the left feet and the other way on the right, as far as anybody can tell.</summary>
    public static Template<Shoe> OddSocks() => Shoe("odd sock", [Palette.Iris, Palette.Cream], hidesFoot: true, static kit =>
    {
        float[] heights = [0.3f, 0.9f, 1.45f, 2, 2.5f, 3, 3.5f];
        var profile = new (float, float)[heights.Length + 1];
        for (int i = 0; i < heights.Length; i++) profile[i] = (i == heights.Length - 1 ? 1.5f : 1.26f + 0.06f * (i % 2), heights[i]);
        profile[^1] = (0, 3.45f);
        var stripes = kit.Finer(1.4f).Turned(profile).Paint(Dyed, Finish.Rug).Bend(Slant)
            .Divide(2, static p => p.Y > 2.95f ? 0 : (int)((p.Y + 0.2f) / 0.55f) % 2);
        stripes[0].Add(kit.Finer(1.4f).Ball(1.38f).Stretch(0.95f, 0.74f, 1.22f).Paint(Dyed, Finish.Rug), new(0, 0.98f, 0.85f));
        return stripes;
    });

    /// <summary>Warm, and quite harmless.</summary>
    public static Template<Shoe> FireShoes() => Shoe("shoe of fire", [Palette.Marigold], hidesFoot: false, static kit =>
    {
        var flames = new Mesh();
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.9f);
            float high = 2.1f + i * 5 % 3 * 0.5f;
            flames.Add(
                kit.Finer(1.1f).Lathe((0, 0), (0.62f, 0.4f), (0.7f, 0.9f), (0.4f, high * 0.65f), (0, high))
                    .Glow(p => Color.Mix(Color.White, new(1, 0.3f, 0.16f), Math.Clamp(p.Y / high * 1.3f - 0.2f, 0, 1)), 0.8f),
                new(sin * 1.05f, 0.05f, cos * 1.2f + 0.2f), new(cos * 14, 0, -sin * 14));
        }
        return [flames];
    }, static shape =>
    {
        var motion = shape.Object.Add<WornFlame>(motion => motion.flame = shape);
        return Slider("Size", 1, 0.7f, 1.3f, size => motion.size = size);
    });

    /// <summary>On two teeth each, which clack.</summary>
    public static Template<Shoe> WoodenSandals() =>
        Shoe("wooden sandal", [Palette.Honey, Palette.Raspberry], hidesFoot: false, static kit =>
        {
            var wood = new Mesh().Add(kit.Finer(1.4f).Box(2.3f, 0.42f, 4, 0.2f).Paint(Dyed, Finish.Wood), new(0, 1, 0.4f));
            foreach (float z in (float[])[-0.5f, 1.3f])
                wood.Add(kit.Box(2.1f, 0.85f, 0.55f, 0.1f).Paint(Darker, Finish.Wood), new(0, 0.42f, z));
            var strap = new Mesh();
            foreach (int side in (int[])[-1, 1])
                strap.Add(kit.Finer(1.5f).Sweep(0.22f, new(0, 1.2f, 1.75f), new(side * 0.55f, 1.75f, 1.1f), new(side * 0.98f, 1.2f, 0))
                    .Paint(Dyed, Finish.Cloth));
            return [wood, strap];
        });

    static Template<Shoe> Shoe(string name, uint[] colors, bool hidesFoot, Func<MeshKit, Mesh[]> parts,
        params Func<Transform, CosmeticItemEffect>[] fits) => new(name, it =>
    {
        var shape = it.Add("shape").Shape(name, parts);
        var shoe = it.Sew<Shoe>(colors, [.. fits.Select(fit => fit(shape.Transform))]);
        shoe.disableDefaultTip = hidesFoot;
        return shoe;
    });

    /// <summary>Round the ankle, leaning back towards the knee.</summary>
    static Mesh Shaft(MeshKit kit, params (float, float)[] profile) => kit.Finer(1.4f).Lathe(profile).Bend(Slant);

    static Vector3 Slant(Vector3 p) => p with { Z = p.Z - 0.26f * MathF.Max(0, p.Y - 0.8f) };
}
