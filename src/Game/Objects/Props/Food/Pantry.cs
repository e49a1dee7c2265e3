/*
 * Builds loose kitchen props as templates. Each method gives Prop.Loose a name, a number, a
 * material, one function that builds the visible mesh from a MeshKit and another that adds simpler
 * solid shapes. Since the two are separate, a change to a prop's measurements has to be made in
 * both. The name carries the parameters that the mesh depends on, so variants that look different
 * also have different names. Round props are profiles of (radius, height) points turned about the
 * upright axis, and their origin is at the bottom.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Jars, tins, bottles and boxes.</summary>
public static class Pantry
{
    /// <summary>Glass with something in it and a wooden lid.</summary>
    public static Template<RigidBody> Jar(uint filling = Palette.Tomato, float radius = 3, float height = 7, uint lid = Palette.Honey) =>
        Prop.Loose(
            $"jar {filling:x6} {radius} {height} {lid:x6}", 1, Glass, kit =>
        {
            float r = radius, h = height;
            var jar = new Mesh();
            // The filling stays at 0.9 of the radius, inside the glass, and peaks at 0.74 of the
            // height. With the default height of 7 that is 5.18, well below the lid, which begins
            // at 6.3.
            jar.Add(kit.Lathe((0, 0.25f), (r * 0.86f, 0.25f), (r * 0.9f, 0.8f), (r * 0.9f, h * 0.68f), (0, h * 0.74f))
                .Paint(filling, Finish.Leaf));
            // This profile stops at the rim instead of returning to the axis, so the glass is open
            // on top. The lid, from 0.9 to 1.13 of the height, hides that edge.
            jar.Add(kit.Lathe((0, 0), (r * 0.92f, 0), (r, 0.4f), (r, h * 0.82f), (r * 0.8f, h * 0.95f)).Paint(0xe6f2f0, Finish.Glass));
            jar.Add(kit.Lathe((0, h * 0.9f), (r * 0.84f, h * 0.9f), (r * 0.92f, h * 0.95f), (r * 0.92f, h * 1.07f), (r * 0.8f, h * 1.12f),
                    (0, h * 1.13f))
                .Paint(lid, Finish.Wood));
            // The label is a flat strip wrapped round the glass: each point moves out to a circle
            // of radius sqrt(1.02) r, about one percent outside the jar. Its half width is 0.55 r,
            // so the root stays real. With r = 3 the middle lies at z = 3.03 and the edges, at x =
            // 1.65, at about 2.54.
            jar.Add(
                kit.Box(r * 1.1f, h * 0.26f, 0.12f, 0.05f, (6, 1, 1))
                    .Bend(p => p with { Z = p.Z + MathF.Sqrt(r * r * 1.02f - p.X * p.X) }).Paint(Palette.Cream, Finish.Paper),
                new(0, h * 0.42f, 0));
            // At the default radius the heart sits at z = 3.09, which is the label's front face:
            // 3.03 plus half its depth of 0.12.
            return jar.Add(kit.Plate(Outline.Heart, h * 0.08f, 0.08f).Paint(filling, Finish.Paper), new(0, h * 0.42f, r * 1.03f));
        }, it => it.SolidBarrel(radius, height * 1.12f));

    /// <summary>
    /// The filling ends at 2.35 and the glass is open at 3.3, where the lid, which starts at 3.1,
    /// covers it. The paper band begins at radius 1.27, just outside the glass at 1.25, so the two
    /// surfaces don't coincide.
    /// </summary>
    public static Template<RigidBody> SpiceJar(uint filling = Palette.Marigold, uint lid = Palette.Chestnut) =>
        Prop.Loose($"spice jar {filling:x6} {lid:x6}", 0.4f, Glass, kit => new Mesh()
            .Add(kit.Lathe((0, 0.15f), (1.05f, 0.15f), (1.1f, 0.4f), (1.1f, 2.2f), (0, 2.35f)).Paint(filling, Finish.Paper))
            .Add(kit.Lathe((0, 0), (1.15f, 0), (1.25f, 0.2f), (1.25f, 2.9f), (1, 3.3f)).Paint(0xe6f2f0, Finish.Glass))
            .Add(kit.Lathe((0, 3.1f), (1.15f, 3.1f), (1.2f, 3.3f), (1.2f, 4.2f), (0, 4.3f)).Paint(lid, Finish.Wood))
            .Add(kit.Turned((1.27f, 0.9f), (1.3f, 0.92f), (1.3f, 2), (1.27f, 2.02f)).Paint(Palette.Cream, Finish.Paper)),
            it => it.SolidBarrel(1.27f, 4.25f));

    /// <summary>
    /// The layers step outwards so that each shows over the last: metal wall 2.1, label 2.16, band
    /// 2.2. The flower is centred at height 2.55, the middle of the band.
    /// </summary>
    public static Template<RigidBody> Tin(uint label = Palette.Tomato, uint band = Palette.Cream) =>
        Prop.Loose($"tin {label:x6} {band:x6}", 1, Metal, kit => new Mesh()
            .Add(kit.Turned((0, 0.1f), (2, 0.1f), (2.1f, 0), (2.2f, 0.2f), (2.1f, 0.4f), (2.1f, 5.2f), (2.2f, 5.4f), (2.1f, 5.6f),
                    (2, 5.5f), (1.95f, 5.3f), (0, 5.3f))
                .Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Turned((2.1f, 0.6f), (2.16f, 0.62f), (2.16f, 5), (2.1f, 5.02f)).Paint(label, Finish.Paper))
            .Add(kit.Turned((2.15f, 1.7f), (2.2f, 1.72f), (2.2f, 3.4f), (2.15f, 3.42f)).Paint(band, Finish.Paper))
            .Add(kit.Plate(Outline.Flower, 0.75f, 0.16f).Paint(label, Finish.Paper), new(0, 2.55f, 2.2f)),
            it => it.SolidBarrel(2.15f, 5.5f));

    /// <summary>
    /// One barrel can't follow both body and neck, so there are two: a wide one up to 7, and a
    /// narrow one from there to 12.7, just below the top of the cork at 12.8.
    /// </summary>
    public static Template<RigidBody> Bottle(uint glass = 0x9fc09a, uint label = Palette.Cream) =>
        Prop.Loose($"bottle {glass:x6} {label:x6}", 1, Glass, kit => new Mesh()
            .Add(kit.Lathe((0, 0.2f), (1.6f, 0), (1.9f, 0.4f), (1.9f, 6.6f), (0.85f, 9), (0.75f, 11.2f), (0.95f, 11.4f), (0.9f, 11.9f),
                    (0, 11.9f))
                .Paint(glass, Finish.Gloss))
            .Add(kit.Turned((1.9f, 2), (2.03f, 2.03f), (2.03f, 5.2f), (1.9f, 5.23f)).Paint(label, Finish.Paper))
            .Add(kit.Plate(Outline.Circle, 0.8f, 0.2f).Paint(Palette.Leaf, Finish.Paper), new(0, 3.6f, 2))
            .Add(kit.Lathe((0, 11.6f), (0.65f, 11.7f), (0.7f, 12.7f), (0, 12.8f)).Paint(Palette.Honey, Finish.Wood)),
            it => it.SolidBarrel(1.9f, 7).SolidBarrel(0.95f, 5.7f, 7));

    /// <summary>
    /// The gable is a box whose depth shrinks with height. Its own Y runs from -1.1 to 1.1, so the
    /// factor falls from 1 to 0.1 and the depth from 4.5 to 0.45, narrow enough for the coloured
    /// fin to cover the ridge. The solid box on top spans 8.2 to 10.8 and so begins where the solid
    /// block ends.
    /// </summary>
    public static Template<RigidBody> MilkCarton(uint color = Palette.Denim) =>
        Prop.Loose($"milk carton {color:x6}", 1, Paper, kit => new Mesh()
            .Add(kit.Box(4.6f, 8, 4.6f, 0.2f).Paint(Palette.Thread, Finish.Plastic), new(0, 4, 0))
            .Add(kit.Box(4.7f, 2.6f, 4.7f, 0.15f).Paint(color, Finish.Plastic), new(0, 1.5f, 0))
            .Add(
                kit.Box(4.6f, 2.2f, 4.5f, 0.05f, (1, 2, 1))
                    .Bend(p => p with { Z = p.Z * (0.55f - p.Y / 2.2f * 0.9f) }).Paint(Palette.Thread, Finish.Plastic),
                new(0, 9.05f, 0))
            .Add(kit.Box(4.7f, 1.1f, 0.35f, 0.1f).Paint(color, Finish.Plastic), new(0, 10.5f, 0))
            .Add(kit.Plate(Outline.Heart, 1.1f, 0.2f).Paint(color, Finish.Paper), new(0, 5.4f, 2.3f)),
            it => it.SolidBlock(4.6f, 8.2f, 4.6f).SolidBox(new(4.6f, 2.6f, 1.6f), new(0, 9.5f, 0)));

    public static Template<RigidBody> CerealBox(uint color = Palette.Marigold, uint picture = Palette.Tomato) =>
        Prop.Loose($"cereal box {color:x6} {picture:x6}", 1, Paper, kit =>
        {
            var box = new Mesh().Add(kit.Box(9, 13.5f, 3.6f, 0.25f).Paint(color, Finish.Paper), new(0, 6.75f, 0));
            // Front and back get the same picture. The faces lie at z = 1.8 and -1.8, and each
            // layer is placed a little further out than the one it must cover.
            foreach (int side in (int[])[-1, 1])
            {
                box.Add(kit.Plate(Outline.Circle, 3.1f, 0.12f).Paint(Palette.Cream, Finish.Paper), new(0, 5.4f, side * 1.8f));
                box.Add(kit.Plate(Outline.Star, 2.3f, 0.2f).Paint(picture, Finish.Paper), new(0, 5.4f, side * 1.85f));
                // The tilt changes sign with the side because the back is seen from behind; the
                // title then slants the same way on both faces.
                box.Add(kit.Box(7, 1.7f, 0.12f, 0.05f).Paint(picture, Finish.Paper), new(0, 10.9f, side * 1.82f), new(0, 0, side * 4));
                foreach (int eye in (int[])[-1, 1])
                    box.Add(kit.Ball(0.22f).Paint(Palette.Plum, Finish.Gloss), new(eye * 0.6f, 5.7f, side * 1.96f));
            }
            return box;
        }, it => it.SolidBlock(9, 13.5f, 3.6f));

    /// <summary>
    /// The bend makes the bag sag: at the bottom (Y = -4) its depth is multiplied by 1.19, at the
    /// top by 0.91. The sine adds creases of three percent to the width, which need the 12
    /// divisions along the height to show.
    /// </summary>
    public static Template<RigidBody> FlourBag() => Prop.Loose("flour bag", 2, Paper, kit => new Mesh()
        .Add(
            kit.Box(7, 8, 5, 1, (1, 12, 1))
                .Bend(p =>
                    new Vector3(p.X * (1.05f - p.Y * 0.02f) * (1 + 0.03f * MathF.Sin(p.Y * 1.7f)), p.Y, p.Z * (1.05f - p.Y * 0.035f)))
                .Paint(Palette.Cream, Finish.Paper),
            new(0, 4, 0))
        .Add(kit.Box(6.4f, 1.6f, 2, 0.4f).Paint(Palette.Cream, Finish.Paper), new(0, 8.5f, 0), new(8, 0, 0))
        .Add(kit.Plate(Outline.Flower, 1.9f, 0.3f).Paint(Palette.Denim, Finish.Paper), new(0, 4.2f, 2.7f)),
        it => it.SolidBlock(7, 8.6f, 5));

    public static Template<RigidBody> BiscuitTin(uint color = Palette.Lagoon) => Prop.Loose($"biscuit tin {color:x6}", 2, Metal, kit =>
    {
        var tin = new Mesh();
        // Left open at 5.3; the lid's profile starts lower, at 4.9, and closes at the axis, so no
        // gap shows between them.
        tin.Add(kit.Lathe((0, 0.1f), (4.6f, 0), (4.9f, 0.3f), (4.9f, 5.2f), (4.8f, 5.3f)).Paint(color, Finish.Gloss));
        tin.Add(kit.Lathe((4.8f, 4.9f), (5.1f, 4.95f), (5.1f, 6.1f), (4.8f, 6.5f), (0, 6.7f)).Paint(Palette.Cream, Finish.Gloss));
        // Place and yaw use the same angle, so each of the eight plates faces straight outwards.
        // For i = 2 the plate lies at x = 4.9, z = 0 and is turned by 90 degrees.
        for (int i = 0; i < 8; i++)
            tin.Add(kit.Plate(i % 2 == 0 ? Outline.Star : Outline.Heart, 0.85f, 0.2f).Paint(Palette.Cream, Finish.Gloss),
                Turned(i * 45, 4.9f, 2.6f), new(0, i * 45, 0));
        return tin;
    }, it => it.SolidBarrel(5, 6.6f));

    /// <summary>
    /// Gives a point on a level circle. Zero degrees is +z and 90 is +x, which matches a yaw of the
    /// same angle; swapping sine and cosine would turn decorations away from their wall. It is
    /// unrelated to kit.Turned, which makes a mesh from a profile.
    /// </summary>
    static Vector3 Turned(float degrees, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector3(sin * radius, height, cos * radius);
    }

    /// <summary>Turned over, it pours salt, or whatever has another colour.</summary>
    public static Template<RigidBody> Shaker(uint color = Palette.Thread, int holes = 3, uint grains = Palette.Thread) =>
        Prop.Loose($"shaker {color:x6} {holes}", 0.4f, Ceramic, kit =>
        {
            // The colour of the grains is missing from the name above because the mesh doesn't use
            // it; only the particles do.
            var shaker = new Mesh();
            shaker.Add(kit.Lathe((0, 0.1f), (1.3f, 0), (1.45f, 0.3f), (1.15f, 2.6f), (1.2f, 3), (0.9f, 3.9f), (0, 4.2f))
                .Paint(color, Finish.Gloss));
            shaker.Add(kit.Turned((1.18f, 2.7f), (1.27f, 2.72f), (1.27f, 3), (1.18f, 3.02f)).Paint(Palette.Brass, Finish.Metal));
            // The holes are dark balls half sunk into the dome, not openings. Three of them stand
            // at 0, 120 and 240 degrees; with none, the loop is skipped and nothing is divided by
            // zero.
            for (int i = 0; i < holes; i++) shaker.Add(kit.Ball(0.12f).Paint(Palette.Plum), Turned(i * 360f / holes, 0.4f, 4.08f));
            return shaker;
        }, it =>
        {
            it.SolidBarrel(1.35f, 4);
            // The emitter is a child at the top of the dome, so it moves and tips with the shaker.
            var pouring = it.Add("grains", new(0, 4.2f, 0)).Add<Particles>(pouring => (pouring.Start, pouring.Style) =
                (Color.Hex(grains),
                    new ParticleStyle(PerSecond: 90, Life: 0.7f, Speed: 5, Size: 0.16f, Gravity: Measures.Gravity, Spread: 12)
                        { Shape = ParticleShape.Dot, Radius = 0.5f }));
            // Comes after the particles because the component is handed them here. As a type
            // argument, Shaker means the component type and not this method.
            it.Add<Shaker>(shaker => shaker.particles = pouring);
        });
}
