/*
 * Builds garden produce in two kinds. Loose vegetables rest on the ground at their origin, while
 * the garlic braid and the herbs are standing props that hang down from theirs, towards negative
 * y. Most shapes are turned profiles or balls bent by a small formula, with rods, sweeps and
 * leaves added, and rough solids stand in for them. The aubergine, the onion and the potato also
 * pass their skin colour to Blends.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What grows in the garden behind the window.</summary>
public static class Vegetables
{
    /// <summary>
    /// Everything is modelled at size 1 and scaled as a whole, the hull by the same factor. The
    /// hull's name holds the size but not the colour, because colour doesn't change its shape.
    /// </summary>
    public static Template<RigidBody> Pumpkin(uint color = 0xf0923a, float size = 1) =>
        Prop.Loose($"pumpkin {color:x6} {size}", 3 * size, Grass, kit => new Mesh().Add(new Mesh()
            .Add(kit.Finer(1.4f).Ball(5).Bend(p =>
            {
                // The absolute sine gives nine ribs, with grooves a tenth deep. It has the same
                // value at both ends of Atan2's range, so no seam shows. The dip is deepest on the
                // axis and has faded to about 0.06 at a distance of 3.
                float rib = 1 - 0.1f * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 4.5f)),
                    dip = 1.4f * MathF.Exp(-0.35f * (p.X * p.X + p.Z * p.Z)) * MathF.Sign(p.Y);
                // The sign in dip pushes the top down and the bottom up. On the axis Y = 5 becomes
                // 3.7 - 1.4 = 2.3, or 5.8 after the lift, so the stalk, which starts at 5.4, is
                // rooted in the hollow.
                return new Vector3(p.X * rib, p.Y * 0.74f - dip, p.Z * rib);
            }).Paint(color, Finish.Plastic), new(0, 3.5f, 0))
            .Add(kit.Sweep(t => 0.75f - 0.3f * t, new(0, 5.4f, 0), new(0.1f, 7.2f, 0), new(0.9f, 8.6f, 0.3f)).Paint(0x7d8f4a))
            .Add(Flora.Leaf(kit, 3.2f, 0.6f), new(0, 6.4f, 0), new(0, 200, 10)),
            scale: size),
            it => it.SolidHull($"pumpkin {size}", kit => new Mesh().Add(kit.Turned((0, 0), (3.4f, 0), (5, 3.5f), (3.5f, 6.3f), (0, 6.3f)),
                scale: size)));

    /// <summary>
    /// Body and cap are turned about the same upright axis and share one move and one turn; change
    /// both together or the cap comes off. The turn lays the thick end towards +x, where the solid
    /// box is, and the stalk towards -x.
    /// </summary>
    public static Template<RigidBody> Aubergine() => Prop.Loose("aubergine", 0.5f, Grass, kit => new Mesh()
        .Add(kit.Lathe((0, -4), (1.3f, -3.6f), (1.75f, -1.8f), (1.2f, 1), (0.8f, 2.6f), (0, 3.1f)).Paint(0x5c3768, Finish.Gloss),
            new(0, 1.65f, 0), new(0, 0, 90))
        .Add(kit.Lathe((1.05f, 2), (0.95f, 2.8f), (0.3f, 3.2f), (0.28f, 4.4f), (0, 4.5f)).Paint(Palette.Leaf),
            new(0, 1.65f, 0), new(0, 0, 90)),
        it => it.SolidRod(new(-2.6f, 1, 0), new(1.9f, 1.65f, 0), 0.95f).SolidBox(new(5, 3, 2.6f), new(1.4f, 1.5f, 0)).Blends(0x5c3768));

    public static Template<RigidBody> Onion(uint color = 0xd99a5a) => Prop.Loose($"onion {color:x6}", 0.4f, Grass, kit =>
    {
        var onion = new Mesh().Add(kit.Lathe((0, 0.1f), (0.5f, 0.05f), (1.8f, 1.2f), (1.7f, 2.2f), (0.6f, 3.2f), (0.25f, 4), (0, 4.5f))
            .Paint(color, Finish.Plastic));
        // One thread is drawn along the skin and repeated every 72 degrees. Its points follow the
        // onion's profile, so a change to that has to be repeated here.
        for (int i = 0; i < 5; i++)
            onion.Add(kit.Sweep(0.05f, new(0, 0, 0.4f), new(0, 1.2f, 1.78f), new(0, 2.2f, 1.7f), new(0, 3.4f, 0.5f)).Paint(0xb0703a),
                default, new(0, i * 72, 0));
        return onion;
    }, it => it.SolidBarrel(1.2f, 2.9f).SolidBall(1.6f, new(0, 1.6f, 0)).Blends(color));

    /// <summary>Plaited and hung on a nail; the origin is where it hangs, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> GarlicBraid(int bulbs = 11) => Prop.Standing($"garlic braid {bulbs}", Grass, kit =>
    {
        // The cord grows with the number of bulbs and comes forward as it falls. The ring's
        // profile ends where it began, which closes it, and the turn of 90 degrees makes it face
        // the room.
        var braid = new Mesh()
            .Add(kit.Sweep(0.4f, new(0, 0, 0.5f), new(0, -bulbs * 0.95f, 1)).Paint(Palette.Birch, Finish.Cloth))
            .Add(kit.Turned((0.5f, -0.25f), (0.9f, 0), (0.5f, 0.25f), (0.3f, 0), (0.5f, -0.25f)).Paint(Palette.Birch, Finish.Cloth),
                new(0, 0.6f, 0.5f), new(90, 0, 0));
        for (int i = 0; i < bulbs; i++)
        {
            var bulb = new Mesh().Add(kit.Lathe((0, 0), (0.5f, 0.1f), (1.25f, 0.9f), (0.9f, 1.8f), (0.25f, 2.5f), (0.2f, 3))
                .Bend(p => p * new Vector3(1 + 0.06f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 7), 1, 1))
                .Paint(i % 4 == 1 ? Palette.Petal : Palette.Cream, Finish.Paper));
            // Even bulbs hang at x = -1.2 and odd ones at 1.2, with opposite tilts, so that the
            // necks lean in to the cord. Each is 0.95 lower than the last, the same step that sets
            // the cord's length.
            braid.Add(bulb, new(i % 2 * 2.4f - 1.2f, -2.6f - i * 0.95f, 1.4f), new(-20, 0, (i % 2 * 2 - 1) * 38));
        }
        return braid;
    }, it => it.SolidBox(new(4, bulbs * 1.05f, 2.4f), new(0, -bulbs * 0.6f - 1, 1.2f)));

    /// <summary>Lavender and thyme, drying head down; the origin is where they hang.</summary>
    public static Template<EnvironmentMaterial> DryingHerbs(uint flower = Palette.Iris) =>
        Prop.Standing($"drying herbs {flower:x6}", Grass, kit =>
        {
            var bunch = new Mesh()
                .Add(kit.Lathe((0, -3), (0.6f, -3), (0.85f, -2.7f), (0.85f, -2.1f), (0.6f, -1.8f), (0, -1.8f))
                    .Paint(Palette.Raspberry, Finish.Cloth))
                .Add(kit.Rod(0.1f, new(0, 0, 0), new(0, -2, 0)).Paint(Palette.Raspberry, Finish.Cloth));
            for (int i = 0; i < 14; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                float reach = 0.4f + i * 0.14f;
                // Outer stems reach further and end higher, from -9.5 up to -7.94, which rounds
                // the bunch. The necks stay within 0.25 of the axis, so they pass through the tie.
                Vector3 tip = new(cos * reach, -9.5f + i * 0.12f, sin * reach), neck = new(cos * 0.25f, -2.5f, sin * 0.25f);
                bunch.Add(kit.Rod(0.08f, neck with { Y = -0.9f }, neck).Paint(Palette.Sage))
                    .Add(kit.Rod(0.08f, neck, tip).Paint(Palette.Sage));
                // Three beads, each smaller than the last, sit at 0, 8 and 16 percent of the way
                // from tip to neck.
                for (int k = 0; k < 3; k++)
                    bunch.Add(kit.Ball(0.3f - k * 0.04f).Stretch(1, 1.3f, 1).Paint(flower, Finish.Cloth),
                        Vector3.Lerp(tip, neck, k * 0.08f));
            }
            return bunch;
        }, it => it.SolidRod(new(0, -2, 0), new(0, -9, 0), 1.2f));

    /// <summary>
    /// The bend lengthens the ball along x, leans it and adds a wave, so that it isn't even. The
    /// lift of 1.35 is the flattened radius, 1.5 * 0.9.
    /// </summary>
    public static Template<RigidBody> Potato() => Prop.Loose("potato", 0.5f, Grass, kit => new Mesh()
        .Add(
            kit.Ball(1.5f).Bend(p => new Vector3(p.X * 1.4f + 0.1f * p.Y, p.Y * 0.9f + 0.12f * MathF.Sin(p.X * 2), p.Z * 0.95f))
                .Paint(0xd0a56a, Finish.Leaf),
            new(0, 1.35f, 0)),
        it => it.SolidRod(new(-0.7f, 1.3f, 0), new(0.7f, 1.3f, 0), 1.3f).Blends(0xd0a56a));
}
