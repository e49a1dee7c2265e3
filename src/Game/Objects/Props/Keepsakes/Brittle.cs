/*
 * Builds fragile keepsakes. All but the money box go through Fast, which gives the object its look
 * and material, prepares it for shattering, adds its solids, and then makes a body that is held
 * still and a component that breaks it. The money box uses Prop.Loose instead, so it can be
 * carried, but shares the pig's mesh and solids with the piggy bank. A change to the pig therefore
 * shows in both.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Stands fast, however one pulls at it, until something hits it hard.</summary>
public static class Brittle
{
    public static Template<RigidBody> PiggyBank(uint color = Palette.Petal) =>
        Fast($"piggy bank {color:x6}", 2, Ceramic, kit => Pig(kit, color), SolidPig);

    /// <summary>One that can be carried, rattles, and keeps what is in it until it falls.</summary>
    public static Template<RigidBody> MoneyBox(uint color = Palette.Petal) =>
        Prop.Loose($"money box {color:x6}", 1.2f, Ceramic, kit => Pig(kit, color), SolidPig);

    /// <summary>
    /// Two overlapping balls stand in for the body, which is longer than it is high, and the block
    /// fills the space between the feet.
    /// </summary>
    static void SolidPig(SceneObject it) => it.SolidBall(4, new(0, 4.4f, 0.6f)).SolidBall(4, new(0, 4.4f, -0.6f)).SolidBlock(5, 2, 6);

    static Mesh Pig(MeshKit kit, uint color)
    {
        var pig = new Mesh().Add(kit.Finer(1.4f).Ball(4).Stretch(1, 0.88f, 1.18f).Paint(color, Finish.Gloss), new(0, 4.6f, 0));
        // The snout is turned about the upright axis and then tipped by 90 degrees, so that its
        // closed end faces +z.
        pig.Add(kit.Turned((1.5f, -0.6f), (1.45f, 0.5f), (0, 0.6f)).Paint(Palette.Coral, Finish.Gloss), new(0, 4.6f, 4.6f), new(90, 0, 0));
        foreach (int side in (int[])[-1, 1])
        {
            pig.Add(kit.Ball(0.28f).Paint(Palette.Plum, Finish.Gloss), new(side * 0.55f, 4.7f, 5.15f))
                .Add(kit.Ball(0.42f).Paint(Palette.Plum, Finish.Gloss), new(side * 1.7f, 6, 3.7f));
            // Multiplying by side mirrors both the place and the lean of the ear; the pitch of 20
            // stays the same for the two.
            pig.Add(kit.Ball(1.2f).Stretch(0.9f, 1, 0.3f).Paint(color, Finish.Gloss), new(side * 2.1f, 8, 2.2f), new(20, 0, side * -24));
            // The legs are open on top, since they end at 3.2 inside the belly.
            foreach (int end in (int[])[-1, 1])
                pig.Add(kit.Lathe((0, 0), (0.95f, 0), (0.85f, 3.2f)).Paint(color, Finish.Gloss), new(side * 2, 0, end * 2.4f));
        }
        // The slot is a dark bar let into the back, whose top is at 8.12; it is no opening in the
        // mesh.
        pig.Add(kit.Box(0.4f, 0.2f, 2.2f, 0.08f).Paint(Palette.Plum), new(0, 8.1f, 0));
        return pig.Add(kit.Sweep(0.22f, new(0, 5, -4.5f), new(0.7f, 5.6f, -5.2f), new(0, 6.2f, -5.4f), new(-0.6f, 5.6f, -5.5f),
                new(0, 5.2f, -6))
            .Paint(color, Finish.Gloss));
    }

    /// <summary>Boiled sugar on a stick, as clear as a window.</summary>
    public static Template<RigidBody> SugarHeart(uint color = Palette.Tomato) => Fast($"sugar heart {color:x6}", 1, Glass, kit => new Mesh()
        .Add(kit.Turned((2.2f, 0), (1.8f, 0.8f), (0, 0.9f)).Paint(Palette.Birch, Finish.Wood))
        .Add(kit.Rod(0.3f, new(0, 0.5f, 0), new(0, 6, 0)).Paint(Palette.Thread, Finish.Paper))
        .Add(kit.Plate(Outline.Heart, 3.6f, 0.9f).Paint(color, Finish.Glass), new(0, 8, 0))
        .Add(kit.Plate(Outline.Heart, 1.5f, 1).Paint(Palette.Thread, Finish.Gloss), new(0, 8, 0)),
        it => it.SolidBlock(4, 0.9f, 4).SolidBox(new(6, 6.4f, 0.9f), new(0, 8, 0)));

    /// <summary>Hanging from the origin.</summary>
    public static Template<RigidBody> Icicles(int count = 5, int seed = 2) => Fast($"icicles {count} {seed}", 1, Glass, kit =>
    {
        var ice = new Mesh();
        // Seeded, so the same count and seed, which are both in the name, give the same row each
        // time.
        var chance = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            // The length lies between 2 and 5, and the width grows with it from 0.38 to 0.5. This
            // draw comes before the one for depth below; swapping them would change the row for
            // each seed.
            float length = 2 + 3 * chance.NextSingle(), width = 0.3f + 0.2f * length / 5;
            // Centres the row on the origin: five icicles stand at x = -2.2 to 2.2. Dividing by 2f
            // keeps an even count centred too.
            ice.Add(kit.Lathe((0, -length), (width * 0.5f, -length * 0.5f), (width, 0.1f), (0, 0.2f)).Paint(0xd4eef2, Finish.Gloss),
                new((i - (count - 1) / 2f) * 1.1f, 0, 0.5f * chance.NextSingle()));
        }
        return ice;
    }, it => it.SolidBox(new(count * 1.1f, 2.4f, 0.8f), new(0, -1.2f, 0.2f)));

    /// <summary>
    /// The name serves both the template and its look, so it must hold whatever changes the shape.
    /// </summary>
    static Template<RigidBody> Fast(string name, float mass, EnvironmentMaterial.EnvironmentMat madeOf, Func<MeshKit, Mesh> shape,
        Action<SceneObject> solid) => new(name, it =>
    {
        it.Look(name, shape).MadeOf(madeOf);
        Shattering.Prepare(it);
        solid(it);
        var body = it.MakeMovable(mass);
        // A kinematic body isn't moved by forces, which is why pulling doesn't shift it.
        body.IsKinematic = true;
        // The force needed grows with the mass: 1.4 for the piggy bank at 2, and 0.7 for the sugar
        // heart at 1. The sound follows from the material.
        it.Add<BreakableStaticObject>(brittle => (brittle.breakPopForce, brittle.breakSound) = (mass * 0.7f, Changing.SoundOf(madeOf)));
        return body;
    });
}
