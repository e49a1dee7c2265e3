/*
 * Turns a style and a colour into the mesh of a collectible. Shape picks the builder, and each
 * call makes a new mesh around the origin, facing along z. Button, coin and cookie are turned as
 * one flat half and go through OnBothSides, which sets them upright and adds the back; the others
 * are built upright at once. The invisible style gives null, so callers have to cope with having
 * no mesh, and an unknown style throws.
 */
namespace Skeinvale;

/// <summary>What lost buttons look like, as each player likes to find them. All hang upright and are about two units wide.</summary>
static class CoinShapes
{
    /// <summary>
    /// Used for the cookie alone: there the colour asked for goes to the chips, not to the body.
    /// </summary>
    const uint Dough = 0xd99a52;

    /// <summary>Finer than their size would ask for: everybody looks at them.</summary>
    public static Mesh? Shape(MeshKit kit, CollectibleStyleType style, uint color) => style switch
    {
        CollectibleStyleType.Button => Button(kit, color),
        CollectibleStyleType.Coin => OnBothSides(
            kit.Finer(1.5f).Lathe((1.03f, 0), (0.98f, 0.15f), (0.8f, 0.17f), (0.74f, 0.07f), (0, 0.06f)).Paint(color, Finish.Gloss),
            kit.Plate(Outline.Heart, 0.42f, 0.12f).Paint(Palette.Cream, Finish.Gloss)),
        CollectibleStyleType.Hexagon => Hexagon(kit, color),
        CollectibleStyleType.Flower => Flower(kit, color),
        CollectibleStyleType.Cookie => Cookie(kit, color),
        CollectibleStyleType.Banana => new Mesh()
            .Add(kit.Finer(1.5f).Sweep(static t => 0.08f + 0.22f * MathF.Pow(MathF.Sin((0.06f + t * 0.88f) * MathF.PI), 0.55f),
                    new(-0.9f, 0.45f, 0), new(-0.45f, -0.25f, 0), new(0.35f, -0.35f, 0), new(0.95f, 0.3f, 0))
                .Paint(color, Finish.Plastic))
            .Add(kit.Sweep(0.08f, new(0.93f, 0.27f, 0), new(1.05f, 0.65f, 0)).Paint(Palette.Cocoa)),
        CollectibleStyleType.SpiderWeb => Cobweb(kit, color),
        CollectibleStyleType.RubberDuck => Duck(kit, color),
        CollectibleStyleType.Heart => new Mesh().Add(kit.Finer(1.5f).Plate(Outline.Heart, 1.05f, 0.6f).Paint(color, Finish.Gloss)),
        CollectibleStyleType.Star => new Mesh().Add(kit.Finer(1.5f).Plate(Outline.Star, 1.15f, 0.5f).Paint(color, Finish.Gloss)),
        CollectibleStyleType.Invisible => null,
        _ => throw new ArgumentOutOfRangeException(nameof(style), style, null),
    };

    /// <summary>A fat one with its thread still in it.</summary>
    static Mesh Button(MeshKit kit, uint color)
    {
        var thread = new Mesh();
        // The same diagonal twice, the second time turned by 90 degrees, makes the cross of
        // thread.
        for (int i = 0; i < 2; i++)
            thread.Add(kit.Rod(0.09f, new(-0.3f, -0.3f, 0), new(0.3f, 0.3f, 0)).Paint(Palette.Thread, Finish.Cloth),
                default, new(0, 0, i * 90));
        // At 0.12 the thread, 0.09 thick to each side, is partly sunk into the hollow middle and
        // ends at 0.21, below the rim at 0.24.
        return OnBothSides(
            kit.Finer(1.5f).Lathe((1.05f, 0), (0.98f, 0.2f), (0.78f, 0.24f), (0.62f, 0.08f), (0, 0.06f)).Paint(color, Finish.Gloss),
            thread, 0.12f);
    }

    /// <summary>As bees build it.</summary>
    static Mesh Hexagon(MeshKit kit, uint color)
    {
        var comb = new Mesh();
        for (int i = 0; i < 6; i++)
        {
            // Corner(6) is a full turn and falls on Corner(0) again, so the ring closes without a
            // remainder. Each corner is from just once, which is why one ball for each side covers
            // all the joints.
            Vector3 from = Corner(i), to = Corner(i + 1);
            comb.Add(kit.Rod(0.21f, from, to).Paint(color, Finish.Gloss)).Add(kit.Ball(0.21f).Paint(color, Finish.Gloss), from);
            comb.Add(kit.Rod(0.12f, from * 0.56f, to * 0.56f).Paint(Palette.Cream, Finish.Gloss))
                .Add(kit.Ball(0.12f).Paint(Palette.Cream, Finish.Gloss), from * 0.56f);
        }
        return comb;

        static Vector3 Corner(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            return new Vector3(cos, sin, 0) * 0.86f;
        }
    }

