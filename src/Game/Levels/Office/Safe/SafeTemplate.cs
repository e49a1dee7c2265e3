using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Thick, heavy, and proud of it: a door with ten keys and a wheel.</summary>
public static class SafeTemplate
{
    public static Template<OfficeSafe> In(uint color = Palette.Denim) => new($"safe {color:x6}", it =>
    {
        const float wide = 20, high = 20, deep = 17, wall = 1.6f;
        it.Layer = GameLayers.Ground;
        it.Look($"safe {color:x6}", kit =>
        {
            var safe = new Mesh()
                .Add(kit.Box(wide, high, wall, 0.3f).Paint(color, Finish.Metal), new(0, high / 2, (wall - deep) / 2))
                .Add(kit.Box(wide - 4, 0.6f, deep - 3, 0.1f).Paint(Palette.Pewter, Finish.Metal), new(0, 9.2f, -0.4f));
            foreach (int s in (int[])[-1, 1])
                safe.Add(kit.Box(wall, high, deep, 0.4f).Paint(color, Finish.Metal), new(s * (wide - wall) / 2, high / 2, 0))
                    .Add(kit.Box(wide, wall, deep, 0.4f).Paint(color, Finish.Metal), new(0, s < 0 ? wall / 2 : high - wall / 2, 0));
            return safe;
        }).MadeOf(Metal).SolidCase(wide, high, deep, wall).SolidBox(new(wide - 4, 0.6f, deep - 3), new(0, 9.2f, -0.4f));

        const float leaf = wide - 0.4f, tall = high - 0.4f;
        var door = it.Add("door", new(0.2f - wide / 2, 0.2f, deep / 2 + 0.1f));
        door.Look($"safe door {color:x6}", kit =>
        {
            var front = new Mesh()
                .Add(kit.Box(leaf, tall, 1.4f, 0.5f).Paint(color, Finish.Metal), new(leaf / 2, tall / 2, 0.7f))
                .Add(kit.Box(leaf - 3.4f, tall - 3.4f, 0.6f, 0.25f).Paint(color, Finish.Metal), new(leaf / 2, tall / 2, 1.5f));
            foreach (int s in (int[])[-1, 1])
                foreach (int t in (int[])[-1, 1])
                    front.Add(kit.Ball(0.5f).Paint(Palette.Brass, Finish.Metal),
                        new(leaf / 2 + s * (leaf / 2 - 1), tall / 2 + t * (tall / 2 - 1), 1.4f));
            return front;
        }).MadeOf(Metal).SolidBox(new(leaf, tall, 1.8f), new(leaf / 2, tall / 2, 0.9f));
        var heavy = door.MakeMovable(15).Swings(Vector3.UnitY, -115, 0).IsDoor(leaf, "fridge_door");
        var wheel = door.Add("wheel", new(leaf / 2, 4.6f, 2.6f));
        wheel.Look("safe wheel", static kit =>
        {
            var spokes = new Mesh()
                .Add(kit.Turned((2.4f, -0.3f), (3, -0.3f), (3, 0.3f), (2.4f, 0.3f), (2.4f, -0.3f)).Paint(Palette.Brass, Finish.Metal),
                    turn: new(90, 0, 0))
                .Add(kit.Rod(0.7f, new(0, 0, -1), new(0, 0, 0.6f)).Paint(Palette.Brass, Finish.Metal));
            for (int i = 0; i < 4; i++)
                spokes.Add(kit.Rod(0.3f, default, new(2.6f * MathF.Cos(i * MathF.PI / 2), 2.6f * MathF.Sin(i * MathF.PI / 2), 0))
                    .Paint(Palette.Brass, Finish.Metal));
            return spokes;
        }).MadeOf(Metal).SolidBox(new(5.4f, 1, 1)).SolidBox(new(1, 5.4f, 1))
            // Also between its spokes: a thread would hold the door, and nobody knew why nothing turned.
            .SolidHull("safe wheel", static kit =>
                new Mesh().Add(kit.Turned((0, -0.9f), (2.4f, -0.9f), (2.4f, -0.6f), (0, -0.6f)), turn: new(90, 0, 0)));
        var handle = wheel.MakeMovable(0.4f).Swings(Vector3.UnitZ, -170, 170, heavy).IsWheel();
        handle.AngularDamping = 3;
        wheel.Add<Turnable>(static it => (it.reach, it.goesOn) = (4, true));
        it.Add<UniqueID>();
        it.Add<OpensFromInside>(static way => (way.inside, way.halfLeaf) = (new(new(0, high / 2, 0), new(wide, high, deep)), 1))
            .fronts.Add(heavy);
        return it.Add<OfficeSafe>(safe =>
        {
            (safe.door, safe.handle) = (heavy, handle);
            safe.keypad = SafeKeypad.Add(door, new(leaf / 2, 13.2f, 1.84f), 15.84f, safe);
        });
    });
}
