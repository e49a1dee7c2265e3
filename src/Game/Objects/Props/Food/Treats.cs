/*
 * Builds loose sweet and frozen props. Each template names itself after its colours, draws a mesh
 * and adds a few rough solids that follow its main masses. The lolly and the ice cube also call
 * Melts, while the other treats don't. Several meshes are put together upright about their own
 * origin and then moved or tilted as a whole, so their solids have to be worked out in the final
 * position.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Sweet and cold things: reasons to look behind doors.</summary>
public static class Treats
{
    /// <summary>Its lid lies somewhere else, and the dipper stands in it.</summary>
    public static Template<RigidBody> HoneyPot(uint color = Palette.Mustard) => Prop.Loose($"honey pot {color:x6}", 1.2f, Ceramic, kit =>
    {
        const uint honey = 0xe59a2a;
        var pot = new Mesh();
        // The profile runs over the lip and back down inside to radius 2.2. The honey disc reaches
        // 2.35 at that height, so its edge is buried in the wall and leaves no gap.
        pot.Add(kit.Lathe((0, 0.2f), (2.1f, 0), (2.5f, 0.4f), (3.6f, 2.6f), (3.1f, 5), (2.5f, 5.8f), (2.9f, 6.5f), (2.6f, 6.6f),
                (2.2f, 5.8f))
                .Paint(color, Finish.Gloss))
            .Add(kit.Turned((2.35f, 5.8f), (0, 5.9f)).Paint(honey, Finish.Gloss));
        // Five drips 1.25 radians apart nearly close the circle, 6.25 of 6.28, and so look even.
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.25f + 0.3f);
            // The ends hang at 4.6, 3.8, 3, 4.6 and 3.8. The pot widens downwards, so the lower
            // drips must end further out, at 3.62 instead of 3.3, or they would sink into the
            // wall.
            float low = 4.6f - i % 3 * 0.8f, far = low > 4 ? 3.3f : 3.62f;
            // The thread thickens from 0.3 to 0.46 towards its end, like a drop. Its points lead
            // it over the lip, in at the neck and out again along the belly.
            pot.Add(kit.Sweep(t => 0.3f + 0.16f * t,
                    new(sin * 2.6f, 6.5f, cos * 2.6f), new(sin * 3, 6.1f, cos * 3), new(sin * 2.85f, 5.3f, cos * 2.85f),
                    new(sin * far, low, cos * far))
                .Paint(honey, Finish.Gloss));
        }
        pot.Add(kit.Plate(Outline.Corners(6), 1.5f, 0.4f).Paint(Palette.Thread, Finish.Gloss), new(0, 2.6f, 3.5f))
            .Add(kit.Plate(Outline.Corners(6), 1, 0.4f).Paint(honey, Finish.Gloss), new(0, 2.6f, 3.62f));
        var dipper = new Mesh()
            .Add(kit.Rod(0.26f, new(0, 0, 0), new(0, 8.4f, 0)).Paint(Palette.Honey, Finish.Wood))
            .Add(kit.Ball(0.5f).Paint(Palette.Honey, Finish.Wood), new(0, 8.5f, 0));
        // The dipper is tilted about its foot, which is hidden below the honey. Its knob, 8.5 up
        // the stick, ends near x = 2.5, y = 12.5, and the solid rod must follow if the angle or
        // the place changes.
        return pot.Add(dipper, new(-0.7f, 4.6f, 0.3f), new(0, 0, -22));
    }, it => it.SolidBarrel(3.3f, 6.4f).SolidRod(new(0, 6, 0.3f), new(2.4f, 12.2f, 0.3f), 0.4f));

    /// <summary>
    /// Built standing and then laid along z by the outer turn. The ice from Y = 0.5 to 6.3 comes to
    /// lie from z = -1.5 to 4.3, just what the first solid box covers; the second follows the
    /// stick. The white band is 0.04 larger than its neighbours, so it shows where they overlap.
    /// </summary>
    public static Template<RigidBody> IceLolly(uint color = Palette.Coral, uint second = Palette.Mustard) =>
        Prop.Loose($"ice lolly {color:x6} {second:x6}", 0.3f, Glass, kit => new Mesh().Add(new Mesh()
            .Add(kit.Box(3, 3.4f, 1.5f, 0.6f).Paint(color, Finish.Gloss), new(0, 4.6f, 0))
            .Add(kit.Box(3.04f, 2, 1.54f, 0.5f).Paint(Palette.Thread, Finish.Gloss), new(0, 3.2f, 0))
            .Add(kit.Box(3, 2.6f, 1.5f, 0.6f).Paint(second, Finish.Gloss), new(0, 1.8f, 0))
            .Add(kit.Box(0.9f, 3.4f, 0.35f, 0.15f).Paint(Palette.Birch, Finish.Wood), new(0, -0.9f, 0)), new(0, 0.8f, -2), new(90, 0, 0)),
            it => it.SolidBox(new(3, 1.5f, 5.8f), new(0, 0.75f, 1.4f)).SolidBox(new(0.9f, 0.5f, 3), new(0, 0.75f, -3)).Melts());

    /// <summary>
    /// The flattened ball rises only 0.05 above the top face, as a bright spot, and the solid block
    /// leaves it out.
    /// </summary>
    public static Template<RigidBody> IceCube() => Prop.Loose("ice cube", 0.4f, Glass, kit => new Mesh()
        .Add(kit.Box(2.4f, 2.2f, 2.4f, 0.5f).Paint(0xd4eef2, Finish.Gloss), new(0, 1.1f, 0))
        .Add(kit.Ball(0.5f).Stretch(1, 0.1f, 1).Paint(Palette.Thread, Finish.Gloss), new(0.3f, 2.2f, 0.2f)),
        it => it.SolidBlock(2.4f, 2.2f, 2.4f).Melts());

    /// <summary>A tub of ice cream; somebody has been at it with a spoon.</summary>
    public static Template<RigidBody> IceCream(uint flavour = Palette.Petal) => Prop.Loose($"ice cream {flavour:x6}", 1, Paper, kit =>
    {
        // The wall leans out from 3.2 to 3.9, and the label leans with it, a few hundredths
        // further out all the way up.
        var tub = new Mesh()
            .Add(kit.Turned((0, 0), (3.2f, 0), (3.9f, 5.2f), (3.6f, 5.2f), (0, 4.8f)).Paint(Palette.Thread, Finish.Paper))
            .Add(kit.Turned((3.42f, 1.4f), (3.46f, 1.4f), (3.78f, 3.9f), (3.74f, 3.9f)).Paint(flavour, Finish.Paper));
        // The first scoop sits on top. The others are 2.1 radians apart, close to a third of a
        // circle, and rest 1.5 from the middle, partly sunk in the tub.
        for (int i = 0; i < 4; i++)
            tub.Add(kit.Ball(i == 0 ? 1.9f : 2.1f).Stretch(1, 0.8f, 1).Paint(i == 2 ? Palette.Cream : flavour, Finish.Plastic),
                i == 0 ? new(0, 6.2f, 0) : new(MathF.Cos(i * 2.1f) * 1.5f, 5.1f, MathF.Sin(i * 2.1f) * 1.5f));
        // The tilt of -8 degrees follows the slope of the wall, which leans out 0.7 over a height
        // of 5.2.
        return tub.Add(kit.Plate(Outline.Heart, 1, 0.2f).Paint(Palette.Tomato, Finish.Paper), new(0, 2.7f, 3.62f), new(-8, 0, 0));
    }, it => it.SolidBarrel(3.7f, 5.6f).SolidBall(1.9f, new(0, 5.8f, 0)));

    /// <summary>A glass of yoghurt with fruit at its bottom.</summary>
    public static Template<RigidBody> Yoghurt(uint fruit = Palette.Raspberry) =>
        Prop.Loose($"yoghurt {fruit:x6}", 0.5f, Glass, kit => new Mesh()
            .Add(kit.Lathe((0, 0), (1.9f, 0), (2.1f, 0.4f), (2.1f, 1.8f)).Paint(fruit, Finish.Gloss))
            .Add(kit.Turned((2.1f, 1.7f), (2.14f, 4.4f), (1.9f, 4.9f)).Paint(Palette.Thread, Finish.Gloss))
            .Add(kit.Lathe((2.1f, 4.7f), (2.25f, 4.9f), (2.2f, 5.5f), (0, 5.7f)).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Plate(Outline.Flower, 0.9f, 0.2f).Paint(fruit, Finish.Paper), new(0, 3.2f, 2.1f)),
            it => it.SolidBarrel(2.1f, 5.5f));
}
