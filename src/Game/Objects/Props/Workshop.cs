/*
 * Builds the larger half-finished things of a workshop, from a saucer and machines to models,
 * boxes and planks. Most factories fill a scene object in one order: layer, mesh through Look,
 * material, solids, then any moving or shining children, and at the end they hand back its
 * EnvironmentMaterial. The simpler ones leave these steps to Prop.Loose or Prop.Standing. Moving
 * parts are children with solids of their own, which are made movable and then tied to a hinge, a
 * lift or a thread. The solids are plain shapes that repeat the mesh's numbers, so both have to be
 * changed together.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Half finished, and proud of it.</summary>
public static class Workshop
{
    /// <summary>A flying saucer, 40 across, with a dome that opens. It stands on three legs and waits for power.</summary>
    public static Template<EnvironmentMaterial> Saucer(uint color = Palette.Mint, uint trim = Palette.Coral) => new($"saucer {color:x6} {trim:x6}", it =>
    {
        // low is the height of the underside; every height of the hull and its fittings is counted
        // from it, so the legs alone fix the saucer to the ground.
        const float radius = 20, low = 9;
        it.Layer = GameLayers.Ground;
        it.Look($"saucer {color:x6} {trim:x6}", kit =>
        {
            // The hull's profile stops at 7.6 and leaves a round opening on top, which the
            // cushioned bowl closes from the inside.
            var saucer = new Mesh().Add(kit.Lathe((0, low), (8, low), (15, low + 2), (radius, low + 5), (radius, low + 6), (15, low + 8), (8.4f, low + 9.6f), (7.6f, low + 9.6f)).Paint(color, Finish.Metal)).Add(kit.Turned((7.6f, low + 9.4f), (0, low + 8.4f)).Paint(Palette.Plum, Finish.Cloth));
            saucer.Add(kit.Turned((radius - 0.2f, low + 4.9f), (radius + 0.6f, low + 5), (radius + 0.6f, low + 6), (radius - 0.2f, low + 6.1f)).Paint(trim, Finish.Gloss));
            uint[] lights = [Palette.Marigold, Palette.Raspberry, Palette.Lagoon];
            for (int i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                // Colours repeat every 3 lamps and bright ones come every 4, so lamps 0, 4 and 8
                // shine, one in each colour and a third of a turn apart.
                saucer.Add(kit.Finer(0.8f).Ball(1).Stretch(1, 0.6f, 1).Glow(lights[i % 3], i % 4 == 0 ? 1.3f : 0.45f), new(sin * 16.4f, low + 7.6f, cos * 16.4f));
            }
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
                // A leg leans outwards from 9 to 14 while it goes down, and its foot lies at 14.4
                // under the end.
                saucer.Add(kit.Rod(0.8f, new(sin * 9, low + 1, cos * 9), new(sin * 14, 1, cos * 14)).Paint(Palette.Brass, Finish.Metal)).Add(kit.Turned((0, 0), (2.4f, 0), (2, 1), (0, 1.2f)).Paint(Palette.Brass, Finish.Metal), new(sin * 14.4f, 0, cos * 14.4f));
            }
            return saucer.Add(kit.Box(6, 5, 1.6f, 0.7f).Paint(trim, Finish.Cloth), new(0, low + 11, -4)).Add(kit.Rod(0.3f, new(0, low + 9, 4), new(0, low + 12, 3)).Paint(Palette.Pewter, Finish.Metal)).Add(kit.Ball(0.8f).Paint(Palette.Tomato, Finish.Gloss), new(0, low + 12.4f, 2.9f));
        }).MadeOf(Metal).SolidHull("saucer below", static kit => kit.Turned((0, low), (8, low), (15, low + 2), (radius, low + 5), (radius, low + 6), (0, low + 6))).SolidHull("saucer above", static kit => kit.Turned((0, low + 5), (radius, low + 5.6f), (15, low + 8), (8, low + 9), (0, low + 9)));
        // The legs get their solids at the same three angles as in the mesh. They are rods of 1
        // instead of 0.8, and the feet have none of their own.
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            it.SolidRod(new(sin * 9, low + 1, cos * 9), new(sin * 14, 1, cos * 14), 1);
        }
        it.SolidBox(new(6, 5, 1.6f), new(0, low + 11, -4));
        // The origin of the dome is its back rim, and the shell's middle lies 8 before it. The
        // hinge's anchor at z = 16 is therefore the front rim, so the back rises first and the
        // dome tips forward by up to 100 degrees. Swings has to come before the anchor is set, as
        // the HingeJoint is fetched from the dome there.
        var dome = it.Add("dome", new(0, low + 9.6f, -8));
        dome.Look("saucer dome", static kit => new Mesh().Add(kit.Lathe((7.9f, 0), (7.6f, 3), (5, 6.6f), (0, 7.8f)).Paint(0xbfe8f0, Finish.Glass), new(0, 0.3f, 8)).Add(kit.Turned((7.5f, 0), (8.2f, 0), (8.2f, 0.7f), (7.5f, 0.7f)).Paint(Palette.Brass, Finish.Metal), new(0, 0, 8))).MadeOf(Metal);
        // The dome must stay hollow for a pilot, which one convex hull would not allow, so it is
        // put together from flat panes. Eight of them stand 45 degrees apart, shifted by half a
        // step.
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
            // Eight sides at a distance of 7.4 need a width of 6.13 each to meet, so 6.2 closes
            // the ring.
            dome.Add($"pane {i + 1}", new(sin * 7.4f, 1.8f, 8 + cos * 7.4f), new(0, (i + 0.5f) * 45, 0)).SolidBox(new(6.2f, 3.4f, 0.6f));
            // The upper ring leans inwards by 36 degrees and is narrower, since at a distance of 6
            // a width of 4.97 is enough.
            dome.Add($"upper pane {i + 1}", new(sin * 6, 5, 8 + cos * 6), new(-36, (i + 0.5f) * 45, 0)).SolidBox(new(5.2f, 4.6f, 0.6f));
        }
        // A flat lid closes the hole that the leaning panes leave at the top.
        dome.SolidBox(new(9.4f, 0.6f, 9.4f), new(0, 7.2f, 8));
        // Weightless like the rest of it: a thread from above or from before it opens it.
        var canopy = dome.MakeMovable(2).Swings(Vector3.UnitX, 0, 100);
        (canopy.UseGravity, canopy.AngularDamping, dome.Get<HingeJoint>()!.Anchor) = (false, 3, new(0, 0, 16));
        // The ! only quiets the compiler: the component has to be on the object by now, or the
        // template would hand out null.
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A wheel to make lightning with. Three of them would be enough for something large.</summary>
    public static Template<EnvironmentMaterial> Generator(uint color = Palette.Mustard) => new($"generator {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"generator {color:x6}", kit =>
        {
            // The drum is turned round y and then laid along x by the 90 degrees about z, so it
            // reaches from -8 to 2.
            var machine = new Mesh().Add(kit.Box(18, 3, 14, 1).Paint(Palette.Chestnut, Finish.Wood), new(0, 1.5f, 0)).Add(new Mesh().Add(kit.Turned((0, -5), (4.6f, -5), (4.6f, 5), (0, 5)).Paint(color, Finish.Metal)), new(-3, 8, 0), new(0, 0, 90));
            // The rings start at 4.5, just inside the drum's 4.6, so their open inner side does
            // not show.
            for (int i = 0; i < 6; i++) machine.Add(new Mesh().Add(kit.Turned((4.5f, -0.4f), (5.1f, -0.4f), (5.1f, 0.4f), (4.5f, 0.4f)).Paint(Palette.Brass, Finish.Metal)), new(-6.6f + i * 1.45f, 8, 0), new(0, 0, 90));
            // The two posts begin at 11.6, below the drum's top at 12.6, and so grow out of it
            // without a gap.
            foreach (int s in (int[])[-1, 1]) machine.Add(kit.Turned((0.8f, 0), (0.8f, 8), (0, 8.4f)).Paint(Palette.Thread, Finish.Gloss), new(-3 + s * 3.4f, 11.6f, 0)).Add(kit.Ball(1.3f).Glow(0xffe08a, 0.7f), new(-3 + s * 3.4f, 20.6f, 0));
            return machine.Add(kit.Box(2, 10, 4, 0.6f).Paint(Palette.Honey, Finish.Wood), new(5, 7, 0));
        }).MadeOf(Metal).SolidBlock(18, 3, 14).SolidBox(new(10, 9, 9), new(-3, 8, 0)).SolidBox(new(2, 10, 4), new(5, 7, 0));
        // The turn by 90 degrees points the wheel's own z axis along x, away from the drum.
        // Everything on the wheel is therefore built flat in x and y.
        var wheel = it.Add("wheel", new(8, 9.4f, 0), new(0, 90, 0));
        wheel.Look("generator wheel", static kit =>
        {
            // The profile ends on its first point, since this ring is seen from the inside too.
            // The handle sits 4.6 off the axle, which gives a push there its leverage.
            var spokes = new Mesh().Add(kit.Turned((5.4f, -0.6f), (6.2f, -0.6f), (6.2f, 0.6f), (5.4f, 0.6f), (5.4f, -0.6f)).Paint(Palette.Tomato, Finish.Gloss), turn: new(90, 0, 0)).Add(kit.Rod(0.6f, new(0, 4.6f, 0), new(0, 4.6f, 3)).Paint(Palette.Honey, Finish.Wood));
            for (int i = 0; i < 5; i++) spokes.Add(kit.Rod(0.4f, default, new(5.6f * MathF.Cos(i * MathF.Tau / 5), 5.6f * MathF.Sin(i * MathF.Tau / 5), 0)).Paint(Palette.Tomato, Finish.Gloss));
            // A cross of two bars stands in for rim and five spokes, so that a leg or a thread
            // finds something to push against. The third box is the handle.
            return spokes;
        }).MadeOf(Wood).SolidBox(new(12, 2, 1.2f)).SolidBox(new(2, 12, 1.2f)).SolidBox(new(1.4f, 1.4f, 3.4f), new(0, 4.6f, 1.6f));
        // Without limits the wheel can go round as often as it likes. The damping of 0.5 lets it
        // run on for a while and come to rest.
        var turning = wheel.MakeMovable(1.5f).Swings(Vector3.UnitZ, float.NegativeInfinity, float.PositiveInfinity);
        (turning.UseGravity, turning.AngularDamping) = (false, 0.5f);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A mirror on a foot that turns. Light would know where to go.</summary>
    public static Template<EnvironmentMaterial> TurningMirror(uint color = Palette.Brass) => new($"turning mirror {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"mirror foot {color:x6}", kit => new Mesh().Add(kit.Turned((0, 0), (2.8f, 0), (2.4f, 0.8f), (0, 1)).Paint(color, Finish.Metal))).MadeOf(Metal).SolidBarrel(2.7f, 0.9f);
        // The mirror is a child just above the foot, whose top is at 1, so that it can turn while
        // the foot stands still.
        var glass = it.Add("mirror", new(0, 1.1f, 0));
        // The pane's middle is at z = 0.4, the front of the frame, so it stands out by 0.1. Only
        // the +z side has a pane.
        glass.Look($"mirror on foot {color:x6}", kit => new Mesh().Add(kit.Box(5, 5.4f, 0.8f, 0.35f).Paint(color, Finish.Metal), new(0, 3.4f, 0)).Add(kit.Box(4.2f, 4.6f, 0.2f, 0).Paint(0xd8ecf2, Finish.Metal), new(0, 3.4f, 0.4f)).Add(kit.Rod(0.4f, default, new(0, 1, 0)).Paint(color, Finish.Metal))).MadeOf(Metal).SolidBox(new(5, 5.8f, 0.8f), new(0, 3.1f, 0));
        // It may turn half round either way, which covers every direction. The strong damping of 6
        // makes it stay about where it was left.
        var turning = glass.MakeMovable(0.5f).Swings(Vector3.UnitY, -180, 180);
        (turning.UseGravity, turning.AngularDamping) = (false, 6);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A cylinder of coloured glass, 4 across. Ten in a row hum different notes when the light finds them.</summary>
    public static Template<EnvironmentMaterial> LightCylinder(uint color = Palette.Lagoon, float height = 8) => Prop.Standing($"light cylinder {color:x6} {height}", Glass, kit => new Mesh()
        .Add(kit.Turned((0, 0), (2.2f, 0), (2.2f, 0.7f), (0, 0.7f)).Paint(Palette.Iron, Finish.Metal)).Add(kit.Turned((2, 0.7f), (2, height)).Paint(color, Finish.Glass)).Add(kit.Turned((0, height), (2.2f, height), (2.2f, height + 0.6f), (0, height + 0.7f)).Paint(Palette.Iron, Finish.Metal)).Add(kit.Turned((0.5f, 0.8f), (0.5f, height - 0.4f)).Glow(color, 0.5f)), it => it.SolidBarrel(2.1f, height + 0.6f));

    /// <summary>A pot of paint without its lid, wide enough for a whole leg.</summary>
    public static Template<EnvironmentMaterial> OpenPot(uint paint = Palette.Tomato) => new($"open pot {paint:x6}", it =>
    {
        // The mesh has a rim up to 4.8, but the solid ends at 3.8, the level of the paint. Whoever
        // steps in thus stands on the paint with the rim round the leg.
        it.Layer = GameLayers.Ground;
        // The label lies at 2.94, just outside the wall at 2.9, so the two surfaces do not fight.
        it.Look($"open pot {paint:x6}", kit => new Mesh().Add(kit.Turned((0, 0), (2.9f, 0), (2.9f, 4.4f), (3.1f, 4.6f), (2.7f, 4.8f), (2.6f, 4.2f)).Paint(Palette.Pewter, Finish.Metal)).Add(kit.Turned((2.65f, 3.9f), (0, 3.8f)).Paint(paint, Finish.Gloss)).Add(kit.Turned((2.94f, 1), (2.94f, 3.4f)).Paint(Palette.Thread, Finish.Paper)).Add(kit.Ball(1).Stretch(1, 1, 0.2f).Paint(paint, Finish.Gloss), new(0, 2.2f, 2.9f))
            .Add(kit.Sweep(t => 0.3f - 0.16f * t, new(1.9f, 4.5f, 2.2f), new(2, 3.4f, 2.3f), new(2, 2.4f, 2.2f)).Paint(paint, Finish.Gloss))).MadeOf(Metal).SolidBarrel(2.9f, 3.8f);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>White plaster that wants to be something colourful: 0 a cat, 1 a rocket of a tower, 2 a snail.</summary>
    public static Template<RigidBody> Plaster(int kind = 0) => Prop.Loose($"plaster {kind}", 1.2f, Stone, kit =>
    {
        const uint white = 0xf7f2ea;
        var figure = new Mesh().Add(kit.Turned((0, 0), (3.2f, 0), (3, 0.8f), (0, 0.8f)).Paint(white));
        // Each kind adds its shape to the same round foot. Kinds 0 and 1 return early, and any
        // other number ends as the snail.
        if (kind == 0)
        {
            figure.Add(kit.Lathe((0, 0.6f), (2.4f, 1), (2.2f, 3.4f), (1.2f, 5), (0, 5.2f)).Paint(white)).Add(kit.Ball(1.7f).Paint(white), new(0, 6.2f, 0.4f));
            foreach (int s in (int[])[-1, 1]) figure.Add(kit.Lathe((0.6f, 0), (0, 1.3f)).Paint(white), new(s * 1, 7.3f, 0.4f));
            return figure.Add(kit.Sweep(0.45f, new(2, 1.2f, -0.6f), new(3, 2.6f, -1), new(2.6f, 4, -0.8f)).Paint(white));
        }
        // The tower is the tallest, so its solid body is 8 high where the other two get 5.4.
        if (kind == 1) return figure.Add(kit.Turned((2, 0.8f), (1.5f, 7), (2.1f, 7.4f), (2.1f, 8.6f), (0, 11)).Paint(white)).Add(kit.Plate(Outline.Heart, 0.9f, 0.4f).Paint(white), new(0, 4.6f, 1.8f));
        return figure.Add(kit.Sweep(t => 1.1f - 0.3f * t, new(0, 1.2f, -3), new(0, 1.3f, 0), new(0, 1.4f, 2.4f), new(0, 3.4f, 3.4f)).Paint(white)).Add(kit.Ball(2.3f).Stretch(0.7f, 1, 1).Paint(white), new(0, 3.6f, -0.6f));
    }, it => it.SolidBarrel(3.1f, 0.9f).SolidBarrel(2, kind == 1 ? 8 : 5.4f, 0.9f));

    /// <summary>A window with a plate before it: somebody is hungry. The origin is the middle of its threshold, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Doorstep(uint door = Palette.Tomato) => new($"doorstep {door:x6}", it =>
    {
        // Everything but the threshold's back edge lies before z = 0, so that the object can be
        // set against a wall. The board's top is at height 0, which makes the origin the level to
        // stand on.
        it.Layer = GameLayers.Ground;
        it.Look($"doorstep {door:x6}", kit =>
        {
            // The plate is raised by 0.02 to keep its underside out of the board's top.
            var step = new Mesh().Add(kit.Box(13, 1, 9, 0.4f).Paint(Palette.Honey, Finish.Wood), new(0, -0.5f, 4.5f)).Add(kit.Turned((2.2f, 0), (3, 0), (3, 0.14f), (2.2f, 0.14f)).Paint(Palette.Thread, Finish.Paper), new(0, 0.02f, 5.6f));
            step.Add(kit.Box(7.6f, 10.4f, 0.8f, 0.3f).Paint(Palette.Thread), new(0, 5.2f, 0.4f)).Add(kit.Box(6, 9, 0.7f, 0.25f).Paint(door, Finish.Gloss), new(0, 4.5f, 0.7f)).Add(kit.Plate(Outline.Circle, 1.5f, 0.5f).Glow(0xffdc90, 1.2f), new(0, 6.4f, 0.9f)).Add(kit.Ball(0.4f).Paint(Palette.Brass, Finish.Metal), new(2, 4, 1.3f));
            // The little roof slopes by 14 degrees, while its solid is a level box, slightly
            // thicker than the mesh.
            return step.Add(kit.Box(9, 0.7f, 3.4f, 0.3f).Paint(door, Finish.Gloss), new(0, 11, 1.6f), new(14, 0, 0)).Add(kit.Sweep(0.3f, new(4.4f, 9.6f, 0.6f), new(5.4f, 9.8f, 1.8f), new(5.4f, 8.8f, 2)).Paint(Palette.Iron, Finish.Metal)).Add(kit.Ball(0.7f).Glow(0xffd27a, 1.4f), new(5.4f, 8, 2));
        }).MadeOf(Wood).SolidBox(new(13, 1, 9), new(0, -0.5f, 4.5f)).SolidBox(new(7.6f, 10.4f, 1.2f), new(0, 5.2f, 0.6f)).SolidBox(new(9, 0.9f, 3.4f), new(0, 11, 1.6f));
        it.Add("light", new(2, 7, 5)).Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffd090), 0.7f, 16));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A doll's pizzeria: an oven, a counter and a yard to start from. It looks towards +z.</summary>
    public static Template<EnvironmentMaterial> Pizzeria() => new("pizzeria", it =>
    {
        // These measure the house, not the yard: the floor is 21 deep and runs on to z = 13.5.
        // Walls are lifted by 1, the thickness of that floor.
        const float wide = 24, high = 18, deep = 13;
        it.Layer = GameLayers.Ground;
        it.Look("pizzeria", static kit =>
        {
            var house = new Mesh().Add(kit.Box(wide + 2, 1, 21, 0.3f).Paint(Palette.Honey, Finish.Wood), new(0, 0.5f, 3)).Add(kit.Box(wide, high, 0.8f, 0.2f).Paint(Palette.Cream), new(0, high / 2 + 1, -6.4f));
            // There are side walls and a back wall but no front, so guests can come in from the
            // yard. The two brass rods carry the awning.
            foreach (int s in (int[])[-1, 1]) house.Add(kit.Box(0.8f, high, deep, 0.2f).Paint(Palette.Cream), new(s * (wide - 0.8f) / 2, high / 2 + 1, 0)).Add(kit.Rod(0.4f, new(s * 11, 1, 12), new(s * 11, 12.6f, 12)).Paint(Palette.Brass, Finish.Metal));
            house.Add(kit.Box(wide + 2, 1.4f, deep + 2, 0.5f).Paint(Palette.Tomato, Finish.Gloss), new(0, high + 1.4f, 0)).Add(kit.Box(wide - 4, 5, 3, 0.5f).Paint(Palette.Leaf), new(0, 3.5f, 5)).Add(kit.Box(wide - 3, 0.8f, 4, 0.3f).Paint(Palette.Thread, Finish.Gloss), new(0, 6.2f, 5));
            // Eight strips of 3 make exactly the 24 of wide, from -12 to 12. If wide changes, the
            // count and the 10.5 have to follow.
            for (int i = 0; i < 8; i++) house.Add(kit.Box(3, 0.4f, 7.4f, 0.15f).Paint(i % 2 == 0 ? Palette.Tomato : Palette.Thread, Finish.Cloth), new(i * 3 - 10.5f, 13.4f, 9), new(14, 0, 0));
            // The chimney starts at 8 and passes through the roof up to 24.4, so its lower end
            // stays out of sight by the oven.
            house.Add(kit.Ball(4.6f).Stretch(1, 0.9f, 0.8f).Paint(Palette.Coral), new(-5, 4.6f, -3)).Add(kit.Plate(Outline.Circle, 2, 0.5f).Glow(0xff9a4c, 1.1f), new(-5, 4.4f, 0.6f)).Add(kit.Turned((1.1f, 8), (1.1f, high + 6), (1.5f, high + 6.4f), (0.8f, high + 6.4f)).Paint(Palette.Coral), new(-5, 0, -3.4f));
            // The best advertisement: a slice as large as a guest.
            house.Add(kit.Turned((0, 0), (4.2f, 0), (4.4f, 0.5f), (3.8f, 0.9f), (3.6f, 0.6f), (0, 0.6f)).Paint(Palette.Mustard, Finish.Cloth), new(0, high + 6, 5.4f), new(90, 0, 0));
            // Steps of 2.4 radians, about 137 degrees, scatter the six toppings without two in one
            // direction. At z = 6.1 they lie on the front of the slice, which ends at 6.
            for (int i = 0; i < 6; i++) house.Add(kit.Finer(0.8f).Ball(0.7f).Stretch(1, 1, 0.3f).Paint(i % 2 == 0 ? Palette.Tomato : Palette.Leaf), new(MathF.Sin(i * 2.4f) * 2.3f, high + 6 + MathF.Cos(i * 2.4f) * 2.3f, 6.1f));
            return house;
        }).MadeOf(Wood).SolidBox(new(wide + 2, 1, 21), new(0, 0.5f, 3)).SolidBox(new(wide, high, 0.8f), new(0, high / 2 + 1, -6.4f)).SolidBox(new(wide + 2, 1.4f, deep + 2), new(0, high + 1.4f, 0)).SolidBox(new(wide - 4, 6.6f, 3.4f), new(0, 3.3f, 5)).SolidBall(4, new(-5, 4.4f, -3)).SolidBox(new(wide, 0.6f, 7), new(0, 13.4f, 9));
        // Walls and rods come in pairs and get their solids here, with the same numbers as in the
        // mesh.
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(0.8f, high, deep), new(s * (wide - 0.8f) / 2, high / 2 + 1, 0)).SolidRod(new(s * 11, 1, 12), new(s * 11, 12.6f, 12), 0.4f);
        it.SolidBox(new(8.4f, 8.8f, 1.4f), new(0, high + 6, 5.4f));
        it.Add("light", new(-1, 11, 3)).Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffb870), 1.1f, 24));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A biscuit tin lid, four strings and two reels: it carries whoever steps on it up to a table.</summary>
    public static Template<EnvironmentMaterial> StringLift(float height = 36) => new($"string lift {height}", it =>
    {
        // The beam hangs 22 above the height to be reached, 58 for the default 36, which leaves
        // room for a rider under it.
        float top = height + 22;
        it.Layer = GameLayers.Ground;
        // The reels are turned by 90 degrees about x, so their axles point forward and the strings
        // can run down between their flanges.
        it.Look($"string lift {height}", kit =>
        {
            var gallows = new Mesh().Add(kit.Box(20, 1.2f, 14, 0.4f).Paint(Palette.Honey, Finish.Wood), new(0, 0.6f, 0)).Add(kit.Box(20, 2, 2, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, top, 0));
            foreach (int s in (int[])[-1, 1]) gallows.Add(kit.Box(1.8f, top, 1.8f, 0.5f).Paint(Palette.Honey, Finish.Wood), new(s * 9, top / 2, 0)).Add(new Mesh().Add(kit.Turned((0, -1), (2.2f, -1), (1.4f, -0.4f), (1.4f, 0.4f), (2.2f, 1), (0, 1)).Paint(s < 0 ? Palette.Tomato : Palette.Lagoon, Finish.Gloss)), new(s * 4.4f, top, 1.6f), new(90, 0, 0));
            return gallows;
        }).MadeOf(Wood).SolidBlock(20, 1.2f, 14).SolidBox(new(20, 2, 2), new(0, top, 0));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(1.8f, top, 1.8f), new(s * 9, top / 2, 0));
        // The lid is a child of its own because it moves while the gallows stand. It starts at
        // 1.5, clear of the base, whose top is at 1.2.
        var lid = it.Add("lift", new(0, 1.5f, 0));
        lid.Layer = GameLayers.Ground;
        lid.Look("lift lid", static kit => new Mesh().Add(kit.Turned((0, 0), (6.4f, 0), (6.6f, 1.1f), (6.2f, 1.1f), (6.1f, 0.5f), (0, 0.5f)).Paint(Palette.Coral, Finish.Metal)).Add(kit.Plate(Outline.Heart, 2.4f, 0.1f).Paint(Palette.Cream), new(0, 0.56f, 0), new(-90, 0, 0))).MadeOf(Metal).SolidBarrel(6.4f, 0.6f);
        // Being kinematic, the lid is not pushed down by its rider's weight; it goes where Lift
        // takes it.
        lid.Add<RigidBody>(static body => body.IsKinematic = true);
        // The way depends on height and is 34.8 for 36, so the lid must not be given a fixed one.
        lid.Add<Lift>(lift => (lift.way, lift.seconds, lift.rest) = (new(0, height - 1.2f, 0), 7, 4));
        // The lower ends sit at four corners of the lid, 5.9 from its middle and so within its
        // rim. t is missing from the upper ends, so two strings meet at each reel. Both lid and
        // gallows must exist before this.
        foreach (int s in (int[])[-1, 1]) foreach (int t in (int[])[-1, 1]) Cord.Tie(it, lid.Transform, new(s * 4.4f, 0.8f, t * 4), it.Transform, new(s * 4.4f, top, 0.4f), Palette.Thread, 0.16f);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A ship that will sail as soon as it has its last plank.</summary>
    public static Template<RigidBody> ModelShip(uint sail = Palette.Thread) => Prop.Loose($"model ship {sail:x6}", 3, Wood, kit =>
    {
        // The box is divided into 10 by 3 by 2 so that it can bend at all. The keel curves up by
        // 1.45 at the ends, while the sides close to about a fifth of their width. A hull reaching
        // beyond 12.4 from the middle would turn the width factor negative and cross its sides.
        var ship = new Mesh().Add(kit.Box(22, 6, 7, 0.8f, (10, 3, 2)).Bend(static p => new Vector3(p.X * (1 + 0.03f * p.Y), p.Y + 0.012f * p.X * p.X, p.Z * (1 - 0.0065f * p.X * p.X) * (0.85f + 0.06f * p.Y))).Paint(Palette.Chestnut, Finish.Wood), new(0, 4.4f, 0)).Add(kit.Box(14, 1.4f, 8, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, 0.7f, 0));
        // The sail bulges by 1.6 in its middle and hardly at all at the corners, where both
        // cosines are small. Only the sail at x = -4 takes the colour passed in.
        foreach (float x in (float[])[-4, 4]) ship.Add(kit.Turned((0.4f, 6), (0.25f, 24)).Paint(Palette.Birch, Finish.Wood), new(x, 0, 0)).Add(kit.Box(0.3f, 9, 9, 0, (1, 4, 4)).Bend(static p => p with { X = p.X + 1.6f * MathF.Cos(p.Y * 0.3f) * MathF.Cos(p.Z * 0.3f) }).Paint(x < 0 ? sail : Palette.Coral, Finish.Cloth), new(x + 0.4f, 16, 0));
        // Hull, stand and both masts get solids; sails and bowsprit have none.
        return ship.Add(kit.Rod(0.3f, new(10, 8, 0), new(16, 11, 0)).Paint(Palette.Birch, Finish.Wood));
    }, it => it.SolidBlock(14, 1.6f, 8).SolidBox(new(22, 6, 6), new(0, 4.8f, 0)).SolidRod(new(-4, 8, 0), new(-4, 23, 0), 0.5f).SolidRod(new(4, 8, 0), new(4, 23, 0), 0.5f));

    /// <summary>It hangs from a thread and dreams of landing. The origin is where it hangs.</summary>
    public static Template<EnvironmentMaterial> ModelPlane(float length = 22, uint color = Palette.Tomato) => new($"model plane {length} {color:x6}", it =>
    {
        // The hook stays fixed to the object, and all that swings is the child below it.
        it.Layer = GameLayers.Ground;
        it.Look("plane hook", static kit => new Mesh().Add(kit.Turned((0, -0.8f), (1, -0.8f), (1.2f, 0)).Paint(Palette.Brass, Finish.Metal))).MadeOf(Metal).SolidBox(new(2, 0.6f, 2), new(0, -0.3f, 0));
        var plane = it.Add("plane", new(0, -0.9f, 0));
        plane.Look($"model plane {length} {color:x6}", kit =>
        {
            // The thread belongs to the plane's mesh and swings with it as one stiff piece. It
            // ends at 3 above the fuselage, so length has to be more than 3. Every height of the
            // craft is counted from -length.
            var craft = new Mesh().Add(kit.Rod(0.1f, default, new(0, -length + 3, 0)).Paint(Palette.Thread, Finish.Thread)).Add(kit.Sweep(t => 2.6f - 1.7f * t, new(0, -length, 8), new(0, -length, 0), new(0, -length + 1, -12)).Paint(color, Finish.Gloss));
            foreach (float y in (float[])[-1.6f, 3.4f]) craft.Add(kit.Box(30, 0.7f, 6, 0.3f).Paint(Palette.Cream, Finish.Cloth), new(0, -length + y, 3.4f));
            // Wheel lays its axle along z; the turn by 90 degrees about y brings it across the
            // flight direction.
            foreach (int s in (int[])[-1, 1]) craft.Add(kit.Rod(0.3f, new(s * 10, -length - 1.6f, 4), new(s * 10, -length + 3.4f, 4)).Paint(Palette.Honey, Finish.Wood)).Add(Toys.Wheel(kit, 1.5f, Palette.Iron), new(s * 3, -length - 4.6f, 4), new(0, 90, 0)).Add(kit.Rod(0.25f, new(s * 2, -length - 1, 4), new(s * 3, -length - 4.4f, 4)).Paint(Palette.Pewter, Finish.Metal));
            return craft.Add(kit.Box(9, 0.5f, 3.4f, 0.2f).Paint(color, Finish.Gloss), new(0, -length + 1.2f, -11)).Add(kit.Box(0.5f, 4.4f, 3.4f, 0.2f).Paint(color, Finish.Gloss), new(0, -length + 3, -11)).Add(kit.Box(1, 9, 0.4f, 0.2f).Paint(Palette.Honey, Finish.Wood), new(0, -length, 10.8f), new(0, 0, 24));
        }).MadeOf(Wood).SolidBox(new(4.4f, 4.4f, 20), new(0, -length, -1)).SolidBox(new(30, 0.8f, 6), new(0, -length + 3.4f, 3.4f)).SolidBox(new(30, 0.8f, 6), new(0, -length - 1.6f, 3.4f));
        // 0.88 is the middle of the three solid boxes by volume: the fuselage has 387 at z = -1,
        // the wings 144 each at 3.4, and (979 - 387) / 675 = 0.88. If a box changes, this must be
        // worked out anew, or the plane hangs tilted.
        plane.MakeLoose(4).HangsOn(new(0, 0, 0.88f));      // above its balance
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Still warm.</summary>
    public static Template<RigidBody> PizzaBox() => Prop.Loose("pizza box", 0.3f, Paper, static kit => new Mesh().Add(kit.Box(7.4f, 1.1f, 7.4f, 0.15f).Paint(Palette.Thread, Finish.Paper), new(0, 0.56f, 0)).Add(kit.Box(7.5f, 0.12f, 7.5f, 0).Paint(Palette.Tomato, Finish.Paper), new(0, 0.7f, 0))
        .Add(kit.Plate(Outline.Heart, 2, 0.1f).Paint(Palette.Tomato, Finish.Paper), new(0, 1.13f, 0), new(-90, 0, 0)), it => it.SolidBlock(7.4f, 1.12f, 7.4f));

    /// <summary>A box full of buttons, open. They are all ordinary, or so it seems.</summary>
    public static Template<EnvironmentMaterial> SewingBox(uint wood = Palette.Honey) => new($"sewing box {wood:x6}", it =>
    {
        const float wide = 20, high = 7, deep = 13;
        it.Layer = GameLayers.Ground;
        it.Look($"sewing box {wood:x6}", kit =>
        {
            // The divider at x = 2 keeps the buttons on the left and leaves the right part empty.
            var box = new Mesh().Add(kit.Box(wide, 0.8f, deep, 0.2f).Paint(wood, Finish.Wood), new(0, 0.4f, 0)).Add(kit.Box(0.7f, high - 1, deep, 0.2f).Paint(wood, Finish.Wood), new(2, high / 2, 0));
            foreach (int s in (int[])[-1, 1]) box.Add(kit.Box(wide, high, 0.8f, 0.25f).Paint(wood, Finish.Wood), new(0, high / 2, s * (deep - 0.8f) / 2)).Add(kit.Box(0.8f, high, deep, 0.25f).Paint(wood, Finish.Wood), new(s * (wide - 0.8f) / 2, high / 2, 0));
            uint[] colors = [Palette.Marigold, Palette.Tomato, Palette.Leaf, Palette.Iris, Palette.Raspberry, Palette.Lagoon, Palette.Cream];
            // Remainders scatter the buttons without chance, so the box looks the same each time.
            // Button 1 gets x = -8.2 + 3.7 = -4.5, height 1.3 + 0.2 = 1.5 and z = -4.8 + 7.1 =
            // 2.3. The remainder by 94 keeps x at 1.1 or less, on the near side of the divider.
            for (int i = 0; i < 34; i++) box.Add(kit.Finer(0.7f).Turned((0, -0.25f), (1, -0.25f), (1.1f, 0.1f), (0.8f, 0.25f), (0, 0.1f)).Paint(colors[i * 3 % 7], Finish.Gloss), new(-8.2f + i * 37 % 94 / 10f, 1.3f + i * 53 % 17 / 10f, -4.8f + i * 71 % 97 / 10f), new(i * 31 % 50 - 25, 0, i * 47 % 50 - 25));
            // The buttons have no solids of their own: one low box from 0.8 to 2.4 stands for the
            // whole heap.
            return box;
        }).MadeOf(Wood).SolidBlock(wide, 0.8f, deep).SolidBox(new(11, 1.6f, deep - 1), new(-3.6f, 1.6f, 0)).SolidBox(new(0.7f, high - 1, deep), new(2, high / 2, 0));
        // The four walls are separate solids, as in the mesh, so that the box stays open above.
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(wide, high, 0.8f), new(0, high / 2, s * (deep - 0.8f) / 2)).SolidBox(new(0.8f, high, deep), new(s * (wide - 0.8f) / 2, high / 2, 0));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Boards that will be something one day.</summary>
    public static Template<EnvironmentMaterial> Planks(float length = 50) => Prop.Standing($"planks {length}", Wood, kit =>
    {
        uint[] woods = [Palette.Birch, Palette.Honey, Palette.Chestnut];
        var pile = new Mesh();
        // i / 2 is a whole-number division and gives the layer, i % 2 the side, so the boards lie
        // in pairs and the seventh alone on top. Layers are 1.9 apart for boards of 1.8. The turn
        // takes each value from -3 to 3 degrees once.
        for (int i = 0; i < 7; i++) pile.Add(kit.Box(length - i * 2.6f, 1.8f, 7, 0.3f).Paint(woods[i % 3], Finish.Wood), new(MathF.Sin(i * 2) * 1.6f, 0.9f + i / 2 * 1.9f, i % 2 * 7.6f - 3.8f), new(0, i * 5 % 7 - 3, 0));
        // The block covers the three full layers up to 5.6, the box the single board above them.
        // Its length is length - 18, so length must be greater than 18.
        return pile;
    }, it => it.SolidBlock(length - 4, 5.6f, 15).SolidBox(new(length - 18, 1.9f, 7), new(0, 6.6f, -3.8f)));
}
