using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>Somebody sits on the head, or somebody's ears do.</summary>
static class Creatures
{
    public static Template<Hat> AnimalEars() => new("animal ears", static it =>
    {
        foreach (int side in (int[])[-1, 1])
        {
            it.Add("turning").Add("ear", new(side * 0.33f, -0.02f, 0), new(-6, side * 8, side * -20)).Shape("animal ear", static kit =>
            [
                kit.Finer(1.6f).Ball(1.9f).Stretch(1, 1.5f, 0.55f)
                    .Bend(static p =>
                        new Vector3(p.X * (1 - 0.16f * (p.Y + 1)), p.Y + 1.6f, p.Z - 0.06f * p.Y * p.Y + 0.25f * p.X * p.X * 0.3f))
                    .Fur(Dyed, 0.5f),
                new Mesh().Add(
                    kit.Finer(1.4f).Ball(1.25f).Stretch(0.95f, 1.45f, 0.3f)
                        .Bend(static p => new Vector3(p.X * (1 - 0.2f * (p.Y + 0.8f)), p.Y + 1.5f, p.Z)).Fur(Dyed, 0.16f),
                    new(0, 0, 0.85f)),
            ]);
        }
        SceneObject[] turning = it.Parts("turning"), ears = it.Parts("ear");
        // Left and right are those of whoever looks at the spider.
        return it.Sew<Hat>([Palette.Chestnut, Palette.Petal], Toggle("Left", true, Shown([ears[1]])),
            Toggle("Right", true, Shown([ears[0]])), Slider("Size", 1, 0.7f, 1.3f, Sized(ears)),
            Slider("Position", 0, -0.2f, 0.2f, value =>
                Array.ForEach(ears, ear => ear.Transform.LocalPosition = ear.Transform.LocalPosition with { Z = value })),
            Slider("Height", 0, -0.1f, 0.1f, value => Array.ForEach(turning, side => side.Transform.LocalPosition = new(0, value, 0))),
            Slider("Turn", 0, -30, 30, value =>
                (turning[0].Transform.LocalAngles, turning[1].Transform.LocalAngles) = (new(0, -value, 0), new(0, value, 0))));
    });

    public static Template<Hat> LittleHorns() => new("little horns", static it =>
    {
        foreach (int side in (int[])[-1, 1])
        {
            var horn = it.Add(side < 0 ? "left horn" : "right horn", new(side * 0.27f, 0, 0.1f), new(0, 0, side * -12))
                .Shape(side < 0 ? "left horn" : "right horn", kit =>
                {
                    var whole = kit.Finer(1.8f).Lathe((1.15f, -0.8f), (1.1f, 0), (0.92f, 0.9f), (0.7f, 1.8f), (0.45f, 2.7f), (0, 3.7f))
                        .Paint(Dyed, Finish.Plastic)
                        .Bend(p => p + new Vector3(side * -0.1f * MathF.Max(0, p.Y) * MathF.Max(0, p.Y), 0, -0.04f * p.Y * p.Y));
                    var parts = whole.Divide(2, static p => p.Y > 2.3f ? 1 : 0);
                    for (int i = 0; i < 3; i++)
                        parts[0].Add(SewnHats.Ring(kit, 1.05f - i * 0.12f, 0.12f).Paint(Darker, Finish.Plastic),
                            new(side * -0.1f * i * i * 0.36f, i * 0.62f, 0));
                    return parts;
                });
        }
        var glitter = it.Add("glitter").Shape("horns' glitter", static kit => [new Mesh(), SewnHats.Stars(kit, 7, 3.1f, 2.6f)]);
        glitter.Add<Glitter>();
        glitter.IsActive = false;
        return it.Sew<Hat>([Palette.Tomato, Palette.Marigold], Toggle("Glitter", false, Shown([glitter])));
    });

    /// <summary>A ball of wool with a face, ears and short legs, from the kids' room.</summary>
    public static Template<Hat> Shmoop() => new("shmoop", static it =>
    {
        it.Add("body", new(0, 0.36f, 0)).Shape("shmoop", static kit =>
        {
            var wool = kit.Finer(1.6f).Ball(2.7f).Stretch(1.08f, 0.95f, 1.05f).Fur(Dyed, 0.9f);
            var face = new Mesh().Add(kit.Finer(1.4f).Ball(1.5f).Stretch(1.1f, 0.9f, 0.8f).Fur(Dyed, 0.12f), new(0, -0.1f, 2.1f));
            foreach (int side in (int[])[-1, 1])
                face.Add(kit.Finer(1.4f).Ball(0.8f).Stretch(1.5f, 0.6f, 0.8f).Fur(Dyed, 0.2f),
                    new(side * 2.5f, 0.9f, 1.5f), new(0, side * 20, side * -24));
            return [wool, face, Eyes(kit, new(0.62f, 0.25f, 3.15f), 0.42f), Eyes(kit, new(0.62f, 0.25f, 3.45f), 0.24f)];
        });
        Legs(it, "shmoop's legs", 1.3f, 0.42f, slot: 1);
        it.Add<ShmoopHat>(hat => hat.body = it.Parts("body")[0].Transform);
        return it.Sew<Hat>([Palette.Thread, Palette.Dusk, Palette.Thread, Palette.Plum], Toggle("Legs", true, Shown(it.Parts("legs"))));
    });

