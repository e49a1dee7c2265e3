/*
 * Builds toys as hats, several of them with parts that move. A builder adds scene objects, fills
 * them with meshes, hands the moving ones to a component such as BalloonHat or PropellerHat, and
 * finishes with Sew, which receives the colours and sliders. Where variants exist, as with the die
 * and the puzzle cube, they are built side by side with one left active, and a slider chooses
 * among them. Folded makes the crane's paper, and Stickers the cube's patterns.
 */
using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>Things to play with that stay on a head surprisingly well.</summary>
static class Playthings
{
    /// <summary>It pulls at its string, but not hard enough.</summary>
    public static Template<Hat> Balloon() => new("balloon", static it =>
    {
        // This one object holds balloon, bow and string. The component moves its transform and the
        // size control receives it too.
        var shape = it.Add("shape").Shape("balloon", BalloonOnString).Transform;
        it.Add<BalloonHat>(hat => hat.balloon = shape);
        return it.Sew<Hat>([Palette.Tomato, Palette.Marigold], Size(shape));
    });

    static Mesh[] BalloonOnString(MeshKit kit)
    {
        // Balloon, neck, bow and string are placed from this point, so moving it keeps them
        // joined.
        Vector3 knot = new(0.9f, 7.2f, -0.3f);
        var balloon = new Mesh()
            .Add(
                kit.Finer(1.2f).Lathe((0, 0), (0.5f, 0.25f), (2.2f, 2), (3.4f, 4.8f), (2.9f, 7.4f), (1.2f, 8.9f), (0, 9.2f))
                    .Paint(Dyed, Finish.Gloss),
                knot, new(0, 0, -6))
            .Add(kit.Finer(1.5f).Lathe((0.75f, -0.55f), (0.3f, -0.1f), (0.2f, 0.3f)).Paint(Darker, Finish.Gloss), knot, new(0, 0, -6));
        var bow = new Mesh();
        foreach (int side in (int[])[-1, 1])
            bow.Add(SewnHats.Loop(kit, side).Paint(Dyed, Finish.Cloth), knot + new Vector3(0, -1, 0.1f), scale: 0.42f);
        bow.Add(kit.Ball(0.36f).Paint(Dyed, Finish.Cloth), knot + new Vector3(0, -1, 0.25f));
        var thread = kit.Finer(1.5f).Sweep(0.09f, new(0, 0, 0), new(-0.3f, 2.4f, 0.2f), new(0.6f, 4.8f, -0.3f), knot)
            .Paint(Palette.Thread, Finish.Thread);
        return [balloon, bow, thread];
    }

    /// <summary>Of four kinds one shows, with 4, 6, 10 or 20 sides.</summary>
    public static Template<Hat> Die() => new("die", static it =>
    {
        // The slider picks from this array by position, so the order here is the order of the
        // kinds.
        var dice = new[]
        {
            it.Add("4 sides", new(0, 0.14f, 0), new(0, 30, 0)),
            it.Add("6 sides", new(0, 0.3f, 0), new(6, 28, 0)),
            it.Add("10 sides", new(0, 0.35f, 0), new(0, 0, 20)),
            it.Add("20 sides", new(0, 0.36f, 0), new(0, 0, 20))
        };
        dice[0].Shape("die of 4", static kit => Dice.Cut(kit, Dice.Four, 3.6f));
        dice[1].Shape("die of 6", static kit => Dice.Cube(kit, 5.2f));
        dice[2].Shape("die of 10", static kit => Dice.Cut(kit, Dice.Ten, 3.7f));
        dice[3].Shape("die of 20", static kit => Dice.Cut(kit, Dice.Twenty, 3.5f));
        // Index 1, the cube, is the slider's starting value of 2, since the slider counts from 1.
        for (int i = 0; i < dice.Length; i++) dice[i].IsActive = i == 1;
        return it.Sew<Hat>([Palette.Tomato, Palette.Thread], Slider("Kind", 2, 1, 4, Chosen(dice), inSteps: true));
    });