    static Mesh Flower(MeshKit kit, uint color)
    {
        var flower = new Mesh().Add(kit.Ball(0.36f).Stretch(1, 1, 0.8f).Paint(Palette.Cream, Finish.Cloth));
        for (int i = 0; i < 6; i++)
        {
            // The place is reckoned in radians and the turn below in degrees, but both are a sixth
            // of a circle for each step. So the long axis of each petal points outwards, from 0.2,
            // under the middle, to 1.04.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            flower.Add(kit.Ball(0.42f).Stretch(1, 0.8f, 0.45f).Paint(color, Finish.Cloth),
                new(cos * 0.62f, sin * 0.62f, 0), new(0, 0, i * 60));
        }
        return flower;
    }

    static Mesh Cookie(MeshKit kit, uint color)
    {
        var chips = new Mesh();
        for (int i = 0; i < 6; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, with a growing radius from 0.2 to 0.75
            // scatter the chips in a spiral instead of rows.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            chips.Add(kit.Ball(0.14f).Stretch(1, 1, 0.6f).Paint(color, Finish.Gloss),
                new(cos * (0.2f + i * 0.11f), sin * (0.2f + i * 0.11f), 0));
        }
        return OnBothSides(kit.Finer(1.5f).Lathe((1.03f, 0), (0.8f, 0.2f), (0, 0.24f)).Paint(Dough, Finish.Cloth), chips, 0.22f);
    }

    static Mesh Cobweb(MeshKit kit, uint color)
    {
        var web = new Mesh();
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            var (nextSin, nextCos) = MathF.SinCos((i + 1) * MathF.Tau / 8);
            web.Add(kit.Rod(0.055f, default, new(cos * 1.05f, sin * 1.05f, 0)).Paint(Palette.Thread, Finish.Cloth));
            for (int ring = 1; ring <= 3; ring++)
            {
                // The straight line between two spokes has its middle at r × cos(22.5°), and 0.86
                // of that pulls the thread inwards: for r = 0.9 it is 0.72 instead of 0.83.
                float r = ring * 0.3f, slack = 0.86f * MathF.Cos(MathF.Tau / 16) * r;
                // The sum of two neighbouring directions points half way between them, and at 45
                // degrees apart it cannot be zero, so it can be normalized.
                var middle = Vector3.Normalize(new Vector3(cos + nextCos, sin + nextSin, 0)) * slack;
                web.Add(kit.Sweep(0.055f, new(cos * r, sin * r, 0), middle, new(nextCos * r, nextSin * r, 0)).Paint(color, Finish.Cloth));
            }
        }
        return web;
    }

    static Mesh Duck(MeshKit kit, uint color)
    {
        // The duck looks towards +x. Only what lies behind x = -0.2 is lifted, by up to 0.26 at
        // the very back, and that makes the tail.
        var duck = new Mesh()
            .Add(
                kit.Finer(1.5f).Ball(0.72f)
                    .Bend(static p => new Vector3(p.X * 1.25f, p.Y * 0.8f + MathF.Max(0, -p.X - 0.2f) * 0.5f, p.Z * 0.9f))
                    .Paint(color, Finish.Plastic),
                new(-0.05f, -0.4f, 0))
            .Add(kit.Finer(1.5f).Ball(0.46f).Paint(color, Finish.Plastic), new(0.38f, 0.42f, 0))
            .Add(kit.Ball(0.2f).Stretch(1.2f, 0.5f, 1).Paint(Palette.Tomato, Finish.Plastic), new(0.85f, 0.36f, 0));
        foreach (int side in (int[])[-1, 1]) duck.Add(kit.Ball(0.08f).Paint(Palette.Plum, Finish.Gloss), new(0.64f, 0.56f, side * 0.3f));
        return duck;
    }

    /// <summary>A half lying on its back, and what is on it, once for each side.</summary>
    static Mesh OnBothSides(Mesh? half, Mesh motif, float at = 0.1f)
    {
        var whole = new Mesh();
        // Turned, not mirrored, so a motif reads the same way round from either side.
        foreach (int side in (int[])[0, 180])
        {
            var both = new Mesh().Add(motif, new(0, 0, at));
            // A lathe turns around y; 90 degrees around x bring its upper side to +z, where the
            // motif already is.
            if (half != null) both.Add(half, default, new(90, 0, 0));
            whole.Add(both, default, new(0, side, 0));
        }
        return whole;
    }
}
