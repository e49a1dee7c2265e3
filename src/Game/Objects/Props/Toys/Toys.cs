/*
 * Builds the templates of small toys and of a railway to play with. Each toy factory hands Prop a
 * name, a lambda that builds the mesh and another that adds the solids; the name carries the
 * parameters, so variants that look different are named differently. Mesh and solids are written
 * separately with matching numbers, so a change of size has to be made in both. Engine and Wagon
 * share Wheel for their looks and OnWheels for their rolling frame. RunsOn then sets such a body
 * on a Spline, for which TrackWay gives the line and Track the rails.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Forgotten toys.</summary>
public static class Toys
{
    /// <summary>
    /// face chooses the picture of the first side and must not be negative: % keeps the minus sign,
    /// so the index would fall below 0 and throw.
    /// </summary>
    public static Template<RigidBody> Block(uint color = Palette.Lagoon, int face = 0, float size = 4.5f) =>
        Prop.Loose($"block {color:x6} {face} {size}", 0.5f, Wood, kit =>
        {
            float s = size;
            Func<float, float>[] pictures = [Outline.Star, Outline.Heart, Outline.Circle, Outline.Corners(4), Outline.Corners(3)];
            var block = new Mesh().Add(kit.Box(s, s, s, 0.5f).Paint(Palette.Birch, Finish.Wood), new(0, s / 2, 0));
            // Five pictures serve six sides, so the last side repeats the first. Face 0 gives
            // star, heart, circle, four corners, three corners, star.
            for (int i = 0; i < 6; i++)
            {
                // A side is built on the front face, s / 2 from the origin, so that turning it
                // about the origin carries it onto another face. The slab is 0.12 thick with its
                // middle in that face, so 0.06 of it stands out.
                var side = new Mesh().Add(kit.Box(s * 0.84f, s * 0.84f, 0.12f, 0).Paint(color), new(0, 0, s / 2))
                    .Add(kit.Plate(pictures[(face + i) % 5], s * 0.29f, 0.16f).Paint(Palette.Cream), new(0, 0, s / 2 + 0.05f));
                // Four sides go round the upright axis in steps of 90 degrees, the other two tip
                // over the x axis to close bottom and top. The lift by s / 2 applies after the
                // turn.
                block.Add(side, new(0, s / 2, 0), i < 4 ? new(0, i * 90, 0) : new(i == 4 ? 90 : -90, 0, 0));
            }
            return block;
        }, it => it.SolidBlock(size, size, size));

    public static Template<RigidBody> Ball(float radius = 4, uint a = Palette.Tomato, uint b = Palette.Marigold, uint c = Palette.Lagoon) =>
        Prop.Loose(
            $"ball {radius} {a:x6} {b:x6} {c:x6}", 0.2f * radius, Plastic, kit =>
        {
            // Each stripe is a slice of its own, so that its edges stay clean.
            uint[] colors = [a, Palette.Cream, b, Palette.Cream, c, Palette.Cream];
            var ball = new Mesh();
            // Six slices of 60 degrees make up the full 360, and each is turned to where the one
            // before it ends.
            for (int i = 0; i < 6; i++)
                ball.Add(kit.Slice(radius, 60).Paint(colors[i], Finish.Plastic), new(0, radius, 0), new(0, i * 60, 0));
            // A cap hides each pole, where all six stripes meet in a point. Its edge lies just
            // under the surface: for radius 4 it is at height 7.70, where the ball itself reaches
            // 7.76, so no gap shows.
            foreach (int side in (int[])[-1, 1])
                ball.Add(
                    kit.Lathe((radius * 0.34f, -0.06f * radius), (radius * 0.2f, 0.012f * radius), (0, 0.03f * radius))
                        .Paint(Palette.Cream, Finish.Plastic),
                    new(0, radius + side * radius * 0.985f, 0), new(side > 0 ? 0 : 180, 0, 0));
            return ball;
        }, it => it.SolidBall(radius, new(0, radius, 0)));

    /// <summary>
    /// The colour is worked out from the position on the ball. Slanting waves of a sine are cut off
    /// at 0.55, which leaves hard-edged threads over a little less than a third of each wave.
    /// </summary>
    public static Template<RigidBody> Marble(uint color = Palette.Lagoon) => Prop.Loose($"marble {color:x6}", 0.3f, Glass, kit => new Mesh()
        .Add(
            kit.Finer(1.4f).Ball(0.9f)
                .Paint(p => Color.Mix(Color.Hex(color), Color.Hex(Palette.Thread), MathF.Sin(p.X * 4 + p.Y * 5) > 0.55f ? 0.9f : 0),
                    Finish.Gloss),
            new(0, 0.9f, 0)),
        it => it.SolidBall(0.9f, new(0, 0.9f, 0)));

    public static Template<RigidBody> Rings() => Prop.Loose("rings", 2, Plastic, kit =>
    {
        uint[] colors = [Palette.Raspberry, Palette.Coral, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris];
        var rings = new Mesh();
        rings.Add(kit.Lathe((0, 0), (4.9f, 0), (5, 0.5f), (4.6f, 1), (0, 1.1f)).Paint(Palette.Birch, Finish.Wood));
        rings.Add(kit.Rod(0.8f, new(0, 1, 0), new(0, 14, 0)).Paint(Palette.Birch, Finish.Wood));
        for (int i = 0; i < 6; i++)
        {
            // The 13 points go round in steps of 30 degrees, and the last falls on the first to
            // close the tube. It is 1.25 to either side and 1 up and down, which is why rings set
            // 2 apart just touch.
            var tube = new (float, float)[13];
            for (int k = 0; k < 13; k++) tube[k] = (3.4f - i * 0.5f + 1.25f * MathF.Sin(k * MathF.PI / 6), -MathF.Cos(k * MathF.PI / 6));
            rings.Add(kit.Turned(tube).Paint(colors[i], Finish.Plastic), new(0, 2.1f + i * 2, 0));
        }
        // The ball reaches down to 13.4 and so covers the end of the rod at 14. The solid is much
        // simpler than the mesh: one tapering hull round all the rings, and a ball on top.
        return rings.Add(kit.Ball(1.6f).Paint(Palette.Tomato, Finish.Gloss), new(0, 15, 0));
    }, it => it.SolidHull("rings", kit => kit.Turned((0, 0), (5, 0), (4.7f, 3), (2.2f, 13), (0, 13))).SolidBall(1.6f, new(0, 15, 0)));

    public static Template<RigidBody> Engine() => Prop.Loose("toy engine", 3, Wood, kit =>
    {
        var engine = new Mesh();
        engine.Add(kit.Box(15, 1.5f, 6.6f, 0.6f).Paint(Palette.Birch, Finish.Wood), new(0, 2.2f, 0));
        // The boiler is made standing, since Lathe and Turned go round the y axis, and gets its
        // bands while it still stands.
        var boiler = new Mesh().Add(kit.Lathe((0, 0), (2.2f, 0.1f), (2.6f, 0.6f), (2.6f, 8.4f), (2.2f, 9), (0, 9.2f))
            .Paint(Palette.Denim, Finish.Gloss));
        foreach (float y in (float[])[1.6f, 6.4f])
            boiler.Add(kit.Turned((2.55f, y), (2.75f, y + 0.1f), (2.75f, y + 0.8f), (2.55f, y + 0.9f))
                .Paint(Palette.Marigold, Finish.Gloss));
        // The turn by -90 about z lays the boiler along x, from -1.6 to 7.6. That makes +x the
        // front, where chimney and lamp are.
        engine.Add(boiler, new(-1.6f, 5.5f, 0), new(0, 0, -90));
        engine.Add(kit.Box(5, 8, 6, 0.7f).Paint(Palette.Tomato, Finish.Gloss), new(-4.4f, 6.6f, 0))
            .Add(kit.Box(6.6f, 1.3f, 7.4f, 0.6f).Paint(Palette.Marigold, Finish.Gloss), new(-4.4f, 11, 0));
        // The chimney is open below and starts at 7.4, inside the boiler, whose top is at 8.1, so
        // its lower edge stays hidden.
        engine.Add(
            kit.Lathe((0.9f, 0), (0.9f, 2), (1.6f, 3.6f), (1.7f, 4), (1.2f, 4.1f), (1, 3.5f), (0, 3.4f))
                .Paint(Palette.Marigold, Finish.Gloss),
            new(5, 7.4f, 0));
        engine.Add(kit.Ball(0.8f).Paint(Palette.Marigold, Finish.Gloss), new(1.4f, 8.3f, 0))
            .Add(kit.Ball(0.9f).Glow(0xffe6a8, 1.2f), new(7.6f, 5.5f, 0));
        foreach (int s in (int[])[-1, 1])
        {
            engine.Add(kit.Plate(Outline.Circle, 1.5f, 0.4f).Paint(Palette.Cream, Finish.Plastic), new(-4.4f, 7.6f, s * 3));
            // A wheel is centred on its axle, so its height must equal its radius to touch the
            // ground: 1.5 for the small ones, 2.2 for the one under the cab.
            engine.Add(Wheel(kit, 1.5f, Palette.Tomato), new(5, 1.5f, s * 3.4f))
                .Add(Wheel(kit, 1.5f, Palette.Tomato), new(1, 1.5f, s * 3.4f))
                .Add(Wheel(kit, 2.2f, Palette.Tomato), new(-4.4f, 2.2f, s * 3.4f));
        }
        // The solids are the rolling frame and one box each for cab, boiler and chimney. The
        // boiler's box spans x from -1.6 to 7.6 like the boiler itself.
        return engine;
    }, it => it.OnWheels(15, 3).SolidBox(new(6.6f, 8.6f, 7), new(-4.4f, 7.3f, 0))
        .SolidBox(new(9.2f, 5.2f, 5), new(3, 5.5f, 0))
        .SolidBox(new(2.4f, 3.6f, 2.4f), new(5, 9.6f, 0)));

    public static Template<RigidBody> Wagon(uint color = Palette.Raspberry) => Prop.Loose($"toy wagon {color:x6}", 1, Wood, kit =>
    {
        var wagon = new Mesh().Add(kit.Box(11, 1.3f, 6.6f, 0.6f).Paint(Palette.Birch, Finish.Wood), new(0, 2.2f, 0));
        // Each pass makes one long wall, one end wall and the two wheels of one side.
        foreach (int s in (int[])[-1, 1])
        {
            wagon.Add(kit.Box(11, 3.2f, 0.9f, 0.4f).Paint(color, Finish.Gloss), new(0, 4.2f, s * 2.9f))
                .Add(kit.Box(0.9f, 3.2f, 6.4f, 0.4f).Paint(color, Finish.Gloss), new(s * 5.1f, 4.2f, 0));
            foreach (int t in (int[])[-1, 1]) wagon.Add(Wheel(kit, 1.5f, Palette.Marigold), new(t * 3.3f, 1.5f, s * 3.4f));
        }
        return wagon.Add(kit.Rod(0.25f, new(5, 2, 0), new(7.4f, 2, 0)).Paint(Palette.Iron));
    }, it =>
    {
        it.OnWheels(11, 2.9f);
        // Four thin walls instead of one block keep the inside open for a load, which rests on the
        // frame's top at 2.9.
        foreach (int s in (int[])[-1, 1])
            it.SolidBox(new(11, 3.2f, 0.9f), new(0, 4.2f, s * 2.9f)).SolidBox(new(0.9f, 3.2f, 6.4f), new(s * 5.1f, 4.2f, 0));
    });

    /// <summary>
    /// It runs round a track by itself as soon as it gets a speed below 0, pushes what is in its way and carries who sits on it.
    /// </summary>
    public static SplineFollower RunsOn(this RigidBody wagon, Spline way, double share)
    {
        // A kinematic body is no longer moved by forces, so the follower alone decides where it
        // is. The quarter turn is needed because engine and wagon are long in x, while x points
        // across the way, as Track's rails show.
        wagon.IsKinematic = true;
        return wagon.Object.Add<SplineFollower>(it => (it.Path, it.Seat, it.Share) = (way, Turn.About(Vector3.UnitY, 90), share));
    }

    /// <summary>A frame that rolls on when it is pushed, and rattles.</summary>
    internal static SceneObject OnWheels(this SceneObject it, float length, float height)
    {
        it.Add<BoxCollider>(frame =>
        {
            (frame.Size, frame.Center) = (new(length, height, 7.6f), new(0, height / 2, 0));
            // Combine.Minimum asks for the lower friction of the two surfaces, so that 0.08 also
            // holds on a rough floor.
            frame.Material = new PhysicsMaterial(Friction: 0.08f, FrictionCombine: Combine.Minimum);
        });
        // The emitter has to exist before MoveSound, which is given it to drive by speed.
        var sound = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/wheels");
        it.Add<MoveSound>(wheels =>
            (wheels.moveSound, wheels.minVelocity, wheels.maxVelocity, wheels.exponentialDecay) = (sound, 0.5f, 14, 8));
        return it;
    }

    /// <summary>Once round a track of this size, on its ground.</summary>
    public static Spline TrackWay(float width, float depth, float height = 0)
    {
        // The points lie 30 degrees apart on an ellipse; width and depth are full diameters, hence
        // the halves. A thirteenth point would fall on the first, as the spline closes itself.
        var points = new SplinePoint[12];
        for (int i = 0; i < 12; i++)
            points[i] = new Vector3(MathF.Cos(i * MathF.Tau / 12) * width / 2, height, -MathF.Sin(i * MathF.Tau / 12) * depth / 2);
        return new Spline(true, points);
    }

    /// <summary>Wooden rails in a ring for the engine and its wagons.</summary>
    public static Template<EnvironmentMaterial> Track(float width = 44, float depth = 30) =>
        Prop.Standing($"track {width} {depth}", Wood, kit =>
        {
            // This is the distance from the middle to one rail, and equals the 3.4 at which Engine
            // and Wagon set their wheels.
            const float gauge = 3.4f;
            var path = TrackWay(width, depth);
            // The default ring is roughly 117 long and gets about 39 sleepers. Just above 300 the
            // number drops from 100 to 60.
            int sleepers = (int)(path.Length / (path.Length > 300 ? 5 : 3));     // of a long line one sees many at once
            var track = new Mesh().Repeat(kit.Finer(0.7f).Box(9, 0.7f, 1.4f, 0.25f).Paint(Palette.Birch, Finish.Wood), path, sleepers);
            foreach (int s in (int[])[-1, 1])
            {
                var rail = new Vector3[49];
                for (int i = 0; i < rail.Length; i++)
                {
                    // 48.0 keeps the division from being a whole-number one. The shares run from 0
                    // to 1 inclusive, so the rail ends where it began.
                    var (place, turned) = path.At(i / 48.0);
                    rail[i] = place + Vector3.Transform(new Vector3(s * gauge, 0.5f, 0), turned);
                }
                track.Add(kit.Sweep(0.35f, rail).Paint(Palette.Honey, Finish.Wood));
            }
            return new Mesh().Add(track, new(0, 0.3f, 0));
        }, it =>
        {
            // The default size gives 74 / 6 = 12 and is raised to 20; 120 by 90 gives 35.
            int pieces = Math.Max(20, (int)((width + depth) / 6));       // straight ones, which must follow the bend
            for (int i = 0; i < pieces; i++)
            {
                // Atan2 with x first gives the turn that points a piece's z along the bend. The
                // extra 0.6 of length makes neighbours overlap, so that no gap opens on the outer
                // side.
                Vector3 from = Along(i), to = Along(i + 1), middle = (from + to) / 2;
                it.Add($"piece {i + 1}", middle, new(0, float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Z - from.Z)), 0))
                    .SolidBlock(8, 1.1f, Vector3.Distance(from, to) + 0.6f);
            }

            // Along(pieces) is the starting point again, so the last piece closes the ring. It
            // runs the other way round than TrackWay, which makes no difference to a full ring.
            Vector3 Along(int i) => new(MathF.Cos(i * MathF.Tau / pieces) * width / 2, 0, MathF.Sin(i * MathF.Tau / pieces) * depth / 2);
        });

    /// <summary>Wrapped by somebody small: there is more ribbon than needed.</summary>
    public static Template<RigidBody> Present(uint paper = Palette.Mint, uint ribbon = Palette.Tomato, float width = 9, float height = 7,
        float depth = 8) => Prop.Loose(
        $"present {paper:x6} {ribbon:x6} {width} {height} {depth}", 0.01f * width * height * depth, Paper, kit =>
    {
        var present = new Mesh().Add(kit.Box(width, height, depth, 0.35f).Paint(paper, Finish.Paper), new(0, height / 2, 0));
        // Both bands are width * 0.16 broad, so they match on a box that is not square. They stand
        // out by 0.06, since surfaces in the same plane would flicker.
        present.Add(kit.Box(width * 0.16f, height + 0.12f, depth + 0.12f, 0.2f).Paint(ribbon, Finish.Cloth), new(0, height / 2, 0))
            .Add(kit.Box(width + 0.12f, height + 0.12f, width * 0.16f, 0.2f).Paint(ribbon, Finish.Cloth), new(0, height / 2, 0));
        float bow = MathF.Min(width, depth) * 0.2f;
        foreach (int s in (int[])[-1, 1])
        {
            present.Add(kit.Ball(bow).Stretch(1.5f, 0.62f, 0.8f).Paint(ribbon, Finish.Cloth),
                new(s * bow * 1.35f, height + bow * 0.62f, 0), new(0, s * 14, s * 18));
            present.Add(kit.Sweep(bow * 0.18f, new(0, height + 0.3f, 0), new(s * bow * 1.2f, height + 0.5f, bow * 1.1f),
                    new(s * bow * 1.6f, height + 0.15f, bow * 2))
                .Paint(ribbon, Finish.Cloth));
        }
        float[] places = [-0.36f, -0.2f, 0.2f, 0.36f];      // dots, beside the ribbon
        // Even columns get the rows 0 and 2, odd ones only row 1, which staggers the dots. The
        // rows lie at 0.2, 0.5 and 0.8 of the height.
        for (int i = 0; i < 4; i++)
            for (int row = i % 2; row < 3; row += 2)
                foreach (int s in (int[])[-1, 1])
                {
                    float y = (0.2f + 0.3f * row) * height;
                    present.Add(kit.Ball(0.4f).Stretch(1, 1, 0.15f).Paint(Palette.Cream, Finish.Paper),
                        new(places[i] * width, y, s * depth / 2));
                    present.Add(kit.Ball(0.4f).Stretch(0.15f, 1, 1).Paint(Palette.Cream, Finish.Paper),
                        new(s * width / 2, y, places[i] * depth));
                }
        return present.Add(kit.Ball(bow * 0.5f).Paint(ribbon, Finish.Cloth), new(0, height + bow * 0.55f, 0));
    }, it =>
    {
        // This must stay the same formula as in the mesh above, or the foliage no longer sits on
        // the bow. A box of 9 by 8 gives 1.6.
        float bow = MathF.Min(width, depth) * 0.2f;
        it.SolidBlock(width, height, depth)
            .Add<Foliage>(ribbon => ribbon.leaves =
                [.. new[] { -1.35f, 0, 1.35f }.Select(s => (new Vector3(s * bow, height + bow * 0.6f, 0), bow))]);
    });

    /// <summary>
    /// Rim and hub are made round the y axis and then turned together, so the axle lies along z.
    /// The result is centred on the origin; callers lift it by its radius.
    /// </summary>
    internal static Mesh Wheel(MeshKit kit, float radius, uint color) => new Mesh().Add(new Mesh()
        .Add(kit.Lathe((0, -0.55f), (radius * 0.7f, -0.55f), (radius, -0.35f), (radius, 0.35f), (radius * 0.7f, 0.55f), (0, 0.55f))
            .Paint(color, Finish.Gloss))
        .Add(kit.Lathe((0, -0.72f), (radius * 0.35f, -0.62f), (radius * 0.35f, 0.62f), (0, 0.72f)).Paint(Palette.Cream, Finish.Plastic)),
        default, new(90, 0, 0));
}
