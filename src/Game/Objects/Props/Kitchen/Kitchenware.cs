/*
 * Builds the remaining things of a kitchen, from scales to a broom, as templates of loose bodies.
 * As a rule one mesh holds the whole look, so drawers, cranks and lids drawn into it do not move
 * by themselves, and a few plain solids stand in for it in collisions. Names carry the parameters,
 * which keeps variants apart. The soap bottle also gets a component of its own. Fronts face +z,
 * and things stand on y = 0, so a box of height h is centred at h / 2.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What else stands about in a kitchen.</summary>
public static class Kitchenware
{
    /// <summary>Weighs with a needle; the bowl on top is loose.</summary>
    public static Template<RigidBody> Scales(uint color = Palette.Mint) => Prop.Loose($"scales {color:x6}", 3, Metal, kit => new Mesh()
        .Add(
            kit.Box(9, 8, 7, 1.6f, (1, 4, 1))
                .Bend(p => p * new Vector3(1 - 0.035f * (p.Y + 4), 1, 1 - 0.035f * (p.Y + 4))).Paint(color, Finish.Gloss),
            new(0, 4.2f, 0))
        .Add(kit.Plate(Outline.Circle, 2.7f, 0.5f).Paint(Palette.Thread, Finish.Gloss), new(0, 4.4f, 3.1f), new(-7, 0, 0))
        .Add(Knobs.Scale(kit, 2.1f, 12, -165, 165, Palette.Plum), new(0, 4.4f, 3.36f), new(-7, 0, 0))
        .Add(kit.Box(0.2f, 2, 0.15f, 0).Paint(Palette.Tomato), new(0.45f, 5.2f, 3.32f), new(-7, 0, -28))
        .Add(kit.Turned((1, 7.6f), (0.9f, 8.8f), (3.2f, 9.1f), (3.2f, 9.5f), (0, 9.5f)).Paint(Palette.Brass, Finish.Metal)),
        it => it.SolidBlock(8, 8.2f, 6.6f).SolidBarrel(3.2f, 0.7f, 8.8f));

    /// <summary>
    /// The lid is suggested by a dark strip sunk halfway into the front at z = 6, with a knob above
    /// it. The label is tilted by 24 degrees to follow the rounded upper edge.
    /// </summary>
    public static Template<RigidBody> BreadBin(uint color = Palette.Petal) =>
        Prop.Loose($"bread bin {color:x6}", 5, Metal, kit => new Mesh()
            .Add(kit.Box(22, 10, 12, 3.4f).Paint(color, Finish.Gloss), new(0, 5.2f, 0))
            .Add(kit.Box(22.4f, 1.6f, 12.4f, 0.6f).Paint(Palette.Honey, Finish.Wood), new(0, 0.8f, 0))
            .Add(kit.Box(18, 0.3f, 0.3f, 0).Paint(Palette.Cocoa), new(0, 4, 6))
            .Add(kit.Ball(0.9f).Paint(Palette.Honey, Finish.Wood), new(0, 5.4f, 6.3f))
            .Add(kit.Box(10, 2.2f, 0.3f, 0.1f).Paint(Palette.Cream, Finish.Gloss), new(0, 8, 5.75f), new(-24, 0, 0)),
            it => it.SolidBlock(22, 9.8f, 12));

    /// <summary>
    /// The paper's profile returns to its first point, which makes a closed tube with a hole of 0.7
    /// round the rod of 0.45. The loose end is a thin sheet set just outside the roll's radius of
    /// 2.7, with six divisions across so that the sine can ripple it.
    /// </summary>
    public static Template<RigidBody> PaperRoll() => Prop.Loose("paper roll", 0.5f, Paper, kit => new Mesh()
        .Add(kit.Lathe((0, 0), (3, 0), (3.2f, 0.3f), (3, 0.7f), (0, 0.8f)).Paint(Palette.Honey, Finish.Wood))
        .Add(kit.Rod(0.45f, new(0, 0.7f, 0), new(0, 12.4f, 0)).Paint(Palette.Honey, Finish.Wood))
        .Add(kit.Ball(0.8f).Paint(Palette.Tomato, Finish.Gloss), new(0, 13, 0))
        .Add(kit.Turned((0.7f, 0.9f), (2.7f, 0.9f), (2.7f, 11.2f), (0.7f, 11.2f), (0.7f, 0.9f)).Paint(Palette.Thread, Finish.Paper))
        .Add(
            kit.Box(4, 10.2f, 0.08f, 0, (6, 1, 1))
                .Bend(p => p with { Z = p.Z + 0.25f * MathF.Sin(p.X * 1.3f) }).Paint(Palette.Thread, Finish.Paper),
            new(1.6f, 6.05f, 2.75f), new(0, 10, 0)),
        it => it.SolidBarrel(2.9f, 11.2f).SolidBall(0.8f, new(0, 13, 0)));

    public static Template<RigidBody> SoapBottle(uint color = Palette.Leaf) =>
        Prop.Loose($"soap bottle {color:x6}", 0.5f, Plastic, kit => new Mesh()
            .Add(kit.Lathe((0, 0.1f), (1.7f, 0), (1.9f, 0.4f), (1.9f, 5), (1.2f, 6.4f), (0.6f, 6.9f)).Paint(color, Finish.Plastic))
            .Add(kit.Turned((0.8f, 6.8f), (0.8f, 7.6f), (0.3f, 7.7f), (0.3f, 9)).Paint(Palette.Thread, Finish.Plastic))
            .Add(kit.Sweep(0.32f, new(0, 9.1f, -0.5f), new(0, 9.2f, 1), new(0, 8.9f, 2.2f)).Paint(Palette.Thread, Finish.Plastic))
            .Add(kit.Turned((1.9f, 1.4f), (2.01f, 1.42f), (2.01f, 4), (1.9f, 4.02f)).Paint(Palette.Thread, Finish.Paper))
            .Add(kit.Plate(Outline.Flower, 0.9f, 0.2f).Paint(color, Finish.Paper), new(0, 2.7f, 2)), static it =>
            {
                // The box stands for the pump: it runs from 6.3 to 9.3 in height and is shifted
                // forwards to take in the spout.
                it.SolidBarrel(1.85f, 6.2f).SolidBox(new(0.8f, 3, 2.6f), new(0, 7.8f, 0.7f));
                // Prop.Loose takes no components, so this goes into the step that has the object
                // at hand.
                it.Add<Soap>();
            });

    /// <summary>Woven and deep enough to hide in.</summary>
    public static Template<RigidBody> Basket(uint color = Palette.Honey, float radius = 7, float height = 5.5f) =>
        Prop.Loose($"basket {color:x6} {radius} {height}", 2, Wood, kit =>
        {
            var basket = new Mesh().Add(kit.Turned((0, 0.1f), (radius * 0.85f, 0.1f), (radius * 0.85f, 0.5f), (0, 0.5f))
                .Paint(color, Finish.Cloth));
            for (int row = 0; row < 6; row++)
            {
                // With the default sizes the rows rise from 0.5 to about 5.1 and widen from 6.09
                // to 7. Six rows serve any height, so a taller basket has them further apart.
                float y = 0.5f + row * height / 6, r = radius * (0.87f + 0.13f * row / 5f);
                var ring = new (float, float)[7];
                // Seven points in six steps: the last falls on the first and closes the ring. A
                // ring is 1.04 tall and rows are about 0.92 apart at the default height, so they
                // overlap; from a height of about 6.2 on, gaps would show between them.
                for (int k = 0; k < 7; k++) ring[k] = (r + 0.42f * MathF.Sin(k * MathF.Tau / 6), y - 0.52f * MathF.Cos(k * MathF.Tau / 6));
                basket.Add(kit.Finer(1.2f).Turned(ring).Bend(p =>
                {
                    // Sixteen waves round the basket push the ring in and out by 1.8 percent. Odd
                    // rows are shifted by half a wave, so that they bulge where their neighbours
                    // dip, as in wicker.
                    float wave = 1 + 0.018f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 16 + row * MathF.PI);
                    return new Vector3(p.X * wave, p.Y, p.Z * wave);
                }).Paint(row % 2 == 0 ? color : Palette.Birch, Finish.Cloth));
            }
            foreach (int s in (int[])[-1, 1])
                basket.Add(kit.Sweep(0.45f, new(s * radius, height - 0.6f, -2), new(s * (radius + 1), height + 1.8f, -1.4f),
                        new(s * (radius + 1), height + 1.8f, 1.4f), new(s * radius, height - 0.6f, 2))
                    .Paint(color, Finish.Cloth));
            return basket;
        }, it =>
        {
            // Follows the rows above: the top one is centred at 0.5 + height * 5 / 6 and reaches
            // 0.52 higher, which comes to about height * 0.83 + 1. A change in the rows has to be
            // repeated here.
            it.SolidCup(radius + 0.35f, height * 0.83f + 1, 0.8f, foot: radius * 0.87f + 0.4f);
            foreach (int s in (int[])[-1, 1])
            {
                // Multiplying by back mirrors a point in z, so two points give all four corners of
                // a handle: up, across and down again. The gap under it stays open.
                Vector3 top = new(s * (radius + 1), height + 1.5f, 1.4f), foot = new(s * radius, height - 0.6f, 2), back = new(1, 1, -1);
                it.SolidRod(foot, top, 0.45f).SolidRod(top, top * back, 0.45f).SolidRod(top * back, foot * back, 0.45f);
            }
        });

    /// <summary>Cakes under glass; the glass is a thing of its own.</summary>
    public static Template<RigidBody> CakeStand(uint color = Palette.Mint) =>
        Prop.Loose($"cake stand {color:x6}", 2, Ceramic, kit => new Mesh()
            .Add(kit.Lathe((0, 0.3f), (3.2f, 0), (3.3f, 0.4f), (1, 1.3f), (0.8f, 3.4f), (2, 4.2f), (7.4f, 4.5f), (7.6f, 5), (7.2f, 4.9f),
                    (0, 4.8f))
                .Paint(color, Finish.Gloss)),
            it => it.SolidBarrel(3.2f, 4.2f).SolidBarrel(7.5f, 0.6f, 4.3f));

    public static Template<RigidBody> EggCarton(uint color = 0xc9b8a2) => Prop.Loose($"egg carton {color:x6}", 0.5f, Paper, kit =>
    {
        var carton = new Mesh().Add(kit.Box(11.4f, 0.5f, 7.8f, 0.2f).Paint(color, Finish.Paper), new(0, 1.7f, 0));
        for (int i = 0; i < 6; i++)
        {
            // Three columns and two rows. The whole number division i / 3 gives the row: i = 4
            // lands at x = 0, z = 1.8, the middle of the front row.
            var at = new Vector3((i % 3 - 1) * 3.6f, 0, (i / 3 - 0.5f) * 3.6f);
            carton.Add(kit.Lathe((0, 0), (0.9f, 0), (1.6f, 1.8f), (1.5f, 1.8f), (0.8f, 0.4f), (0, 0.3f)).Paint(color, Finish.Paper), at);
            // One cup stays empty, and its egg is the one left out.
            if (i != 4)
                carton.Add(
                    kit.Lathe((0, 0), (0.8f, 0.25f), (1.2f, 1.3f), (0.9f, 2.6f), (0, 3.2f))
                        .Paint(i % 2 == 0 ? 0xf6dcc0u : 0xe8c3a0u, Finish.Plastic),
                    at + new Vector3(0, 0.4f, 0));
        }
        // The open lid is the same slab tipped by 72 degrees. It then spans about 7.4 in height
        // round 5.2, so its lower edge comes down to the tray's back at about 1.5.
        return carton.Add(kit.Box(11.4f, 0.5f, 7.8f, 0.2f).Paint(color, Finish.Paper), new(0, 5.2f, -4.6f), new(-72, 0, 0));
    }, it => it.SolidBlock(11.2f, 3, 7.6f).SolidBox(new(11.4f, 7.6f, 1), new(0, 5.2f, -4.6f)));

    public static Template<RigidBody> Broom(uint color = Palette.Tomato) => Prop.Loose($"broom {color:x6}", 3, Wood, kit =>
    {
        var broom = new Mesh()
            .Add(kit.Rod(0.7f, new(0, 9, 0), new(0, 62, 0)).Paint(color, Finish.Gloss))
            .Add(kit.Box(14, 2.6f, 3.4f, 1).Paint(Palette.Chestnut, Finish.Wood), new(0, 8.4f, 0));
        // Tufts are 1.15 wide but 1.05 apart, so they overlap; every second one is 0.1 thinner to
        // keep their faces from coinciding.
        for (int i = 0; i < 13; i++)
            broom.Add(
                kit.Finer(0.5f).Box(1.15f, 7.6f, 3 - i % 2 * 0.1f, 0.3f, (1, 3, 1))
                    .Bend(p => p with { X = p.X * (1.05f - p.Y * 0.04f) + (i - 6) * -0.035f * p.Y })
                    .Paint(i % 2 == 0 ? Palette.Mustard : Palette.Birch, Finish.Cloth),
                new((i - 6) * 1.05f, 3.8f, 0));
        return broom;
    }, it => { it.SolidBox(new(14, 9.6f, 3.4f), new(0, 4.8f, 0)); it.SolidRod(new(0, 9, 0), new(0, 61, 0), 0.8f); });

    /// <summary>
    /// The crank ends at x = 4.6, and the red grip is moved there to stand on it. The long box
    /// covers the crank's arm, while the grip above it has no solid.
    /// </summary>
    public static Template<RigidBody> CoffeeMill(uint wood = Palette.Chestnut) =>
        Prop.Loose($"coffee mill {wood:x6}", 2, Wood, kit => new Mesh()
            .Add(kit.Box(7.4f, 1, 7.4f, 0.4f).Paint(wood, Finish.Wood), new(0, 0.5f, 0))
            .Add(kit.Box(6.2f, 5.4f, 6.2f, 0.3f).Paint(wood, Finish.Wood), new(0, 3.6f, 0))
            .Add(kit.Box(7, 0.9f, 7, 0.4f).Paint(wood, Finish.Wood), new(0, 6.6f, 0))
            .Add(kit.Box(4.4f, 2.6f, 0.5f, 0.2f).Paint(Palette.Honey, Finish.Wood), new(0, 2.8f, 3.2f))
            .Add(kit.Ball(0.5f).Paint(Palette.Brass, Finish.Metal), new(0, 2.8f, 3.8f))
            .Add(kit.Lathe((2.6f, 7), (2.9f, 8), (2, 9.8f), (0, 10.2f)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Sweep(0.3f, new(0, 10, 0), new(0, 11, 0), new(2, 11.4f, 0), new(4.6f, 11, 0)).Paint(Palette.Iron, Finish.Metal))
            .Add(kit.Lathe((0, 10.8f), (0.4f, 10.8f), (0.7f, 12), (0.5f, 12.9f), (0, 13))
                .Paint(Palette.Tomato, Finish.Gloss), new(4.6f, 0, 0)),
            it => it.SolidBlock(7, 7, 7).SolidBarrel(2.6f, 3, 7).SolidBox(new(5, 0.8f, 0.8f), new(2.4f, 11.2f, 0)));
}
