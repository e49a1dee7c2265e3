/*
 * Builds desk props in code: each method returns a template and shares no state with the others.
 * It hands over a name that carries its arguments, a function that puts the mesh together from a
 * kit, and a second function that adds the solids. Mesh and solids are measured separately, so a
 * size changed in one has to be followed up in the other. Props stand on or close to y = 0, except
 * the garland, which hangs between two given points and has no solids.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The small tools of people who write a lot. Some of them have been alone on the desk for too long.</summary>
public static class Stationery
{
    /// <summary>It bites paper, and looks the part.</summary>
    public static Template<RigidBody> Stapler(uint color = Palette.Leaf) => Prop.Loose($"stapler {color:x6}", 1, Metal, kit =>
    {
        var stapler = new Mesh().Add(kit.Box(2.6f, 0.7f, 9, 0.3f).Paint(Palette.Iron, Finish.Metal), new(0, 0.35f, 0));
        // The arm narrows only in front of its middle: at z = 4.5 it keeps 1 - 0.135 = 0.865 of
        // its width. The cosine lifts the middle by 0.3 and leaves both ends almost where they
        // were.
        stapler.Add(
            kit.Box(2.4f, 1.5f, 9, 0.7f, (1, 1, 6))
                .Bend(static p => p with { X = p.X * (1 - 0.03f * MathF.Max(0, p.Z)), Y = p.Y + 0.3f * MathF.Cos(p.Z * 0.35f) })
                .Paint(color, Finish.Gloss),
            new(0, 2.1f, 0), new(-7, 0, 0));
        for (int i = 0; i < 5; i++)
            stapler.Add(kit.Turned((0, 0), (0.2f, 0.5f)).Paint(Palette.Thread), new(i % 2 * 1.2f - 0.6f, 1.1f, 4 - i * 0.9f));
        foreach (int s in (int[])[-1, 1])
            stapler.Add(kit.Ball(0.55f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.7f, 3.3f, 2))
                .Add(kit.Ball(0.27f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.72f, 3.45f, 2.45f));
        return stapler;
    }, it => it.SolidBlock(2.6f, 3, 9));

    /// <summary>A snail that leaves a sticky trail.</summary>
    public static Template<RigidBody> Tape(uint color = Palette.Coral) => Prop.Loose($"tape {color:x6}", 1, Plastic, kit =>
    {
        // The radius follows t along the path: 1.5 at t = 0.4, about 1.2 at the tail, and 0.55 at
        // the head, where the cube takes nearly the whole 0.9 away and more.
        var tape = new Mesh().Add(kit.Sweep(t => 1.5f - 0.9f * MathF.Pow(MathF.Abs(t - 0.4f) * 1.7f, 3),
                new(0, 0.9f, -4.6f), new(0, 1, 0), new(0, 1.2f, 3), new(0, 3.4f, 4.6f))
            .Stretch(1.1f, 1, 1).Paint(color, Finish.Plastic));
        // The profile comes back to its first point, which closes the inner wall around a real
        // hole of radius 1.3. The turn of 90 degrees lays the axis along x. The core and the solid
        // roll use the same place and turn, so all three have to move together.
        tape.Add(kit.Turned((1.3f, -0.9f), (3, -0.9f), (3, 0.9f), (1.3f, 0.9f), (1.3f, -0.9f)).Paint(Palette.Thread, Finish.Plastic),
            new(0, 4.2f, -1), new(0, 0, 90));
        tape.Add(kit.Turned((0, -1.1f), (1.4f, -1.1f), (1.4f, 1.1f), (0, 1.1f)).Paint(Palette.Brass, Finish.Metal),
            new(0, 4.2f, -1), new(0, 0, 90));
        tape.Add(
            kit.Box(1.8f, 0.1f, 3.4f, 0, (1, 1, 4))
                .Bend(static p => p with { Y = p.Y - 0.08f * p.Z * p.Z }).Paint(Palette.Thread, Finish.Plastic),
            new(0, 5.2f, 2.6f), new(42, 0, 0));
        foreach (int s in (int[])[-1, 1])
            tape.Add(kit.Rod(0.13f, new(s * 0.3f, 3.6f, 4.6f), new(s * 0.8f, 5, 5.1f)).Paint(color, Finish.Plastic))
                .Add(kit.Ball(0.42f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.8f, 5.2f, 5.1f))
                .Add(kit.Ball(0.2f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.8f, 5.25f, 5.45f));
        return tape;
    }, it => it.SolidBox(new(2.4f, 1.8f, 10), new(0, 0.9f, 0)).SolidRod(new(0, 1.5f, 4), new(0, 4.4f, 4.8f), 0.9f)
        .SolidHull("roll of tape", kit => new Mesh().Add(kit.Turned((0, -1), (3, -1), (3, 1), (0, 1)), new(0, 4.2f, -1), new(0, 0, 90))));

    /// <summary>
    /// One solid block stands for plate, pins and lever, so nothing gets into the gap between them,
    /// although the mesh is open there.
    /// </summary>
    public static Template<RigidBody> HolePunch(uint color = Palette.Denim) => Prop.Loose($"hole punch {color:x6}", 1.5f, Metal, kit =>
    {
        var punch = new Mesh()
            .Add(kit.Box(8, 1, 6, 0.45f).Paint(Palette.Iron, Finish.Metal), new(0, 0.5f, 0))
            .Add(kit.Box(7.4f, 0.8f, 6.4f, 0.38f).Paint(color, Finish.Gloss), new(0, 3.4f, 0.2f), new(-9, 0, 0));
        foreach (int s in (int[])[-1, 1])
            punch.Add(kit.Turned((0.6f, 0.9f), (0.6f, 3.2f)).Paint(Palette.Pewter, Finish.Metal), new(s * 2.2f, 0, 1.4f))
                .Add(kit.Box(0.8f, 3, 2, 0.3f).Paint(Palette.Iron, Finish.Metal), new(s * 3.2f, 2.1f, -1.8f));
        return punch;
    }, it => it.SolidBlock(8, 3.6f, 6));

    /// <summary>
    /// The origin is the screw: the blades point to +z, the handles to -z. One solid box covers z
    /// from 0 to 8, the other from -6.2 to -1.8, and the narrow neck between them has none.
    /// </summary>
    public static Template<RigidBody> Scissors(uint color = Palette.Tomato) => Prop.Loose($"scissors {color:x6}", 0.5f, Metal, kit =>
    {
        var scissors = new Mesh();
        // Each half is put together around the screw first and turned as a whole afterwards.
        // Turned piece by piece around their own middles, blade and handle would come apart.
        foreach (int s in (int[])[-1, 1])
        {
            // The bend sees z from -4 to 4, before the blade is moved forward: the width is kept
            // at the screw and multiplied by 0.2 at the tip, 1.3 down to 0.26.
            var half = new Mesh().Add(
                kit.Box(1.3f, 0.2f, 8, 0.08f, (1, 1, 4))
                    .Bend(static p => p with { X = p.X * (0.6f - 0.1f * p.Z) }).Paint(Palette.Pewter, Finish.Metal),
                new(0, 0, 4));
            // The path ends only 0.22 from its second point, so a tube of radius 0.42 runs into
            // itself there and closes the loop.
            half.Add(kit.Sweep(0.42f, new(0, 0, 0), new(s * 0.4f, 0, -1.8f), new(s * 1.9f, 0, -3), new(s * 2.6f, 0, -4.8f),
                    new(s * 1.6f, 0, -6.2f), new(s * 0.2f, 0, -5.2f), new(s * 0.2f, 0, -3), new(s * 0.5f, 0, -1.6f))
                .Paint(color, Finish.Plastic));
            // The blades lie at 0.35 and 0.55 and are 0.2 thick, so they meet at 0.45 without
            // cutting into each other. Thirteen degrees each way open them by 26.
            scissors.Add(half, new(0, 0.45f + s * 0.1f, 0), new(0, s * -13, 0));
        }
        return scissors.Add(kit.Turned((0.5f, 0.3f), (0.5f, 0.75f), (0, 0.8f)).Paint(Palette.Brass, Finish.Metal));
    }, it => it.SolidBox(new(2.4f, 0.8f, 8), new(0, 0.4f, 4)).SolidBox(new(6, 0.8f, 4.4f), new(0, 0.4f, -4)));

    /// <summary>Whoever walks under it looks enormous.</summary>
    public static Template<RigidBody> Magnifier(uint handle = Palette.Chestnut) =>
        Prop.Loose($"magnifier {handle:x6}", 0.5f, Metal, kit => new Mesh()
            .Add(kit.Turned((3.3f, -0.3f), (3.8f, -0.3f), (3.8f, 0.3f), (3.3f, 0.3f), (3.3f, -0.3f)).Paint(Palette.Brass, Finish.Metal),
                new(0, 0.5f, 0))
            .Add(kit.Lathe((3.4f, 0), (2, 0.3f), (0, 0.4f)).Paint(0xcfe9f5, Finish.Glass), new(0, 0.5f, 0))
            .Add(kit.Sweep(t => 0.35f + 0.35f * t, new(0, 0.55f, 3.7f), new(0, 0.6f, 6), new(0, 0.6f, 9.6f)).Paint(handle, Finish.Wood)),
            it => it.SolidBarrel(3.8f, 0.9f).SolidBox(new(1.4f, 1.1f, 6), new(0, 0.55f, 6.8f)));

    public static Template<RigidBody> RubberStamp(uint color = Palette.Tomato, int picture = 0) =>
        Prop.Loose($"rubber stamp {color:x6} {picture}", 0.4f, Wood, kit =>
        {
            // The order gives the numbers their meaning, and the remainder below has to match the
            // length: 4 shows the star, as 1 does, but under another name. A negative picture
            // finds nothing, as C# keeps the sign and -1 % 3 stays -1.
            Func<float, float>[] pictures = [Outline.Heart, Outline.Star, Outline.Flower];
            return new Mesh()
                .Add(kit.Box(3.4f, 0.5f, 3.4f, 0.2f).Paint(Palette.Plum, Finish.Cloth), new(0, 0.25f, 0))
                .Add(kit.Box(3.6f, 1, 3.6f, 0.3f).Paint(Palette.Birch, Finish.Wood), new(0, 0.95f, 0))
                .Add(kit.Lathe((1, 1.4f), (0.6f, 2.2f), (0.7f, 3.2f), (1.25f, 4.2f), (1, 5.2f), (0, 5.5f)).Paint(color, Finish.Gloss))
                .Add(kit.Plate(pictures[picture % 3], 0.9f, 0.2f).Paint(color, Finish.Paper), new(0, 0.95f, 1.8f));
        }, it => it.SolidBlock(3.6f, 1.5f, 3.6f).SolidBarrel(1.1f, 3.8f, 1.5f));

    /// <summary>Open, and still wet: eight blue feet led away from it once.</summary>
    public static Template<RigidBody> InkPad(uint ink = Palette.Denim) => Prop.Loose($"ink pad {ink:x6}", 0.4f, Metal, kit => new Mesh()
        .Add(kit.Box(7, 0.9f, 5, 0.3f).Paint(Palette.Pewter, Finish.Metal), new(0, 0.45f, 0))
        .Add(kit.Box(6, 0.3f, 4, 0.12f).Paint(ink, Finish.Cloth), new(0, 0.92f, 0))
        .Add(kit.Box(7, 0.5f, 5, 0.2f).Paint(Palette.Pewter, Finish.Metal), new(0, 3, -3.2f), new(-74, 0, 0))
        .Add(kit.Plate(Outline.Heart, 1.2f, 0.2f).Paint(ink, Finish.Gloss), new(0, 3, -2.8f), new(16, 0, 0)),
        it => it.SolidBlock(7, 1, 5).SolidBox(new(7, 4.8f, 0.6f), new(0, 2.8f, -3.2f)));

    /// <summary>An idea that was not good enough.</summary>
    public static Template<RigidBody> PaperBall(int seed = 1, uint paper = Palette.Thread) =>
        Prop.Loose($"paper ball {seed} {paper:x6}", 0.2f, Paper, kit => new Mesh()
            .Add(
                kit.Finer(0.8f).Ball(1.5f)
                    .Bend(p => p * (0.9f + 0.16f * MathF.Sin(p.X * 3.1f + seed) * MathF.Cos(p.Y * 2.7f + seed * 2)
                        + 0.1f * MathF.Sin(p.Z * 4.3f + seed)))
                    .Paint(paper, Finish.Paper),
                new(0, 1.4f, 0)),
            it => it.SolidBall(1.4f, new(0, 1.4f, 0)).Blends(paper));

    public static Template<RigidBody> PaperPlane(uint paper = Palette.Thread) => Prop.Loose($"paper plane {paper:x6}", 0.2f, Paper, kit =>
    {
        var plane = new Mesh();
        // Adding 1.8 puts the inner edge of either wing on x = 0. The factor 0.5 - z / 9 falls
        // from 1 at the tail to 0 at the nose, which makes a triangle of the box. The outer corner
        // at the tail rises by 0.12 × 3.6 = 0.43.
        foreach (int s in (int[])[-1, 1])
            plane.Add(
                kit.Box(3.6f, 0.1f, 9, 0, (1, 1, 2))
                    .Bend(p => new Vector3(s * (p.X + 1.8f) * (0.5f - p.Z / 9), p.Y + 0.12f * (p.X + 1.8f) * (0.5f - p.Z / 9), p.Z))
                    .Paint(paper, Finish.Paper),
                new(0, 1.5f, 0));
        // The keel shrinks by the same factor while the second term lifts it by up to 0.7: its
        // lower edge climbs from 0.01 at the tail to 1.46 at the nose, and its upper edge stays
        // near the wings at 1.5.
        return plane
            .Add(
                kit.Box(0.16f, 1.5f, 9, 0, (1, 1, 2))
                    .Bend(static p => p with { Y = p.Y * (0.5f - p.Z / 9) + 0.7f * (0.5f + p.Z / 9) }).Paint(paper, Finish.Paper),
                new(0, 0.76f, 0))
            .Add(kit.Plate(Outline.Heart, 0.7f, 0.1f).Paint(Palette.Coral, Finish.Paper), new(1.4f, 1.72f, -2.4f), new(-90, 0, 0));
    }, it => it.SolidBox(new(4.4f, 0.5f, 8.6f), new(0, 1.4f, 0)).SolidBox(new(0.6f, 1.4f, 8), new(0, 0.7f, 0)).Blends(paper));

    /// <summary>Square notes in a block, the top one already curling.</summary>
    public static Template<RigidBody> NoteBlock(uint a = Palette.Marigold, uint b = Palette.Petal, uint c = Palette.Mint) =>
        Prop.Loose($"note block {a:x6} {b:x6} {c:x6}", 0.5f, Paper, kit =>
        {
            var block = new Mesh();
            // From the bottom up, so a lies on top and matches the curling sheet, which is painted
            // with it too.
            uint[] layers = [c, b, a];
            for (int i = 0; i < 3; i++)
                block.Add(kit.Box(4.4f, 1.1f, 4.4f, 0.06f).Paint(layers[i], Finish.Paper),
                    new(0, 0.55f + i * 1.1f, 0), new(0, i * 3 - 3, 0));
            // The sheet shares the 3 degrees of the top layer and lies 0.02 above it. Without Max
            // the square would lift the back as well; so all behind z = -1 stays flat and the
            // front edge rises by 0.06 × 3.2² = 0.61.
            return block.Add(
                kit.Box(4.4f, 0.06f, 4.4f, 0, (1, 1, 5))
                    .Bend(static p => p with { Y = p.Y + 0.06f * MathF.Pow(MathF.Max(0, p.Z + 1), 2) }).Paint(a, Finish.Paper),
                new(0, 3.35f, 0), new(0, 3, 0));
        }, it => it.SolidBlock(4.4f, 3.3f, 4.4f));

    /// <summary>
    /// Sleeve and band are each at least 0.02 larger than what they enclose, above, below, in front
    /// and behind, so no two surfaces fall together and flicker.
    /// </summary>
    public static Template<RigidBody> Eraser(uint color = Palette.Denim) =>
        Prop.Loose($"eraser {color:x6}", 0.3f, Plastic, kit => new Mesh()
            .Add(kit.Box(4.6f, 1.3f, 2.2f, 0.4f).Paint(Palette.Thread, Finish.Plastic), new(0, 0.65f, 0))
            .Add(kit.Box(3, 1.4f, 2.3f, 0.1f).Paint(color, Finish.Paper), new(-0.7f, 0.68f, 0))
            .Add(kit.Box(0.5f, 1.44f, 2.34f, 0.1f).Paint(Palette.Cream, Finish.Paper), new(-0.7f, 0.68f, 0)),
            it => it.SolidBlock(4.6f, 1.3f, 2.2f));

    /// <summary>A binder clip: two wire ears, and a mouth that holds whatever it gets.</summary>
    public static Template<RigidBody> Clamp(uint color = Palette.Iris) => Prop.Loose($"clamp {color:x6}", 0.2f, Metal, kit =>
    {
        // The bend makes a wedge: the factor is 0.93 at y = -0.95 and 0.17 at y = 0.95, so the
        // depth falls from 1.77 at the bottom to 0.32 at the top.
        var clamp = new Mesh().Add(
            kit.Box(3.4f, 1.9f, 1.9f, 0.15f, (1, 3, 1))
                .Bend(static p => p with { Z = p.Z * (0.55f - 0.4f * p.Y) }).Paint(color, Finish.Gloss),
            new(0, 0.95f, 0));
        foreach (int s in (int[])[-1, 1])
            clamp.Add(kit.Sweep(0.13f, new(-0.8f, 1.6f, s * 0.3f), new(-0.9f, 2.6f, s * 0.8f), new(-0.5f, 3.6f, s * 1.3f),
                    new(0.5f, 3.6f, s * 1.3f), new(0.9f, 2.6f, s * 0.8f), new(0.8f, 1.6f, s * 0.3f))
                .Paint(Palette.Pewter, Finish.Metal));
        return clamp;
    }, it => it.SolidBlock(3.4f, 1.9f, 1.8f).SolidBox(new(1.8f, 1.8f, 2.2f), new(0, 2.8f, 0)));

    /// <summary>It can count to eight.</summary>
    public static Template<RigidBody> Calculator(uint color = Palette.Mint) => Prop.Loose($"calculator {color:x6}", 0.7f, Plastic, kit =>
    {
        var calculator = new Mesh()
            .Add(kit.Box(8, 1.3f, 12, 0.55f).Paint(color, Finish.Plastic), new(0, 0.65f, 0))
            .Add(kit.Box(6.4f, 0.2f, 2.2f, 0.1f).Glow(0xb9d8a0, 0.5f), new(0, 1.32f, -4));
        for (int i = 0; i < 3; i++)
            calculator.Add(kit.Turned((0.32f, 0), (0.5f, 0), (0.5f, 0.1f), (0.32f, 0.1f)).Paint(Palette.Plum),
                    new(2.4f, 1.4f, -4.6f + i * 0.01f))
                .Add(kit.Turned((0.32f, 0), (0.5f, 0), (0.5f, 0.1f), (0.32f, 0.1f)).Paint(Palette.Plum), new(2.4f, 1.4f, -3.5f));
        uint[] keys = [Palette.Thread, Palette.Thread, Palette.Coral];
        // i / 3 divides whole numbers and gives the row, i % 3 the column: key 7 comes to x = 0
        // and z = 2 × 1.9 - 1.4 = 2.4.
        for (int i = 0; i < 12; i++)
            calculator.Add(kit.Box(1.5f, 0.6f, 1.3f, 0.28f).Paint(i == 11 ? Palette.Marigold : keys[i % 3], Finish.Plastic),
                new(i % 3 * 2.1f - 2.1f, 1.4f, i / 3 * 1.9f - 1.4f));
        return calculator;
    }, it => it.SolidBlock(8, 1.5f, 12));

    /// <summary>
    /// Three trays: "in", "out" and "later". All are full: round an empty one a spider that only walks on would crawl for ever.
    /// </summary>
    public static Template<EnvironmentMaterial> LetterTrays(uint color = Palette.Dusk) =>
        Prop.Standing($"letter trays {color:x6}", Plastic, kit =>
        {
            var trays = new Mesh();
            for (int i = 0; i < 3; i++)
            {
                // The floors are at 0.4, 5.4 and 10.4, and everything in this loop is measured
                // from them. The solids count with i * 5 on their own, so another distance has to
                // be changed there as well.
                float y = i * 5 + 0.4f;
                trays.Add(kit.Box(15, 0.6f, 18, 0.25f).Paint(color, Finish.Plastic), new(0, y, 0))
                    .Add(kit.Box(15, 2, 0.6f, 0.25f).Paint(color, Finish.Plastic), new(0, y + 1, -8.7f));
                foreach (int s in (int[])[-1, 1])
                {
                    trays.Add(kit.Box(0.6f, 1.8f, 18, 0.25f).Paint(color, Finish.Plastic), new(s * 7.2f, y + 0.9f, 0));
                    if (i > 0)
                        foreach (int t in (int[])[-1, 1])
                            trays.Add(kit.Rod(0.45f, new(s * 7.2f, y - 4.6f, t * 7.6f), new(s * 7.2f, y, t * 7.6f))
                                .Paint(Palette.Brass, Finish.Metal));
                }
                // 21 sheets are what fits: the last ends at y + 4.51, and the next tray begins at
                // y + 4.7. The sines look untidy but come out alike each time, with at most 0.2 of
                // shift and one degree of turn.
                for (int k = 0; k < (i < 2 ? 21 : 7); k++)
                    trays.Add(kit.Box(13, 0.18f, 16.4f, 0).Paint(k % 3 == 1 ? Palette.Apricot : Palette.Thread, Finish.Paper),
                        new(0.2f * MathF.Sin(k * 2.1f), y + 0.42f + k * 0.2f, 0.4f),
                        new(0, MathF.Sin(k * 1.7f), 0));
            }
            // On top lies the most urgent matter of all. It has been there since spring, and somebody needed a place for a cup.
            var letter = new Mesh()
                .Add(kit.Turned((2.9f, 0), (2.8f, 0.05f), (2.5f, 0.05f), (2.4f, 0)).Paint(0xe6cdb2, Finish.Paper), new(-2.2f, 0, 4.6f))
                .Add(kit.Plate(Outline.Heart, 1.9f, 0.08f).Paint(Palette.Tomato, Finish.Paper), new(3, 0.02f, -4.6f), new(-90, 0, 0));
            // Width and x belong together to keep the left margin: 9 wide at -0.2 and 8 wide at
            // -0.7 both start at -4.7, the short last line at -4.6.
            for (int i = 0; i < 5; i++)
                letter.Add(kit.Box(i == 4 ? 4 : 9 - i % 2, 0.05f, 0.26f, 0).Paint(0xc8bdd8, Finish.Paper),
                    new(i == 4 ? -2.6f : -0.2f - i % 2 * 0.5f, 0.02f, -1.8f + i * 1.2f));
            // The seventh sheet ends at 10.4 + 0.42 + 1.2 + 0.09 = 12.11, so the letter lies just
            // clear of it. With more sheets it has to go up.
            return trays.Add(letter, new(0.2f, 12.13f, 0.4f));
        }, it =>
        {
            for (int i = 0; i < 3; i++)
            {
                // The middle moves by half of what the thickness gains, so the underside stays at
                // i * 5 and only the top rises: for i = 2 it spans 10 to 12, about level with the
                // paper.
                it.SolidBox(new(15, 0.8f + i * 0.6f, 18), new(0, i * 5 + 0.4f + i * 0.3f, 0))
                    .SolidBox(new(15, 2, 0.6f), new(0, i * 5 + 1.4f, -8.7f));
                foreach (int s in (int[])[-1, 1]) it.SolidBox(new(0.6f, 1.8f, 18), new(s * 7.2f, i * 5 + 1.3f, 0));
            }
            // Fills the space from 0 to 10, so the two lower stacks are solid right up to the tray
            // above.
            it.SolidBox(new(13.2f, 10, 16.8f), new(0, 5, 0.3f));
            foreach (int s in (int[])[-1, 1])
                foreach (int t in (int[])[-1, 1]) it.SolidRod(new(s * 7.2f, 0.6f, t * 7.6f), new(s * 7.2f, 10, t * 7.6f), 0.35f);
        });

    /// <summary>A page a day, and every day has a heart.</summary>
    public static Template<RigidBody> Calendar(uint color = Palette.Coral) => Prop.Loose($"calendar {color:x6}", 0.6f, Paper, kit =>
    {
        var calendar = new Mesh();
        // The sheets lean against each other: 24 degrees move the upper edge by 4 × sin 24° =
        // 1.63, which brings it from 1.7 to within 0.1 of the middle.
        foreach (int s in (int[])[-1, 1])
            calendar.Add(kit.Box(9, 8, 0.3f, 0.1f).Paint(s > 0 ? Palette.Thread : color, Finish.Paper),
                new(0, 3.8f, s * 1.7f), new(s * -24, 0, 0));
        var page = new Mesh().Add(kit.Box(9, 1.6f, 0.1f, 0).Paint(color, Finish.Paper), new(0, 3, 0));
        // Two rows of seven: i % 7 is the column, i / 7 the row in whole numbers. Day 9, the
        // heart, lands at x = -1.15, y = -0.6.
        for (int i = 0; i < 14; i++)
            page.Add(
                i == 9 ? kit.Plate(Outline.Heart, 0.55f, 0.08f).Paint(Palette.Tomato) : kit.Box(0.6f, 0.6f, 0.06f, 0).Paint(Palette.Dusk),
                new(i % 7 * 1.15f - 3.45f, 0.9f - i / 7 * 1.5f, 0.02f));
        // The same tilt as the front sheet and a little before it, or the two would run into each
        // other.
        calendar.Add(page, new(0, 3.9f, 1.9f), new(-24, 0, 0));
        for (int i = 0; i < 7; i++)
            calendar.Add(kit.Turned((0.34f, -0.08f), (0.5f, -0.08f), (0.5f, 0.08f), (0.34f, 0.08f)).Paint(Palette.Brass, Finish.Metal),
                new(i * 1.2f - 3.6f, 7.6f, 0), new(0, 0, 90));
        return calendar;
    }, it => it.SolidHull("calendar", static kit =>
        kit.Box(9, 7.8f, 7, 0, (1, 1, 1)).Bend(static p => new Vector3(p.X, p.Y + 3.9f, p.Z * (0.52f - 0.12f * p.Y)))));

    /// <summary>Paper clips on a thread, as others hang up flags. Both ends count from the origin.</summary>
    public static Template<EnvironmentMaterial> ClipGarland(Vector3 from, Vector3 to, float sag = 6) =>
        Prop.Standing($"clip garland {from} {to} {sag}", Metal, kit =>
        {
            uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon, Palette.Raspberry, Palette.Honey, Palette.Leaf];
            // One stretch for every full 5 units, but at least four: 32 units give 6, 12 give 4.
            // That also keeps the divisions below away from zero when both ends are the same.
            int count = Math.Max(4, (int)(Vector3.Distance(from, to) / 5));
            var way = new Vector3[count + 1];
            // One point more than there are stretches. The sine is 0 at both ends and 1 half way,
            // so the thread stays fixed where it was asked for and hangs lower by sag in the
            // middle.
            for (int i = 0; i <= count; i++)
                way[i] = Vector3.Lerp(from, to, i / (float)count) - Vector3.UnitY * sag * MathF.Sin(i * MathF.PI / count);
            var garland = new Mesh().Add(kit.Sweep(0.11f, way).Paint(Palette.Thread, Finish.Thread));
            // The ends stay bare, so 6 stretches carry 5 clips. Turn and tilt come from i alone;
            // the tilt keeps between -8 and 8, and is 13 - 8 = 5 for the first.
            for (int i = 1; i < count; i++)
                garland.Add(
                    kit.Finer(0.7f).Sweep(0.11f, new(0.45f, -0.9f, 0), new(0.45f, -2.9f, 0), new(0, -3.4f, 0), new(-0.45f, -2.9f, 0),
                            new(-0.45f, -0.5f, 0), new(0, 0, 0), new(0.6f, -0.5f, 0), new(0.62f, -2.4f, 0))
                        .Paint(colors[i % 6], Finish.Metal),
                    way[i], new(0, i * 47, i * 13 % 17 - 8));
            return garland;
        }, _ => { });
}