    /// <summary>Half mushroom, half swimmer, from the aquarium.</summary>
    public static Template<Hat> Shroomp() => new("shroomp", static it =>
    {
        it.Add("body", new(0, 0.1f, 0)).Shape("shroomp", static kit =>
        {
            var cap = kit.Finer(1.3f).Lathe((1.5f, 2.2f), (3.4f, 2), (3.8f, 2.7f), (3.1f, 4.2f), (1.5f, 5.1f), (0, 5.3f))
                .Paint(Dyed, Finish.Plastic);
            var stalk = kit.Finer(1.3f).Lathe((0, 0), (1.5f, 0.1f), (1.85f, 0.9f), (1.6f, 2), (1.7f, 2.6f)).Paint(Dyed, Finish.Cloth);
            foreach (var (x, y, z, size) in new[]
            {
                (1.7f, 4, 1.9f, 0.62f), (-2.2f, 3.7f, 1.3f, 0.72f), (0.2f, 4.9f, 0.9f, 0.5f), (2.9f, 3.3f, -0.7f, 0.6f),
                (-1, 4.6f, -1.7f, 0.7f), (0.2f, 3.4f, 3, 0.5f)
            })
                stalk.AddAlong(kit.Ball(size).Stretch(1, 0.35f, 1).Paint(Dyed, Finish.Cloth), new(x, y, z), new(x, y * 0.6f, z));
            return [cap, stalk, Eyes(kit, new(0.6f, 1.3f, 1.5f), 0.4f), Eyes(kit, new(0.6f, 1.3f, 1.8f), 0.23f)];
        });
        Legs(it, "shroomp's legs", 0.9f, 0.1f, slot: 1);
        return it.Sew<Hat>([Palette.Coral, Palette.Cream, Palette.Thread, Palette.Plum], Toggle("Legs", true, Shown(it.Parts("legs"))));
    });

    /// <summary>A shmoop in the costume it likes best.</summary>
    public static Template<Hat> KaijuShmoop() => new("kaiju shmoop", static it =>
    {
        it.Add("body", new(0, 0.38f, 0)).Shape("kaiju shmoop", static kit =>
        {
            var suit = kit.Finer(1.6f).Ball(2.7f).Stretch(1.05f, 1.02f, 1).Fur(Dyed, 0.4f);
            suit.Add(kit.Finer(1.2f).Sweep(static t => 1.1f * (1 - t) + 0.15f,
                    new(0, -1.2f, -2), new(0.6f, -1.6f, -3.8f), new(2, -1, -4.8f))
                .Fur(Dyed, 0.3f));
            var belly = new Mesh().Add(kit.Finer(1.3f).Ball(1.8f).Stretch(1.05f, 1.1f, 0.5f).Fur(Dyed, 0.12f), new(0, -0.5f, 2));
            var spikes = new Mesh();
            for (int i = 0; i < 6; i++)
            {
                float turn = -0.5f + i * 0.52f;
                var way = new Vector3(0, MathF.Cos(turn), -MathF.Sin(turn));
                spikes.AddAlong(
                    kit.Finer(0.8f).Lathe((0.75f, -0.3f), (0.6f, 0.3f), (0, 1.5f - MathF.Abs(i - 2) * 0.18f)).Stretch(0.5f, 1, 1)
                        .Paint(Dyed, Finish.Cloth),
                    way * 2.75f, way);
            }
            var face = Pair(kit.Ball(0.42f).Paint(Palette.Plum, Finish.Gloss), new(0.8f, 0.9f, 2.45f)).Add(
                kit.Finer(2).Sweep(0.11f, new(-0.8f, 0.15f, 2.85f), new(0, -0.1f, 2.95f), new(0.8f, 0.15f, 2.85f)).Paint(Palette.Plum));
            foreach (int side in (int[])[-1, 1])
                face.Add(kit.Finer(0.5f).Ball(0.14f).Glow(0xffffff), new(side * 0.8f - 0.12f, 1.1f, 2.84f))
                    .Add(kit.Finer(0.6f).Lathe((0.2f, 0), (0, -0.5f)).Paint(Palette.Thread), new(side * 0.4f, 0.05f, 2.9f));
            return [suit, belly, spikes, new Mesh(), face];
        });
        Legs(it, "kaiju shmoop's legs", 1.2f, 0.4f, slot: 0, claws: 3);
        return it.Sew<Hat>([Palette.Leaf, Palette.Birch, Palette.Tomato, Palette.Thread], Toggle("Legs", true, Shown(it.Parts("legs"))));
    });

    static Mesh Eyes(MeshKit kit, Vector3 at, float radius) => Pair(kit.Ball(radius).Paint(Dyed, Finish.Gloss), at);
    static Mesh Pair(Mesh of, Vector3 at) => new Mesh().Add(of, at).Add(of, at with { X = -at.X });

    /// <summary>Four short ones that dangle on the forehead.</summary>
    static void Legs(SceneObject it, string name, float apart, float high, int slot, int claws = -1) => it.Add("legs").Shape(name, kit =>
    {
        var parts = new Mesh[Math.Max(slot, claws) + 1];
        for (int i = 0; i < parts.Length; i++) parts[i] = new Mesh();
        foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
            {
                Vector3 hip = new(x * apart, high * 5, z * apart), foot = new(x * (apart + 0.9f), -0.5f, z * (apart + 1));
                parts[slot].Add(kit.Finer(1.3f).Sweep(0.5f, hip, (hip + foot) / 2 + Vector3.UnitY * 0.4f, foot).Fur(Dyed, 0.12f));
                if (claws >= 0)
                    for (int k = -1; k <= 1; k++)
                        parts[claws].Add(kit.Finer(0.6f).Ball(0.2f).Stretch(0.8f, 0.8f, 1.5f).Paint(Dyed, Finish.Gloss),
                            foot + new Vector3(k * 0.32f, -0.15f, 0.5f));
            }
        return parts;
    });
}
