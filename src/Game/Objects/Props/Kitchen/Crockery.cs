/*
 * Builds the cups, plates, pots and vases of the kitchen as templates of loose bodies. A method
 * gives Prop.Loose a name, a number, a surface, a function that draws the mesh and another that
 * adds a few plain solids; Saucer gets there by way of Plate. The name spells out the parameters,
 * so a new parameter has to go in there too, or two different variants would share one name.
 * Profiles are (radius, height) pairs turned about the y axis, with the foot near y = 0 and
 * handles towards +x. Mesh and solids hold their own numbers, so a change of shape has to be made
 * in both.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What one drinks from and eats off.</summary>
public static class Crockery
{
    /// <summary>Full of cocoa, or empty to hang on a hook.</summary>
    public static Template<RigidBody> Mug(uint color = Palette.Coral, uint band = Palette.Cream, bool isFull = true) => Prop.Loose(
        $"mug {color:x6} {band:x6} {isFull}", 0.5f, Ceramic, kit =>
    {
        var mug = new Mesh();
        // The profile goes up the outside, over the lip and ends just inside it at 3.9. What
        // closes the mug from there depends on isFull: an inner wall and floor, or a disc of
        // cocoa.
        mug.Add(kit.Lathe((0, 0.25f), (1.7f, 0.05f), (2.05f, 0.3f), (2.15f, 2.4f), (2.1f, 4.6f), (2, 4.85f), (1.85f, 4.7f), (1.85f, 3.9f))
            .Paint(color, Finish.Gloss));
        // Starts at 4, a little above where the outer profile stopped at 3.9, so the two overlap
        // and leave no gap. The inner floor at 0.45 lies over the underside at 0.25.
        if (!isFull) mug.Add(kit.Lathe((1.85f, 4), (1.84f, 1), (1.5f, 0.5f), (0, 0.45f)).Paint(color, Finish.Gloss));
        // The band begins and ends just within the wall, which is about 2.14 wide at height 3, and
        // bulges to 2.18 between, so its edges are hidden.
        mug.Add(kit.Turned((2.13f, 3), (2.18f, 3.03f), (2.17f, 3.8f), (2.11f, 3.83f)).Paint(band, Finish.Gloss));
        if (isFull) mug.Add(kit.Turned((1.88f, 4), (0, 4.05f)).Paint(Palette.Cocoa, Finish.Gloss));
        mug.Add(kit.Sweep(0.34f, new(2.22f, 3.9f, 0), new(3.2f, 3.9f, 0), new(3.5f, 2.5f, 0), new(3, 1.3f, 0), new(2.22f, 1.2f, 0))
            .Paint(color, Finish.Gloss));
        return mug;
    }, it => it.SolidBarrel(2.1f, 4.8f).SolidBox(new(1.1f, 3, 0.7f), new(2.9f, 2.6f, 0)));

    /// <summary>An empty cup, wide enough to sit in.</summary>
    public static Template<RigidBody> TeaCup(uint color = Palette.Thread, uint rim = Palette.Denim) => Prop.Loose(
        $"tea cup {color:x6} {rim:x6}", 0.5f, Ceramic, kit =>
    {
        var cup = new Mesh();
        cup.Add(kit.Lathe((0, 0.2f), (1.3f, 0), (1.4f, 0.35f), (2.1f, 1.6f), (2.75f, 3.6f), (2.6f, 3.65f), (1.9f, 1.7f), (0, 0.65f))
            .Paint(color, Finish.Gloss));
        cup.Add(kit.Turned((2.68f, 3.1f), (2.79f, 3.12f), (2.82f, 3.5f), (2.74f, 3.55f)).Paint(rim, Finish.Gloss));
        cup.Add(kit.Sweep(0.26f, new(2.74f, 2.9f, 0), new(3.6f, 3.1f, 0), new(3.7f, 1.9f, 0), new(2.3f, 1.4f, 0))
            .Paint(color, Finish.Gloss));
        return cup;
    }, it => it.SolidBowl(2.7f, 3.6f, 1.5f, 0.2f));

    /// <summary>
    /// Just a plate of radius 3.6, so it bears the name a plate of that size and those colours
    /// would have.
    /// </summary>
    public static Template<RigidBody> Saucer(uint color = Palette.Thread, uint rim = Palette.Denim) => Plate(3.6f, color, rim);

    /// <summary>
    /// Widths grow with the radius while heights stay fixed, so a larger plate looks flatter. The
    /// hull's name holds the radius but no colour, as colour does not alter its shape.
    /// </summary>
    public static Template<RigidBody> Plate(float radius = 6, uint color = Palette.Thread, uint rim = Palette.Denim) => Prop.Loose(
        $"plate {radius} {color:x6} {rim:x6}", 0.12f * radius, Ceramic, kit =>
    {
        float r = radius;
        var plate = new Mesh();
        plate.Add(kit.Lathe((0, 0.25f), (r * 0.5f, 0.15f), (r * 0.7f, 0.35f), (r, 0.95f), (r * 1.01f, 1.08f), (r * 0.97f, 1.1f),
                (r * 0.66f, 0.6f), (0, 0.5f))
            .Paint(color, Finish.Gloss));
        // Floats about 0.05 above the glaze: at 0.86 r the plate's upper side is near 0.92 high
        // and the ring is at 0.97. At equal heights the two surfaces would fight for the same
        // pixels.
        plate.Add(kit.Turned((r * 0.985f, 1.1f), (r * 0.93f, 1.09f), (r * 0.86f, 0.97f)).Paint(rim, Finish.Gloss));
        return plate;
    }, it => it.SolidBarrel(radius * 0.7f, 0.55f).SolidHull($"rim {radius}", kit =>
        kit.Turned((0, 0.3f), (radius * 0.7f, 0.35f), (radius, 0.95f), (radius, 1.05f), (0, 0.6f))));

    public static Template<RigidBody> Bowl(uint color = Palette.Mint, uint band = Palette.Coral, float radius = 4.4f) => Prop.Loose(
        $"bowl {color:x6} {band:x6} {radius}", 0.15f * radius, Ceramic, kit =>
    {
        // Height follows the radius, 4.4 giving 3.3, but the floor keeps fixed heights of 0.2
        // below and 0.6 above at its middle. Below a radius of about 1.2 the inner profile would
        // no longer rise steadily.
        float r = radius, h = r * 0.75f;
        var bowl = new Mesh();
        bowl.Add(kit.Lathe((0, 0.2f), (r * 0.45f, 0), (r * 0.5f, 0.35f), (r * 0.86f, h * 0.5f), (r, h), (r * 0.93f, h * 1.01f),
                (r * 0.78f, h * 0.5f), (r * 0.5f, h * 0.1f + 0.35f), (0, 0.6f))
            .Paint(color, Finish.Gloss));
        bowl.Add(kit.Turned((r * 0.9f, h * 0.68f), (r * 0.965f, h * 0.69f), (r * 1.0f, h * 0.88f), (r * 0.97f, h * 0.89f))
            .Paint(band, Finish.Gloss));
        return bowl;
    }, it => it.SolidBowl(radius * 0.98f, radius * 0.75f, radius * 0.56f));

    public static Template<RigidBody> Jug(uint color = Palette.Denim) => Prop.Loose($"jug {color:x6}", 1, Ceramic, kit =>
    {
        var jug = new Mesh();
        // The bend draws out a spout towards -x, opposite the handle, and touches just what is
        // above 7 and has a negative x. The lip at (-2.5, 8.4) moves by 1.4 * 2.5 * 0.35, to about
        // -3.7.
        jug.Add(kit.Lathe((0, 0.3f), (2.3f, 0), (2.6f, 0.4f), (3.1f, 2.6f), (2.3f, 5.8f), (2.1f, 7.2f), (2.5f, 8.4f), (2.3f, 8.4f),
                (1.9f, 7.2f), (2.1f, 5.8f), (0, 5.4f))
            .Bend(p => p with { X = p.X - (p.Y > 7 ? (p.Y - 7) * MathF.Max(0, -p.X) * 0.35f : 0) }).Paint(color, Finish.Gloss));
        jug.Add(kit.Sweep(0.4f, new(2, 7, 0), new(4, 7.4f, 0), new(4.4f, 5, 0), new(2.9f, 2.8f, 0)).Paint(color, Finish.Gloss));
        // Seven flattened dots round the belly. The position takes radians and the turn takes
        // degrees, but both are the same angle, so the thin side of a dot faces outwards.
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            jug.Add(kit.Ball(0.42f).Stretch(1, 1, 0.35f).Paint(Palette.Thread, Finish.Gloss),
                new(sin * 3.02f, 2.7f, cos * 3.02f), new(0, i * 360f / 7, 0));
        }
        return jug;
    }, it => it.SolidBarrel(2.8f, 8.2f).SolidBox(new(1.2f, 4.2f, 0.8f), new(3.6f, 5, 0)));

    public static Template<RigidBody> Teapot(uint color = Palette.Coral) => Prop.Loose($"teapot {color:x6}", 1.5f, Ceramic, kit =>
    {
        var pot = new Mesh();
        pot.Add(kit.Lathe((0, 0.3f), (2.4f, 0), (2.7f, 0.4f), (4.3f, 2.6f), (3.9f, 5), (2.2f, 6.3f), (2, 6.5f)).Paint(color, Finish.Gloss));
        pot.Add(kit.Lathe((2.1f, 6.25f), (2.2f, 6.6f), (1.2f, 7.2f), (0, 7.35f)).Paint(Palette.Cream, Finish.Gloss));
        pot.Add(kit.Ball(0.6f).Paint(color, Finish.Gloss), new(0, 7.8f, 0));
        // The spout narrows from 0.9 to 0.5 on its way out. It starts at x = -3.4, well within the
        // belly, which hides the joint.
        pot.Add(kit.Sweep(t => 0.9f - 0.4f * t, new(-3.4f, 2.4f, 0), new(-5.2f, 3.2f, 0), new(-5.7f, 5.2f, 0), new(-6.8f, 6.2f, 0))
            .Paint(color, Finish.Gloss));
        pot.Add(kit.Sweep(0.42f, new(3.5f, 5, 0), new(5.8f, 5.6f, 0), new(6.2f, 3.6f, 0), new(4, 2, 0)).Paint(color, Finish.Gloss));
        foreach (int side in (int[])[-1, 1])
            pot.Add(kit.Plate(Outline.Heart, 1.3f, 0.5f).Paint(Palette.Cream, Finish.Gloss), new(0, 3, side * 4.1f));
        return pot;
    }, it => it.SolidHull("teapot", static kit => kit.Turned((0, 0), (3.7f, 0), (4.5f, 2.6f), (4, 5), (0, 7.4f)))
        .SolidBox(new(2.4f, 1, 1), new(-5, 4, 0)).SolidBox(new(1.8f, 3.4f, 0.8f), new(5, 3.8f, 0)));

    /// <summary>
    /// The barrel fills foot and stem up to 1.6, just under the drawn floor at 1.7, and the cup
    /// above it stays hollow for an egg.
    /// </summary>
    public static Template<RigidBody> EggCup(uint color = Palette.Mustard) =>
        Prop.Loose($"egg cup {color:x6}", 0.3f, Ceramic, kit => new Mesh()
            .Add(kit.Lathe((0, 0.3f), (1.4f, 0), (1.4f, 0.25f), (0.5f, 0.9f), (0.5f, 1.3f), (1.3f, 2), (1.5f, 3.1f), (1.35f, 3.1f),
                    (1.1f, 2.1f), (0, 1.7f))
                .Paint(color, Finish.Gloss))
            .Add(kit.Turned((1.44f, 2.5f), (1.5f, 2.5f), (1.54f, 2.8f), (1.48f, 2.8f)).Paint(Palette.Thread, Finish.Gloss)),
            it => it.SolidBarrel(1.3f, 1.6f).SolidCup(1.45f, 3.1f, 0.2f));

    public static Template<RigidBody> Tumbler(uint color = 0x9cc4c0) => Prop.Loose($"tumbler {color:x6}", 0.4f, Glass, kit => new Mesh()
        .Add(kit.Lathe((0, 0), (1.5f, 0), (1.75f, 0.3f), (2.05f, 5)).Paint(color, Finish.Glass)),
        it => it.SolidCup(1.9f, 5, 0.3f));

    public static Template<RigidBody> Vase(uint color = Palette.Lagoon) => Prop.Loose($"vase {color:x6}", 1, Ceramic, kit =>
    {
        var vase = new Mesh();
        vase.Add(kit.Lathe((0, 0.2f), (1.5f, 0), (1.8f, 0.3f), (2.9f, 3), (2, 6.2f), (1.15f, 7.8f), (1.7f, 9), (1.5f, 9), (0.9f, 7.8f),
                (0, 7))
            .Paint(color, Finish.Gloss));
        vase.Add(kit.Turned((2.1f, 5.6f), (2.3f, 5.6f), (2.1f, 6.2f), (1.95f, 6.2f)).Paint(Palette.Cream, Finish.Gloss));
        // The loop below takes one colour per flower, so this needs at least as many entries as
        // the loop has rounds.
        uint[] petals = [Palette.Raspberry, Palette.Marigold, Palette.Petal, Palette.Tomato, Palette.Iris];
        for (int i = 0; i < 5; i++)
        {
            // 2.4 radians is about 137.5 degrees, which spreads the flowers without lining them
            // up. Later ones stand further out and lower: the first at radius 1.2 and height 14.5,
            // the last at 2.6 and 11.3. The leaves below repeat the angle in degrees.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var top = new Vector3(sin * (1.2f + i * 0.35f), 14.5f - i * 0.8f, cos * (1.2f + i * 0.35f));
            vase.Add(kit.Sweep(0.12f, new(0, 7, 0), new(sin * 0.4f, 10, cos * 0.4f), top).Paint(Palette.Leaf, Finish.Leaf));
            vase.AddAlong(Flora.Blossom(kit, petals[i]), top, new(sin, 1.6f, cos));
            vase.Add(Flora.Leaf(kit, 2.2f, 0.35f), new(sin * 0.5f, 10, cos * 0.5f), new(0, i * 137, 35));
        }
        return vase;
    }, it => it.SolidBarrel(2.4f, 8.8f));
}
