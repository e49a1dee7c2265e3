using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Sewn and woven things.</summary>
public static class Soft
{
    /// <summary>Lying flat.</summary>
    public static Template<RigidBody> Cushion(uint color = Palette.Mustard, uint stripe = 0, float size = 16) => Prop.Loose(
        $"cushion {color:x6} {stripe:x6} {size}", 3, Cloth, kit => new Mesh()
            .Add(kit.Box(size, size * 0.4f, size, size * 0.19f, (stripe == 0 ? 7 : 14, 1, 6))
                .PaintFaces(p => stripe != 0 && MathF.Abs(p.X) / size is > 0.133f and < 0.221f ? stripe : color, Finish.Cloth).Bend(p =>
                {
                    float x = MathF.Abs(p.X) / size * 2, z = MathF.Abs(p.Z) / size * 2;
                    return p * new Vector3(1 - 0.09f * (1 - z), 1, 1 - 0.09f * (1 - x));
                }), new(0, size * 0.2f, 0)),
        it => it.SolidBlock(size * 0.92f, size * 0.3f, size * 0.92f).SolidBlock(size * 0.74f, size * 0.39f, size * 0.74f));

    /// <summary>Hangs from its upper edge at the origin.</summary>
    public static Template<EnvironmentMaterial> Towel(uint color = Palette.Thread, uint stripe = Palette.Tomato, float width = 9,
        float length = 16) => Prop.Standing(
        $"towel {color:x6} {stripe:x6} {width} {length}", Cloth, kit =>
    {
        Vector3 Hang(Vector3 p) => new(p.X * (1 + 0.1f * p.Y / length), p.Y, p.Z + 0.5f * MathF.Sin(p.X * 1.3f) * -p.Y / length);
        Mesh Piece(float from, float to, uint paint, float thick) =>
            kit.Box(width, from - to, thick, 0.2f, (14, from - to > 4 ? 4 : 1, 1))
                .Bend(p => Hang(p with { Y = p.Y + (from + to) / 2 })).Paint(paint, Finish.Cloth);
        var towel = new Mesh().Add(Piece(0, -length, color, 0.5f));
        foreach (float at in (float[])[0.74f, 0.84f]) towel.Add(Piece(-length * at, -length * (at + 0.055f), stripe, 0.58f));
        return towel;
    }, it => it.SolidBox(new(width, length, 0.8f), new(0, -length / 2, 0)));

    /// <summary>Hangs from its upper edge at the origin, in folds.</summary>
    public static Template<EnvironmentMaterial> Curtain(float width = 18, float length = 40, uint color = Palette.Mustard) => Prop.Standing(
        $"curtain {width} {length} {color:x6}", Cloth, kit =>
    {
        float folds = MathF.Round(width / 3.2f);
        return new Mesh().Add(kit.Box(width, length, 0.5f, 0.2f, (Math.Min(64, (int)folds * 8), 3, 1)).Bend(p =>
        {
            float down = 0.5f - p.Y / length, fold = p.X / width * folds * MathF.Tau;
            return new Vector3(p.X * (0.88f + 0.12f * down), p.Y - length / 2, p.Z + MathF.Sin(fold) * 0.9f * (0.5f + 0.5f * down));
        }).Paint(color, Finish.Cloth));
    }, it => it.SolidBox(new(width * 0.94f, length, 1.8f), new(0, -length / 2, 0)));

