using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Not from here.</summary>
public static class SaucerTemplate
{
    /// <summary>The colours of what it needs, in the order of the cables.</summary>
    public static readonly uint[] Cores = [Palette.Tomato, Palette.Lagoon, Palette.Marigold];

    /// <summary>A flying saucer, 40 across, with a dome that opens. It rests on its <see cref="Legs"/> and waits for power.</summary>
    public static Template<RepairUFOHandler> In(uint color = Palette.Mint, uint trim = Palette.Coral) =>
        new($"saucer {color:x6} {trim:x6}", it =>
        {
            const float radius = 20, low = 9;
            it.Layer = GameLayers.Ground;
            it.Look($"saucer {color:x6} {trim:x6}", kit =>
            {
                var saucer = new Mesh()
                    .Add(kit.Lathe((0, low), (8, low), (15, low + 2), (radius, low + 5), (radius, low + 6), (15, low + 8),
                            (8.4f, low + 9.6f), (7.6f, low + 9.6f))
                        .Paint(color, Finish.Metal))
                    .Add(kit.Turned((8.2f, low + 9.45f), (0, low + 9.2f)).Paint(Palette.Plum, Finish.Cloth));
                saucer.Add(kit.Turned((radius - 0.2f, low + 4.9f), (radius + 0.6f, low + 5), (radius + 0.6f, low + 6),
                        (radius - 0.2f, low + 6.1f))
                    .Paint(trim, Finish.Gloss));
                for (int i = 0; i < 12; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                    saucer.Add(kit.Finer(0.8f).Ball(1).Stretch(1, 0.6f, 1).Glow(Cores[i % 3], 0.3f),
                        new(sin * 16.4f, low + 7.6f, cos * 16.4f));
                }
                return saucer.Add(kit.Box(6, 5, 1.6f, 0.7f).Paint(trim, Finish.Cloth), new(0, low + 11, -4));
            }).MadeOf(Metal);
            var hull = it.Add<RigidBody>(static body => (body.IsKinematic, body.UseGravity) = (true, false));
            // In slices: a hull keeps only so many corners.
            it.SolidHull("saucer's bottom", static kit => kit.Turned((0, low), (8, low), (15, low + 2), (0, low + 2)))
                .SolidHull("saucer below", static kit => kit.Turned((0, low + 2), (15, low + 2), (radius, low + 5), (0, low + 5)));
            it.SolidHull("saucer above", static kit => kit.Turned((0, low + 5), (radius + 0.6f, low + 6), (15, low + 8), (0, low + 8)))
                .SolidHull("saucer's top", static kit => kit.Turned((0, low + 7), (15, low + 8), (8, low + 9.2f), (0, low + 9.2f)));
            it.SolidBox(new(6, 5, 1.6f), new(0, low + 11, -4));
            var dome = it.Add("dome", new(0, low + 9.6f, -8));
            dome.Look("saucer dome", static kit => new Mesh()
                    .Add(kit.Lathe((7.9f, 0), (7.6f, 3), (5, 6.6f), (0, 7.8f)).Paint(0xbfe8f0, Finish.Glass), new(0, 0.3f, 8))
                    .Add(kit.Turned((7.5f, 0), (8.2f, 0), (8.2f, 0.7f), (7.5f, 0.7f), (7.5f, 0))
                        .Paint(Palette.Brass, Finish.Metal), new(0, 0, 8)))
                .MadeOf(Metal);
            for (int i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
                dome.Add($"pane {i + 1}", new(sin * 7.4f, 1.8f, 8 + cos * 7.4f), new(0, (i + 0.5f) * 45, 0))
                    .SolidBox(new(6.2f, 3.4f, 0.6f));
                dome.Add($"upper pane {i + 1}", new(sin * 6, 5, 8 + cos * 6), new(-36, (i + 0.5f) * 45, 0)).SolidBox(new(5.2f, 4.6f, 0.6f));
            }
            dome.SolidBox(new(9.4f, 0.6f, 9.4f), new(0, 7.2f, 8));
            // Weightless like the rest of it: a thread from above or from before it opens it.
            var canopy = dome.MakeMovable(2).Swings(Vector3.UnitX, 0, 100, on: hull);
            (canopy.UseGravity, canopy.AngularDamping, dome.Get<HingeJoint>()!.Anchor) = (false, 3, new(0, 0, 16));
            var lights = new SceneObject[Cores.Length];
            for (int i = 0; i < lights.Length; i++)
            {
                lights[i] = Lights(it, i);
                lights[i].IsActive = false;
            }
            var hum = it.Add("hum").Add<SoundEmitter>(static hum => hum.Path = "event:/game/hobby_room/saucer_hum");
            it.Add<UniqueID>();
            return it.Add<RepairUFOHandler>(saucer => (saucer.lights, saucer.hum) = (lights, hum));
        });

    /// <summary>Its rim's lamps of one colour, bright.</summary>
    static SceneObject Lights(SceneObject hull, int core) => hull.Add($"lights {core + 1}").Look($"saucer's lights {core}", kit =>
    {
        var lamps = new Mesh();
        for (int i = core; i < 12; i += 3)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            lamps.Add(kit.Finer(0.8f).Ball(1.2f).Stretch(1, 0.62f, 1).Glow(Cores[core], 1.8f), new(sin * 16.4f, 16.7f, cos * 16.4f));
        }
        return lamps.Add(kit.Turned((6 - core * 2.4f, 8.9f), (8 - core * 2.4f, 8.9f)).Glow(Cores[core], 1.4f));
    });

    /// <summary>They stay when it flies.</summary>
    public static Template<EnvironmentMaterial> Legs() => Prop.Standing("saucer's legs", Metal, static kit =>
    {
        var legs = new Mesh();
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            legs.Add(kit.Rod(0.8f, new(sin * 9, 10, cos * 9), new(sin * 14, 1, cos * 14)).Paint(Palette.Brass, Finish.Metal))
                .Add(kit.Turned((0, 0), (2.4f, 0), (2, 1), (0, 1.2f)).Paint(Palette.Brass, Finish.Metal), new(sin * 14.4f, 0, cos * 14.4f));
        }
        return legs;
    }, static it =>
    {
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            it.SolidRod(new(sin * 9, 9, cos * 9), new(sin * 14, 1, cos * 14), 1);
        }
    });
}
