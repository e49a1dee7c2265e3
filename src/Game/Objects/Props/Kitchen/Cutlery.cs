/*
 * Builds the tools of the drawer as templates of loose bodies, centred on z = 0 with the working
 * end at +length / 2. Most methods draw their mesh and pass it to Lying, which chooses the surface
 * and lays one box along the handle and another under the head. Spoon, Fork and ButterKnife share
 * Handle, whose end reaches into the head they add, so the offsets from length / 2 on both sides
 * have to change together. SpoonJar stands upright and goes to Prop.Loose directly.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Spoons, forks and other tools of the drawer. They lie along z, handle towards -z.</summary>
public static class Cutlery
{
    public static Template<RigidBody> Spoon(uint handle = Palette.Pewter, float length = 9) =>
        Lying($"spoon {handle:x6} {length}", length, 1.9f, kit =>
        {
            var spoon = new Mesh().Add(Handle(kit, handle, length));
            // Presses a unit ball into a dish. On its surface 1 - x² - z² equals y², so the edge
            // stays at 0 while the middle sinks by 0.42: the top there ends at -0.2 and the
            // underside at -0.618. Lifted by 0.62, the spoon just clears the table; without the
            // limit of -0.9 it would dip below it. The factor on x makes the dish broader towards
            // the tip.
            return spoon.Add(
                kit.Ball(1).Bend(p => new Vector3(p.X * (0.95f + 0.15f * p.Z),
                        MathF.Max(p.Y, -0.9f) * 0.22f - 0.42f * (1 - p.X * p.X - p.Z * p.Z),
                        p.Z * 1.45f))
                    .Paint(Palette.Pewter, Finish.Metal), new(0, 0.62f, length / 2 - 1.4f));
        });

    public static Template<RigidBody> Fork(uint handle = Palette.Pewter, float length = 9.4f) =>
        Lying($"fork {handle:x6} {length}", length, 1.9f, kit =>
        {
            float tip = length / 2;
            var fork = new Mesh().Add(Handle(kit, handle, length));
            fork.Add(kit.Box(1.8f, 0.24f, 1.5f, 0.11f).Paint(Palette.Pewter, Finish.Metal), new(0, 0.4f, tip - 2.7f));
            for (int i = 0; i < 4; i++)
            {
                // Gives -0.75, -0.25, 0.25 and 0.75, all within the palm's half width of 0.9. The
                // tines start at tip - 2.4, inside the palm, which ends at tip - 1.95.
                float x = (i - 1.5f) * 0.5f;
                fork.Add(kit.Sweep(t => 0.15f - 0.06f * t, new(x, 0.4f, tip - 2.4f), new(x, 0.35f, tip - 1.2f), new(x, 0.6f, tip))
                    .Paint(Palette.Pewter, Finish.Metal));
            }
            return fork;
        });

    /// <summary>
    /// The blade is rounded towards its tip alone, since negative z counts as 0. At its end, z =
    /// 2.1, the width shrinks to about 0.55 of the full one. The eight divisions along z give the
    /// curve points to bend.
    /// </summary>
    public static Template<RigidBody> ButterKnife(uint handle = Palette.Pewter, float length = 9) =>
        Lying($"butter knife {handle:x6} {length}", length, 1.4f, kit =>
            new Mesh().Add(Handle(kit, handle, length)).Add(kit.Box(1.25f, 0.2f, 4.2f, 0.1f, (1, 1, 8))
                .Bend(p => p with { X = p.X * MathF.Sqrt(MathF.Max(0.1f, 1 - MathF.Pow(MathF.Max(0, p.Z) / 2.3f, 4))) })
                .Paint(Palette.Pewter, Finish.Metal),
                new(0, 0.4f, length / 2 - 2.1f)));

    /// <summary>
    /// The name has to begin with "wooden", as Lying goes by that to choose Wood over Metal.
    /// </summary>
    public static Template<RigidBody> WoodenSpoon(uint wood = Palette.Honey, float length = 15) =>
        Lying($"wooden spoon {wood:x6} {length}", length, 2.6f, kit =>
        {
            var spoon = new Mesh();
            spoon.Add(kit.Sweep(t => 0.42f - 0.08f * t, new(0, 0.5f, -length / 2 + 0.4f), new(0, 0.5f, length / 2 - 3))
                .Paint(wood, Finish.Wood));
            return spoon.Add(kit.Ball(1.3f).Stretch(1, 0.34f, 1.5f).Paint(wood, Finish.Wood), new(0, 0.5f, length / 2 - 1.9f));
        });

    public static Template<RigidBody> Whisk(uint handle = Palette.Tomato, float length = 14) =>
        Lying($"whisk {handle:x6} {length}", length, 3, kit =>
        {
            float from = -length / 2, middle = 1.4f;
            var whisk = new Mesh();
            whisk.Add(kit.Sweep(t => 0.55f + 0.12f * MathF.Sin(t * MathF.PI), new(0, middle, from + 0.5f), new(0, middle, -0.6f))
                .Paint(handle, Finish.Plastic));
            // A loop has a wire on either side, so four loops 45 degrees apart make eight wires; a
            // fifth would lie on the first. Their half width of 1.35 stays just under the axis
            // height of 1.4. The length has to exceed 8.2 to keep the points of a loop in order.
            for (int i = 0; i < 4; i++)
                whisk.Add(
                    kit.Sweep(0.07f, new(0.25f, 0, 0), new(1.35f, 0, 3.4f), new(0.9f, 0, length / 2 - 0.7f), new(0, 0, length / 2),
                            new(-0.9f, 0, length / 2 - 0.7f), new(-1.35f, 0, 3.4f), new(-0.25f, 0, 0))
                        .Paint(Palette.Pewter, Finish.Metal), new(0, middle, -0.5f), new(0, 0, i * 45));
            return whisk;
        }, 2.6f);

    public static Template<RigidBody> Ladle(uint handle = Palette.Cocoa, float length = 14) =>
        Lying($"ladle {handle:x6} {length}", length, 3.4f, kit =>
        {
            float tip = length / 2;
            var ladle = new Mesh();
            ladle.Add(kit.Sweep(0.26f, new(0, 1.6f, -1.5f), new(0, 1.6f, tip - 4), new(0, 2, tip - 3)).Paint(Palette.Pewter, Finish.Metal));
            // Reaches to -1.2 while the steel begins at -1.5, so the grip swallows the end of the
            // rod.
            ladle.Add(kit.Sweep(0.45f, new(0, 1.6f, 0.6f - tip), new(0, 1.6f, -1.2f)).Paint(handle, Finish.Wood));
            return ladle.Add(
                kit.Lathe((0, 0), (1.1f, 0.25f), (1.7f, 1.1f), (1.75f, 1.7f), (1.6f, 1.65f), (1, 0.5f), (0, 0.25f))
                    .Paint(Palette.Pewter, Finish.Metal),
                new(0, 0.3f, tip - 1.7f));
        }, 1.9f);

    /// <summary>A striped jar full of spoons, as every cook has one.</summary>
    public static Template<RigidBody> SpoonJar(uint color = Palette.Cream, uint stripe = Palette.Denim) =>
        Prop.Loose($"spoon jar {color:x6} {stripe:x6}", 1.5f, Ceramic, kit =>
        {
            var jar = new Mesh();
            jar.Add(kit.Lathe((0, 0.1f), (2.6f, 0), (3, 0.5f), (3.1f, 5.8f), (3.3f, 6.6f), (3, 6.7f), (2.8f, 6), (2.7f, 5))
                .Paint(color, Finish.Gloss));
            jar.Add(kit.Turned((2.9f, 5), (0, 5)).Paint(Palette.Cocoa));
            foreach (float y in (float[])[1.5f, 3.4f])
                jar.Add(kit.Turned((3, y), (3.13f, y + 0.05f), (3.15f, y + 0.85f), (3.03f, y + 0.9f)).Paint(stripe, Finish.Gloss));
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.3f + 0.4f);
                // Foot and tip lie on opposite sides, so the handles cross inside the jar and lean
                // out over its rim. The feet at height 3 are hidden by the brown filling at 5.
                Vector3 tip = new(cos * 3.2f, 14 + i % 3 * 1.3f, sin * 2.9f), foot = new(-cos, 3, -sin);
                uint wood = i % 2 == 0 ? Palette.Honey : Palette.Birch;
                float length = Vector3.Distance(foot, tip);
                var spoon = new Mesh().Add(kit.Rod(0.34f, default, new(0, length, 0)).Paint(wood, Finish.Wood));
                // The fourth tool is a flat plastic turner, the others are spoons. The head sits
                // beyond the handle's end, and AddAlong then tilts the upright tool as a whole.
                spoon.Add(i == 3 ? kit.Box(2.6f, 4.2f, 0.45f, 0.22f).Paint(Palette.Tomato, Finish.Plastic)
                    : kit.Ball(1.25f).Stretch(1, 1.45f, 0.35f).Paint(wood, Finish.Wood), new(0, length + 1.2f, 0));
                jar.AddAlong(spoon, foot, tip - foot);
            }
            return jar;
        }, it => it.SolidBarrel(3.1f, 6.6f).SolidBarrel(2.4f, 6, 6.6f));

    static Mesh Handle(MeshKit kit, uint color, float length)
    {
        // Thickness goes from 0.48 at the butt to 0.3 at t = 0.625 and back to about 0.41 at the
        // head. The stretch flattens the path's heights as well, so 0.5 ends up at 0.31.
        var handle = kit.Sweep(t => 0.3f + 0.18f * MathF.Abs(1 - t * 1.6f),
                new(0, 0.4f, 0.4f - length / 2), new(0, 0.5f, -1), new(0, 0.5f, length / 2 - 2.8f))
            .Stretch(1, 0.62f, 1);
        return handle.Paint(color, color == Palette.Pewter ? Finish.Metal : Finish.Plastic);
    }

    /// <summary>
    /// The boxes meet at a fifth of the length: for 9 the handle covers -4.5 to 1.8 and the head
    /// 1.8 to 4.5. The handle's box is at most 0.9 high but centred at half the full height, so
    /// under a tall whisk it hangs at the level of the grip.
    /// </summary>
    static Template<RigidBody> Lying(string name, float length, float width, Func<MeshKit, Mesh> shape, float height = 0.7f) =>
        Prop.Loose(name, length > 12 ? 0.5f : 0.3f, name.StartsWith("wooden", StringComparison.Ordinal) ? Wood : Metal, shape, it => it
            .SolidBox(new(0.8f, MathF.Min(height, 0.9f), length * 0.7f), new(0, height / 2, -length * 0.15f))
            .SolidBox(new(width, height, length * 0.3f), new(0, height / 2, length * 0.35f)));
}
