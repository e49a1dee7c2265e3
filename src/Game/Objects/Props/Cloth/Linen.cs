using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Cloth that is folded, worn and laid on tables.</summary>
public static class Linen
{
    /// <summary>
    /// Lies across a table and hangs down on both of its long sides, almost to the seats. The origin is the middle of the table's top.
    /// </summary>
    public static Template<EnvironmentMaterial> TableCloth(float width = 50, float across = 50, float drop = 13,
        uint color = Palette.Coral) => Prop.Standing(
        $"table cloth {width} {across} {drop} {color:x6}", Cloth, kit =>
    {
        const float thick = 0.4f, edge = 0.8f, square = 3.4f;      // the table's edge is as round
        float flat = across / 2 - edge, length = 2 * (flat + drop);
        int columns = (int)(width / square), rows = (int)(length / square);
        const uint light = 0xf3e7d2;      // white would blind in the sun
        uint half = Mixed(color, light);
        var cloth = kit.Box(width, thick, length, 0.15f, (columns, 1, rows * 2)).PaintFaces(p =>
        {
            int column = (int)((p.X / width + 0.5f) * columns), row = (int)((p.Z / length + 0.5f) * rows);
            return column % 2 + row % 2 == 2 ? color : column % 2 + row % 2 == 1 ? half : light;
        }, Finish.Cloth);
        return new Mesh().Add(cloth.Bend(p =>
        {
            float side = MathF.Sign(p.Z), beyond = MathF.Abs(p.Z) - flat, above = p.Y + thick / 2;
            if (beyond <= 0) return p with { Y = above };
            var (sin, cos) = MathF.SinCos(MathF.Min(beyond / edge, MathF.PI / 2));
            float down = MathF.Max(0, beyond - edge * MathF.PI / 2), fold = 0.7f * (1 + MathF.Sin(p.X * 0.62f)) * MathF.Min(1, down / 7);
            return new Vector3(p.X * (1 + 0.004f * down), (edge + above) * cos - edge - down, side * (flat + (edge + above) * sin + fold));
        }));
    }, it =>
    {
        it.SolidSheet(width, 0.4f, across);
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(width, drop - 1, 0.9f), new(0, -drop / 2 - 0.5f, s * (across / 2 + 0.55f)));
    });

    /// <summary>Where the threads of both colours cross.</summary>
    static uint Mixed(uint color, uint light)
    {
        uint mixed = 0;
        for (int shift = 0; shift < 24; shift += 8) mixed |= ((color >> shift & 255) + 2 * (light >> shift & 255)) / 3 << shift;
        return mixed;
    }

    /// <summary>Hangs by its strap from a hook at the origin.</summary>
    public static Template<EnvironmentMaterial> Apron(uint color = Palette.Mustard, uint trim = Palette.Cream, float size = 1) =>
        Prop.Standing($"apron {color:x6} {trim:x6} {size}", Cloth, kit =>
        {
            static Vector3 Hang(Vector3 p)
            {
                float down = -p.Y - 5, wide = 0.44f + 0.56f * Math.Clamp((down - 6) / 4, 0, 1);
                return new Vector3(p.X * wide, p.Y, p.Z + 0.8f + 0.9f * MathF.Sin(p.X * 0.85f + 0.6f) * Math.Clamp(down / 26, 0, 1));
            }
            var apron = new Mesh().Add(kit.Box(18, 27, 0.5f, 0.2f, (18, 9, 1))
                .Bend(p => Hang(p + new Vector3(0, -18.5f, 0))).Paint(color, Finish.Cloth));
            apron.Add(kit.Box(18.4f, 2, 0.7f, 0.3f, (18, 1, 1)).Bend(p => Hang(p + new Vector3(0, -31.4f, 0))).Paint(trim, Finish.Cloth));
            apron.Add(kit.Box(9, 6.5f, 0.6f, 0.25f, (9, 1, 1)).Bend(p => Hang(p + new Vector3(0, -21, 0.4f))).Paint(trim, Finish.Cloth));
            apron.Add(kit.Plate(Outline.Heart, 1.7f, 0.4f).Paint(Palette.Tomato, Finish.Cloth), Hang(new(0, -21, 0.9f)));
            apron.Add(kit.Sweep(0.3f, new(-3.6f, -5.4f, 0.9f), new(-2.6f, -2, 0.9f), new(0, 0.1f, 0.5f), new(2.6f, -2, 0.9f),
                    new(3.6f, -5.4f, 0.9f))
                .Paint(trim, Finish.Cloth));
            foreach (int s in (int[])[-1, 1])
                apron.Add(kit.Sweep(0.25f, Hang(new(s * 9, -16, 0)), new(s * 10.4f, -18, 0.9f), new(s * 9.8f, -24, 1),
                        new(s * 10.6f, -28, 0.8f))
                    .Paint(trim, Finish.Cloth));
            return new Mesh().Add(apron, scale: size);
        }, it => it.SolidBox(new Vector3(9, 9, 1.2f) * size, new Vector3(0, -8.5f, 0.8f) * size)
            .SolidBox(new Vector3(17.5f, 20, 1.8f) * size, new Vector3(0, -22.5f, 0.9f) * size));

    /// <summary>One of two. Nobody knows where the other is.</summary>
    public static Template<RigidBody> Sock(uint color = Palette.Denim, uint stripe = Palette.Cream) =>
        Prop.Loose($"sock {color:x6} {stripe:x6}", 0.3f, Cloth, kit =>
        {
            // Along the sock, from its cuff; the heel's turn in radians.
            const float leg = 7, heel = 2.2f, turned = 1.35f, length = 15.4f;
            return new Mesh().Add(kit.Box(3.7f, 1.5f, length, 0.72f, (3, 1, 20)).PaintFaces(p =>
            {
                float along = length / 2 - p.Z;
                return along > length - 2 || along is > leg and < leg + 3 && p.X < -0.6f
                    ? Palette.Tomato
                    : along < 2 || (int)(along / 0.8f) % 4 < 2 ? stripe
                    : color;
            }, Finish.Cloth).Bend(p =>
            {
                float along = length / 2 - p.Z,
                    angle = Math.Clamp((along - leg) / heel, 0, turned),
                    foot = MathF.Max(0, along - leg - heel * turned);
                var (sin, cos) = MathF.SinCos(angle);
                float wide = p.X * (1 + 0.08f * MathF.Sin(along * 1.1f)), outwards = heel - wide;
                return new Vector3(heel - outwards * cos + foot * sin,
                    p.Y * (1 + 0.12f * MathF.Sin(along * 0.9f)) + 0.78f,
                    4 - MathF.Min(along, leg) - outwards * sin - foot * cos);
            }));
        }, it => it.SolidBox(new(3.5f, 1.4f, 8), new(0, 0.7f, 0.4f)).SolidBox(new(7.6f, 1.4f, 3.4f), new(3, 0.7f, -4.4f)));

    /// <summary>Folded over itself, beside a plate.</summary>
    public static Template<RigidBody> Napkin(uint color = Palette.Mustard) =>
        Prop.Loose($"napkin {color:x6}", 0.2f, Cloth, kit => new Mesh()
            .Add(kit.Box(4.6f, 0.5f, 6.4f, 0.22f).Paint(color, Finish.Cloth), new(0, 0.25f, 0))
            .Add(kit.Box(4.3f, 0.4f, 6.1f, 0.18f).Paint(color, Finish.Cloth), new(0.15f, 0.6f, 0), new(0, 2, 1))
            .Add(kit.Box(0.4f, 0.1f, 6, 0).Paint(Palette.Cream, Finish.Cloth), new(-1.5f, 0.78f, 0), new(0, 2, 1)),
            it => it.SolidBlock(4.5f, 0.8f, 6.3f));

    /// <summary>A rubber boot with a warm sock in it, toe towards +z.</summary>
    public static Template<RigidBody> Boot(uint color = Palette.Marigold, bool isLeft = true) =>
        Prop.Loose($"boot {color:x6} {isLeft}", 4, Plastic, kit =>
        {
            var boot = new Mesh();
            boot.Add(
                kit.Lathe((3, 1), (3.3f, 3), (3.1f, 7), (3.5f, 14), (3.7f, 17), (3.4f, 17.1f), (3.2f, 16)).Paint(color, Finish.Gloss),
                new(0, 0, -2));
            boot.Add(
                kit.Box(6.6f, 5.6f, 12.6f, 2.6f, (1, 1, 8))
                    .Bend(p => new Vector3(Inwards(p, isLeft), p.Y * (1 - 0.035f * MathF.Max(0, p.Z)), p.Z)).Paint(color, Finish.Gloss),
                new(0, 3.3f, 1.7f));
            float Sole(float angle) => MathF.Pow(MathF.Pow(MathF.Cos(angle) / 0.52f, 4) + MathF.Pow(MathF.Sin(angle), 4), -0.25f);
            boot.Add(
                new Mesh().Add(kit.Plate(Sole, 6.9f, 1.3f), default, new(90, 0, 0)).Bend(p => p with { X = Inwards(p, isLeft) })
                    .Paint(Palette.Cream, Finish.Plastic),
                new(0, 0.65f, 1.7f));
            boot.Add(kit.Turned((3.4f, 14.4f), (3.72f, 14.5f), (3.85f, 16.4f), (3.5f, 16.5f)).Paint(Palette.Cream, Finish.Plastic),
                new(0, 0, -2));
            boot.Add(
                kit.Lathe((3.1f, 15.6f), (3.3f, 17), (3.5f, 18), (3, 18.5f), (1.6f, 18.3f), (0, 18.2f)).Paint(Palette.Coral, Finish.Cloth),
                new(0, 0, -2));
            return boot.Add(kit.Plate(Outline.Star, 1.4f, 0.5f).Paint(Palette.Cream, Finish.Plastic),
                new(isLeft ? -3.2f : 3.2f, 10, -2), new(0, 90, 0));
        }, it => it.SolidBox(new(6.4f, 1.2f, 12.4f), new(0, 0.6f, 1.6f))
            .SolidHull($"boot {isLeft}", kit => new Mesh().Add(
                kit.Box(6.6f, 5.4f, 12.6f, 1.4f, (1, 1, 8)).Bend(p => p with { X = Inwards(p, isLeft) }), new(0, 3.2f, 1.7f)))
            .Add("shaft", new(0, 0, -2)).SolidBarrel(3.5f, 18.4f));

    static float Inwards(Vector3 p, bool isLeft) => p.X + (isLeft ? -0.012f : 0.012f) * (p.Z + 6) * (p.Z + 6);
}