    public static Template<EnvironmentMaterial> Rug(float width, float depth, uint ground = Palette.Denim, uint line = Palette.Cream,
        uint diamond = Palette.Coral) => Prop.Standing(
        $"rug {width} {depth} {ground:x6} {line:x6} {diamond:x6}", Cloth, kit =>
    {
        var rug = new Mesh();
        rug.Add(kit.Box(width, 0.6f, depth, 0.25f).Paint(ground, Finish.Rug), new(0, 0.3f, 0));
        rug.Add(kit.Box(width - 5, 0.1f, depth - 5, 0).Paint(line, Finish.Rug), new(0, 0.6f, 0));
        rug.Add(kit.Box(width - 7.4f, 0.1f, depth - 7.4f, 0).Paint(ground, Finish.Rug), new(0, 0.65f, 0));
        int columns = Math.Max(1, (int)(width / 13)), rows = Math.Max(1, (int)(depth / 13));
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
            {
                var at = new Vector3((i + 0.5f - columns / 2f) * (width - 10) / columns,
                    0.7f, (j + 0.5f - rows / 2f) * (depth - 10) / rows);
                rug.Add(kit.Box(5, 0.1f, 5, 0).Paint((i + j) % 2 == 0 ? diamond : line, Finish.Rug), at, new(0, 45, 0));
                rug.Add(kit.Box(2.2f, 0.1f, 2.2f, 0).Paint(ground, Finish.Rug), at + new Vector3(0, 0.05f, 0), new(0, 45, 0));
            }
        for (int i = 0; i < (int)(depth / 1.2f); i++)
            foreach (int side in (int[])[-1, 1])
                rug.Add(kit.Box(2, 0.25f, 0.45f, 0).Paint(line, Finish.Cloth),
                    new(side * (width / 2 + 0.8f), 0.15f, (i + 0.5f) * 1.2f - depth / 2),
                    new(0, i * 37 % 21 - 10, 0));
        return rug;
    }, it => it.SolidSheet(width, 0.7f, depth));

    public static Template<EnvironmentMaterial> RoundRug(float radius, uint a = Palette.Coral, uint b = Palette.Cream,
        uint c = Palette.Mustard) => Prop.Standing(
        $"round rug {radius} {a:x6} {b:x6} {c:x6}", Cloth, kit =>
    {
        var rug = new Mesh();
        uint[] rings = [a, b, c, b, a];
        for (int i = 0; i < rings.Length; i++)
        {
            float r = radius * (1 - i / (float)rings.Length), y = 0.5f + i * 0.04f;
            rug.Add(kit.Finer(1.3f).Turned((r, 0), (r, 0.3f), (r - 0.3f, y), (0, y)).Paint(rings[i], Finish.Rug));
        }
        return rug;
    }, it => it.SolidRoundSheet(radius, 0.6f));

    /// <summary>A ball of yarn about its middle.</summary>
    public static Mesh Wound(MeshKit kit, uint color, float radius, int seed = 3)
    {
        var ball = new Mesh().Add(kit.Ball(radius * 0.97f)
            .Paint(p => Color.Mix(Color.Hex(color), Color.Hex(Palette.Plum), 0.25f), Finish.Cloth));
        var chance = new Random(seed);
        var ring = new Vector3[13];
        for (int i = 0; i < 26; i++)
        {
            float off = (chance.NextSingle() - 0.5f) * 0.9f * radius, wide = MathF.Sqrt(radius * radius - off * off);
            for (int k = 0; k < ring.Length; k++)
                ring[k] = new Vector3(MathF.Cos(k * MathF.Tau / 12) * wide, off, MathF.Sin(k * MathF.Tau / 12) * wide);
            ball.Add(kit.Finer(0.7f).Sweep(radius * 0.06f, ring).Paint(color, Finish.Fur),
                turn: new(chance.Next(180), chance.Next(180), chance.Next(180)));
        }
        return ball;
    }

    public static Template<RigidBody> Yarn(uint color = Palette.Lagoon, float radius = 3, int seed = 3) => Prop.Loose(
        $"yarn {color:x6} {radius} {seed}", 0.5f, Cloth,
        kit => new Mesh().Add(Wound(kit, color, radius, seed), new(0, radius, 0)),
        it =>
        {
            it.SolidBall(radius, new(0, radius, 0));
            it.Add<WebModifier>(thread => (thread.modifyColor, thread.color) = (true, Color.Hex(color)));
        });

