/*
 * Builds two toys that stand fixed on the ground layer and carry one moving part each. The frame
 * or stand gets its mesh and solids first, then a child object is added, given its own, and hinged
 * to swing about one axis. The catapult's arm is driven by a spring, while the gun has no drive
 * and stays about where it is pushed. Both templates return the EnvironmentMaterial of the fixed
 * part, not the body of the moving one.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What throws things through an office once the others have gone home.</summary>
public static class Launchers
{
    /// <summary>Made of a ruler, a clothes peg and a spoon. Pull its arm down, let go, duck. It throws towards +z.</summary>
    public static Template<EnvironmentMaterial> Catapult() => new("catapult", it =>
    {
        // These have to stay constants, since the static mesh functions below use them and may not
        // capture locals.
        const float high = 6.4f, arm = 11;
        it.Layer = GameLayers.Ground;
        it.Look("catapult", static kit =>
        {
            var frame = new Mesh();
            foreach (int s in (int[])[-1, 1])
            {
                frame.Add(kit.Box(1.2f, 1.4f, 14, 0.4f).Paint(Palette.Honey, Finish.Wood), new(s * 3, 0.7f, 0));
                // The legs stand at z = -3 and 5 and meet at z = 1, just above the axle, where the
                // arm has its pivot.
                foreach (int t in (int[])[-1, 1]) frame.Add(kit.Rod(0.45f, new(s * 3, 1, t * 4 + 1), new(s * 3, high + 0.4f, 1)).Paint(Palette.Marigold, Finish.Wood));
            }
            foreach (float z in (float[])[-6, 6]) frame.Add(kit.Box(7.2f, 1, 1.2f, 0.4f).Paint(Palette.Honey, Finish.Wood), new(0, 0.7f, z));
            // The red band is merely drawn and never stretches; the hinge's drive does the
            // throwing.
            return frame.Add(kit.Rod(0.5f, new(-3.8f, high, 1), new(3.8f, high, 1)).Paint(Palette.Brass, Finish.Metal)).Add(kit.Sweep(0.22f, new(-2.8f, 5, 2.4f), new(0, 4.4f, 2.8f), new(2.8f, 5, 2.4f)).Paint(Palette.Tomato, Finish.Plastic));
        }).MadeOf(Wood);
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(1.2f, 1.4f, 14), new(s * 3, 0.7f, 0)).SolidBox(new(1, high - 1, 2.4f), new(s * 3, high / 2 + 0.6f, 1));

        // The arm's long end points to -z, and the tilt of 35 degrees raises it. With the hinge's
        // limits of -45 and 4 counted from there, it travels between 10 degrees below level and 39
        // above.
        var spoon = it.Add("arm", new(0, high, 1), new(35, 0, 0));
        spoon.Look("catapult arm", static kit => new Mesh().Add(kit.Box(1.2f, 0.6f, arm, 0.25f).Paint(Palette.Birch, Finish.Wood), new(0, 0, 1.6f - arm / 2))
            .Add(kit.Lathe((0, -0.7f), (1.3f, -0.3f), (1.9f, 0.7f), (1.6f, 0.7f), (1, 0), (0, -0.3f)).Paint(Palette.Pewter, Finish.Metal), new(0, 0.5f, 1 - arm))).MadeOf(Wood)
            .SolidBox(new(1.2f, 0.8f, arm), new(0, 0, 1.6f - arm / 2));
        // A child of the arm, so that the hollow cup can sit at the far end and swing with it,
        // holding what is laid in.
        spoon.Add("bowl", new(0, -0.3f, 1 - arm)).SolidCup(2, 1.6f);
        var thrower = spoon.MakeLoose(0.1f).Swings(Vector3.UnitX, -45, 4);
        (thrower.UseGravity, thrower.AngularDamping) = (false, 0.2f);
        // The target equals the upper limit, so the spring presses the arm against its stop at
        // rest. The low damper lets it fly up quickly when released.
        spoon.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 1300, Damper: 2, Target: 4);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>For darts of foam, on a stand that turns and nods. It aims along +z.</summary>
    public static Template<EnvironmentMaterial> FoamGun(uint color = Palette.Marigold) => new($"foam gun {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("foam gun stand", static kit =>
        {
            var stand = new Mesh().Add(kit.Lathe((0, 0), (5, 0), (5.2f, 0.6f), (1.6f, 1.6f), (1.1f, 3), (1.1f, 6)).Paint(Palette.Denim, Finish.Plastic));
            return stand.Add(kit.Ball(1.5f).Paint(Palette.Brass, Finish.Metal), new(0, 6.6f, 0));
        }).MadeOf(Plastic).SolidBarrel(5, 1).SolidRod(new(0, 1, 0), new(0, 6, 0), 1.2f);
        var gun = it.Add("gun", new(0, 8.2f, 0));
        gun.Look($"foam gun {color:x6}", kit =>
        {
            // The barrel is turned upright and then tipped by 90 degrees, which makes it point
            // along +z from 4 to 12, the same stretch its box covers.
            var toy = new Mesh().Add(kit.Box(3.6f, 4, 11, 1.2f).Paint(color, Finish.Plastic), new(0, 1.4f, -0.6f)).Add(kit.Turned((1.1f, 0), (1.5f, 0), (1.5f, 6.4f), (1.9f, 6.6f), (1.9f, 8), (1.1f, 8), (1.1f, 0)).Paint(Palette.Tomato, Finish.Plastic), new(0, 2, 4), new(90, 0, 0));
            toy.Add(kit.Box(2, 5, 2.8f, 0.8f).Paint(Palette.Denim, Finish.Plastic), new(0, -1.6f, -4.6f), new(16, 0, 0)).Add(kit.Sweep(0.35f, new(0, -0.4f, -2.2f), new(0, -2.4f, -1.8f), new(0, -2.2f, 0.6f), new(0, -0.4f, 1)).Paint(Palette.Denim, Finish.Plastic));
            for (int i = 0; i < 4; i++) toy.Add(kit.Turned((0.6f, 0), (0.6f, 3), (0, 3.5f)).Paint(i % 2 == 0 ? Palette.Lagoon : Palette.Raspberry, Finish.Plastic), new(i * 1.1f - 1.65f, 3.2f, -3));
            return toy;
        }).MadeOf(Plastic).SolidBox(new(3.6f, 4, 11), new(0, 1.4f, -0.6f)).SolidBox(new(3, 3, 8), new(0, 2, 8));
        var turning = gun.MakeMovable(2).Swings(Vector3.UnitY, -70, 70);
        (turning.UseGravity, turning.AngularDamping) = (false, 3);
        return it.Get<EnvironmentMaterial>()!;
    });
}