    public static Template<Hat> FidgetSpinner() => new("fidget spinner", static it =>
    {
        // Two nested objects: the axle holds the tilt, and the spinner inside it turns. On a
        // single object the spin and the tilt would share one rotation.
        var spinner = it.Add("axle", new(0, 0.16f, 0), new(6, 0, 4)).Add("spinner").Shape("fidget spinner", static kit =>
        {
            Mesh body = new(), weights = new();
            var arm = kit.Finer(1.4f).Box(2.4f, 0.85f, 2.6f, 0.3f).Paint(Dyed, Finish.Plastic);
            body.Add(kit.Turned((1, 0), (1.75f, 0), (1.95f, 0.2f), (1.95f, 0.85f), (1.75f, 1.05f), (1, 1.05f)).Paint(Dyed, Finish.Plastic))
                .Round(arm, 3, 2, 0.52f);
            body.Round(
                kit.Turned((1.15f, 0), (1.9f, 0), (2.1f, 0.2f), (2.1f, 0.85f), (1.9f, 1.05f), (1.15f, 1.05f)).Paint(Dyed, Finish.Plastic),
                3, 3.7f, 0);
            // The weights reach a radius of 1.2 and the rings' holes 1.15, so they overlap
            // slightly and leave no gap. Both use the same three places at 3.7.
            weights.Round(
                kit.Turned((0, 0.12f), (1.2f, 0.12f), (1.2f, 0.95f), (0.95f, 1.12f), (0.6f, 0.9f), (0, 0.9f)).Paint(Dyed, Finish.Metal),
                3, 3.7f, 0);
            var cap = kit.Turned((0, -0.1f), (1.25f, -0.1f), (1.35f, 0.1f), (1.35f, 1.15f), (1.1f, 1.35f), (0, 1.25f))
                .Paint(Dyed, Finish.Plastic);
            return [body, weights, cap];
        });
        var motion = it.Add<FidgetSpinnerHat>(hat => hat.rotator = spinner.Transform);
        return it.Sew<Hat>([Palette.Raspberry, Palette.Pewter, Palette.Marigold],
            Slider("Speed", 1, 0, 3, value => motion.maxSpeedMultiplier = value));
    });

    public static Template<Hat> Propeller() => new("propeller", static it =>
    {
        it.Shape("propeller's cap", static kit =>
        {
            var cap = new[] { new Mesh(), new Mesh() };
            // Six slices of 60 degrees close the circle, and their even number lets the two
            // colours alternate all the way round. The bend flattens them and cuts them off at
            // -0.4.
            for (int i = 0; i < 6; i++)
                cap[i % 2].Add(
                    kit.Slice(4.3f, 60).Bend(static p => new Vector3(p.X, MathF.Max(-0.4f, p.Y * 0.78f), p.Z)).Paint(Dyed, Finish.Cloth),
                    turn: new(0, i * 60, 0));
            // The cap's peak. p.Z + 1.7 is the distance from its inner edge, 0 to 3.4; across it
            // the width shrinks to 0.73 and the height drops by 0.34. The terms in p.X squared let
            // the sides hang and round the front.
            cap[0].Add(
                kit.Finer(1.3f).Box(5, 0.5f, 3.4f, 0.2f, (6, 1, 3))
                    .Bend(static p => new Vector3(p.X * (1 - 0.08f * (p.Z + 1.7f)),
                        p.Y - 0.09f * p.X * p.X * 0.5f - 0.1f * (p.Z + 1.7f),
                        p.Z - 0.1f * p.X * p.X))
                    .Paint(Dyed, Finish.Cloth),
                new(0, 0, 4.6f));
            return cap;
        });
        var propeller = it.Add("propeller", new(0, 0.42f, 0)).Shape("propeller", static kit =>
        {
            var blades = kit.Finer(1.5f).Lathe((0.55f, -0.2f), (0.6f, 0.1f), (0.35f, 0.5f), (0, 0.6f)).Paint(Dyed, Finish.Plastic);
            // The blades get opposite turns of 22 degrees, so they are pitched like a real
            // propeller's instead of lying in one slanted plane.
            foreach (int side in (int[])[-1, 1])
                blades.Add(kit.Finer(1.6f).Ball(1.9f).Stretch(1.15f, 0.1f, 0.42f).Paint(Dyed, Finish.Plastic),
                    new(side * 2.2f, 0.15f, 0), new(side * 22, 0, 0));
            return [new Mesh(), new Mesh(), blades.Add(kit.Rod(0.2f, new(0, -1.4f, 0), new(0, 0.2f, 0)).Paint(Darker, Finish.Plastic))];
        });
        it.Add<PropellerHat>(hat => hat.propellerTransform = propeller.Transform);
        return it.Sew<Hat>([Palette.Raspberry, Palette.Marigold, Palette.Lagoon], Slider("Size", 1, 0.7f, 1.3f, Sized([propeller])));
    });