    /// <summary>The needles are still in it: somebody means to go on.</summary>
    public static Template<RigidBody> Knitting(uint color, float radius)
    {
        var middle = new Vector3(0, radius, 0);
        var needles = ((int[])[-1, 1]).Select(side => (Tip: Along(side, -1.2f), Head: Along(side, 2.1f))).ToArray();
        return Prop.Loose($"knitting {color:x6} {radius}", 0.5f, Cloth, kit =>
        {
            var wool = new Mesh().Add(Wound(kit, color, radius), middle);
            foreach (var (tip, head) in needles)
                wool.Add(kit.Rod(0.07f * radius, tip, head).Paint(Palette.Birch, Finish.Wood))
                    .Add(kit.Ball(0.2f * radius).Paint(Palette.Tomato, Finish.Gloss), head);
            return wool;
        }, it =>
        {
            it.SolidBall(radius, middle);
            foreach (var (tip, head) in needles) it.SolidRod(tip, head, 0.1f * radius);
            it.Add<WebModifier>(thread => (thread.modifyColor, thread.color) = (true, Color.Hex(color)));
        });

        Vector3 Along(int side, float far) => middle + new Vector3(0.8f * side * far, 0.6f * far, 0.2f * side) * radius;
    }

    public static Template<RigidBody> OvenGlove(uint color = Palette.Coral) =>
        Prop.Loose($"oven glove {color:x6}", 0.5f, Cloth, kit => new Mesh()
            .Add(
                kit.Box(6, 1.6f, 9, 0.75f, (1, 1, 4))
                    .Bend(p => p * new Vector3(1 - 0.02f * p.Z, 1 + 0.03f * p.Z, 1)).Paint(color, Finish.Cloth),
                new(0, 0.8f, 0))
            .Add(kit.Sweep(t => 1.05f - 0.15f * t, new(2.2f, 0.8f, 0), new(4, 0.8f, 1), new(4.6f, 0.8f, 3)).Stretch(1, 0.8f, 1)
                .Paint(color, Finish.Cloth))
            .Add(kit.Box(6.4f, 1.9f, 1.7f, 0.8f).Paint(Palette.Cream, Finish.Cloth), new(0, 0.85f, -4.4f))
            .Add(kit.Plate(Outline.Heart, 1.7f, 0.4f).Paint(Palette.Cream, Finish.Cloth), new(0, 1.6f, 0.8f), new(-90, 0, 0)),
            it => it.SolidBlock(6, 1.6f, 10).SolidBox(new(2.6f, 1.5f, 3.6f), new(4, 0.8f, 1.6f)));

    public static Template<RigidBody> Sponge(uint color = Palette.Marigold) =>
        Prop.Loose($"sponge {color:x6}", 0.3f, Cloth, kit => new Mesh()
            .Add(kit.Box(6, 1.7f, 4, 0.4f).Paint(color, Finish.Paper), new(0, 0.85f, 0)).Add(Pores(kit, color))
            .Add(kit.Box(6.05f, 0.7f, 4.05f, 0.3f).Paint(Palette.Leaf, Finish.Rug), new(0, 1.9f, 0)), it => it.SolidBlock(6, 2.2f, 4));

    static Mesh Pores(MeshKit kit, uint color)
    {
        var pores = new Mesh();
        var chance = new Random(4);
        var dark = Color.Mix(Color.Hex(color), Color.Hex(Palette.Cocoa), 0.35f);
        for (int i = 0; i < 26; i++)
        {
            float side = i % 2 == 0 ? 1 : -1, size = 0.1f + 0.14f * chance.NextSingle();
            var at = i % 4 < 2
                ? new Vector3(5.2f * (chance.NextSingle() - 0.5f), 0.3f + 1.1f * chance.NextSingle(), side * 2)
                : new Vector3(side * 3, 0.3f + 1.1f * chance.NextSingle(), 3.2f * (chance.NextSingle() - 0.5f));
            pores.Add(kit.Ball(size).Stretch(i % 4 < 2 ? 1.3f : 0.15f, 1, i % 4 < 2 ? 0.15f : 1.3f).Paint(_ => dark), at);
        }
        return pores;
    }

