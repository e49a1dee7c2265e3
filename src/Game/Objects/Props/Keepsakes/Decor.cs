/*
 * Builds templates for small ornaments: framed pictures, paper and glowing stars, a stamp, a
 * bobbing star, an embroidery hoop and loose bits such as a pencil. A callback draws the mesh with
 * the kit; the solid, where there is one, is described apart from it with its own numbers, so a
 * new measure has to go into both. Framed serves both kinds of picture, and Paint draws the motif
 * for pictures, stamps and hoops, scaled to the room it is given. PaintedLegs hides the spider's
 * legs while the arachnophobia setting is on.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What hangs on walls and lies on desks.</summary>
public static class Decor
{
    /// <summary>
    /// The order counts: Framed uses the number of a motif as an index into its background colours.
    /// </summary>
    public enum Motif { Heart, Leaves, Sunset, Star, Spider }

    /// <summary>Hangs flat on a wall; the origin is its middle, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Picture(float width = 16, float height = 20, Motif motif = Motif.Heart,
        uint frame = Palette.Honey) => Prop.Standing(
        $"picture {width} {height} {motif} {frame:x6}", Wood, kit => Framed(kit, width, height, motif, frame), it =>
        {
            // Half the depth of 1.5 is 0.75, so the solid reaches from the wall's face at z = 0 to
            // the front of the frame.
            it.SolidBox(new(width, height, 1.5f), new(0, 0, 0.75f));
            // The legs are an object of their own, so that they can be hidden while the face
            // stays. They take the same depth, 0.85, and the same scale, the shorter side less 6,
            // as the motif in Framed; otherwise they would come off the face.
            if (motif == Motif.Spider)
                it.Add("legs", new(0, 0, 0.85f))
                    .Look($"portrait's legs {width} {height}", kit => PortraitLegs(kit, MathF.Min(width, height) - 6))
                    .Add<PaintedLegs>();
        });

    internal static Mesh Framed(MeshKit kit, float width, float height, Motif motif, uint frame)
    {
        // One colour for each motif, in the order of the enum: Heart gets Petal, Spider gets
        // Apricot. A motif added without a colour here would throw an IndexOutOfRangeException.
        uint[] grounds = [Palette.Petal, Palette.Mint, Palette.Mustard, Palette.Dusk, Palette.Apricot];
        // The motif is fitted to the shorter side of the background: 16 by 20 gives 10. Sides of 6
        // or less leave nothing to draw on.
        float s = MathF.Min(width, height) - 6;
        var picture = new Mesh();
        // The middle of each bar lies half its breadth inside the edge, so the frame doesn't grow
        // past the size asked for: at height 20 a bar is centred at 9.2 and ends at 10.
        foreach (int side in (int[])[-1, 1])
        {
            picture.Add(kit.Box(width, 1.6f, 1.5f, 0.5f).Paint(frame, Finish.Wood), new(0, side * (height - 1.6f) / 2, 0.75f));
            picture.Add(kit.Box(1.6f, height, 1.5f, 0.5f).Paint(frame, Finish.Wood), new(side * (width - 1.6f) / 2, 0, 0.75f));
        }
        // The white mat ends at z = 0.75 and the coloured ground at 0.82, so the ground shows in
        // front. It is also smaller, which leaves 1.4 units of mat visible inside the frame.
        picture.Add(kit.Box(width - 2, height - 2, 0.5f, 0).Paint(Palette.Thread, Finish.Paper), new(0, 0, 0.5f));
        picture.Add(kit.Box(width - 6, height - 6, 0.2f, 0).Paint(grounds[(int)motif], Finish.Paper), new(0, 0, 0.72f));
        return picture.Add(Paint(kit, motif, s), new(0, 0, 0.85f));
    }

    /// <summary>
    /// Clouds and stars cut from paper, stuck to a wall as far up as a ladder reached. The origin is their middle, in the wall's face.
    /// </summary>
    public static Template<EnvironmentMaterial> PaperSky(float width, float height, int seed = 1) =>
        new($"paper sky {width} {height} {seed}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"paper sky {width} {height} {seed}", kit =>
            {
                // The same seed draws the same numbers in the same order. A call to chance added
                // or moved in the loop rearranges everything after it.
                var (sky, chance) = (new Mesh(), new Random(seed));
                // About one column for every 15 units. A width below 15 gives none: the loop is
                // skipped, nothing is divided by zero, and the mesh stays empty.
                int columns = (int)(width / 15);
                uint[] colors = [Palette.Marigold, Palette.Petal, Palette.Cream];
                for (int i = 0; i < columns; i++)
                {
                    // Each column keeps its things between 0.3 and 0.7 of its breadth. With width
                    // 60 there are 4 columns of 15, and the first x falls between -25.5 and -19.5.
                    // Even columns sit low and odd ones high, at 0.3 of the height from the
                    // middle, give or take 0.15.
                    float x = (i + 0.3f + 0.4f * chance.NextSingle() - columns / 2f) * width / columns,
                        y = (i % 2 - 0.5f) * height * 0.6f + (chance.NextSingle() - 0.5f) * height * 0.3f;
                    // Every third column, beginning with the second, holds a cloud of three discs.
                    // The term with aside sets them at slightly different depths, from about 0.047
                    // to 0.094, so that overlapping discs don't share one front face.
                    if (i % 3 == 1)
                        foreach (var (aside, up, size) in ((float, float, float)[])[(-3.4f, 0, 2.2f), (0, 1, 3.2f), (3.6f, 0, 2.4f)])
                            sky.Add(kit.Plate(Outline.Circle, size, 0.14f).Stretch(1.15f, 0.9f, 1).Paint(Palette.Cream, Finish.Paper),
                                new(x + aside, y + up, 0.07f + 0.02f * aside / 3));
                    else
                        sky.Add(kit.Plate(Outline.Star, 1.5f + 1.3f * chance.NextSingle(), 0.14f).Paint(colors[i % 3], Finish.Paper),
                            new(x, y, 0.07f), new(0, 0, 60 * chance.NextSingle()));
                    // A small star goes with each cloud or big star, on the other side of the
                    // middle height, and fills the gap which the zigzag leaves. Its colour is the
                    // next in the list, so it differs from the big star's.
                    sky.Add(kit.Plate(Outline.Star, 0.8f, 0.14f).Paint(colors[(i + 1) % 3], Finish.Paper),
                        new(x + 5.4f, -y * 0.8f, 0.07f), new(0, 0, 70 * chance.NextSingle()));
                }
                return sky;
            }).MadeOf(Paper);
            // The exclamation mark only quiets the compiler: if no such component were on the
            // object by now, null would be handed out.
            return it.Get<EnvironmentMaterial>()!;
        });

    /// <summary>They drink light all day, and shine when the lamp goes out. Stuck all over whatever is the ground.</summary>
    public static Template<EnvironmentMaterial> GlowStars(float width, float depth, int seed = 1) =>
        new($"glow stars {width} {depth} {seed}", it =>
        {
            const float apart = 15;         // units: one is always near
            it.Layer = GameLayers.Ground;
            it.Look($"glow stars {width} {depth} {seed}", kit =>
            {
                var (sky, chance) = (new Mesh(), new Random(seed));
                // If either count comes to zero the loop doesn't run, so the remainder and the
                // divisions by columns and rows are not reached.
                int columns = (int)(width / apart), rows = (int)(depth / apart);
                for (int i = 0; i < columns * rows; i++)
                {
                    float size = 1.4f + 2.2f * chance.NextSingle();
                    // The middle of each edge is pushed in: four points are left.
                    sky.Add(kit.Box(size, 0.12f, size, 0, (2, 1, 2))
                            .Bend(p => MathF.Abs(p.X) < 0.01f || MathF.Abs(p.Z) < 0.01f ? p * new Vector3(0.46f, 1, 0.46f) : p)
                            .Glow(i % 3 == 0 ? Palette.Thread : 0xf3f0b4u, 0.6f),
                        new((i % columns + 0.2f + 0.6f * chance.NextSingle()) * width / columns - width / 2, 0.06f,
                            (i / columns + 0.2f + 0.6f * chance.NextSingle()) * depth / rows - depth / 2),
                        new(0, 90 * chance.NextSingle(), 0));
                }
                return sky;
            }).MadeOf(Plastic);
            return it.Get<EnvironmentMaterial>()!;
        });

    /// <summary>A postage stamp on a wall: a poster, for whoever is small enough.</summary>
    public static Template<EnvironmentMaterial> Stamp(Motif motif = Motif.Heart, uint color = Palette.Petal) =>
        Prop.Standing($"stamp {motif} {color:x6}", Paper, kit =>
        {
            // The coloured sheet ends at z = 0.13, a little before the white one at 0.1, and is
            // smaller all round, so a white border remains.
            var stamp = new Mesh()
                .Add(kit.Box(3.2f, 3.8f, 0.1f, 0).Paint(Palette.Thread, Finish.Paper), new(0, 0, 0.05f))
                .Add(kit.Box(2.5f, 3.1f, 0.1f, 0).Paint(color, Finish.Paper), new(0, 0, 0.08f));
            // Twelve steps on two sides make 24 teeth. Steps 0 to 5 run along the top and bottom,
            // from x = -1.4 to 1.4; steps 6 to 11 run up both sides, from y = -1.55 to 1.55. Each
            // tooth is centred 0.05 outside the paper's edge and so juts out of it.
            for (int i = 0; i < 12; i++)
                foreach (int side in (int[])[-1, 1])
                    stamp.Add(kit.Box(0.28f, 0.28f, 0.1f, 0).Paint(Palette.Thread, Finish.Paper),
                        i < 6 ? new((i - 2.5f) * 0.56f, side * 1.95f, 0.05f) : new(side * 1.65f, (i - 8.5f) * 0.62f, 0.05f));
            return stamp.Add(Paint(kit, motif, 2.6f), new(0, 0, 0.08f));
        }, it => it.SolidBox(new(3.2f, 3.8f, 0.15f), new(0, 0, 0.07f)));

    /// <summary>As <see cref="Picture"/>, but on a single nail: pulled hard enough, it comes off.</summary>
    public static Template<RigidBody> PictureOnNail(float width = 10, float height = 12, Motif motif = Motif.Star,
        uint frame = Palette.Birch, float holds = 120) => new($"picture on nail {width} {height} {motif} {frame:x6}", it =>
    {
        // The solid begins 0.05 in front of the wall's plane, where that of Picture begins right
        // in it.
        it.Look($"picture {width} {height} {motif} {frame:x6}", kit => Framed(kit, width, height, motif, frame)).MadeOf(Wood)
            .SolidBox(new(width, height, 1.5f), new(0, 0, 0.8f));
        var picture = it.MakeLoose(1);
        // The joint holds the picture by the middle of its upper edge, and gives way at the force
        // in holds.
        it.Add<FixedJoint>(nail => (nail.Anchor, nail.BreakForce) = (new(0, height / 2, 0), holds));
        it.Add<BreakableJoint>();       // else a saved room nails it to wherever it lies, and flings it there
        return picture;
    });

    /// <summary>A star on an elastic cord. The origin is the hook in the ceiling.</summary>
    public static Template<EnvironmentMaterial> BobbingStar(uint color = Palette.Marigold, float length = 6) =>
        new($"bobbing star {color:x6} {length}", it =>
        {
            // The star's brass ring sits at top, above the star's middle. The mesh, the joint and
            // the drawn cord all use this one number and so meet in the same point.
            const float spring = 5, mass = 1, top = 2.7f;
            it.Layer = GameLayers.Ground;
            it.Look("ceiling hook", kit =>
                    new Mesh().Add(kit.Lathe((0, -1), (0.5f, -0.8f), (1.1f, -0.2f), (1.2f, 0)).Paint(Palette.Brass, Finish.Metal)))
                .MadeOf(Metal).SolidBox(new(1.6f, 0.8f, 1.6f), new(0, -0.4f, 0));

            // With length 6 the cord is 6 + 40 / 5 = 14 long at rest: stretched by 8, a spring of
            // 5 pulls with 40, which is the weight. The star begins there and doesn't drop when it
            // appears.
            float stretched = length + mass * 40 / spring;      // where its weight balances the cord
            var star = it.Add("star", new(0, -stretched - top, 0));
            star.Look($"bobbing star {color:x6}", kit =>
            {
                var shape = new Mesh().Add(kit.Plate(Outline.Star, 2.6f, 1.3f).Paint(color, Finish.Cloth));
                // Face and cream patch are drawn on both sides, as the star can turn on its cord.
                // A patch reaches to 0.7, just past the body's 0.65, or it would be hidden inside.
                foreach (int side in (int[])[-1, 1])
                {
                    shape.Add(kit.Plate(Outline.Star, 2, 0.3f).Paint(Palette.Cream, Finish.Cloth), new(0, 0, side * 0.55f));
                    foreach (int eye in (int[])[-1, 1])
                        shape.Add(kit.Ball(0.2f).Paint(Palette.Plum, Finish.Gloss), new(eye * 0.55f, 0.2f, side * 0.72f));
                }
                return shape.Add(kit.Ball(0.35f).Paint(Palette.Brass, Finish.Metal), new(0, top, 0));
            }).MadeOf(Cloth).SolidBox(new(3.6f, 3.6f, 1.3f));
            var bobbing = star.MakeLoose(mass);
            bobbing.AngularDamping = 2;
            // Up to MaxDistance the cord is slack, and only what goes beyond it is pulled back.
            // The hook's position is read once, while this is being built, and does not follow if
            // the hook is moved later.
            star.Add<SpringJoint>(cord => (cord.Anchor, cord.ConnectedAnchor, cord.Spring, cord.Damper, cord.MaxDistance) =
                (new(0, top, 0), it.Transform.Position, spring, 1, length));
            bobbing.Tires();
            Cord.Tie(it, it.Transform, new(0, -0.8f, 0), star.Transform, new(0, top, 0), Palette.Raspberry);
            return it.Get<EnvironmentMaterial>()!;
        });

    /// <summary>
    /// An embroidery in the hoop in which it was sewn, hung up on its screw. The origin is its middle, in the wall's face.
    /// </summary>
    public static Template<EnvironmentMaterial> Hoop(float radius = 8, Motif motif = Motif.Heart, uint cloth = Palette.Cream,
        uint wood = Palette.Honey) => Prop.Standing($"hoop {radius} {motif} {cloth:x6} {wood:x6}", Cloth, kit =>
    {
        // The hoop is modelled lying flat, with y pointing out of the cloth, because the kit turns
        // profiles round y. It is stood up against the wall only at the end.
        var hoop = new Mesh().Add(kit.Turned((radius - 0.3f, 0.3f), (radius - 0.3f, 0.6f), (0, 0.6f)).Paint(cloth, Finish.Cloth))
            .Add(kit.Lathe((radius - 0.5f, 0), (radius + 0.3f, 0), (radius + 0.5f, 0.6f), (radius + 0.3f, 1.2f), (radius - 0.3f, 1.2f),
                    (radius - 0.5f, 0.5f))
                .Paint(wood, Finish.Wood));
        // The place is counted in radians and the turn in degrees, yet both go round in 24 steps:
        // 15 degrees is a 24th of a circle. Change one and the stitches no longer lie along the
        // ring.
        for (int i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            hoop.Add(kit.Box(radius * 0.12f, 0.16f, 0.22f, 0).Paint(Palette.Coral, Finish.Cloth),
                new(sin * radius * 0.82f, 0.62f, cos * radius * 0.82f),
                new(0, i * 15, 0));
        }
        // Turning by 90 degrees about x makes the old y the distance from the wall. Motif and
        // screw are added after that, in the wall's own directions, so the cloth at 0.6 lies just
        // behind the motif at 0.7.
        return new Mesh().Add(hoop, default, new(90, 0, 0)).Add(Paint(kit, motif, radius * 1.3f), new(0, 0, 0.7f))
            .Add(kit.Rod(0.35f, new(-1.2f, radius + 1.1f, 0.6f), new(1.2f, radius + 1.1f, 0.6f)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Ball(0.7f).Paint(Palette.Brass, Finish.Metal), new(1.5f, radius + 1.1f, 0.7f));
    }, it => it.SolidHull($"hoop {radius}", kit =>
        new Mesh().Add(kit.Turned((0, 0), (radius + 0.5f, 0), (radius + 0.5f, 1.2f), (0, 1.2f)), default, new(90, 0, 0))));

    /// <summary>
    /// Draws round the origin, facing +z; the caller moves it onto its background. Breadth and
    /// height grow with s, but most thicknesses are fixed, so the layers keep their order at any
    /// size.
    /// </summary>
    static Mesh Paint(MeshKit kit, Motif motif, float s)
    {
        var art = new Mesh();
        switch (motif)
        {
            case Motif.Heart: return art.Add(kit.Plate(Outline.Heart, s * 0.36f, 0.25f).Paint(Palette.Tomato, Finish.Paper));
            case Motif.Star: return art.Add(kit.Plate(Outline.Star, s * 0.38f, 0.25f).Paint(Palette.Marigold, Finish.Paper));
            case Motif.Leaves:
                art.Add(kit.Rod(0.18f, new(0, -s * 0.42f, 0), new(0, s * 0.34f, 0)).Paint(Palette.Leaf));
                // A leaf lies flat and grows along x, so it is first turned to face the viewer and
                // then pressed to a quarter of its depth. The inner mesh makes the pressing follow
                // the turn. Angles of 40 and 140 degrees send the leaves up to the right and left
                // by turns.
                for (int i = 0; i < 6; i++)
                    art.Add(new Mesh().Add(Flora.Leaf(kit, s * 0.4f, 0.3f), default, new(90, 0, 0)).Stretch(1, 1, 0.25f),
                        new(0, (i * 0.12f - 0.3f) * s, 0.1f), new(0, 0, i % 2 == 0 ? 40 : 140));
                return art;
            case Motif.Sunset:
                art.Add(kit.Plate(Outline.Circle, s * 0.2f, 0.2f).Paint(Palette.Tomato, Finish.Paper), new(s * 0.08f, s * 0.1f, 0));
                // The fronts of sun, first hill and second hill lie at 0.1, 0.2 and 0.3, so each
                // covers part of the one before.
                for (int i = 0; i < 2; i++)
                    art.Add(
                        kit.Plate(Outline.Circle, 1, 0.2f).Stretch(s * 0.32f, s * 0.17f, 1)
                            .Paint(i == 0 ? Palette.Lagoon : Palette.Denim, Finish.Paper),
                        new((i - 0.5f) * s * 0.28f, -s * 0.2f, 0.1f + i * 0.1f));
                return art;
            default:      // a portrait of somebody's grandmother
                // Spider lands here, as would any motif without a case of its own. Only the round
                // face is drawn; the pupils sit a little further in and lower than the whites, and
                // in front of them.
                art.Add(kit.Plate(Outline.Circle, s * 0.24f, 0.3f).Paint(Palette.Raspberry, Finish.Paper));
                foreach (int side in (int[])[-1, 1])
                {
                    art.Add(kit.Plate(Outline.Circle, s * 0.075f, 0.2f).Paint(Palette.Thread, Finish.Paper),
                        new(side * s * 0.09f, s * 0.03f, 0.2f));
                    art.Add(kit.Plate(Outline.Circle, s * 0.04f, 0.2f).Paint(Palette.Plum, Finish.Paper),
                        new(side * s * 0.08f, s * 0.02f, 0.28f));
                }
                return art.Add(kit.Plate(Outline.Heart, s * 0.05f, 0.2f).Paint(Palette.Cream, Finish.Paper), new(0, -s * 0.1f, 0.25f));
        }
    }

    /// <summary>
    /// Four legs on each side, in the same measure s as the face. Only Picture adds them; on a
    /// stamp, a hoop or a nailed picture the spider is a face alone.
    /// </summary>
    static Mesh PortraitLegs(MeshKit kit, float s)
    {
        var legs = new Mesh();
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
            {
                // Spreads the legs evenly about the middle: with s = 10 the four heights are
                // -1.65, -0.55, 0.55 and 1.65. Each leg starts at 0.2 of s, inside the face with
                // its radius of 0.24, so no gap shows.
                float y = (i - 1.5f) * 0.11f * s;
                legs.Add(kit.Sweep(0.22f, new(side * s * 0.2f, y * 0.6f, 0), new(side * s * 0.33f, y * 1.2f + s * 0.08f, 0),
                        new(side * s * 0.41f, y * 1.4f - s * 0.06f, 0))
                    .Paint(Palette.Raspberry, Finish.Paper));
            }
        return legs;
    }

    public static Template<RigidBody> Pencil(uint color = Palette.Marigold, float length = 9) =>
        Prop.Loose($"pencil {color:x6} {length}", 0.3f, Wood, kit =>
        {
            // The pencil is drawn upright about its middle, and its parts follow on one another:
            // with length 9 the paint ends at 3.3, the bare wood at 4.15 and the lead at 4.5.
            float end = length / 2;
            var pencil = new Mesh();
            pencil.Add(kit.Turned((0, -end), (0.36f, -end), (0.36f, end - 1.2f)).Paint(color, Finish.Plastic))
                .Add(kit.Turned((0.38f, 0.8f - end), (0.4f, 0.85f - end), (0.4f, 1.4f - end), (0.38f, 1.45f - end))
                    .Paint(Palette.Brass, Finish.Metal));
            pencil.Add(kit.Turned((0.36f, end - 1.2f), (0.12f, end - 0.35f)).Paint(Palette.Birch, Finish.Wood))
                .Add(kit.Turned((0.12f, end - 0.35f), (0, end)).Paint(color));
            pencil.Add(kit.Ball(0.36f).Paint(Palette.Petal, Finish.Plastic), new(0, -end, 0));
            // Laid down along x and lifted by its own radius, so that it rests on the ground
            // instead of lying half in it. The tip ends up on the side of -x.
            return new Mesh().Add(pencil, new(0, 0.36f, 0), new(0, 0, 90));
        }, it => it.SolidBox(new(length, 0.7f, 0.7f), new(0, 0.35f, 0)));

    public static Template<RigidBody> Button(uint color = Palette.Raspberry) => Prop.Loose($"button {color:x6}", 0.2f, Plastic, kit =>
    {
        var button = new Mesh().Add(kit.Lathe((0, 0), (1.1f, 0), (1.25f, 0.2f), (1.15f, 0.45f), (0.85f, 0.33f), (0, 0.3f))
            .Paint(color, Finish.Plastic));
        // Remainder and whole-number division by 2 place four dark spots at 0.25 on either side of
        // the middle. They are flattened balls, not holes, and the solid is a closed barrel.
        for (int i = 0; i < 4; i++)
            button.Add(kit.Ball(0.13f).Stretch(1, 0.2f, 1).Paint(Palette.Plum), new(i % 2 * 0.5f - 0.25f, 0.33f, i / 2 * 0.5f - 0.25f));
        return button;
    }, it => it.SolidBarrel(1.2f, 0.42f));

    public static Template<RigidBody> Thimble() => Prop.Loose("thimble", 0.3f, Metal, kit =>
    {
        var thimble = new Mesh().Add(kit.Lathe((0.8f, 0.1f), (1, 0), (1, 0.25f), (0.9f, 0.4f), (0.72f, 1.8f), (0.4f, 2.1f), (0, 2.15f))
            .Paint(Palette.Brass, Finish.Metal));
        // The ribbon's profile runs just outside the metal, whose radius is about 0.9 at that
        // height; any narrower and it would vanish into it.
        return thimble.Add(kit.Turned((0.9f, 0.35f), (0.96f, 0.37f), (0.93f, 0.62f), (0.87f, 0.64f))
            .Paint(Palette.Raspberry, Finish.Cloth));
    }, it => it.SolidBarrel(0.92f, 2.1f));

    /// <summary>A matchbox: a house for whoever needs one.</summary>
    public static Template<RigidBody> Matchbox(uint color = Palette.Denim) =>
        Prop.Loose($"matchbox {color:x6}", 0.3f, Paper, kit => new Mesh()
            .Add(kit.Box(5.2f, 1.5f, 3.4f, 0.12f).Paint(Palette.Birch, Finish.Paper), new(0.5f, 0.8f, 0))
            .Add(kit.Box(5, 1.7f, 3.6f, 0.12f).Paint(color, Finish.Paper), new(-0.1f, 0.85f, 0))
            .Add(kit.Plate(Outline.Star, 1.1f, 0.1f).Paint(Palette.Marigold, Finish.Paper), new(-0.1f, 1.71f, 0), new(-90, 0, 0)),
            it => it.SolidBlock(5.4f, 1.7f, 3.6f));
}

/// <summary>A painted spider is a ball, too, for the friends of fewer legs.</summary>
sealed class PaintedLegs : Component
{
    /// <summary>
    /// Listening tells only of later changes, so Show is also called at once. Without that, legs
    /// made while the mode is already on would stay visible until it is switched.
    /// </summary>
    protected override void Enabled()
    {
        Listen(Settings.ArachnophobiaMode.OnChanged, Show);
        Show();
    }

    /// <summary>
    /// Needs a MeshRenderer on the same object, which Look has to have made beforehand; with none
    /// there this throws. Only the drawing is switched, and the object itself stays enabled.
    /// </summary>
    void Show() => Object.Get<MeshRenderer>()!.IsEnabled = !Settings.ArachnophobiaMode.Value;
}
