/*
 * Builds plants in pots, a bonsai, a cactus and a hanging plant, and lends out Leaf, Blossom and
 * BareCactus. Most of them start from Pot, drawn at unit size and scaled by the caller, and then
 * set leaves round it at computed places. Those places are worked out apart from the drawing, in
 * LeavesOf, VinesOf and LeafOn, because the potted and the hanging plant need them twice: once for
 * the mesh and once for the balls given to Foliage. Both passes have to get the same arguments, or
 * the balls leave the leaves.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// Plants in pots, and the leaves and blossoms that other things borrow. What one can climb on is not painted as a leaf: of leaves that are
/// seen past nothing is left, and one would hang over an empty pot.
/// </summary>
public static class Flora
{
    /// <summary>Grows along +x from the origin, folded a little and hanging over at its tip.</summary>
    internal static Mesh Leaf(MeshKit kit, float length, float width = 0.45f, uint color = Palette.Leaf) =>
        kit.Finer(length > 1 ? 0.85f : 0.7f).Ball(0.5f).Stretch(1, 0.08f, 1).Bend(p =>
        {
            // The ball reaches from -0.5 to 0.5, so t runs from 0 at the stalk to 1 at the tip.
            float t = p.X + 0.5f;
            // The sine arches the leaf, the share of |z| lifts both edges into a fold, and the
            // last factor narrows it from 1.15 at the stalk to 0.35 at the tip. Length multiplies
            // everything at the end, so width is a share of the length: at 0.45 and length 2, the
            // edge halfway along lies 0.675 from the middle.
            return new Vector3(t,
                (p.Y + 0.22f * MathF.Sin(t * MathF.PI)) * 0.7f + MathF.Abs(p.Z) * 0.35f,
                p.Z * 2 * width * (1.15f - t * 0.8f)) * length;
        }).Paint(color, Finish.Leaf);

    /// <summary>Opens upwards, about 1.5 units across. Its heart is a leaf, too, or it would stay in the air without those.</summary>
    internal static Mesh Blossom(MeshKit kit, uint color)
    {
        var blossom = new Mesh().Add(kit.Ball(0.32f).Paint(Palette.Mustard, Finish.Leaf), new(0, 0.2f, 0));
        // Six petals, 60 degrees apart, close the circle; the 25 degrees lift their tips so that
        // the blossom is a cup.
        for (int i = 0; i < 6; i++) blossom.Add(Leaf(kit, 0.95f, 0.6f, color), default, new(0, i * 60, 25));
        return blossom;
    }

    public static Template<RigidBody> PottedPlant(uint pot = Palette.Coral, int seed = 3, float size = 1, int leaves = 24) => Prop.Loose(
        $"plant {pot:x6} {seed} {size} {leaves}", 1.5f * size * size, Ceramic, kit =>
    {
        // Drawn at size 1 and scaled as a whole at the end. The solids and the Foliage balls are
        // not part of the mesh and multiply by size themselves.
        var plant = Pot(kit, pot);
        int number = 0;
        foreach (var (at, turn, length, color) in LeavesOf(seed, leaves))
        {
            // Only every third leaf, beginning with the first, gets a stalk: 8 of 24. It starts at
            // 4.6, below the top of the earth, so its end is hidden.
            if (number++ % 3 == 0)
                plant.Add(kit.Sweep(0.1f, new(0, 4.6f, 0), at * new Vector3(0.5f, 0.7f, 0.5f), at).Paint(Palette.Leaf, Finish.Leaf));
            plant.Add(Leaf(kit, length, 0.42f, color), at, turn);
        }
        return new Mesh().Add(plant, scale: size);
    }, it =>
    {
        it.SolidBarrel(2.9f * size, 5.2f * size).SolidBarrel(2 * size, 4 * size, 5.2f * size);
        // Each leaf becomes a ball as wide as the leaf is long.
        it.Add<Foliage>(crown => crown.leaves = [.. LeavesOf(seed, leaves).Select(leaf =>
        {
            // At is where the leaf is attached, not its middle. The leaf grows along +x, so half
            // its length along x, turned as the leaf is, leads to the middle: a leaf of length 3
            // gets a ball of radius 1.5, moved out by 1.5.
            var middle = Vector3.Transform(leaf.Length / 2 * Vector3.UnitX, Turn.Angles(leaf.Turn.X, leaf.Turn.Y, leaf.Turn.Z));
            return (size * (leaf.At + middle), size * leaf.Length / 2);
        })]);
    });

    static IEnumerable<(Vector3 At, Vector3 Turn, float Length, uint Color)> LeavesOf(int seed, int count)
    {
        // Made inside the iterator, so each walk through the leaves begins again from the seed and
        // finds the same ones. The order of the calls to chance is part of the result.
        var chance = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            // From leaf to leaf share goes from 0 towards 1, from the steep, short-reaching top to
            // the drooping, wide-reaching bottom. A step of 2.4 radians, about 137.5 degrees,
            // keeps leaves from standing right above each other. With a count of 0 the loop is
            // skipped, and so is the division.
            float share = i / (float)count, angle = i * 2.4f, reach = 0.5f + 1.8f * share;
            var (sin, cos) = MathF.SinCos(angle);
            float length = (2.6f + 1.4f * chance.NextSingle()) * (0.8f + 0.4f * share);
            uint color = chance.Next(3) == 0 ? 0x8dbb58 : Palette.Leaf;
            // The first leaf sits at height 10.5 and reach 0.5; the last of 24 at about 5.2 and
            // 2.2. The angle is negated because a positive turn about y carries +x towards -z,
            // whereas the place is measured towards +z; without the minus, leaves would not point
            // away from the stem.
            yield return (new(cos * reach, 5 + (1 - share) * 5.5f, sin * reach),
                new(0, -float.RadiansToDegrees(angle), 38 - 60 * share + chance.Next(-10, 10)), length, color);
        }
    }

    /// <summary>A hundred years old and smaller than a mug: a bent trunk, and leaves like little clouds.</summary>
    public static Template<RigidBody> Bonsai(uint pot = Palette.Denim) => Prop.Loose($"bonsai {pot:x6}", 1.5f, Ceramic, kit =>
    {
        // The bend makes the tray 8 percent narrower at its foot and 8 percent wider at its rim,
        // as y runs from -1 to 1 in the box before it is lifted into place.
        var tree = new Mesh()
            .Add(
                kit.Box(7.4f, 2, 5, 0.6f)
                    .Bend(static p => p with { X = p.X * (1 + 0.08f * p.Y), Z = p.Z * (1 + 0.08f * p.Y) })
                    .Paint(pot, Finish.Gloss),
                new(0, 1.5f, 0))
            .Add(kit.Box(6.9f, 0.4f, 4.5f, 0.15f).Paint(Palette.Cocoa, Finish.Cloth), new(0, 2.5f, 0));
        foreach (int s in (int[])[-1, 1]) tree.Add(kit.Box(1.4f, 0.7f, 4, 0.2f).Paint(pot, Finish.Gloss), new(s * 2.4f, 0.35f, 0));
        tree.Add(kit.Ball(0.8f).Stretch(1.4f, 0.8f, 1).Paint(Palette.Pewter), new(2.3f, 2.7f, 1.2f));
        Vector3[] trunk = [new(-0.4f, 2.4f, 0), new(-1.5f, 4, 0.3f), new(-0.4f, 5.6f, 0), new(1.3f, 6.9f, -0.2f), new(1, 8.8f, 0)];
        // The trunk thins from 0.95 at the ground to 0.25 at the top. Both branches below begin
        // within its thickness, so their cut ends don't show.
        tree.Add(kit.Sweep(static t => 0.95f - 0.7f * t, trunk).Paint(Palette.Chestnut, Finish.Wood));
        tree.Add(kit.Sweep(static t => 0.35f - 0.15f * t, new(-1.2f, 4.6f, 0.2f), new(-2.6f, 5.5f, 0.6f), new(-3.6f, 6.2f, 0.5f))
            .Paint(Palette.Chestnut, Finish.Wood));
        tree.Add(kit.Sweep(static t => 0.35f - 0.15f * t, new(0.8f, 6.6f, -0.1f), new(2.6f, 6.8f, 0.4f), new(3.6f, 7.3f, 0.4f))
            .Paint(Palette.Chestnut, Finish.Wood));
        (Vector3 At, float Size)[] clouds =
        [
            (new(-3.7f, 6.6f, 0.5f), 1.7f), (new(-2.5f, 7.1f, -0.3f), 1.2f), (new(3.7f, 7.7f, 0.4f), 1.6f), (new(1, 9.5f, 0), 2.2f),
            (new(-0.6f, 9.1f, 0.7f), 1.4f), (new(2.5f, 9, -0.5f), 1.3f)
        ];
        // The sines dent each ball by up to 7 percent, and the last vector flattens it: size 2.2
        // becomes about 2.5 to the side and 1.4 up. Three solid balls stand for the six clouds, so
        // a moved cloud may need its ball moved, too.
        foreach (var (at, size) in clouds)
            tree.Add(
                kit.Ball(size).Bend(p => p * (1 + 0.07f * MathF.Sin(p.X * 5) * MathF.Sin(p.Z * 5 + p.Y * 3)) * new Vector3(1.15f, 0.62f, 1))
                    .Paint(Leaves, Finish.Plain),
                at);
        return tree;
    }, static it => it.SolidBlock(7.4f, 2.5f, 5)
        .SolidBox(new(2, 4, 1.6f), new(-0.4f, 4.5f, 0)).SolidBall(1.7f, new(-3.4f, 6.7f, 0.4f))
        .SolidBall(1.5f, new(3.6f, 7.7f, 0.3f))
        .SolidBall(2, new(0.9f, 9.1f, 0)));

    /// <summary>
    /// Used with the plain finish, not that of a leaf, because the bonsai's crown is solid and can
    /// be climbed.
    /// </summary>
    const uint Leaves = 0x6f9f4a;

    /// <summary>
    /// The blossom's origin is 0.1 below the tip at 9, so it is rooted in the cactus and doesn't
    /// hover over it.
    /// </summary>
    public static Template<RigidBody> Cactus(uint pot = Palette.Coral) =>
        Prop.Loose($"cactus {pot:x6}", 1, Ceramic, kit => BareCactus(kit, pot).Add(Blossom(kit, Palette.Raspberry), new(0, 8.9f, 0)),
            it => it.SolidBarrel(2.2f, 3.8f).SolidBarrel(1.6f, 5, 3.8f));

    internal static Mesh BareCactus(MeshKit kit, uint pot)
    {
        // At 0.72 the earth in the pot comes up to about 3.6. The body starts at 3 and so stands
        // in it.
        var cactus = new Mesh().Add(Pot(kit, pot), scale: 0.72f);
        cactus.Add(kit.Finer(1.4f).Lathe((0, 3), (1.1f, 3), (1.7f, 4.5f), (1.6f, 7), (0.9f, 8.6f), (0, 9)).Bend(p =>
        {
            // Nine ribs: the radius swings by 7 percent, from 1.58 to 1.82 where the body is 1.7
            // thick. The number must be whole, or the surface would jump where the angle passes
            // from pi to -pi.
            float rib = 1 + 0.07f * MathF.Cos(MathF.Atan2(p.Z, p.X) * 9);
            return new Vector3(p.X * rib, p.Y, p.Z * rib);
        }).Paint(Palette.Leaf, Finish.Plain));
        // Each arm starts inside the body, which hides the joint.
        cactus.Add(kit.Sweep(0.62f, new(1.3f, 5.2f, 0), new(2.7f, 5.5f, 0), new(2.9f, 7.3f, 0)).Paint(Palette.Leaf, Finish.Plain));
        return cactus.Add(kit.Sweep(0.5f, new(-1.3f, 6, 0), new(-2.4f, 6.2f, 0), new(-2.5f, 7.4f, 0)).Paint(Palette.Leaf, Finish.Plain));
    }

    /// <summary>Thyme, basil and friends for the window sill: one leaf to taste, many to hide behind.</summary>
    public static Template<RigidBody> Herb(uint pot = Palette.Mustard, uint leaf = 0x7fb04f, int seed = 1) => Prop.Loose(
        $"herb {pot:x6} {leaf:x6} {seed}", 0.8f, Ceramic, kit =>
    {
        var herb = new Mesh().Add(Pot(kit, pot), scale: 0.6f);
        var chance = new Random(seed);
        for (int i = 0; i < 9; i++)
        {
            // Stems turn by the same step as the potted plant's leaves. Later ones lean further
            // out and are shorter: the first ends at height 7.5, the ninth at 4.94.
            float angle = i * 2.4f, lean = 0.4f + i * 0.16f;
            var (sin, cos) = MathF.SinCos(angle);
            var top = new Vector3(cos * lean, 7.5f - i * 0.32f, sin * lean);
            herb.Add(kit.Sweep(0.07f, new(0, 2.8f, 0), top * new Vector3(0.6f, 0.7f, 0.6f), top).Paint(leaf, Finish.Leaf));
            // Four leaves sit at 0.6, 0.73, 0.86 and 0.99 of the line from earth to tip, which
            // leaves the lower stem bare.
            for (int k = 0; k < 4; k++)
                herb.Add(Leaf(kit, 1.1f + 0.4f * chance.NextSingle(), 0.6f, leaf),
                    Vector3.Lerp(new(0, 3, 0), top, 0.6f + k * 0.13f),
                    new(0, k * 95 + i * 40, 20));
        }
        return herb;
    }, static it => it.SolidBarrel(1.8f, 3.1f).SolidBarrel(1.4f, 3.5f, 3.1f)
        .Add<Foliage>(static crown => (crown.center, crown.radius) = (new(0, 6.2f, 0), 2.4f)));

    /// <summary>A pot in a net of cords, with long tendrils to climb. It swings; the origin is its hook in the ceiling.</summary>
    public static Template<RigidBody> HangingPlant(uint pot = Palette.Mustard, float hang = 26, float size = 2) =>
        new($"hanging plant {pot:x6} {hang} {size}", it =>
        {
            // The bottom of the pot. A pot is a little over 5 units high before scaling, so its
            // rim comes to about -hang: with hang 26 and size 2 the foot is at -36 and the rim at
            // -25.4.
            float foot = -hang - 5 * size;
            it.Look($"hanging plant {pot:x6} {hang} {size}", kit =>
            {
                var plant = new Mesh()
                    .Add(Pot(kit, pot), new(0, foot, 0), default, size)
                    .Add(kit.Ball(0.6f).Paint(Palette.Brass, Finish.Metal), new(0, -0.5f, 0));
                for (int i = 0; i < 4; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.4f);
                    // The cords pass the rim at 3.5, just outside the pot's 3.4, and then close
                    // under its foot, so that they seem to carry it.
                    Vector3 rim = new(sin * 3.5f * size, -hang, cos * 3.5f * size),
                        below = new(sin * 2.7f * size, foot + 0.6f * size, cos * 2.7f * size);
                    plant.Add(kit.Rod(0.22f, new(0, -1, 0), rim).Paint(Palette.Cream, Finish.Cloth))
                        .Add(kit.Sweep(0.22f, rim, below, new(0, foot - 0.3f, 0)).Paint(Palette.Cream, Finish.Cloth))
                        .Add(kit.Ball(0.5f).Paint(Palette.Tomato, Finish.Wood), rim);
                }
                plant.Add(kit.Lathe((0, -5), (0.5f, -4.5f), (0.9f, -1), (0.7f, 0.3f)).Paint(Palette.Cream, Finish.Cloth),
                    new(0, foot - 0.4f, 0));
                var leafy = kit.Finer(0.7f);     // a hundred of them
                int number = 0;
                foreach (var vine in VinesOf(hang, size))
                {
                    plant.Add(kit.Sweep(0.16f, vine).Paint(Palette.Leaf, Finish.Leaf));
                    // Leaves shrink along the vine, from 1.5 times size to 1 at the eleventh.
                    // LeafOn places them here and again for Foliage.
                    for (int k = 0; k < LeavesOnVine; k++)
                        plant.Add(Leaf(leafy, (1.5f - k * 0.05f) * size, 0.75f, (number + k) % 3 == 0 ? 0x8dbb58u : Palette.Leaf),
                            LeafOn(vine, k), new(0, number * 137 + k * 115, -25));
                    number++;
                }
                return plant;
            }).MadeOf(Ceramic)
                .SolidHull($"hanging pot {hang} {size}", kit =>
                    new Mesh().Add(kit.Turned((0, 0), (2.6f, 0), (3.5f, 5), (0, 5)), new(0, foot, 0), default, size))
                .SolidRod(new(0, -1, 0), new(0, -hang, 0), 0.5f);
            it.Add<Foliage>(crown => crown.leaves =
                [.. VinesOf(hang, size).SelectMany(vine => Enumerable.Range(0, LeavesOnVine).Select(k => (LeafOn(vine, k), 0.9f * size)))]);
            return it.MakeLoose(8).HangsOn(default);
        });

    /// <summary>
    /// Tied to the step in LeafOn. With 11 the last leaf lies at 3.9 of a vine that ends at 4; more
    /// than 15 would read past its five points.
    /// </summary>
    const int LeavesOnVine = 11;

    static IEnumerable<Vector3[]> VinesOf(float hang, float size)
    {
        // The seed is fixed, so the vines depend on hang and size alone and come out the same at
        // each call.
        var chance = new Random(8);
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float rim = 3.4f * size, down = (4 + 7 * chance.NextSingle()) * size, far = rim * (1.15f + 0.2f * chance.NextSingle());
            // Five points, a number that LeafOn relies on: from inside the pot, up over the rim,
            // out, and down by 4 to 11 times size.
            yield return
            [
                new(0, -hang - 0.6f * size, 0),
                new(sin * rim * 0.7f, -hang + 1.1f * size, cos * rim * 0.7f),
                new(sin * far, -hang - 0.5f * size, cos * far),
                new(sin * far * 1.05f, -hang - down * 0.6f, cos * far * 1.05f),
                new(sin * far * 0.98f, -hang - down, cos * far * 0.98f)
            ];
        }
    }

    static Vector3 LeafOn(Vector3[] vine, int number)
    {
        // The whole part picks the point and the rest how far to go to the next: number 3 gives
        // 2.01, just past the third point. Starting at 1.2 keeps leaves out of the pot.
        float along = 1.2f + number * 0.27f;      // counted in the vine's own points
        return Vector3.Lerp(vine[(int)along], vine[Math.Min((int)along + 1, 4)], along % 1);
    }

    /// <summary>
    /// Stands on the origin, with the rim at 5.3 and the earth rising to 4.95 in the middle. The
    /// heights at which stems begin, and the solids of the plants, are matched to these numbers.
    /// </summary>
    static Mesh Pot(MeshKit kit, uint color) => new Mesh()
        .Add(kit.Lathe((0, 0), (2.2f, 0), (2.5f, 0.4f), (3, 4), (3.35f, 4.2f), (3.4f, 5.2f), (3.1f, 5.3f), (2.9f, 4.7f), (0, 4.5f))
            .Paint(color))
        .Add(kit.Turned((0, 3.9f), (2.8f, 4.1f), (3, 4.7f), (0, 4.95f)).Paint(Palette.Cocoa, Finish.Cloth));
}