    public static Template<RigidBody> Teddy(uint fur = 0xc98a55, uint pale = 0xf2d5ae, float size = 1) =>
        new($"teddy {fur:x6} {pale:x6} {size}", it =>
        {
            it.LookFurry($"teddy {fur:x6} {pale:x6} {size}", kit => new Mesh().Add(Bear(kit, fur, pale), scale: size)).MadeOf(Cloth);
            // As large as his fur: who sits on him must not sink into it.
            it.SolidBall(6.4f * size, new(0, 7.4f * size, 0))
                .SolidBall(5.2f * size, new Vector3(0, 16.8f, 0.6f) * size)
                .SolidBall(2.2f * size, new Vector3(0, 15.6f, 4.9f) * size);
            it.SolidBox(new Vector3(9, 3, 9) * size, new Vector3(0, 1.5f, -0.5f) * size);      // he sits, and does not roll
            foreach (int s in (int[])[-1, 1])
                it.SolidRod(new Vector3(s * 3.8f, 2.7f, 2) * size, new Vector3(s * 5.7f, 2.7f, 9.4f) * size, 2.7f * size)
                    .SolidBall(2.1f * size, new Vector3(s * 4, 21, 0) * size)
                    .SolidRod(new Vector3(s * 5, 11, 0.8f) * size, new Vector3(s * 7.1f, 8.6f, 2.4f) * size, 2.2f * size)
                    .SolidRod(new Vector3(s * 7.1f, 8.6f, 2.4f) * size, new Vector3(s * 7, 6, 4.4f) * size, 2.4f * size)
                    // His bow: who walks up to his face does not vanish in it.
                    .SolidRod(new Vector3(s * 0.9f, 12.1f, 5.1f) * size, new Vector3(s * 2.9f, 12.6f, 5.1f) * size, 1.1f * size);
            return it.MakeLoose(5 * size);
        });

    static Mesh Bear(MeshKit kit, uint fur, uint pale)
    {
        Color dark = Color.Hex(fur), light = Color.Hex(pale);
        var bear = new Mesh();
        bear.Add(
            kit.Ball(6).Stretch(1, 1.1f, 1)
                .Fur(p => p.Z > 0 ? Color.Mix(dark, light, Math.Clamp((4.4f - new Vector2(p.X, p.Y).Length()) * 1.4f, 0, 1)) : dark,
                    _ => 0.45f),
            new(0, 7.2f, 0));
        bear.Add(kit.Ball(5).Stretch(1, 0.94f, 1).Fur(fur, 0.45f), new(0, 16.8f, 0.6f));
        bear.Add(kit.Ball(2.1f).Stretch(1, 0.8f, 1).Fur(pale, 0.35f), new(0, 15.6f, 4.9f));
        bear.Add(kit.Ball(0.75f).Stretch(1, 0.75f, 1).Paint(Palette.Plum, Finish.Gloss), new(0, 16.5f, 6.8f));
        bear.Add(kit.Sweep(0.1f, new(-1.1f, 15, 6.75f), new(-0.6f, 14.55f, 6.95f), new(0, 14.4f, 7), new(0.6f, 14.55f, 6.95f),
                new(1.1f, 15, 6.75f))
            .Paint(Palette.Plum));
        foreach (int s in (int[])[-1, 1])
        {
            bear.Add(kit.Ball(0.62f).Paint(Palette.Plum, Finish.Gloss), new(s * 1.9f, 17.8f, 5));
            bear.Add(kit.Ball(1.8f).Fur(fur, 0.4f), new(s * 4, 21, 0));
            bear.Add(kit.Ball(1.1f).Stretch(1, 1, 0.6f).Fur(pale, 0.25f), new(s * 4, 21, 1.5f));
            bear.Add(kit.Sweep(t => 1.9f + 0.3f * t, new(s * 4.6f, 11.4f, 0.6f), new(s * 7.2f, 8.6f, 2.4f), new(s * 7, 6, 4.4f))
                .Fur(fur, 0.4f));
            bear.Add(kit.Sweep(t => 2.3f + 0.3f * t, new(s * 3.6f, 3, 1.5f), new(s * 5.2f, 2.6f, 6), new(s * 5.8f, 2.9f, 9.4f))
                .Fur(p => p.Z > 11.2f ? light : dark, _ => 0.4f));
            bear.Add(kit.Ball(1.7f).Stretch(1.15f, 0.75f, 0.5f).Paint(Palette.Raspberry, Finish.Cloth),
                new(s * 1.9f, 12.3f, 5.3f), new(0, 0, s * 14));
        }
        return bear.Add(kit.Ball(0.7f).Paint(Palette.Raspberry, Finish.Cloth), new(0, 12.2f, 5.9f));
    }
}