    /// <summary>One of four patterns shows on it: never the solved one first.</summary>
    public static Template<Hat> PuzzleCube() => new("puzzle cube", static it =>
    {
        // The patterns below repeat this position and tilt, which must stay equal or the stickers
        // would leave the cube.
        it.Add("cube", new(0, 0.3f, 0), new(4, 32, 3))
            .Shape("puzzle cube", static kit => [kit.Box(5.3f, 5.3f, 5.3f, 0.5f).Paint(Dyed, Finish.Plastic)]);
        for (int pattern = 0; pattern < 4; pattern++)
        {
            int number = pattern;
            var stickers = it.Add($"pattern {pattern + 1}", new(0, 0.3f, 0), new(4, 32, 3))
                .Shape($"puzzle cube's pattern {pattern + 1}", kit => [new Mesh(), Stickers(kit, number)]);
            stickers.IsActive = pattern == 0;
        }
        return it.Sew<Hat>([Palette.Plum], Slider("Pattern", 1, 1, 4, Chosen(it.Parts("pattern")), inSteps: true));
    });

    static Mesh Stickers(MeshKit kit, int pattern)
    {
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Thread, Palette.Lagoon, Palette.Iris];
        var stickers = new Mesh();
        var sticker = new Mesh[colors.Length];
        // One sticker is made per colour and then added wherever that colour is needed, instead of
        // building 54 boxes.
        for (int i = 0; i < colors.Length; i++) sticker[i] = kit.Box(1.42f, 1.42f, 0.16f, 0.06f).Paint(colors[i], Finish.Gloss);
        var sides = new[]
        {
            Quaternion.Identity, Turn.Angles(0, 90, 0), Turn.Angles(0, 180, 0), Turn.Angles(0, 270, 0), Turn.Angles(-90, 0, 0),
            Turn.Angles(90, 0, 0)
        };
        for (int side = 0; side < sides.Length; side++)
            for (int x = -1; x <= 1; x++)
                for (int y = -1; y <= 1; y++)
                {
                    // Colours are numbered like the sides. Pattern 1 changes just the centre, so
                    // side 5 gets colour 5 with a 0 in the middle. Pattern 2 is a chequer: side 1
                    // keeps colour 1 where x + y is even and takes 4 elsewhere. The last arm,
                    // reached by pattern 3, is the solved cube.
                    int color = pattern switch
                    {
                        0 => (side * 5 + (x + 1) * 7 + (y + 1) * 11 + x * y * side + 12) % 6,
                        1 => (side + (x == 0 && y == 0 ? 1 : 0)) % 6,
                        2 => (side + (Math.Abs(x + y) % 2 == 0 ? 0 : 3)) % 6,
                        _ => side,
                    };
                    var angles = Turn.ToAngles(sides[side]);
                    // Stickers are laid out on the front and turned with their side. The cube's
                    // face is at 2.65 and a sticker spans 2.54 to 2.7, so it stands out by 0.05.
                    // Steps of 1.58 leave gaps of 0.16.
                    stickers.Add(sticker[color], Vector3.Transform(new Vector3(x * 1.58f, y * 1.58f, 2.62f), sides[side]), angles);
                }
        return stickers;
    }

    /// <summary>Folded from a page, half open.</summary>
    public static Template<Hat> PaperCrane() => new("paper crane", static it =>
    {
        var crane = it.Add("crane", new(0, 0.3f, 0), new(0, 64, 0));
        crane.Shape("paper crane", static kit =>
        [
            Folded([new(0, -2, 0), new(0, 0.9f, 1.3f), new(0.9f, 0.5f, 0), new(0, 0.9f, -1.3f), new(-0.9f, 0.5f, 0)],
                    [0, 2, 1, 0, 1, 4, 0, 3, 2, 0, 4, 3, 1, 2, 3, 1, 3, 4])
                .Add(Folded([new(0, -0.9f, 0.6f), new(0.65f, 0.6f, 1), new(-0.65f, 0.6f, 1), new(0, 4, 4.2f)], [0, 1, 3, 0, 3, 2, 1, 2, 3]))
                .Add(Folded([new(0, 4.1f, 4.1f), new(0.4f, 3.4f, 3.8f), new(-0.4f, 3.4f, 3.8f), new(0, 2.7f, 5.9f)],
                    [0, 1, 3, 0, 3, 2, 1, 2, 3]))
                .Add(Folded([new(0, -0.9f, -0.6f), new(0.65f, 0.6f, -1), new(-0.65f, 0.6f, -1), new(0, 4.3f, -4.3f)],
                    [0, 3, 1, 0, 2, 3, 1, 3, 2])),
        ]);
        // Multiplying x by side mirrors the wing but leaves the order of its faces alone, which
        // reverses their winding. That does no harm because Folded lays paper on both sides.
        foreach (int side in (int[])[-1, 1])
            crane.Add(side < 0 ? "left wing" : "right wing", new(side * 0.03f, 0.05f, 0)).Shape($"paper crane's wing {side}", kit =>
            [
                new Mesh(),
                Folded(
                    [new(0, 0.2f, 1.9f), new(0, 0.2f, -1.9f), new(side * 2.8f, 1.9f, -1.7f), new(side * 5.6f, 2.1f, 0.4f), new(
                        side * 2.6f, 1.5f, 1.8f)
                    ],
                    [0, 1, 2, 0, 2, 4, 4, 2, 3]),
            ]);
        // Runs after the loop above because it finds the wings by the names given there.
        it.Add<PaperCraneHat>(hat =>
            (hat.leftWing, hat.rightWing) = (crane.Parts("left wing")[0].Transform, crane.Parts("right wing")[0].Transform));
        return it.Sew<Hat>([Palette.Petal, Palette.Raspberry], Slider("Size", 1, 0.7f, 1.3f, Sized([crane])));
    });

    /// <summary>Paper has two sides and sharp folds.</summary>
    static Mesh Folded(Vector3[] corners, int[] faces)
    {
        var paper = new Mesh();
        // Three numbers make one face, so the length of faces must be a multiple of three.
        for (int i = 0; i < faces.Length; i += 3)
        {
            Vector3 a = corners[faces[i]], b = corners[faces[i + 1]], c = corners[faces[i + 2]];
            // The corners of a face must not lie on one line: their cross product would be zero
            // and the normal NaN.
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            // Lays two sheets, 0.1 to either side of the face, so the paper is 0.2 thick. Faces
            // share no vertices, which keeps the folds sharp: the wing's three faces give 18
            // vertices and 6 triangles.
            foreach (int side in (int[])[1, -1])
            {
                int first = paper.Vertices.Count;
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                    paper.Vertices.Add(new Vertex { Position = corner + normal * 0.1f * side, Normal = normal * side });
                // The back sheet takes its corners in reverse order, so that its winding agrees
                // with its flipped normal.
                paper.Triangles.AddRange(side > 0 ? [first, first + 1, first + 2] : [first, first + 2, first + 1]);
            }
        }
        return paper.Paint(Dyed, Finish.Paper);
    }
}
