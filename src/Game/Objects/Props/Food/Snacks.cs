/*
 * Builds three snacks as loose props. Each template pairs a public mesh function with a simple
 * solid shape, names the kind of socket it fits, and adds a PulledOut component. The mesh
 * functions need only a MeshKit, so other code can draw the same snack without making a prop. Mesh
 * and solid must agree in size and in how the snack lies, since neither is derived from the other.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What belongs to a film. Each is light enough to be carried before the screen.</summary>
public static class Snacks
{
    /// <summary>More air than crisps.</summary>
    public static Template<RigidBody> BagOfChips() => Prop.Loose("bag of chips", 0.5f, Paper, Chips,
        static it => it.SolidBox(new(5.4f, 2.6f, 7), new(0, 1.3f, 0)).FitsSocket(MagneticObjectType.BagOfChips).Add<PulledOut>());

    public static Template<RigidBody> ChocolateBar() => Prop.Loose("chocolate bar", 0.5f, Grass, Chocolate,
        static it => it.SolidBlock(3.8f, 1.2f, 7.2f).FitsSocket(MagneticObjectType.ChocolateBarFull).Add<PulledOut>());

    /// <summary>
    /// The barrel is a compromise: its radius of 4.4 lies within the crust's 4.6, and its height of
    /// 0.8 between the topping at 0.6 and the rim at 0.95.
    /// </summary>
    public static Template<RigidBody> Pizza() => Prop.Loose("pizza", 0.7f, Grass, WholePizza, static it =>
        it.SolidBarrel(4.4f, 0.8f).FitsSocket(MagneticObjectType.PizzaWhole).Add<PulledOut>());

    public static Mesh Chips(MeshKit kit)
    {
        // The cubic term pinches both ends and leaves the middle full. At Y = 3.5 the depth
        // shrinks to about 0.22 of 2.6, or 0.57, which nearly matches the 0.5 deep strips added
        // next.
        var bag = new Mesh().Add(
            kit.Box(5.4f, 7, 2.6f, 1, (4, 6, 3))
                .Bend(static p => p with { Z = p.Z * (1 - MathF.Pow(MathF.Abs(p.Y) / 3.6f, 3) * 0.85f) })
                .Paint(Palette.Tomato, Finish.Gloss),
            new(0, 3.5f, 0));
        foreach (int s in (int[])[-1, 1])
            bag.Add(kit.Box(5.5f, 0.7f, 0.5f, 0.1f).Paint(Palette.Marigold, Finish.Gloss), new(0, 3.5f + s * 3.3f, 0));
        foreach (int s in (int[])[-1, 1])
            bag.Add(kit.Plate(Outline.Circle, 1.5f, 0.2f).Paint(Palette.Thread, Finish.Paper), new(0, 3.4f, s * 1.32f))
                .Add(kit.Plate(Outline.Heart, 0.9f, 0.2f).Paint(Palette.Marigold, Finish.Paper), new(0, 3.4f, s * 1.45f));
        // The bag is modelled upright and laid on its back only here. Its height of 0 to 7 becomes
        // z from 3.5 to -3.5, and the lift of 1.3 puts its lower face on the ground, as the solid
        // box expects.
        return new Mesh().Add(bag, new(0, 1.3f, 3.5f), new(-90, 0, 0));
    }

    public static Mesh Chocolate(MeshKit kit)
    {
        var bar = new Mesh().Add(kit.Box(3.6f, 0.8f, 7, 0.15f).Paint(0x5b3523, Finish.Gloss), new(0, 0.45f, 0));
        // Three columns and four rows. The division i / 3 is done in whole numbers before the
        // multiplication: i = 7 gives column 0 and row 2, so x = 0 and z = 0.85.
        for (int i = 0; i < 12; i++)
            bar.Add(kit.Box(1.05f, 0.35f, 1.5f, 0.15f).Paint(0x6b4029, Finish.Gloss),
                new((i % 3 - 1) * 1.15f, 0.92f, i / 3 * 1.7f - 2.55f));
        // The wrapper spans z from -3.7 to -0.1 and so hides two of the four rows.
        return bar.Add(kit.Box(3.9f, 1.35f, 3.6f, 0.2f).Paint(Palette.Denim, Finish.Paper), new(0, 0.68f, -1.9f))
            .Add(kit.Box(3.95f, 1.38f, 0.5f, 0.1f).Paint(Palette.Marigold, Finish.Metal), new(0, 0.7f, -0.4f));
    }

    public static Mesh WholePizza(MeshKit kit)
    {
        // The colour changes at radius 3.82, the root of 14.6, just beyond the dip where the crust
        // meets the topping at 3.8.
        var pizza = new Mesh().Add(kit.Lathe((0, 0), (4.2f, 0), (4.6f, 0.5f), (4.2f, 0.95f), (3.8f, 0.6f), (0, 0.6f))
            .Paint(static p => p.X * p.X + p.Z * p.Z > 14.6f ? Color.Hex(Palette.Honey) : Color.Hex(Palette.Mustard), Finish.Cloth));
        for (int i = 0; i < 9; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, with a growing distance scatter the
            // toppings in a spiral without lining them up. The last lies at 2.98, inside the
            // crust.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float far = 0.9f + i * 0.26f;
            pizza.Add(
                i % 3 == 2
                    ? kit.Ball(0.5f).Stretch(1.3f, 0.3f, 0.7f).Paint(Palette.Leaf, Finish.Leaf)
                    : kit.Turned((0.75f, 0), (0.75f, 0.16f), (0, 0.18f)).Paint(Palette.Tomato, Finish.Gloss),
                new(sin * far, 0.6f, cos * far), new(0, i * 50, 0));
        }
        return pizza;
    }
}
