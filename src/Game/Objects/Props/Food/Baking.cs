using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What somebody got up early for.</summary>
public static class Baking
{
    const uint Sponge = 0xe9be7a, Golden = 0xd98f42;
    const float CakeHeight = 6.2f;

    /// <summary>A birthday cake that has been begun: the gap is as wide as <see cref="CakeSlice"/>.</summary>
    public static Template<RigidBody> Cake(uint icing = Palette.Petal, float radius = 6) =>
        Prop.Loose($"cake {icing:x6} {radius}", 2, Grass, kit =>
        {
            const float rest = 320;
            var cake = Layers(kit, icing, radius, rest);
            for (int i = 0; i < 9; i++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians((i - 4) * 37));
                cake.Add(kit.Lathe((0, 0), (0.95f, 0), (1, 0.4f), (0.55f, 0.85f), (0, 1.15f)).Paint(Palette.Thread, Finish.Plastic),
                    new(sin * (radius - 1.4f), CakeHeight - 0.1f, cos * (radius - 1.4f)));
                if (i % 2 == 0)
                    cake.Add(kit.Ball(0.62f).Paint(Palette.Tomato, Finish.Gloss),
                        new(sin * (radius - 1.4f), CakeHeight + 1.15f, cos * (radius - 1.4f)));
            }
            return cake.Add(kit.Plate(Outline.Heart, 1.7f, 0.5f).Paint(Palette.Coral, Finish.Gloss),
                new(0, CakeHeight + 0.05f, 0.4f), new(-90, 0, 0));
        }, it =>
        {
            foreach (int s in (int[])[-1, 1])
                it.Add(s < 0 ? "left half" : "right half", default, new(0, s * 80, 0))
                    .SolidHull($"cake {radius}", kit => Wedge(kit, radius, CakeHeight, 160, 0));
        });

    public static Template<RigidBody> CakeSlice(uint icing = Palette.Petal, float radius = 6) =>
        Prop.Loose($"cake slice {icing:x6} {radius}", 0.4f, Grass, kit =>
            new Mesh().Add(
                Layers(kit, icing, radius, 36).Add(kit.Ball(0.62f).Paint(Palette.Tomato, Finish.Gloss),
                    new(0, CakeHeight + 0.4f, radius - 1.6f)),
                new(0, 0, -radius * 0.62f)),
            it => it.SolidHull($"cake slice {radius}", kit =>
                new Mesh().Add(Wedge(kit, radius, CakeHeight, 36, 0), new(0, 0, -radius * 0.62f))));

    static Mesh Layers(MeshKit kit, uint icing, float radius, float degrees)
    {
        var cake = new Mesh();
        (float From, float To, float Wider, uint Color, Finish Finish)[] layers =
        [
            (0, 1.9f, 0, Sponge, Finish.Paper), (1.8f, 2.4f, 0.15f, Palette.Thread, Finish.Plastic),
            (2.3f, 2.8f, 0.1f, Palette.Tomato, Finish.Gloss),
            (2.7f, 5, 0, Sponge, Finish.Paper), (4.9f, CakeHeight, 0.25f, icing, Finish.Plastic),
        ];
        foreach (var (from, to, wider, color, finish) in layers)
            cake.Add(Wedge(kit, radius + wider, to - from, degrees, 0.25f).Paint(color, finish), new(0, from, 0));
        int drops = (int)(degrees / 18);
        for (int i = 0; i < drops; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians((i + 0.5f - drops / 2f) * 18));
            float runs = 0.7f + 0.5f * MathF.Sin(i * 2.3f);
            cake.Add(kit.Ball(0.55f).Stretch(1, 1 + runs, 0.55f).Paint(icing, Finish.Plastic),
                new(sin * (radius + 0.1f), 4.9f, cos * (radius + 0.1f)),
                new(0, float.RadiansToDegrees(MathF.Atan2(sin, cos)), 0));
        }
        return cake;
    }

    /// <summary>A piece of a round cake, its tip at the origin and its crust towards +z.</summary>
    static Mesh Wedge(MeshKit kit, float radius, float height, float degrees, float rounding) =>
        kit.Box(radius * float.DegreesToRadians(degrees), height, radius, rounding, ((int)(degrees / 8) + 1, 1, 1)).Bend(p =>
        {
            var (sin, cos) = MathF.SinCos(p.X / radius);
            float far = p.Z + radius / 2;
            return new Vector3(sin * far, p.Y + height / 2, cos * far);
        });

    public static Template<RigidBody> Croissant() => Prop.Loose("croissant", 0.3f, Grass, kit =>
    {
        const int pieces = 36;
        var path = new Vector3[pieces + 1];
        for (int i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos((i / (float)pieces - 0.5f) * 3.3f);
            path[i] = new Vector3(sin * 3.2f, 1.25f - 0.35f * MathF.Abs(sin), 2 - cos * 3.2f);
        }
        Color light = Color.Hex(Sponge), dark = Color.Hex(0xb8652c);
        return new Mesh().Add(kit.Sweep(t =>
        {
            float whole = MathF.Sin((0.06f + 0.88f * t) * MathF.PI), roll = MathF.Abs(MathF.Sin(t * MathF.PI * 7));
            return 1.75f * MathF.Pow(whole, 0.75f) * (0.8f + 0.2f * MathF.Sqrt(roll));
        }, path).Paint(p => Color.Mix(light, dark, Math.Clamp(p.Y * 0.42f, 0, 1)), Finish.Plastic));
    }, it => it.SolidRod(new(-1.6f, 1.25f, -0.9f), new(1.6f, 1.25f, -0.9f), 1.25f)
        .SolidRod(new(-1.9f, 1, -0.4f), new(-3.1f, 1, 1.4f), 1)
        .SolidRod(new(1.9f, 1, -0.4f), new(3.1f, 1, 1.4f), 1));

    /// <summary>Still warm, with a piece of butter that has begun to slide.</summary>
    public static Template<RigidBody> Pancakes(int count = 5) => Prop.Loose($"pancakes {count}", 1, Grass, kit =>
    {
        var stack = new Mesh();
        for (int i = 0; i < count; i++)
        {
            Vector3 at = new(0.35f * MathF.Sin(i * 2.1f), i * 0.9f, 0.35f * MathF.Cos(i * 1.7f));
            stack.Add(kit.Lathe((0, 0), (3.6f, 0), (3.95f, 0.45f), (3.6f, 0.9f)).Paint(Sponge, Finish.Paper), at)
                .Add(kit.Lathe((3.65f, 0.8f), (3.3f, 0.96f), (0, 1)).Paint(Golden, Finish.Paper), at);
        }
        float top = count * 0.9f + 0.1f;
        stack.Add(kit.Plate(a => 0.8f + 0.14f * MathF.Sin(a * 5) + 0.06f * MathF.Sin(a * 3), 3.1f, 0.3f).Paint(0xc8742a, Finish.Gloss),
            new(0, top, 0), new(-90, 0, 0));
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.7f + 0.5f);
            stack.Add(kit.Sweep(t => 0.42f + 0.2f * t,
                    new(cos * 2.8f, top, sin * 2.8f), new(cos * 3.9f, top - 0.7f, sin * 3.9f),
                    new(cos * 4.05f, top - 2 - 0.5f * (i % 2), sin * 4.05f))
                .Paint(0xc8742a, Finish.Gloss));
        }
        return stack.Add(kit.Box(1.9f, 0.7f, 1.7f, 0.25f).Paint(0xffe08a, Finish.Plastic), new(0.5f, top + 0.4f, 0.3f), new(4, 25, -5));
    }, it => it.SolidBarrel(3.8f, count * 0.9f + 0.15f));
}
