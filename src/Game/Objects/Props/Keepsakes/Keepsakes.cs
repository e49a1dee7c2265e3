/*
 * Builds templates for larger household things: a gramophone, a birdcage, hat boxes, a globe, a
 * lantern, newspapers, a rolled carpet and a dressmaker's dummy. Each pairs a detailed mesh with a
 * few plain solids, made in separate callbacks that share no results, so heights, radii and angles
 * are repeated and have to be changed together. Most can be pushed about and return a RigidBody;
 * the pile of hat boxes, the carpet and the dummy stand still. One hat box and a pile of them are
 * drawn by the same helper.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What nobody needs any more and nobody can throw away.</summary>
public static class Keepsakes
{
    public static Template<RigidBody> Gramophone(uint horn = Palette.Coral, uint wood = Palette.Chestnut) =>
        Prop.Loose($"gramophone {horn:x6} {wood:x6}", 12, Wood, kit =>
        {
            // Body, foot and lid overlap a little in height, so no slit shows between them. The
            // lid ends at 6.75, and the record lies right above it at 6.8.
            var gramophone = new Mesh()
                .Add(kit.Box(14, 5.6f, 14, 0.7f).Paint(wood, Finish.Wood), new(0, 3.4f, 0))
                .Add(kit.Box(15.4f, 1.2f, 15.4f, 0.5f).Paint(wood, Finish.Wood), new(0, 0.7f, 0))
                .Add(kit.Box(15, 0.9f, 15, 0.4f).Paint(wood, Finish.Wood), new(0, 6.3f, 0));
            gramophone.Add(kit.Finer(1.3f).Turned((0, 6.8f), (5.6f, 6.8f), (5.6f, 7.3f), (0, 7.3f)).Paint(Palette.Plum, Finish.Gloss))
                .Add(kit.Turned((0, 7.3f), (1.8f, 7.34f), (1.8f, 7.4f), (0, 7.42f)).Paint(Palette.Mustard, Finish.Paper));
            // The arm widens from 0.45 to 1.2 on its way to the horn and ends beside the horn's
            // starting point, inside its throat.
            gramophone.Add(kit.Sweep(k => 0.45f + 0.75f * k,
                    new(2.4f, 7.8f, 2.6f), new(4, 8.8f, -1), new(4.4f, 9.8f, -6.2f), new(3, 13, -7.6f), new(0.6f, 16, -5))
                .Paint(Palette.Brass, Finish.Metal));
            // The horn is modelled upright about y and then laid along the given direction from
            // its starting point. Its solid repeats that point and direction, so the two have to
            // be moved together.
            gramophone.AddAlong(
                kit.Finer(1.2f).Lathe((1, 0), (1.4f, 3), (2.6f, 7), (5.4f, 10.5f), (9, 12), (9.5f, 12.3f), (9, 12.4f), (5.2f, 11),
                        (2.2f, 7.2f), (0.9f, 3), (0, 2.6f))
                    .Bend(p =>
                    {
                        // Eight waves round the rim. They set in at a height of 5 and reach their
                        // full 7 percent at 12; at 8.5 they have half of it. The throat below
                        // stays round and fits the arm.
                        float petals = 1 + 0.07f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 8) * Math.Clamp((p.Y - 5) / 7, 0, 1);
                        return new Vector3(p.X * petals, p.Y, p.Z * petals);
                    }).Paint(horn, Finish.Gloss), new(0.9f, 15.6f, -5.4f), new(-0.25f, 0.55f, 0.85f));
            // Its crank is lost: nobody should try for a minute to wind it up.
            return gramophone.Add(kit.Turned((0, 0), (0.7f, 0), (0.6f, 0.25f), (0, 0.25f)).Paint(Palette.Brass, Finish.Metal),
                new(7, 3.6f, 0), new(0, 0, -90));
        }, it => it.SolidBlock(15.4f, 6.8f, 15.4f).SolidBarrel(5.6f, 0.6f, 6.8f)
            .SolidRod(new(3.6f, 9, -6.4f), new(1, 16, -5), 1.1f)
            .SolidHull("gramophone horn", kit =>
                new Mesh().AddAlong(kit.Turned((1.4f, 3), (9.3f, 12.3f)), new(0.9f, 15.6f, -5.4f), new(-0.25f, 0.55f, 0.85f))));

    /// <summary>Nobody lives in it; its door is gone.</summary>
    public static Template<RigidBody> Birdcage(uint metal = Palette.Brass) => Prop.Loose($"birdcage {metal:x6}", 5, Metal, kit =>
    {
        // Radius and height of the wall. The callback for the solids has the same two constants
        // and must agree with these.
        const float r = 6.4f, wall = 12;
        var cage = new Mesh()
            .Add(kit.Lathe((0, 0), (r + 0.6f, 0), (r + 0.7f, 0.8f), (r + 0.2f, 1.3f), (0, 1.2f)).Paint(metal, Finish.Metal))
            .Add(kit.Turned((r - 0.3f, 1.2f), (r - 0.4f, 1.4f), (0, 1.5f)).Paint(Palette.Sage, Finish.Cloth));
        for (int i = 0; i < 18; i++)
        {
            // Bars stand 20 degrees apart. Without those at 0 and 20 degrees, the gap runs from
            // the bar at 340 to the one at 40.
            if (i is 0 or 1) continue;      // the way in
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            cage.Add(kit.Finer(0.7f).Sweep(0.14f, new(sin * r, 1, cos * r), new(sin * r, wall, cos * r),
                    new(sin * r * 0.8f, wall + 3.6f, cos * r * 0.8f),
                    new(sin * r * 0.4f, wall + 5.8f, cos * r * 0.4f),
                    new(0, wall + 6.4f, 0))
                .Paint(metal, Finish.Metal));
        }
        // Hoops at 6.6 and 12 hold the bars. The profile comes back to its first point, which
        // closes the ring on its inner side as well.
        foreach (float y in (float[])[wall * 0.55f, wall])
            cage.Add(kit.Turned((r - 0.2f, y - 0.2f), (r + 0.25f, y - 0.2f), (r + 0.25f, y + 0.2f), (r - 0.2f, y + 0.2f),
                    (r - 0.2f, y - 0.2f))
                .Paint(metal, Finish.Metal));
        // A ring is turned lying down; 90 degrees about x stand it up as a handle.
        cage.Add(kit.Turned((1, -0.22f), (1.5f, -0.22f), (1.5f, 0.22f), (1, 0.22f), (1, -0.22f)).Paint(metal, Finish.Metal),
            new(0, wall + 7.8f, 0), new(90, 0, 0));
        return cage.Add(kit.Rod(0.3f, new(-3, 7, 0), new(3, 7, 0)).Paint(Palette.Birch, Finish.Wood))
            .Add(kit.Rod(0.09f, new(-2.8f, 7, 0), new(-0.3f, wall + 6, 0)).Paint(metal, Finish.Metal))
            .Add(kit.Rod(0.09f, new(2.8f, 7, 0), new(0.3f, wall + 6, 0)).Paint(metal, Finish.Metal));
    }, it =>
    {
        const float r = 6.4f, wall = 12;
        it.SolidBarrel(r + 0.6f, 1.3f).SolidRod(new(-3, 7, 0), new(3, 7, 0), 0.35f);
        // Eight flat panels stand in for the bars, at 60, 100 and so on to 340 degrees. Each
        // covers about 40 degrees; the ninth, at 20, is left out, so one can walk in. Counting
        // from 0 would shut the door.
        for (int i = 1; i < 9; i++)
            it.Add($"side {i}", default, new Vector3(0, 20 + i * 40, 0))
                .SolidBox(new(4.7f, wall - 1.5f, 0.5f), new(0, 1.5f + (wall - 1.5f) / 2, r - 0.2f));
        // Follows the upper points of the bars, from the wall's height to the tip at 18.4.
        it.SolidHull("birdcage roof", kit => kit.Turned((r, wall), (r * 0.8f, wall + 3.6f), (r * 0.4f, wall + 5.8f), (0, wall + 6.4f)));
    });

    /// <summary>
    /// The solid is half a unit wider than radius, because the lid juts out that far over the wall.
    /// </summary>
    public static Template<RigidBody> HatBox(uint color = Palette.Petal, uint stripe = Palette.Cream, float radius = 7, float height = 8) =>
        Prop.Loose(
            $"hat box {color:x6} {stripe:x6} {radius} {height}",
            2, Paper,
            kit => HatBox(kit, color, stripe, radius, height),
            it => it.SolidBarrel(radius + 0.5f, height));

    /// <summary>One on the other, the widest below. The hats in them are heavier than they look.</summary>
    public static Template<EnvironmentMaterial> HatBoxes(params (uint Color, float Radius, float Height)[] boxes) =>
        Prop.Standing($"hat boxes {string.Join(' ', boxes)}", Paper, kit =>
        {
            var pile = new Mesh();
            // The height reached so far, and so the floor of the next box. The boxes are stacked
            // in the order given and not sorted by width.
            float top = 0;
            foreach (var (color, radius, height) in boxes)
            {
                // Each box is turned by 9 degrees for every unit below it, so the bows don't all
                // face the same way: on a box of height 8 the next is turned by 72.
                pile.Add(HatBox(kit, color, Palette.Cream, radius, height), new(0, top, 0), new(0, top * 9, 0));
                top += height;
            }
            return pile.Add(kit.Plate(Outline.Heart, 2.8f, 0.2f).Paint(Palette.Cream, Finish.Cloth), new(0, top, 0), new(-90, 0, 0));
        }, it =>
        {
            // The same sum as in the drawing, over the same order, so each solid meets its box.
            // With no boxes there is no solid, and only the heart is drawn.
            float top = 0;
            foreach (var (_, radius, height) in boxes)
            {
                it.SolidBarrel(radius + 0.5f, height, top);
                top += height;
            }
        });

    /// <summary>
    /// Stands on the origin and is height tall, lid included, which lets HatBoxes stack by adding
    /// heights.
    /// </summary>
    static Mesh HatBox(MeshKit kit, uint color, uint stripe, float radius, float height)
    {
        float r = radius, h = height;
        var box = new Mesh();
        const int stripes = 16;
        for (int i = 0; i < stripes; i++)
        {
            // Sixteen strips of 22.5 degrees. An even number is needed for the two colours to
            // alternate all the way round. At radius 7 a strip is about 2.75 wide.
            float turn = i * 360f / stripes, wide = MathF.Tau * r / stripes;
            // The bend reads x as a length along the circle and z as distance from the wall, and
            // so rolls a flat strip round the axis; the three divisions let it curve. The extra 2
            // percent of width makes neighbours overlap and closes the seams.
            box.Add(
                kit.Box(wide * 1.02f, h * 0.78f, 0.4f, 0, (3, 1, 1))
                    .Bend(p => { var (sin, cos) = MathF.SinCos(p.X / r); return new Vector3(sin * (r + p.Z), p.Y, cos * (r + p.Z)); })
                    .Paint(i % 2 == 0 ? color : stripe, Finish.Paper),
                new(0, h * 0.39f, 0), new(0, turn, 0));
        }
        // The lid begins at 0.72 of the height and the strips end at 0.78, so their upper edges
        // are hidden under it.
        box.Add(kit.Lathe((0, h * 0.72f), (r + 0.5f, h * 0.72f), (r + 0.6f, h * 0.78f), (r + 0.5f, h * 0.97f), (r, h), (0, h))
            .Paint(color, Finish.Paper));
        box.Add(kit.Turned((r + 0.4f, h * 0.76f), (r + 0.8f, h * 0.77f), (r + 0.8f, h * 0.86f), (r + 0.4f, h * 0.87f))
            .Paint(Palette.Raspberry, Finish.Cloth));
        // The loops of the bow face +z, outside the wall, and lean by 16 degrees to either side of
        // the knot.
        foreach (int s in (int[])[-1, 1])
            box.Add(kit.Ball(1.1f).Stretch(1.4f, 0.7f, 0.6f).Paint(Palette.Raspberry, Finish.Cloth),
                new(s * 1.4f, h * 0.83f, r + 1), new(0, 0, s * 16));
        return box.Add(kit.Ball(0.6f).Paint(Palette.Raspberry, Finish.Cloth), new(0, h * 0.81f, r + 1.2f));
    }

    /// <summary>The world as it was once drawn.</summary>
    public static Template<RigidBody> Globe(float radius = 6) => Prop.Loose($"globe {radius}", 3, Wood, kit =>
    {
        // The ball's centre, 10.4 high at radius 6. The solid ball repeats the sum and must follow
        // if it changes.
        float r = radius, middle = r + 4.4f;
        var globe = new Mesh().Add(kit.Lathe((0, 0), (r * 0.75f, 0), (r * 0.8f, 0.6f), (r * 0.45f, 1.3f), (0.6f, 1.9f), (0.5f, 3.6f),
                (0, 3.8f))
            .Paint(Palette.Chestnut, Finish.Wood));
        // Ball and lands are gathered in a mesh of their own, so that one tilt turns them all
        // together.
        var world = new Mesh().Add(kit.Ball(r).Paint(0x8fb7c4, Finish.Plastic));
        (float Turn, float Tilt, float Size, float Wide, uint Color)[] lands =
        [
            (10, 12, 2.6f, 1.2f, Palette.Sage), (50, -22, 2.2f, 0.9f, Palette.Mustard), (118, 20, 3, 1.3f, Palette.Petal),
            (165, -10, 2.1f, 1, Palette.Sage), (214, 26, 2.7f, 1.1f, Palette.Coral), (262, -18, 2.5f, 0.8f, Palette.Birch),
            (310, 8, 1.7f, 1.2f, Palette.Leaf)
        ];
        // Turn also serves as a phase in the outline, which gives each land its own coast. A flat
        // plate is then pushed out to the ball's surface: at radius 6 a point 2 from its middle
        // goes to the root of 32, about 5.66. The lower limit of 0.1 keeps the root from being
        // taken of a negative number.
        foreach (var (turn, tilt, size, wide, color) in lands)
            world.Add(
                new Mesh().Add(kit.Plate(a => 1 + 0.22f * MathF.Sin(a * 3 + turn) + 0.12f * MathF.Sin(a * 5), size * r / 6, 0.5f)
                    .Stretch(wide, 1, 1)
                    .Bend(p => p with { Z = p.Z + MathF.Sqrt(MathF.Max(0.1f, r * r - p.X * p.X - p.Y * p.Y)) })
                    .Paint(color, Finish.Paper)),
                turn: new(tilt, turn, 0));
        globe.Add(world, new(0, middle, 0), new(0, 0, -20));
        // Fifteen points, 15 degrees apart, from -15 to 195 degrees counted from the bottom: half
        // a circle on the side of +x that runs a little past both poles.
        var ring = new Vector3[15];
        for (int i = 0; i < ring.Length; i++)
            ring[i] = new Vector3(MathF.Sin((i - 1) * MathF.PI / 12), -MathF.Cos((i - 1) * MathF.PI / 12), 0) * (r + 0.9f);
        // The ring takes the same tilt of -20 degrees as the world, or it would miss the poles.
        // The knob is placed by hand with 0.35 radians, which is about the same 20 degrees.
        return globe.Add(kit.Sweep(0.34f, ring).Paint(Palette.Brass, Finish.Metal), new(0, middle, 0), new(0, 0, -20))
            .Add(kit.Ball(0.6f).Paint(Palette.Brass, Finish.Metal),
                new(MathF.Sin(0.35f) * (r + 0.7f), middle + MathF.Cos(0.35f) * (r + 0.7f), 0));
    }, it =>
        it.SolidBarrel(radius * 0.78f, 1).SolidBox(new(1.4f, 4, 1.4f), new(0, 2.4f, 0)).SolidBall(radius + 0.2f, new(0, radius + 4.4f, 0)));

    /// <summary>A storm lantern with its flame still on: somebody was here not long ago.</summary>
    public static Template<RigidBody> Lantern(uint metal = Palette.Tomato) => new($"lantern {metal:x6}", it =>
    {
        it.Look($"lantern {metal:x6}", kit =>
        {
            var lantern = new Mesh()
                .Add(kit.Lathe((0, 0), (2.9f, 0), (3, 0.7f), (2.6f, 2), (1.7f, 2.4f), (1.7f, 2.9f), (0, 2.9f)).Paint(metal, Finish.Gloss))
                .Add(kit.Lathe((0, 7.3f), (1.9f, 7.2f), (2.2f, 7.5f), (1.5f, 8.6f), (1.2f, 9.2f), (1.4f, 9.5f), (0, 10))
                    .Paint(metal, Finish.Gloss));
            // The painted glow is only the look of the flame; the light that falls on other things
            // is an object of its own further down.
            lantern.Add(kit.Lathe((0, 3), (0.75f, 3.7f), (0.6f, 4.8f), (0.12f, 6.2f), (0, 6.3f)).Glow(0xffc873, 2))
                .Add(kit.Turned((0.6f, 2.8f), (0.5f, 3.4f), (0, 3.5f)).Paint(Palette.Brass, Finish.Metal));
            // The four wires start at 0.78 radians, about 45 degrees, and so stay clear of the
            // handle, which is fixed on the x axis.
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.78f);
                lantern.Add(kit.Sweep(0.13f, new(sin * 1.7f, 2.7f, cos * 1.7f), new(sin * 2.5f, 5, cos * 2.5f), new(sin * 2, 7.4f, cos * 2))
                    .Paint(Palette.Brass, Finish.Metal));
            }
            // Two hoops near the height where the wires bulge out to 2.5; their radii, 2.3 to
            // 2.55, take the wires in between.
            foreach (float y in (float[])[4.2f, 5.8f])
                lantern.Add(kit.Turned((2.3f, y - 0.12f), (2.55f, y - 0.12f), (2.55f, y + 0.12f), (2.3f, y + 0.12f), (2.3f, y - 0.12f))
                    .Paint(Palette.Brass, Finish.Metal));
            return lantern.Add(kit.Sweep(0.18f, new(-2.3f, 7.4f, 0), new(-2.7f, 10, 0), new(0, 12.4f, 0), new(2.7f, 10, 0),
                    new(2.3f, 7.4f, 0))
                .Paint(Palette.Iron, Finish.Metal));
        }).MadeOf(Metal).SolidBarrel(2.8f, 9.4f);
        // At height 5 the light sits inside the drawn flame, which reaches from 3 to 6.3.
        it.Add("flame", new(0, 5, 0))
            .Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffb964), 1.5f, 34));
        return it.MakeLoose(2);
    });

    /// <summary>Last year's news, tied with string: a step.</summary>
    public static Template<RigidBody> Newspapers(float height = 6) => Prop.Loose($"newspapers {height}", 8, Paper, kit =>
    {
        var pile = new Mesh();
        // As many papers as fit at 0.75 each: height 6 gives 8. Below 0.75 there are none, and the
        // loop with its division is skipped.
        int sheets = (int)(height / 0.75f);
        // Dividing the height by the count spreads what is left over: height 7 gives 9 papers,
        // each about 0.78 above the last. Sines of the index make the pile untidy, but in the same
        // way each time.
        for (int i = 0; i < sheets; i++)
            pile.Add(kit.Box(14, 0.72f, 10, 0.3f).Paint(i % 3 == 1 ? 0xe6d5b4u : 0xf0e3c8u, Finish.Paper),
                new(0.25f * MathF.Sin(i * 2.3f), (i + 0.5f) * height / sheets, 0.3f * MathF.Sin(i * 1.7f)),
                new(0, 1.4f * MathF.Sin(i * 3.1f), 0));
        // The first strip is the broad headline, the others are lines of text 10, 9 and 8 long.
        // They lie 0.02 above height, so that the top paper doesn't swallow them.
        for (int i = 0; i < 4; i++)
            pile.Add(kit.Box(i == 0 ? 9 : 11 - i, 0.05f, i == 0 ? 1.2f : 0.35f, 0).Paint(Palette.Cocoa, Finish.Paper),
                new(i == 0 ? 0 : -0.4f, height + 0.02f, -3.2f + i * 1.4f));
        // The strings are frames of the pile's full height that stick out slightly on top. They
        // cross at x = 2.6 and z = 2.6, where the bow is tied.
        pile.Add(kit.Box(0.35f, height + 0.3f, 10.5f, 0.15f).Paint(Palette.Tomato, Finish.Cloth), new(2.6f, height / 2, 0))
            .Add(kit.Box(14.6f, height + 0.3f, 0.35f, 0.15f).Paint(Palette.Tomato, Finish.Cloth), new(0, height / 2, 2.6f));
        foreach (int s in (int[])[-1, 1])
            pile.Add(kit.Ball(0.8f).Stretch(1.5f, 0.4f, 0.7f).Paint(Palette.Tomato, Finish.Cloth),
                new(2.6f + s * 1.1f, height + 0.35f, 2.6f), new(0, s * 24, 0));
        return pile;
    }, it => it.SolidBlock(14, height, 10));

    /// <summary>A carpet nobody rolls out. It lies along x.</summary>
    public static Template<EnvironmentMaterial> RolledCarpet(float length = 46, float radius = 4.6f, uint color = Palette.Coral,
        uint stripe = Palette.Mustard) => Prop.Standing($"rolled carpet {length} {radius} {color:x6} {stripe:x6}", Cloth, kit =>
    {
        float r = radius;
        // Turned upright, laid along x and lifted by its radius, so it touches the ground. Bands
        // and strings below need the same lift and turn.
        var carpet = new Mesh().Add(
            kit.Finer(1.3f).Turned((0, -length / 2), (r, -length / 2), (r, length / 2), (0, length / 2)).Paint(color, Finish.Rug),
            new(0, r, 0), new(0, 0, 90));
        foreach (int s in (int[])[-1, 1])
        {
            // The band is 0.1 thicker than the roll, or both surfaces would lie in the same place.
            carpet.Add(kit.Finer(1.3f).Turned((r, -1.6f), (r + 0.1f, -1.6f), (r + 0.1f, 1.6f), (r, 1.6f)).Paint(stripe, Finish.Rug),
                new(s * length * 0.38f, r, 0), new(0, 0, 90));
            carpet.Add(kit.Turned((r, -0.5f), (r + 0.4f, -0.4f), (r + 0.4f, 0.4f), (r, 0.5f)).Paint(Palette.Cream, Finish.Cloth),
                new(s * length * 0.2f, r, 0), new(0, 0, 90));
            // The end shows how it is rolled.
            var roll = new Vector3[30];
            // A spiral of 30 points, 0.7 radians apart, makes a little over three turns. Its
            // radius grows from 2/32 to 31/32 of r - 0.4, so it stays inside the edge.
            for (int i = 0; i < roll.Length; i++)
                roll[i] = new Vector3(0, MathF.Cos(i * 0.7f), MathF.Sin(i * 0.7f)) * (r - 0.4f) * (i + 2) / 32;
            carpet.Add(kit.Finer(0.6f).Sweep(0.2f, roll).Paint(Palette.Cream, Finish.Cloth), new(s * length / 2, r, 0));
        }
        // In the solid, the rod's ends are drawn in by the radius so that its round caps don't
        // reach past the carpet: for 46 by 4.6 they lie at 18.4. The box fills the flat ends, and
        // with sides of 1.4 radius its corners just stay within the circle.
        return carpet;
    }, it => it.SolidRod(new(radius - length / 2, radius, 0), new(length / 2 - radius, radius, 0), radius)
        .SolidBox(new(length, radius * 1.4f, radius * 1.4f), new(0, radius, 0)));

    /// <summary>A dressmaker's dummy that has heard everything.</summary>
    public static Template<EnvironmentMaterial> Dummy(uint cloth = Palette.Sage, uint ribbon = Palette.Raspberry, float size = 0.72f) =>
        Prop.Standing($"dummy {cloth:x6} {ribbon:x6} {size}", Cloth, kit =>
        {
            // Only the torso is stretched, wider to the sides and flatter from front to back; it
            // has a mesh of its own, so that pole, cap and legs stay round.
            var dummy = new Mesh().Add(new Mesh().Add(kit.Lathe((0, 32), (7, 32.4f), (9.4f, 36), (8.8f, 42), (6, 48), (6.8f, 54),
                    (8.4f, 59), (7.4f, 63.5f), (4, 66), (2.3f, 67.5f), (2.2f, 70), (0, 70.4f))
                    .Paint(cloth, Finish.Cloth))
                .Stretch(1.06f, 1, 0.8f));
            dummy
                .Add(kit.Lathe((0, 70), (2.6f, 70), (2.4f, 71.2f), (0.8f, 72), (1.2f, 73.4f), (0, 74.4f)).Paint(Palette.Honey, Finish.Wood))
                .Add(kit.Turned((0.9f, 8), (0.9f, 33)).Paint(Palette.Honey, Finish.Wood))
                .Add(kit.Lathe((0.8f, 20), (1.9f, 21), (1.9f, 22.4f), (0.8f, 23.4f)).Paint(Palette.Honey, Finish.Wood));
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3 + 0.5f);
                dummy.Add(kit.Sweep(k => 1.1f - 0.3f * k,
                        new(0, 9.6f, 0), new(sin * 4, 8.4f, cos * 4), new(sin * 7.6f, 3.4f, cos * 7.6f), new(sin * 10, 0.9f, cos * 10))
                    .Paint(Palette.Honey, Finish.Wood));
            }
            // The ribbon is stretched almost as the torso is, but a little deeper, which keeps it
            // outside the cloth in front.
            dummy.Add(new Mesh().Add(kit.Turned((5.7f, 47.2f), (6.6f, 47.3f), (6.7f, 49.8f), (5.8f, 49.9f)).Paint(ribbon, Finish.Cloth))
                .Stretch(1.06f, 1, 0.82f));
            // The pins follow the chest as it swells: z is 5.9, 6.2, 6.7 and 6.8 from the lowest
            // to the highest.
            for (int i = 0; i < 4; i++)
                dummy.Add(kit.Ball(0.5f).Paint(Palette.Brass, Finish.Metal), new(0, 52 + i * 3.2f, 5.9f + (i == 2 ? 0.8f : i * 0.3f)));
            // A tape measure round the neck.
            dummy.Add(kit.Sweep(0.42f, new(4.4f, 50, 6.2f), new(4.8f, 58, 6.8f), new(3.6f, 65.4f, 2.6f), new(0, 66.8f, -2.6f),
                    new(-3.6f, 65.4f, 2.6f), new(-5, 58, 6.6f), new(-4.6f, 46, 6))
                .Paint(Palette.Marigold, Finish.Plastic));
            // All measures above are for size 1; at 0.72 the full 74.4 becomes about 53.6.
            return new Mesh().Add(dummy, scale: size);
        }, it =>
        {
            // Solids don't get the mesh's scale, so here and below each measure is multiplied by
            // size.
            it.SolidHull($"dummy {size}", kit =>
                kit.Turned((6.4f, 32), (9, 36), (8.6f, 42), (7.4f, 62), (3, 67), (0, 67)).Stretch(1.06f * size, size, 0.8f * size));
            it.SolidRod(new Vector3(0, 67, 0) * size, new Vector3(0, 72, 0) * size, 2.2f * size)
                .SolidRod(new Vector3(0, 10, 0) * size, new Vector3(0, 33, 0) * size, size);
            // The same three angles as the drawn legs, including the offset of 0.5, or one would
            // bump into empty air. Two straight rods, meeting at a height of 7, stand for each
            // curved leg.
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3 + 0.5f);
                it.SolidRod(new Vector3(0, 9, 0) * size, new Vector3(sin * 5, 7, cos * 5) * size, size)
                    .SolidRod(new Vector3(sin * 5, 7, cos * 5) * size, new Vector3(sin * 9.6f, 1.2f, cos * 9.6f) * size, 0.9f * size);
            }
        });
}
