using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The blender: a "knob", a "blade" in an open jar, and a loose lid beside the thing itself.</summary>
public static class BlenderTemplate
{
    const float JarFoot = 6.4f, JarHeight = 11;

    public static Template<RigidBody> In(uint color = Palette.Lagoon) => new($"blender {color:x6}", it =>
    {
        it.Look($"blender {color:x6}", kit => Shape(kit, color)).MadeOf(Glass);
        it.SolidHull("blender base", kit => kit.Turned((0, 0), (4.2f, 0), (3.4f, JarFoot), (0, JarFoot)));
        it.Add("jar", new(0, JarFoot, 0)).SolidCup(3.7f, JarHeight, 0.4f);
        it.SolidBox(new(0.9f, 6.5f, 1), new(-5.2f, JarFoot + 5.6f, 0));
        var body = it.MakeLoose(5);
        it.Get<BreakableObject>()!.canBreak = false;        // there is only one

        var blade = it.Add("blade", new(0, JarFoot + 1, 0));
        blade.Look("blender blade", kit =>
        {
            var blades = new Mesh().Add(kit.Rod(0.35f, new(0, -0.5f, 0), new(0, 0.5f, 0)).Paint(Palette.Pewter, Finish.Metal));
            for (int i = 0; i < 4; i++)
                blades.Add(
                    kit.Box(2.2f, 0.14f, 0.7f, 0.05f, (4, 1, 1))
                        .Bend(p => p with { Y = p.Y + 0.12f * (p.X + 1.1f) * (p.X + 1.1f), X = p.X + 1.1f })
                        .Paint(Palette.Pewter, Finish.Metal),
                    default, new(0, i * 90, i % 2 * 20));
            return blades;
        }).MadeOf(Metal).SolidBarrel(1.9f, 0.8f, -0.4f);
        var spinning = blade.MakeLoose(0.5f).Spins(Vector3.UnitY, body);
        spinning.AngularDamping = 1;

        AddWorks(it, it.AddKnob("knob", new(0, 3, 3.75f), Palette.Cream, 1.5f, on: body, notches: 3), spinning);
        return body;
    });

    static void AddWorks(SceneObject it, RigidBody knob, RigidBody blade)
    {
        var jar = it.Add("round the blade", new(0, JarFoot + 2.4f, 0));
        jar.Layer = GameLayers.Trigger;
        jar.Add<SphereCollider>(static ball => (ball.IsTrigger, ball.Radius) = (true, 2.7f));
        var inside = jar.Add<BodiesInside>();
        var mouth = it.Add("mouth", new(0, JarFoot + JarHeight + 1, 0), new(-90, 0, 0));
        // Not quite to the ceiling.
        var cannon = jar.Add<PlayerCannon>(cannon => (cannon.yeetDirectionTransform, cannon.yeetForceMagnitude) = (mouth.Transform, 65));
        var pulp = it.Add("pulp")
            .Add<Particles>(static pulp =>
                pulp.Style = new ParticleStyle(PerSecond: 0, Burst: 26, Life: 1.2f, Speed: 19, Size: 0.75f, Gravity: 34, Spread: 50)
                    { Shape = ParticleShape.Dot, Radius = 1.2f });
        var hum = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/kitchen/blender_loop");
        var blender = it.Add<Blender>(blender =>
        {
            (blender.knob, blender.bladeHinge, blender.jar) = (knob.Object.Get<HingeJoint>()!, blade.Object.Get<HingeJoint>()!, inside);
            (blender.bladeCollider, blender.ignoredObjects) = (blade.Object.Get<Collider>()!, [it, knob.Object, blade.Object]);
            (blender.cannon, blender.killParticles, blender.bladeSound, blender.disabledParticles) = (cannon, pulp, hum,
                it.AddWetSmoke(new(0, 4, 0)));
        });
        blender.onObjectDestroyedEvent.IsHeard(it, "event:/game/kitchen/blender_shred");
        blender.onObjectEjectedEvent.IsHeard(it, "event:/game/kitchen/blender_throw");
        cannon.onPlayerYeetedEvent.IsHeard(it, "event:/game/kitchen/blender_throw");
    }

    public static Template<RigidBody> Lid(uint color = Palette.Lagoon) =>
        Prop.Loose($"blender lid {color:x6}", 0.3f, Plastic, kit => new Mesh()
            .Add(kit.Lathe((0, 0), (3.3f, 0), (3.4f, 0.6f), (4.1f, 0.7f), (4.1f, 1.3f), (3, 1.6f), (0, 1.7f)).Paint(color, Finish.Plastic))
            .Add(kit.Lathe((1.1f, 1.5f), (1.2f, 2.4f), (0.9f, 2.7f), (0, 2.75f)).Paint(Palette.Cream, Finish.Plastic)),
            it => it.SolidBarrel(4, 1.5f).SolidBarrel(1.2f, 1.2f, 1.5f));

    static Mesh Shape(MeshKit kit, uint color)
    {
        var blender = new Mesh();
        blender.Add(kit.Lathe((0, 0.2f), (4.1f, 0), (4.4f, 0.5f), (4.1f, 3.4f), (3.3f, 5.8f), (3.1f, 6.3f), (0, 6.4f))
            .Paint(color, Finish.Gloss));
        blender.Add(kit.Turned((4.42f, 0.7f), (4.55f, 0.75f), (4.5f, 1.4f), (4.35f, 1.45f)).Paint(Palette.Brass, Finish.Metal));
        blender.Add(Knobs.Scale(kit, 2.2f, 5, -45, 45, Palette.Cream), new(0, 3, 3.95f), new(-8, 0, 0));
        blender.Add(kit.Lathe((2.9f, JarFoot), (3.2f, JarFoot + 0.4f), (3.9f, JarFoot + JarHeight)).Paint(0x9cc4c0, Finish.Glass));
        blender.Add(kit.Sweep(0.45f, new(-3.6f, JarFoot + 9, 0), new(-5.4f, JarFoot + 9, 0), new(-5.6f, JarFoot + 5, 0),
                new(-5, JarFoot + 2.4f, 0), new(-3.3f, JarFoot + 2.2f, 0))
            .Paint(Palette.Cream, Finish.Plastic));
        for (int i = 0; i < 4; i++)
            blender.Add(kit.Box(0.9f + i % 2 * 0.5f, 0.16f, 0.1f, 0).Paint(color),
                new(2.2f, JarFoot + 3 + i * 1.8f, 2.6f + i * 0.13f),
                new(0, 42, 0));
        return blender;
    }
}
